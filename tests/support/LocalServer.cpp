/*
 * Listens on a loopback port and gives each accepted connection a thread of its own, which reads
 * one request, records it and sends what the test's function returns. That function runs on these
 * threads, so calls of it can overlap. The secure variant ends after the handshake and records
 * nothing. The mutex guards requests_; talks_ and connections_ belong to the accepting thread
 * until the destructor has joined it.
 */
#include "support/LocalServer.h"

#include <arpa/inet.h>
#include <openssl/ssl.h>
#include <openssl/x509.h>
#include <signal.h>
#include <sys/socket.h>
#include <unistd.h>

#include <memory>

namespace {

// Offers a certificate that it signed itself; a careful client goes away at this point.
void shakeHands(int connection) {
  const std::unique_ptr<EVP_PKEY, decltype(&EVP_PKEY_free)> key(EVP_EC_gen("P-256"), &EVP_PKEY_free);
  const std::unique_ptr<X509, decltype(&X509_free)> certificate(X509_new(), &X509_free);
  // Valid from an hour ago to an hour ahead, so the dates give a client no reason to object.
  X509_gmtime_adj(X509_getm_notBefore(certificate.get()), -3600);
  X509_gmtime_adj(X509_getm_notAfter(certificate.get()), 3600);
  X509_set_pubkey(certificate.get(), key.get());
  X509_NAME* const name = X509_get_subject_name(certificate.get());
  const auto* host = reinterpret_cast<const unsigned char*>("127.0.0.1");
  X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC, host, -1, -1, 0);
  X509_set_issuer_name(certificate.get(), name);
  // The signature covers the fields set above, so it comes after them.
  X509_sign(certificate.get(), key.get(), EVP_sha256());

  const std::unique_ptr<SSL_CTX, decltype(&SSL_CTX_free)> context(SSL_CTX_new(TLS_server_method()),
                                                                  &SSL_CTX_free);
  SSL_CTX_use_certificate(context.get(), certificate.get());
  SSL_CTX_use_PrivateKey(context.get(), key.get());
  const std::unique_ptr<SSL, decltype(&SSL_free)> ssl(SSL_new(context.get()), &SSL_free);
  SSL_set_fd(ssl.get(), connection);
  // The client may be gone before the last write, which would end the program.
  sigset_t brokenPipe;
  sigemptyset(&brokenPipe);
  sigaddset(&brokenPipe, SIGPIPE);
  // Holds for this thread alone. The plain path passes MSG_NOSIGNAL to send() instead.
  pthread_sigmask(SIG_BLOCK, &brokenPipe, nullptr);
  SSL_accept(ssl.get());
}

std::string readRequest(int connection) {
  std::string request;
  // Stands for a length not known yet, which keeps the loop going until the head is complete.
  std::size_t whole = std::string::npos;
  char part[4096];
  while (request.size() < whole) {
    const ssize_t count = recv(connection, part, sizeof part, 0);
    if (count <= 0) break;
    request.append(part, static_cast<std::size_t>(count));
    const std::size_t head = request.find("\r\n\r\n");
    if (head == std::string::npos || whole != std::string::npos) continue;
    const std::size_t length = request.find("Content-Length: ");
    // The 4 is the blank line after the head, the 16 the length of the searched words. With the
    // blank line found at 100 and a body of 20 bytes, the whole is 100 + 4 + 20 = 124. Words that
    // are missing or stand only in the body count as no body.
    whole = head + 4 + (length < head ? std::stoul(request.substr(length + 16)) : 0);
  }
  return request;
}

}  // namespace

LocalServer::LocalServer(Answer answer, bool secure)
    : answer_(std::move(answer)), secure_(secure), listener_(socket(AF_INET, SOCK_STREAM, 0)) {
  sockaddr_in place{};
  place.sin_family = AF_INET;
  place.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
  socklen_t size = sizeof place;
  // The port is still 0, so the system picks a free one, and getsockname() tells which.
  if (bind(listener_, reinterpret_cast<sockaddr*>(&place), size) != 0 || listen(listener_, 16) != 0 ||
      getsockname(listener_, reinterpret_cast<sockaddr*>(&place), &size) != 0)
    throw std::runtime_error("no local server");
  port_ = ntohs(place.sin_port);
  thread_ = std::thread([this] { serve(); });
}

LocalServer::~LocalServer() {
  // The order matters. Shutting down the listener wakes accept() on Linux and ends serve(), so no
  // connection is added any more. Shutting down the connections then wakes talks that wait in
  // recv(). Descriptors are closed after the joins, because a freed number could go to another
  // socket while a thread still uses it.
  shutdown(listener_, SHUT_RDWR);
  thread_.join();
  for (const int connection : connections_) shutdown(connection, SHUT_RDWR);
  for (auto& talk : talks_) talk.join();
  for (const int connection : connections_) close(connection);
  close(listener_);
}

std::string LocalServer::address(const std::string& path) const {
  return (secure_ ? "https" : "http") + ("://127.0.0.1:" + std::to_string(port_)) + path;
}

std::vector<std::string> LocalServer::requests() {
  const std::lock_guard lock(mutex_);
  return requests_;
}

std::string LocalServer::page(const std::string& body, const std::string& status,
                              const std::string& headers) {
  // Each line in `headers` has to bring its own line end, since the one added here makes the blank
  // line before the body.
  return "HTTP/1.1 " + status + "\r\nContent-Length: " + std::to_string(body.size()) + "\r\n" + headers +
         "\r\n" + body;
}

void LocalServer::serve() {
  for (int connection; (connection = accept(listener_, nullptr, nullptr)) >= 0;) {
    connections_.push_back(connection);
    talks_.emplace_back([this, connection] { talk(connection); });
  }
}

void LocalServer::talk(int connection) {
  if (secure_) return shakeHands(connection);
  const std::string request = readRequest(connection);
  if (request.empty()) return;
  {
    // Released before answer_ runs, so the test's function may call requests() without a deadlock.
    const std::lock_guard lock(mutex_);
    requests_.push_back(request);
  }
  const Reply reply = answer_(request);
  send(connection, reply.bytes.data(), reply.bytes.size(), MSG_NOSIGNAL);
  char nothing;
  if (reply.staysOpen) recv(connection, &nothing, 1, 0);
  shutdown(connection, SHUT_RDWR);
}
