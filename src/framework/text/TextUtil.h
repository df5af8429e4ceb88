#pragma once
#include "framework/text/DoubleTextField.h"

// Space between the lines of a text of size 48 in the common font, by scale factor; it grows with the text.
// At factor 2 letters are half as large, but the font's line height is not: these two give the same distance.
struct Leading {
  int factor2 = -40, factor4 = -10;
};

// Makes texts, in the game's fonts. Positions and greatest widths are design units; the position is the
// left, middle or right end of the top edge, by the alignment. Colour 0 is the default text colour.
class TextUtil {
 public:
  static constexpr const char* VIVAVIZER_COMMON = "VIVavizer_Common";
  static constexpr const char* VIVAVIZER_COMMON_DIGIT = "VIVavizer_common_digit";
  static constexpr const char* VIVAVIZER_DIGITS = "VIVavizer_digits";
  static constexpr const char* VIVAVIZER_DIGITS_SEC = "VIVavizer_digits_sec";
  static constexpr const char* VIVAVIZER_DIGITS_THIRD = "VIVavizer_digits_third";

  static constexpr int TXT_30 = 30, TXT_38 = 38, TXT_40 = 40, TXT_42 = 42, TXT_46 = 46, TXT_48 = 48;
  static constexpr int TXT_52 = 52, TXT_56 = 56, TXT_58 = 58, TXT_60 = 60, TXT_62 = 62, TXT_64 = 64;
  static constexpr int TXT_70 = 70, TXT_88 = 88, TXT_96 = 96, TXT_108 = 108;

  static Ref<TextField> createTxt(int x, int y, const std::string& text, const std::string& fontName,
                                  int size, Align alignHor = Align::left, int maxWidth = -1, Colour color = 0,
                                  Leading textLeading = {});
  static Ref<TextField> createTxtCentred(Point point, const std::string& text, const std::string& fontName,
                                         int size, Colour color = 0xFFFFFF);
  // The usual text of a dialog: centred, in the common font.
  static Ref<TextField> createLabel(Point top, const std::string& text, int size, int maxWidth = -1,
                                    Colour color = 0);
  static void centreInBand(Node& text, int height);  // the band begins where the text stands
  // Stays squeezed and aligned when its text changes.
  static Ref<VornTextField> createVornTxt(int x, int y, const std::string& text, const std::string& fontName,
                                          int size, Align alignHor = Align::left, int maxWidth = -1,
                                          Colour color = 0);
  // With a shadow that lies `distance` lower.
  static Ref<DoubleTextField> createDoubleText(int x, int y, const std::string& text,
                                               const std::string& fontName, int size, Colour color = 0xFFFFFF,
                                               Colour shadowColor = 0, Align align = Align::left,
                                               int maxWidth = -1, double alpha1 = 1, double alpha2 = 0.3,
                                               double distance = 2);
  // Every line a field of its own, all around the container's origin.
  static Ref<Container> getTextSprite(const std::string& text, const std::string& fontName, int size,
                                      Colour color, int rowSpacing, Align alignX = Align::center,
                                      Leading textLeading = {});

  static std::string getCutText(const std::string& text, int letterCount = 14);  // ".." for the rest
  static std::string timeFormatInt(int value);                                   // at least two digits
  static std::string timeFormatDayInt(int value);                                // "2d ", or nothing
  static std::string removePartFromString(std::string text, std::string_view part);
  // Whether the font can draw every character; line ends need none.
  static bool hasGlyphs(std::string_view text, const Font& font);
};
