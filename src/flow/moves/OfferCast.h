#pragma once
#include <vector>

#include "framework/Controller.h"

class Node;
class SampleMovie;

// Lets the elements of the out-of-moves offer enter and leave, each with its sample animations. Whatever
// an element is doing ends first, so the offer can be closed while it is still opening.
class OfferCast : public Controller {
 public:
  struct Cue {
    double delay;  // seconds
    const char* sample;
  };

  // The element has its parent and place already. It is hidden until its entry, counted from now.
  void add(const Ref<Node>& element, Cue entry, Cue exit, Callback onEntered = {});
  void add(const Ref<Node>& element, Cue exit);
  void enter(const Ref<Node>& element, Cue entry, Callback onEntered = {});
  void remove(const Ref<Node>& element);
  void settle(const Ref<Node>& element);  // ends its running sample
  void leave(const Ref<Node>& element, const char* sample);
  void leaveAll();  // all that can be seen, each on its cue

  void destroy() override;

 private:
  struct Role {
    Ref<Node> element;
    Cue exit;
    WeakRef<SampleMovie> playing;
  };
  Role* find(const Ref<Node>& element);
  void play(const Ref<Node>& element, const char* sample, Callback onEnd);

  std::vector<Role> roles_;
};
