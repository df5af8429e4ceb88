#pragma once

// What an update list steps once a frame.
class IController {
 public:
  virtual ~IController() = default;
  virtual void step() = 0;
  virtual void destroy() = 0;
  // Asks the update list to destroy and drop this after the frame's steps.
  virtual bool shouldDestroy() const = 0;
  virtual void setShouldDestroy(bool should) = 0;
  virtual bool isDisposed() const = 0;
};
