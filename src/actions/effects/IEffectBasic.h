#pragma once

// A one-shot effect that its user places and starts, and that may be used again once it is free.
class IEffectBasic {
 public:
  virtual ~IEffectBasic() = default;
  virtual void step() = 0;
  virtual void start() = 0;
  virtual void free() = 0;
};
