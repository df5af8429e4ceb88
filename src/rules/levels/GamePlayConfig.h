#pragma once
#include <array>
#include <functional>
#include <optional>

#include "basics/EventSender.h"
#include "platform/data/Xml.h"
#include "rules/levels/TilesInfo.h"

class AppData;
class Http;

// The game's fixed numbers, the cell size of the board that is shown, and the choice of the level list.
class GamePlayConfig : public Object {
 public:
  // --- levels from which features open
  static constexpr int PRE_LEVEL_BOOST_LVL = 5;
  static constexpr int LEADER_BOARD_START_LVL = 5;
  static constexpr int PUSH_NOTIF_FROM_LEVEL = 7;
  static constexpr int SMART_DAILY_BONUS_FROM_LEVEL = 14;
  static constexpr int FIRST_BOOSTER_START_LVL = 10;
  static constexpr int SEC_BOOSTER_START_LVL = 12;
  static constexpr int THIRD_BOOSTER_START_LVL = 15;
  static constexpr int FORE_BOOSTER_START_LVL = 17;
  static constexpr int LVL_ORD_FROM_LVL = 4;  // from here on levels are introduced at full length

  // --- economy, in diamonds unless stated
  static constexpr int DEF_CURRENCY_CNT = 50;
  static constexpr int PLUS_5_MOVES_COST = 9;  // the first offer in a level
  static constexpr int INVITE_COST = 18;
  static constexpr int FB_BONUS_COUNT = 18;
  static constexpr int FB_DIALOG_FREQUENCY = 3;    // opportunities
  static constexpr int PUSH_NOTIF_FREQUENCY = 5;   // days
  static constexpr int ADS_PER_NO_AD_DIALOG = 50;  // full-screen ads
  static constexpr int START_BOMB_POP_COST = 12;
  static constexpr int START_BOMB_ARROW_COST = 9;
  static constexpr int START_BOMB_CROSS_COST = 19;
  static constexpr int START_BOMB_CKILL_COST = 19;
  static constexpr int DESIGNER_BOOSTER_START_COUNT = 3;  // what a new player owns
  static constexpr int COLOR_BOOSTER_START_COUNT = 3;
  static constexpr int PAINTER_BOOSTER_START_COUNT = 3;
  static constexpr int ICECREAM_BOOSTER_START_COUNT = 3;
  static constexpr int POP_BOMB_START_COUNT = 2;
  static constexpr int ARROW_BOMB_START_COUNT = 2;
  static constexpr int CROSS_BOMB_START_COUNT = 2;
  static constexpr int COLOR_BOMB_START_COUNT = 2;

  // --- board and searches; lengths in design units
  static constexpr int BLOCK_SIZE = 152;  // the cell that pieces are drawn for
  static constexpr int UP_HEIGHT_OFFSET = 300;
  static constexpr int BOTTOM_HEIGHT_OFFSET = 198;
  static constexpr int BOTTOM_BANNER_OFFSET = 180;
  static constexpr double COUNTER_SCALE_IPHONE = 0.25;
  static constexpr int MAX_AVAILBLE_TASKS = 4;
  static constexpr int LOW_MOVES_CNT = 5;
  static constexpr int MATCH_FIND_MAX = 1000;         // passes for a first board
  static constexpr int MATCH_FIND_MAX_SHUFFLE = 100;  // the last one loses the level
  static constexpr int BOMB_FORCE = 28;
  static double bombForce();  // the same in stage units
  static constexpr int MOVE_HINT_START_POS = 20;
  static constexpr int TASKS_IN_ONE_ROW = 9;
  static constexpr std::array DEFAULT_PERCENTS = {100, 150};
  static constexpr int DEFAULT_POINT_TO_ONE_STAR = 40;

