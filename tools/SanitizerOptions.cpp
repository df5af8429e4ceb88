// Options of every program of a sanitized build, however it is started.

extern "C" const char* __asan_default_options() {
  // Before GCC 14 the leak check crashes when a library's thread-local block starts 16 bytes into a page.
  // Freed memory is kept back to catch its use: 32 MB of it, so that all tests fit into a small machine.
  return "intercept_tls_get_addr=0:quarantine_size_mb=32";
}

extern "C" const char* __lsan_default_suppressions() {
  // Mesa keeps some memory to the end.
  return "leak:libgallium\nleak:libEGL_mesa";
}
