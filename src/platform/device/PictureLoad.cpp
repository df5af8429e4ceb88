/*
 * Loads a picture in three steps: the request, the decoding on a worker, and a turn that hands
 * over the result. One HttpEnd spans them all, so at most one callback runs, and cancel() works in
 * each step.
 */
#include "platform/data/Picture.h"
#include "platform/device/HttpEnd.h"
#include "platform/device/Program.h"
#include "platform/device/Workers.h"

namespace {

// A download, and the decoding of what it brought.
class PictureLoad : public HttpHandle {
 public:
  PictureLoad(std::string address, const Callback& onPicture, const Callback& onFailure)
      : address_(std::move(address)), end_(onPicture, onFailure) {}

  void build() override {
    request_ = http().send({.address = address_}, bind(this, &PictureLoad::received),
                           bind(this, &PictureLoad::failed));
  }

  void cancel() override {
    end_.cancel();
    // The request may be over while decoding goes on; then it is the closed end_ that keeps the
    // callbacks from running.
    request_->cancel();
  }

 private:
  void received(const HttpAnswer& answer) {
    // The worker hands this object back: it must not end on another thread.
    inBackground([self = shared(this), bytes = answer.bytes]() mutable {
      auto picture = decodePicture(bytes);
      program().queueTurn([self = std::move(self), picture = std::move(picture), bytes = std::move(bytes)] {
        if (picture)
          self->end_.succeed(*picture, bytes);
        else
          self->failed({"The answer is not a picture", std::nullopt});
      });
    });
  }

  // Takes both a failed request and an answer that can't be decoded.
  void failed(const HttpFailure& failure) { end_.fail(failure); }

  std::string address_;
  HttpEnd end_;
  Ref<HttpHandle> request_;
};

}  // namespace

Ref<HttpHandle> loadPicture(const std::string& address, Callback onPicture, Callback onFailure) {
  return make<PictureLoad>(address, onPicture, onFailure);
}
