#pragma once

// Anything that stands on the board, without its picture. The classes that are shown derive from a view
// as well and override what they draw; here those operations do nothing.
class ObjectBasic {
 public:
  ObjectBasic() = default;
  ObjectBasic(const ObjectBasic&) = delete;
  ObjectBasic& operator=(const ObjectBasic&) = delete;
  virtual ~ObjectBasic() = default;

  int type = 0;            // one of TilesInfo
  bool isCrushed = false;  // its removal has begun

  virtual void init(int /*x*/, int /*y*/, bool /*isAdd*/ = true) {}
  virtual void crush(bool /*par*/ = false) {}
  virtual void free() { isFree_ = true; }
  virtual void destroy() { isFree_ = true; }
  bool isFree() const { return isFree_; }

 protected:
  virtual void reset() { isFree_ = isCrushed = false; }

 private:
  bool isFree_ = false;
};
