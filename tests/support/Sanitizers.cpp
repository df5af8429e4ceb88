// What drivers and libraries never give back; the game's own leaks are always reported.
extern "C" const char* __lsan_default_suppressions();
const char* __lsan_default_suppressions() { return ""; }
