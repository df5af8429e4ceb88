/*
 * Builds the names of pictures and movies from a tile type. Coloured types, candies and jars
 * alike, find their row in colourNames by their distance from the first type of their range, and
 * the name is put together from that row. Types without a colour are looked up in arts. A type
 * found in neither gets an empty texture or, for most movies, ANIM_NONE; the colour killer, ice
 * cream and particle getters have a colourless name instead.
 */
#include "rules/grid/TileFactory.h"

namespace {

using T = TilesInfo;

// What stands for a colour in the names of its art.
struct ColourNames {
  // The same colour is spelled differently from one family of art to the next, so each family has
  // its own field; they can't be swapped: the sixth colour is "Br" for boosters but "O" for jam.
  std::string booster, jam, jar, particle, spark, platform;
};
// Rows stand in the order of the type codes, for candies and for jars, since the index is the type
// less the first of its range. The spellings go into the art names letter by letter.
const ColourNames colourNames[] = {
    {"R", "R", "r", "Red", "5", "red"},       {"Y", "Y", "y", "Yellow", "3", "yellow"},
    {"G", "G", "g", "Green", "7", "green"},   {"B", "B", "b", "Blue", "2", "blue"},
    {"V", "V", "v", "Violet", "4", "wiolet"}, {"Br", "O", "o", "Orange", "6", "orang"},
};

// None for any other type.
const ColourNames* ofCandy(int type) { return T::isColor(type) ? &colourNames[type - T::TILE_ONE] : nullptr; }
const ColourNames* ofJar(int type) {
  return T::isJamBottleTile(type) ? &colourNames[type - T::TILE_SPEC_JAM_ONE] : nullptr;
}
const ColourNames* ofCandyOrJar(int type) { return T::isColor(type) ? ofCandy(type) : ofJar(type); }
// The two special types have no colour of their own and borrow the row of TILE_FIVE.
const ColourNames* ofPistolTarget(int type) {
  return ofCandyOrJar(type == T::TILE_SPEC_ONE || type == T::TILE_SPEC_FROM_ONE ? T::TILE_FIVE : type);
}

// A null colour gives the whole of otherwise, without head or tail.
std::string boosterName(const char* head, const ColourNames* colour, const char* tail,
                        const char* otherwise = TileFactory::ANIM_NONE) {
  return colour ? head + colour->booster + tail : otherwise;
}

// The art of everything that has no colour.
struct Art {
  // Rows name a movie only where there is one; the rest stays ANIM_NONE.
  int type;
  const char* texture;
  const char *crush = TileFactory::ANIM_NONE, *appear = TileFactory::ANIM_NONE;
  const char* hide = TileFactory::ANIM_NONE;
};
constexpr Art arts[] = {
    {T::TILE_SPEC_ONE, "egg"},
    {T::TILE_SPEC_FROM_ONE, "chicken", "ChickenHide", "AppearBearAnim", "ChickenRemoving"},
    {T::TILE_SPEC_BOTTLE, "bee", "jam_empty_Hide"},
    {T::TILE_SPEC_PLATF, "BasketCounterIcon"},
    {T::TILE_CHEST, "chesticon"},
    {T::TILE_MIXER, "torch_Countericon"},
    {T::TILE_NUTS_DOWN, "tree"},
    {T::TILE_SOCK, "SockImage_1"},
    {T::TILE_SODA_MACHINE, "soda_mashine"},
    {T::TILE_SODA_BOTTLE, "soda_mashine_e"},
    {T::TILE_NOCOLOR_BOMB, "bomb1", "TileBombHide", "BombAppear"},
    {T::TILE_NOCOLOR_VERT_ARROW, "vertical_bomb", "TileVertBombHide", "VertBombAppear"},
    {T::TILE_NOCOLOR_HOR_ARROW, "vertical_bomb", "TileHorizBombHide", "HorBombAppear"},
    {T::TILE_NOCOLOR_CROSS_ARROW, "cross_bomb", "TileCrossBombHide", "CrossBombAppear"},
    {T::TILE_COLOR_KILLER, "bomb3", "TileColorBombHide", "ColKilBombApear"},
    {T::TILE_MB_ROMB_BOMB, "bomb1"},
    {T::TILE_MB_PLUS_BOMB, "bomb1"},
    {T::TILE_MB_TRIANGLE_BOMB, "bomb1"},
    {T::TILE_MB_COLOR_CHANGER, "bomb1"},
    {T::BACK_ZEPHYR, "marshmallow", "MarshCrash"},
    {T::BACK_BUBBLE, "bubble"},
    {T::BACK_BREAKABLE_ONE, T::TASK_BREAKABLE},
    {T::BACK_COLOR_CHANGE_EGG, "color_tile_egg"},
};

// An unknown type gets an empty texture and no movies, so callers need no null check.
Art artOf(int type) {
  for (const Art& art : arts)
    if (art.type == type) return art;
  return {type, ""};
}

}  // namespace

