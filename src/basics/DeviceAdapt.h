#pragma once

// Art and positions are authored for a stage 1536 units wide (design units); the running stage is
// 384 * scale factor wide (stage units). Start-up picks the factor: 4 or 2.
class DeviceAdapt {
 public:
  static inline int MainScaleFactor = 2;
  static int scaleFactor() { return MainScaleFactor; }

  static double adaptSize(double size) { return size * multiply(); }  // design units to stage units
  static double deAdaptsize(double size) { return size / multiply(); }
  static double multiply() {
    switch (MainScaleFactor) {
      case 2:
        return 0.5;
      case 1:
        return 0.25;
      default:
        return 1;
    }
  }
  // Carries a height on a stage 512 * factor high over to one of another height.
  static double adaptY(double y, int height) { return y * height / (512.0 * MainScaleFactor); }
};
