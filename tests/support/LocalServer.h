#pragma once
#include <functional>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

// A real server on this machine for one test. It gets the whole request and gives the raw bytes to send.
class LocalServer {
 public:
  struct Reply {
    std::string bytes;
    bool staysOpen = false;  // then silence, until the other side ends it
  };
  using Answer = std::function<Reply(const std::string& request)>;

  // Secure: with a certificate that nobody vouches for.
  explicit LocalServer(Answer answer, bool secure = false);
  ~LocalServer();
  std::string address(const std::string& path = "/") const;
  std::vector<std::string> requests();

  static std::string page(const std::string& body, const std::string& status = "200 OK",
                          const std::string& headers = "");

 private:
  void serve();
  void talk(int connection);

  Answer answer_;
  bool secure_;
  int listener_, port_ = 0;
  std::mutex mutex_;
  std::vector<std::string> requests_;
  std::vector<std::thread> talks_;
  std::vector<int> connections_;
  std::thread thread_;
};
