/*
 * Offers makers for the game's buttons, so that callers need neither the constructors nor the
 * scaling to device units. Each maker returns a new button as a Ref, and no state is shared
 * between calls. A caller picks one by what the button shows and passes a position in design units
 * and a callback. place is for a button that gets its scale and corner after it was made.
 */
#pragma once
#include <optional>
#include <string>

#include "platform/display/Atlas.h"
#include "platform/display/Image.h"

// These types are only named in Refs here, so declarations are enough; code that calls a button's
// own methods has to include its header.
class AnimTouchButton;
class BonusButton;
class Clock;
class DisplObjTouchButton;
class LanguageSelectButton;
class LibraryBrisel;
class MediaButton;
class ShapeButton;
class TextButton;
class TextMeshButton;
class TextShapeButton;
class TouchButton;
class TwoDisplaysButton;
class TwoPathTouchButton;

// Makes buttons. Positions are those of the top-left corner; all lengths are design units, -1 for none.
// Owners put the button where it belongs, play its sound and destroy it.
class ButtonUtil {
 public:
  // Texture names for the back and icon arguments. They have to exist in the atlas that the button
  // uses, and the compiler does not catch a wrong one.
  static constexpr const char* BTN_TONE_VIOLET = "btn_r_e1";
  static constexpr const char* BTN_TONE_BLUE = "btn_b_e1";
  static constexpr const char* BTN_TONE_RED = "btn_r_e1";
  static constexpr const char* BTN_TONE_GREEN = "btn_g_e1";
  static constexpr const char* ICON_TONE_CLOSE = "close_icon_e1";
  static constexpr const char* ICON_TONE_MAIN = "mail_icon";
  static constexpr const char* ICON_TONE_PLAY = "play_icon";
  static constexpr const char* ICON_TONE_HOME = "home_icon";
  static constexpr const char* ICON_TONE_RESTART = "restart_icon";
  static constexpr const char* ICON_TONE_ADD = "add_icon";
  static constexpr const char* ICON_TONE_PAUSE = "pause_icon_e1";
  static constexpr const char* ICON_TONE_PRIVACY = "Privacy_icon";
  static constexpr const char* ICON_TONE_CLEAR = "clear_icon";
  static constexpr const char* ICON_TONE_SOUND = "sound_icon";
  static constexpr const char* ICON_TONE_MUSIC = "music_icon";
  static constexpr const char* ICON_TONE_OPTIONS = "options_icon";
  static constexpr const char* ICON_TONE_OK = "Ok_icon_e1";
  static constexpr const char* ICON_TONE_INVITE = "inmvite_icon";
  static constexpr const char* ICON_TONE_NEXT = "next_icon";

  using Place = std::optional<Point>;

  // Scales a button that was made at (0, 0) and moves its top-left corner there.
  static void place(Node& button, Point corner, double scale);

  // --- of pictures; no atlas: the common one, for the next kind the menu's
  static Ref<TouchButton> createButton(const std::string& back, const std::string& icon, Place position,
                                       Callback callback, const Ref<Atlas>& atlas = nullptr);
  // Takes the stage size at the time of the call and needs no position.
  static Ref<TouchButton> createStageButton(Callback callback);  // invisible, over the whole stage
  // The atlas comes last, so giving one means spelling out the plate, mirroring and scale
  // arguments too.
  static Ref<TwoPathTouchButton> createButtonTwoSide(const std::string& back, const std::string& icon,
                                                     Place position, Callback callback,
                                                     Colour plate = 0xFFFFFF, bool mirroredIcon = false,
                                                     double scale = 1, bool withPlate = true,
                                                     const Ref<Atlas>& atlas = nullptr);
  // Takes the same arguments as the maker above, but has no atlas to choose.
  static Ref<MediaButton> createMediaButton(const std::string& back, const std::string& icon, Place position,
                                            Callback callback, Colour plate = 0xFFFFFF,
                                            bool mirroredIcon = false, double scale = 1,
                                            bool withPlate = true);
  // Availability has to be known when the button is made: BonusButton has no setter for it and
  // drops the callback when it is false.
  static Ref<BonusButton> createBonusButton(const std::string& icon, Place position, bool available = true,
                                            Callback callback = {});
  static Ref<LanguageSelectButton> createLanguageBtn(int language, Place position, Callback callback);

  // --- of movies and other display objects, which then belong to the button
  static Ref<AnimTouchButton> createAnimatedbutton(const std::string& appearMovie,
                                                   const std::string& hideMovie, Place position,
                                                   Callback callback, const Ref<Clock>& clock,
                                                   const Ref<LibraryBrisel>& library = nullptr);
  // btnId is handed to the button as it is; -1 is what it gets when the caller gives none.
  static Ref<DisplObjTouchButton> createDisplObjButton(const Ref<Node>& back, const std::string& icon,
                                                       Place position, Callback callback,
                                                       const Ref<Atlas>& atlas = nullptr, bool tint = true,
                                                       int btnId = -1);
  // The caller makes both nodes; their own sizes are not adapted here, only the position is.
  static Ref<TwoDisplaysButton> createDisplayObjectsButton(const Ref<Node>& back, const Ref<Node>& front,
                                                           Place position, Callback callback,
                                                           bool tint = true);

  // --- with a text
  static Ref<TwoDisplaysButton> createDisplayTextButton(const Ref<Node>& back, const std::string& text,
                                                        Place position, Callback callback, int textSize = 48,
                                                        int maxWidth = -1, Colour textColor = 0xFFFFFF,
                                                        bool tint = true);
  // Takes a Point and not a Place, so this kind cannot go without a position. Width and height can
  // be left at -1 each on its own.
  static Ref<TextButton> createTextButton(const std::string& back, const std::string& text, Point position,
                                          Callback callback, double width = -1, double height = -1,
                                          int textSize = -1, const Ref<Atlas>& atlas = nullptr,
                                          bool squeeze = false);
  // Unlike the text button above, it takes a ready back node and can do without a position.
  static Ref<TextMeshButton> createTextMeshButton(const Ref<Node>& back, const std::string& text,
                                                  Place position, Callback callback, int textSize = -1,
                                                  bool squeeze = false, int maxTextWidth = 222);
  // Small ones for the level editor. Colour 0: white on black, else the default.
  static Ref<TextButton> createForEditorButton(const std::string& text, Point position,
                                               Callback callback = {}, bool black = false, double width = 60,
                                               Colour labelColour = 0);
  // The side length is fixed at 50 design units; only the text and its size can be chosen.
  static Ref<TextShapeButton> createSquareTxtButton(Point position, const std::string& text,
                                                    Callback callback, int textSize = 70);
  // Width and height are scaled together with the position, unlike those of createTextButton,
  // which go on unscaled.
  static Ref<ShapeButton> createShapeButton(Point position, double width, double height, Callback callback);
};
