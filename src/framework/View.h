#pragma once
#include <optional>

#include "basics/EventSender.h"
#include "framework/Controller.h"
#include "framework/ILiveObect.h"
#include "platform/display/Container.h"

// A controller that owns a display container. Base of screens, dialogs, pieces, panels and effects.
class View : public Controller {
 public:
  Ref<Container> content;

  double scaleX() const { return content ? content->scaleX() : -1; }
  void setScaleX(double scale);
  double scaleY() const { return content ? content->scaleY() : -1; }
  void setScaleY(double scale);
  // The element and the bottom child trade places. Without a container: in the content.
  void setToBack(const Ref<Node>& element, const Ref<Container>& container = nullptr);
  // Ends delayed calls, content and idle animations. Overrides call it last.
  void destroy() override;

 protected:
  // Positions in stage units.
  void createContent(const Ref<Container>& layer = nullptr, std::optional<Point> position = {},
                     Ref<Container> container = nullptr);
  static void createMeshCont(const Ref<Node>& target, const Ref<Container>& layer = nullptr,
                             std::optional<Point> position = {});
  // Position in design units.
  static void setStartTarnsform(Node& object, int x, int y, double scaleX, double scaleY);

  // The view's one own call on the main clock; a new one takes the place of the last.
  void createDelayed(Callback callback, double delay);
  void destroyDelCall();

  // These take an object off the container (the content when none is given) and release it. No
  // object: nothing. No container either: all but the first leave the object alone.
  void freeDisOC(const Ref<Container>& object, const Ref<Container>& container = nullptr);
  void freeImgOC(const Ref<Node>& object, const Ref<Container>& container = nullptr);
  void freeMeshBatchOC(const Ref<Node>& object, const Ref<Container>& container = nullptr) {
    freeImgOC(object, container);
  }
  template <class Movie>
  void freeMovieOC(const Ref<Movie>& movie, const Ref<Container>& container = nullptr) {
    if (!movie || (!container && !content)) return;
    movie->stop();
    if (movie->completeEvent) movie->completeEvent->freeListeners();
    movie->leaveClock();
    freeImgOC(movie, container);
  }
  // The view's own parent stands in for a missing container.
  static void freeViewOC(const Ref<View>& view, const Ref<Container>& container = nullptr);
  static void freeTouchButton(const Ref<Container>& button);

  std::vector<Ref<ILiveObect>> liveDisplayObjects_;

 private:
  WeakRef<DelayedCall> baseDelCall_;
};