std::string TileFactory::getTextureByType(int type) {
  if (T::isColor(type)) return "tile" + std::to_string(type);
  if (const auto* jar = ofJar(type)) return "jam_" + jar->jar;
  // Shifts a colour change code into the candy range: BACK_COLOR_CHANGE_ONE + 2 becomes TILE_ONE +
  // 2, the third row, and gives "color_tile_green". ofCandy returns null for whatever falls
  // outside.
  if (const auto* colour = ofCandy(type - T::BACK_COLOR_CHANGE_ONE + T::TILE_ONE))
    return "color_tile_" + colour->platform;
  return artOf(type).texture;
}

// Candies have no branch here and no row in arts, so they get ANIM_NONE.
std::string TileFactory::getTileAppearanceAnimByType(int type) {
  if (const auto* jar = ofJar(type)) return "jam_" + jar->jam + "_Appear";
  return artOf(type).appear;
}

std::string TileFactory::getCrushAnimationByType(int type) {
  if (T::isColor(type)) return "Tile" + std::to_string(type) + "Hide";
  // The movies take the capital letter, the picture the small one: the first jar has "jam_R_Hide"
  // but "jam_r".
  if (const auto* jar = ofJar(type)) return "jam_" + jar->jam + "_Hide";
  return artOf(type).crush;
}

std::string TileFactory::getHideAnimByType(int type) {
  if (T::isColor(type)) return "Tile" + std::to_string(type) + "Removing";
  if (const auto* jar = ofJar(type)) return "jam_" + jar->jam + "_Removing";
  return artOf(type).hide;
}

std::string TileFactory::getBoostersAppearAnimByType(int type) {
  // The boosters are numbered from 1, so TILE_MB_ROMB_BOMB gives "boosters_3_1Mc"; the first candy
  // gives "boosters_2RMc".
  if (type >= T::TILE_MB_ROMB_BOMB && type <= T::TILE_MB_TRIANGLE_BOMB)
    return "boosters_3_" + std::to_string(type - T::TILE_MB_ROMB_BOMB + 1) + "Mc";
  return boosterName("boosters_2", ofCandy(type), "Mc");
}

std::string TileFactory::getBoostersHideAnimByType(int type) {
  const std::string appear = getBoostersAppearAnimByType(type);
  // ANIM_NONE has to pass unchanged, or callers would get "noneOff", a movie name that no longer
  // reads as none.
  return appear == ANIM_NONE ? appear : appear + "Off";
}

std::string TileFactory::getStartAnimCKByType(int type) {
  return boosterName("TileColorBombHide", ofCandyOrJar(type), "On", "TileColorBombHideOn");
}

// The colourless name ends in "2", not just in a missing letter: the first candy gives
// "TileColorBombHideR", a type without colour "TileColorBombHide2".
std::string TileFactory::getMiddleAnimCKByType(int type) {
  return boosterName("TileColorBombHide", ofCandyOrJar(type), "", "TileColorBombHide2");
}

std::string TileFactory::getEndAnimCKByType(int type) {
  return boosterName("TileColorBomb", ofCandyOrJar(type), "Off", "TileColorBombOff");
}

std::string TileFactory::getAnimColorBulletByType(int type) {
  return boosterName("boosters_", ofPistolTarget(type), "_Metch_effMC");
}

std::string TileFactory::getAnimColorPisteletteByType(int type) {
  return boosterName("TileBoostersBombHide", ofPistolTarget(type), "");
}

// Jars count as colourless here, unlike for the pistol, and get the common movie.
std::string TileFactory::getAnimColorIcecreamByType(int type) {
  return boosterName("boosters4_", ofCandy(type), "_Metch_effMC", "boosters4_Boos_Metch_effMC");
}

std::string TileFactory::getAnimColorChangerByType(int type) {
  return boosterName("boosters_2", ofCandy(type), "_effMc");
}

std::string TileFactory::getParticleAnimbyType(int type) {
  const auto* colour = ofCandyOrJar(type);
  return "Particle" + (colour ? colour->particle : "NoneColor");
}

// The colour picks the digit after "eff_e": 5 for the first, 8 for a type without colour.
std::string TileFactory::getParticleTexureByType(int type) {
  const auto* colour = ofCandyOrJar(type);
  return "Zuvovev.CommonBundle.eff_e" + (colour ? colour->spark : "8") + "_3";
}
