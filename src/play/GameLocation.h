#pragma once
#include <vector>

#include "basics/EventSender.h"
#include "play/GameLocationBase.h"
#include "play/LevelSounds.h"
#include "play/StatisticData.h"

class ActionHandlerNew;
class BackTile;
class BottomPanel;
class CharacterPanel;
class ColorChangePlatformManager;
class Container;
class EditorContiniusTilesManager;
class EffectBombExplosion;
class EffectCrossBombExplosion;
class EffectHorizontalBombExplosion;
class EffectVerticalBombExplosion;
class FirstBomb;
class ForeBomb;
class GameMenu;
class LevelBase;
class LevelShower;
class MovePanel;
class MovingPlatformManager;
class Node;
class ScoreManager;
class ScorePanel;
class ScreenShadow;
class SecBomb;
class StoneBase;
class StonesAnimator;
class TaskPanel;
class Texture;
class ThirdBomb;
class TileChanger;
class TileManagerSec;
class ZephyrTilesManager;
struct LevelStatsData;
struct OneMatchData;
template <class T>
class SimpleCache;

// The played level; there is one only while a level is shown. Pieces, actions, the panels around the board
// and the level's dialogs meet here: they read and write its fields directly.
class GameLocation : public GameLocationBase, public LevelSounds {
 public:
  static Ref<GameLocation> instance();
  static Ref<GameLocation> createInstance();
  static void destroyInstance();
  GameLocation();
  ~GameLocation() override;

  // Builds the level on its `layers` and reports the screen ready. With false: all but board and opening.
  void create(bool needCreateLevel = true);
  void destroy() override;
  void createExternalBlurTexture();             // fills texturesRend
  void doReAlignLayers();                       // when the banner has come or gone
  bool isTipCanOrNow(int levelNum = -1) const;  // a lesson is shown or still to come
  // The two change places when the lower one is drawn above the upper one.
  static void checkChildIndex(const Ref<Container>& container, const Ref<Node>& lower,
                              const Ref<Node>& upper);

  // --- moves and score
  int movesLeft() const;  // -1 without a board
  void addMoves(int count) { _movesCount += count; }
  int doneMoveCount() const;
  double percentMoves() const;  // share of the moves that is used up, 0 to 1
  bool isHaveBeeenMoves() const { return doneMoveCount() != 0; }
  bool isBoosterUsed() const;  // any of the panel
  bool moveProgress() const;   // the board takes no input now
  // The stones are those that the player swapped.
  void addScore(const OneMatchData& match, const Ref<StoneBase>& firstStone = nullptr,
                const Ref<StoneBase>& secondStone = nullptr);
  int levelScore() const;

  // --- the end of the level
  bool isCompletedLevel() const { return isCompleted; }
  int levelCompleteMovesLeft() const { return _saveMovesLeft; }
  bool checkOnLevelFinishing();  // for a still board; true when it is won or out of moves
  bool checkOnComplete();
  void sendDefeatEvnt();
  // What the cloud's log gets; a win is written to the saved state first.
  LevelStatsData calculateStatData(bool isVictory = true);

  // --- the idle hint
  void startHintTimer();
  void stopHintAnimation();  // and the timer
  void showHint();

  // --- what it owns
  Ref<Engine> engine;
  Ref<LevelLayers> layers;  // set before create()
  Ref<Clock> gameJuggler;   // on the main clock unless the level is paused; none once the level has ended
  Ref<LevelBase> _level;
  Ref<LevelShower> levelShower;
  Ref<MovingPlatformManager> _movePlatMan;
  Ref<ColorChangePlatformManager> _colorChangeMan;
  Ref<ZephyrTilesManager> _zephyrMan;
  Ref<EditorContiniusTilesManager> _continTilesMan;
  Ref<SimpleCache<BackTile>> _bkTilesCache;
  Ref<SimpleCache<EffectBombExplosion>> _bombExplosion;
  Ref<SimpleCache<EffectCrossBombExplosion>> _crossBombExplosion;
  Ref<SimpleCache<EffectVerticalBombExplosion>> _vertiBombExplosion;
  Ref<SimpleCache<EffectHorizontalBombExplosion>> _horizBombExplosion;
  std::vector<Ref<Texture>> texturesRend;  // one: the soft shadow of a stone
  StatisticData _statisticData;

  // --- set while the board is built
  Ref<GameMenu> gameMenu;
  Ref<TileChanger> tileChanger;
  Ref<TileManagerSec> tileManager;
  Ref<ActionHandlerNew> actionHandler;
  Ref<StonesAnimator> tilesAnim;
  int oneStarPoints = 0;
  std::vector<int> starsPercents;

  // --- set by the panels
  Ref<TaskPanel> taskPanel;
  Ref<MovePanel> movePanel;
  Ref<BottomPanel> bottomPanel;
  Ref<CharacterPanel> characterPanel;
  Ref<ScorePanel> scorePanel;
  Ref<FirstBomb> buttonFirstBooster;
  Ref<SecBomb> buttonSecondBooster;
  Ref<ThirdBomb> buttonThirdBooster;
  Ref<ForeBomb> buttonForeBooster;
  Ref<ScreenShadow> screenShad;
  int grabbedStarsCount = 0;
  int allTasksCount = 0, doneTasksCount = 0;  // goal elements: wanted, and landed on the panel

  // --- state
  bool isCompleted = false;    // every goal is met
  bool isPreDefeated = false;  // out of moves; more are on offer
  bool isDefeated = false;     // given up
  bool isRestarted = false, isPaused = false;
  int preDefeatCount = 0;  // how often more moves were offered
  // While one of these is set the board takes no input.
  bool isFallingProcess = false;
  bool isChangingProcess = false;  // a swap or the conveyors
  bool isTurnProcess = false;      // from the start of a move until the board is still

  // --- the boosters of the panel
  bool isFirstBoosterTaked = false, isSecondBoosterTaked = false;
  bool isThirdBoosterTaked = false, isForeBoosterTaked = false;
  int boosterSelectedId = -1;     // of the armed one
  bool isBoosterActived = false;  // it is aimed and waits for a colour or a side
  int firstColorFromChange = -1, secColorToChange = -1;
  int firstBoosterUsed = 0, secondBoosterUsed = 0, thirdBoosterUsed = 0, foreBoosterUsed = 0;

  EventSender pauseEvent{this}, restartEvent{this};
  EventSender preCompleteEvent{this}, onClosePreCompleteEvent{this}, completeEvent{this};
  EventSender preDefeatEvent{this}, defeatEvent{this};
  EventSender boosterEvent{this};  // number of a panel booster without stock, 1 to 4

 private:
  void onLevelShowEnded();
  void onClosePreComplete();
  void onHintsAreChanged();
  void onHintTimeOut();

  Ref<ScoreManager> _scoreManager;
  int _movesCount = 0;     // given and bought
  int _saveMovesLeft = 0;  // when the goals were met
};
