/*
 * Draws shipped movies as rows of still pictures, from the first frame to the last, on the
 * program's stage. shot() brings a new copy of a movie to one moment, and Page scales the copies,
 * sets them side by side and saves the stage as a picture. A Driver must exist before a Page is
 * made, and a page must be written before the next one begins, because both use the same stage.
 * What a test can notice by itself is a movie that shows nothing.
 */
#include <cmath>
#include <filesystem>

#include "ShippedLibraries.h"
#include "animation/LevelMapHelperMovie.h"
#include "animation/Movie.h"
#include "animation/SampleMovie.h"
#include "animation/StaticMovie.h"
#include "platform/display/Shapes.h"
#include "platform/display/TextField.h"
#include "support/TempFolder.h"

#include <gtest/gtest.h>

// Pictures of the shipped movies as the game plays them, for eyes: build/pictures/movies-*.png.

namespace {

// In pixels. Eight pictures in 1600 give columns of 200, and a row of 180 leaves 150 for the
// picture below its caption.
constexpr int WIDTH = 1600, ROW = 180, PICTURES = 8, CAPTION = 24, MARGIN = 6;

// The area of what can be seen, in the coordinates of space. A container's own bounds may include
// hidden children, so it goes down to the leaves and leaves out whatever is invisible or has no
// opacity.
Rect shownArea(const Node& node, const Node& space) {
  if (!node.visible() || node.alpha() == 0) return {};
  const auto* container = dynamic_cast<const Container*>(&node);
  if (!container) return node.getBounds(&space);
  Rect area;
  for (int i = 0; i < container->childCount(); ++i) unite(area, shownArea(*container->childAt(i), space));
  return area;
}

// A movie of any kind as it looks at a part (0 ... 1) of its way.
Ref<Node> shot(const Ref<LibraryBrisel>& library, const std::string& id, double part) {
  const auto movie = library->createDisplayObject(id);
  const auto place = make<Container>();
  place->addChild(movie);
  if (const auto path = std::dynamic_pointer_cast<LevelMapHelperMovie>(movie)) {
    path->startInit(0);
    path->setMoviePercent(part);
  } else if (const auto sample = std::dynamic_pointer_cast<SampleMovie>(movie)) {
    // A sample movie shows nothing itself but moves another node, so it gets a figure to move. The
    // small dark square lies off centre, which makes turns visible.
    const auto moved = make<Shapes>();
    moved->rect(-76, -76, 152, 152, 0xFFFFFF, 0.5);
    moved->rect(-16, -66, 32, 32, 0x4D3366, 1);
    place->addChild(moved);
    sample->startInit(moved);
  }
  // Goes there in steps of a sixtieth of a second, so that nested movies get their time too. With
  // 15 frames, part 3/7 takes 14 * 3/7 = 6 steps and part 1 takes 14, which is the last frame.
  if (const auto played = std::dynamic_pointer_cast<PlayedMovie>(movie))
    for (int frame = std::lround(part * (played->numFrames() - 1)); frame > 0; --frame)
      played->advanceTime(1.0 / 60);
  return place;
}

// One movie a row.
class Page {
 public:
  // Empties the stage, and with it the page before.
  Page() {
    const auto ground = make<Shapes>();
    ground->rect(0, 0, WIDTH, program().screenHeight(), 0xA08CB4);
    program().stage().removeAll();
    program().stage().addChild(ground);
  }
  // True when another whole row would not fit: on a height of 2160 that is after the twelfth.
  bool isFull() const { return y_ + ROW > program().screenHeight(); }

  void add(const Ref<LibraryBrisel>& library, const std::string& id) {
    // A static movie looks the same at each moment, so one picture will do.
    const bool stands = std::dynamic_pointer_cast<StaticMovie>(library->createDisplayObject(id)) != nullptr;
    std::vector<Ref<Node>> shots;
    // Joined over all the shots, so they share one scale and one origin and movement between them
    // stays visible.
    Rect area;
    for (int i = 0; i < (stands ? 1 : PICTURES); ++i) {
      shots.push_back(shot(library, id, i / (PICTURES - 1.0)));
      unite(area, shownArea(*shots.back(), *shots.back()));
    }
    EXPECT_FALSE(area.isEmpty()) << id << " shows nothing";
    const double width = static_cast<double>(WIDTH) / PICTURES;
    // Shrinks but never enlarges. An area of 400 by 300 gets the smaller of 194 / 400 and 150 /
    // 300, which is 0.485.
    const double scale =
        std::min({1.0, (width - MARGIN) / area.width, (ROW - CAPTION - MARGIN) / area.height});
    for (std::size_t i = 0; i < shots.size(); ++i) {
      shots[i]->setScale(scale);
      // Taking off the scaled left and top edges puts the corner of the common area at the corner
      // of the column, even where a movie reaches into negative coordinates.
      shots[i]->setPosition(width * i - area.left * scale, y_ + CAPTION - area.top * scale);
      program().stage().addChild(shots[i]);
    }
    const auto caption = make<TextField>();
    caption->setFontSize(16);
    caption->setText(id);
    caption->setPosition(MARGIN, y_ + 4);
    program().stage().addChild(caption);
    y_ += ROW;
  }

  void write(Driver& driver, const std::string& name, const std::string& folder = "build/pictures") {
    // Comes first, so that the nodes just added are in the frame that is saved.
    driver.step();
    std::filesystem::create_directories(folder);
    driver.picture(folder + "/" + name + ".png");
  }

 private:
  int y_ = 0;
};

}  // namespace

TEST(FilmStrip, OneMovieOfEachKind) {
  Driver driver({.width = WIDTH, .height = 5 * ROW});
  ShippedLibraries shipped(driver, 4);
  shipped.build();
  Page page;
  page.add(shipped.libraries["common"], "Tile1Hide");
  page.add(shipped.libraries["main"], "car_mc");  // with a bird that flies on its own
  page.add(shipped.libraries["menu"], "AnimSample");
  page.add(shipped.libraries["menu"], "OkBtnStatic");
  page.add(shipped.libraries["map_01"], "LevelMapPath_01");
  const TempFolder folder;  // build/ may be another user's
  page.write(driver, "movies", folder.path());
  EXPECT_TRUE(driver.errors().empty());
}

// To look at everything that moves: --gtest_also_run_disabled_tests
TEST(FilmStrip, DISABLED_AllMovies) {
  Driver driver({.width = WIDTH, .height = 12 * ROW});
  ShippedLibraries shipped(driver, 4);
  shipped.build();
  for (const auto& [name, library] : shipped.libraries) {
    // Made only when there is a movie to show, so a library of static movies and map icons writes
    // no picture.
    std::optional<Page> page;
    int number = 0;
    const auto write = [&] { page->write(driver, "movies-" + name + "-" + std::to_string(++number)); };
    for (const Value& movie : shipped.description(name)["movies"].items()) {
      if (movie["isStaticMovie"].toFlag() || movie["isLevelMapIcon"].toFlag()) continue;
      if (!page) page.emplace();
      page->add(library, *movie["id"].toText());
      if (!page->isFull()) continue;
      write();
      // Gone before the next page is made, which then begins with an empty stage.
      page.reset();
    }
    // The last page, if it was begun but not filled.
    if (page) write();
  }
}
