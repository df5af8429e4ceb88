/*
 * Holds the tables that name the art of each piece type against the art that is really loaded. A
 * name must be a movie symbol, a picture of the common atlas or the mark for no art. Chosen types
 * are then checked for the exact name they get, and goals for an icon that may differ from the
 * piece on the board.
 */
#include "PieceTest.h"
#include "animation/LibraryBrisel.h"
#include "board/ObjectsCreator.h"
#include "rules/grid/TileFactory.h"

namespace {

using F = TileFactory;
class ArtNamesTest : public BoardTest {};

TEST_F(ArtNamesTest, EveryNameThatIsHandedOutHasItsArt) {
  const Names movies = board.game()->animLib->movieSymbols(), pictures = board.game()->commonAtlas->names();
  // Gaps in the numbering are asked for as well: a type without art must give the mark for none,
  // not a name that nothing carries.
  for (int type = -1; type <= 200; ++type) {
    for (const auto nameOf :
         {F::getTileAppearanceAnimByType, F::getCrushAnimationByType, F::getHideAnimByType,
          F::getBoostersAppearAnimByType, F::getBoostersHideAnimByType, F::getStartAnimCKByType,
          F::getMiddleAnimCKByType, F::getEndAnimCKByType, F::getAnimColorBulletByType,
          F::getAnimColorPisteletteByType, F::getAnimColorIcecreamByType, F::getAnimColorChangerByType,
          F::getParticleAnimbyType}) {
      const std::string name = nameOf(type);
      EXPECT_TRUE(name == F::ANIM_NONE || std::ranges::count(movies, name)) << name;
    }
    for (const std::string& name : {F::getTextureByType(type), F::getParticleTexureByType(type)})
      EXPECT_TRUE(name.empty() || std::ranges::count(pictures, name)) << name;
  }
}

TEST_F(ArtNamesTest, JarsAndEggsBorrowAColourOnlyWhereTheyShould) {
  EXPECT_EQ(F::getAnimColorBulletByType(22), "boosters_G_Metch_effMC");
  EXPECT_EQ(F::getAnimColorPisteletteByType(7), "TileBoostersBombHideV");
  EXPECT_EQ(F::getAnimColorIcecreamByType(22), "boosters4_Boos_Metch_effMC");
  // The same type 22 gets a movie from the bullet and the ice cream above, but none here.
  EXPECT_EQ(F::getAnimColorChangerByType(22), F::ANIM_NONE);
  EXPECT_EQ(F::getMiddleAnimCKByType(25), "TileColorBombHideBr");
  EXPECT_EQ(F::getMiddleAnimCKByType(7), "TileColorBombHide2");
  EXPECT_EQ(F::getTextureByType(79), "color_tile_wiolet");
  // Pictures tell a lack by an empty string, movies by ANIM_NONE.
  EXPECT_EQ(F::getTextureByType(49), "");
}

TEST_F(ArtNamesTest, EveryGoalHasAnIconAndSomeDifferFromThePiece) {
  for (const int type : {1, 7, 8, 9, 11, 12, 13, 14, 15, 16, 20, 31, 40, 41, 42, 43, 44, 56, 57, 61})
    EXPECT_GT(ObjectsCreator::crateForTask(type)->width(), 0) << type;
  EXPECT_EQ(artIn(ObjectsCreator::create(16)), Names{"SodaMashine"});
  EXPECT_EQ(artIn(ObjectsCreator::crateForTask(16)), Names{"soda_counter_icon"});
  EXPECT_EQ(artIn(ObjectsCreator::create(13)), Names{"torch"});
  EXPECT_EQ(artIn(ObjectsCreator::crateForTask(13)), Names{"torch_Countericon"});
}

}  // namespace
