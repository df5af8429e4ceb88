/*
 * Declares the makers of picture, display-object and text buttons, with texture names that callers
 * can pass to them. The makers are static and keep nothing: each call returns a new button through
 * a Ref. Positions are optional, and a position of (0, 0) is not the same as none.
 */
#pragma once
#include <optional>
#include <string>

#include "platform/display/Atlas.h"
#include "platform/display/Image.h"

// Declarations are enough for the Ref results here; code that calls a button's own methods has to
// include its header.
class TouchButton;
class TwoDisplaysButton;
class TwoPathTouchButton;

// Makes buttons. Positions are design units, of the top-left corner.
class ButtonUtil {
 public:
  // Texture names for the back and icon arguments. They are plain strings, so a wrong one compiles
  // and shows only at run time.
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

  // To give an atlas, the arguments before it have to be spelled out as well.
  static Ref<TwoPathTouchButton> createButtonTwoSide(const std::string& back, const std::string& icon,
                                                     Place position, Callback callback,
                                                     Colour plate = 0xFFFFFF, bool mirroredIcon = false,
                                                     double scale = 1, bool withPlate = true,
                                                     const Ref<Atlas>& atlas = nullptr);
  static Ref<TwoDisplaysButton> createDisplayObjectsButton(const Ref<Node>& back, const Ref<Node>& front,
                                                           Place position, Callback callback,
                                                           bool tint = true);
  // The front is a label made from the text, so only the back node is passed in.
  static Ref<TwoDisplaysButton> createDisplayTextButton(const Ref<Node>& back, const std::string& text,
                                                        Place position, Callback callback, int textSize = 48,
                                                        int maxWidth = -1, Colour textColor = 0xFFFFFF,
                                                        bool tint = true);
};
