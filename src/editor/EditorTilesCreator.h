#pragma once
#include <vector>

class EditorLocation;
struct EditingLevelData;
struct SpecialElemsTask;

// Makes the pieces of the editor's board. Every cell gets a stone, also an empty one and a hole.
class EditorTilesCreator {
 public:
  static void createBoard(EditorLocation& editor, const EditingLevelData& level);
  static void createOneVisualPlatform(EditorLocation& editor, const SpecialElemsTask& object);
  // Their stones become fixed ones of a colour that the column deals.
  static void replaceForbiddenColors(EditorLocation& editor, const std::vector<int>& colors);

 private:
  static void createVisualPlatforms(EditorLocation& editor);
};