  // --- timings, in seconds or as factors
  static constexpr double MOVE_HINT_TIME = 0.98;
  static constexpr double TILE_REMOVE_TIME = 0.5;
  static constexpr double TO_TASK_FLY_WAITE_TIME_KOEF = 0.75;
  static constexpr double TO_TASK_FLY_WAITE_TIME = 0.15;
  static constexpr double TILE_FLY_COEFF = 0.65;
  static constexpr double ARROW_FLY_WAITE_TIME = 0.05;
  static constexpr double CROSS_BOMB_WAITE_TIME = 0.2;
  static constexpr double SIMPLE_BOMB_WAITE_TIME = 0.3;
  static constexpr double MEGA_BOOSTER_WAITE_TIME = 0.3;
  static constexpr double EFF_ARROW_ANIM_TIME = 0.2;
  static constexpr double BACK_BREAK_TILE_ACT_TIME = 0.2;
  static constexpr double SODA_FLY_WAITE_TIME = 0.22;
  static constexpr double SOCK_SPEED_COEF = 0.05;
  static constexpr double SWAP_SPEED_COEF = 0.2;
  static constexpr double MOVE_SPEED_COEF = 0.125;
  static constexpr double CREATION_START_DELAY = 0;
  static constexpr double CREATION_DELAY_DELTA = 0.01;

  // --- score
  static constexpr int SCORE_FIVE = 5, SCORE_TEN = 10, SCORE_FIFTEEN = 15, SCORE_TWENTY = 20;
  static constexpr int SCORE_TWENTYFIVE = 25, SCORE_THIRTY = 30, SCORE_FIFTY = 50, SCORE_FIFTYFIVE = 55;
  static constexpr int SCORE_SIXTY = 60, SCORE_SIXTYFIVE = 65, SCORE_SEVENTY = 70, SCORE_SEVENTYFIVE = 75;
  static constexpr int SCORE_EIGHTY = 80, SCORE_HANDRED = 100, SCORE_HANDREDFIFTY = 150;

  // --- text colours
  static inline int DEF_TEXT_COLOR = 0x4B464B;  // developers try others
  static constexpr int WHITE_TEXT_COLOR = 0xFFFFFF;
  static constexpr int RED_TEXT_COLOR = 0xFF1515;
  static constexpr int TITLE_TEXT_COLOR = 0xC72A2A;
  static constexpr int TITLE_ORANGE_TEXT_COLOR = 0xFF6600;
  static constexpr int TITLE_RED_TEXT_COLOR = 0xFF0000;

  // --- goals, and what the level editor offers as such
  static constexpr std::array COLOR_TASKS = {1,  2,  3,  4,  5,  6,  7,  8,  9, 40,
                                             41, 43, 16, 20, 21, 22, 23, 24, 25};
  static constexpr std::array PLATFORM_TASKS = {1, 2, 3, 4, 5, 6, 8, 20, 21, 22, 23, 24, 25};
  static bool isIdCanBeInTask(int id);
  static bool isIdCanBeInColors(int id);
  // What a goal weighs.
  static int getStarsPointsGame(int /*type*/, int count) { return count; }
  static int getStarsPointsEditor(int /*type*/, int count) { return count; }

  // --- social network and the level editor's server
  static std::string Facebook_AppID();
  static constexpr const char* FACEBOOK_INVITE_TITLE = "Quenzel 3";
  static constexpr const char* FACEBOOK_POST_TITLE = "Quenzel 3";
  static constexpr const char* FACEBOOK_POST_DESCRIPTION = "Play the sweetest match 3 game!";
  static std::string FACEBOOK_POST_URL();
  static std::string FACEBOOK_POST_ICON_URL();
  static std::string GAME_ID();

  // --- the board that is shown, in stage units
  int blockSize = 0;
  double blockScale = 1;                        // of piece art
  double TILE_OFFSET_X = 0, TILE_OFFSET_Y = 0;  // from a cell's corner to its middle

  using LevelList = std::function<std::optional<XmlDocument>()>;
  // Sets the cell for which pieces are drawn, and chooses the levels.
  void init(Ref<AppData> data, const LevelList& downloaded);
  // The downloaded list when it is whole and playable, else the shipped one. Developer builds always
  // play the shipped one.
  void createLevelDataFromXML(const LevelList& downloaded);

  // Developer builds: asks the level editor's server for a page of levels (from 1), or for one level.
  void loadLevelsFromDB(Http& http, int levelId = -1, int pageNum = -1);
  EventSender levelAreLoadedEvent{this};  // how many levels the server holds

 private:
  void onLevels(const struct HttpAnswer& answer);
  void onNoLevels(const struct HttpFailure& failure);
  Ref<AppData> data_;
  WeakRef<class HttpHandle> request_;
};
