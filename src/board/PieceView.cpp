/*
 * Carries a board piece's sprite and the movies on it. createSprite() has to come first, since
 * addMovie() and the methods built on it add to that sprite. Movies are made stopped and start
 * when they are put on levelClock(), which is the level's clock or, without one, the main clock.
 * Positions come from the sprite once there is one, else from place_.
 */
#include "board/PieceView.h"

#include "actions/effects/TileTrace.h"
#include "animation/LibraryBrisel.h"
#include "animation/Movie.h"
#include "app/Application.h"
#include "basics/MMath.h"
#include "framework/MSprite.h"
#include "platform/display/Shapes.h"
#include "play/Engine.h"
#include "play/GameLocation.h"
#include "play/LevelLayers.h"
#include "rules/levels/GamePlayConfig.h"

namespace {

constexpr double PRESS_BRIGHTNESS = 0.2;
constexpr double EMPTY_MARK_ALPHA = 0.2;

}  // namespace

PieceView::PieceView() : layer_(LevelLayers::LAY_TILE) {}

bool PieceView::isInPlay() { return loc() && !editor(); }
int PieceView::cellSize() { return config()->blockSize; }
// A cell half as large as the adapted BLOCK_SIZE gives 0.5.
double PieceView::pieceScale() { return cellSize() / adaptSize(GamePlayConfig::BLOCK_SIZE); }

Clock& PieceView::levelClock() {
  const auto level = loc();
  return level && level->gameJuggler ? *level->gameJuggler : mainClock();
}

// The cast cuts the fraction off, so 34.9 answers 34; getPositionGlobal() reads the sprite itself
// to keep it.
int PieceView::x() const { return static_cast<int>(sprite_ ? sprite_->x() : place_.x); }
int PieceView::y() const { return static_cast<int>(sprite_ ? sprite_->y() : place_.y); }

void PieceView::setX(double x) {
  place_.x = x;
  if (sprite_) sprite_->setX(x);
}

void PieceView::setY(double y) {
  place_.y = y;
  if (sprite_) sprite_->setY(y);
}

void PieceView::lightOn() {
  if (sprite_ && loc() && !loc()->isTurnProcess) sprite_->setBrightness(PRESS_BRIGHTNESS);
}

void PieceView::lightOff() {
  if (sprite_) sprite_->setBrightness(0);
}

Point PieceView::getPositionGlobal() const {
  const Point place = sprite_ ? Point{sprite_->x(), sprite_->y()} : place_;
  const auto all = layers();
  return all ? Point{place.x + all->tile->x(), place.y + all->tile->y()} : place;
}

Point PieceView::getPositionGlobal_Offset() const {
  const Point middle = getPositionGlobal();
  return {middle.x - halfCell(), middle.y - halfCell()};
}

Point PieceView::getPositionInGrid(int col, int row) {
  const double cell = cellSize();
  // With cells of 70, column 2 and row 1 give (140, 70): the middle of cell (0, 0) is the origin.
  return {col * cell, row * cell};
}

void PieceView::createSprite(int x, int y, bool isAdd, Anchor anchor, bool isTouchable) {
  release(sprite_);
  sprite_ = make<MSprite>(isTouchable);
  const double pivot = anchor == Anchor::middle ? halfCell() : 0;
  sprite_->setPivotX(pivot);
  sprite_->setPivotY(pivot);
  const auto all = isAdd ? layers() : nullptr;
  // For a cell of 70 at (140, 70), Anchor::middle stands at (140, 70) with pivot 35 and
  // Anchor::corner at (105, 35) with pivot 0. Either way the content's own (0, 0) falls on the
  // cell's corner.
  createContent(all ? all->getLayer(layer_) : nullptr, Point{x - halfCell() + pivot, y - halfCell() + pivot},
                sprite_);
}

Ref<Movie> PieceView::addMovie(const std::string& symbol, Callback onEnd) {
  auto movie = app()->animLib->createMovie(symbol);
  movie->stop();
  movie->setTouchable(true);
  movie->setScale(pieceScale());
  if (onEnd) movie->completeEvent->addListener(std::move(onEnd));
  sprite_->addChild(movie);
  return movie;
}

void PieceView::replay(const Ref<Movie>& movie) {
  movie->setVisible(true);
  movie->goTo(0).playOnce();
  levelClock().add(movie);
}

void PieceView::rewind(Movie& movie) {
  movie.stop().goTo(0);
  movie.leaveClock();
}

Ref<Movie> PieceView::playMovie(const std::string& symbol, Callback onEnd) {
  auto movie = addMovie(symbol, std::move(onEnd));
  replay(movie);
  return movie;
}

Ref<Movie> PieceView::loopMovie(const std::string& symbol) {
  auto movie = addMovie(symbol);
  movie->loop();
  levelClock().add(movie);
  return movie;
}

void PieceView::addEmptyMark() {
  const auto square = make<Shapes>();
  square->rect(0, 0, cellSize(), cellSize(), 0xFFFFFF, EMPTY_MARK_ALPHA);
  sprite_->addChild(square);
}

void PieceView::throwDebris(std::initializer_list<Debris> pieces) const {
  if (!isInPlay()) return;
  const Point corner = getPositionGlobal_Offset();
  for (const Debris& piece : pieces) {
    // A piece scale of 0.8 and an extra 0.1 give 0.9.
    const double scale = piece.isScaled ? pieceScale() + piece.extraScale : 1;
    engine()->addElement(make<TileTrace>(
        piece.texture, Point{corner.x + adaptSize(piece.place.x), corner.y + adaptSize(piece.place.y)},
        FallingPiece::Look{scale, scale, MMath::degToRad(piece.degrees)}));
  }
}

void PieceView::destroy() {
  if (sprite_) {
    // The tweens go first, or the clock would go on moving a disposed sprite. sprite_ itself is
    // kept, so positions can still be read.
    levelClock().removeTweens(sprite_);
    sprite_->dispose();
  }
  View::destroy();
}
