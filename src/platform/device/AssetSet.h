#pragma once
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "platform/base/Callback.h"
#include "platform/data/Value.h"
#include "platform/data/Xml.h"
#include "platform/display/Atlas.h"

class AssetLoad;

// What was loaded, by name.
struct AssetContent {
  std::map<std::string, Ref<Atlas>> atlases;
  std::map<std::string, Ref<Texture>> textures;
  std::map<std::string, Value> values;
  std::map<std::string, XmlDocument> documents;
  bool isComplete = true;
};

// Files loaded together and released together. Entries are named after their file, without folder
// and ending; of two equal names of one kind the later counts.
class AssetSet : public Object {
 public:
  // A file, or a folder: the files directly in it. Missing ones are skipped and logged.
  void queue(const std::string& path) { queued_.push_back(path); }
  // `progress` gets 0 ... 1, and 1 once when everything is usable: inside this call when nothing
  // is queued, else in a later turn.
  void load(Callback progress);
  // False when a file was missing or broken; each of those has been named on the terminal.
  bool isComplete() const { return content_.isComplete; }

  Ref<Atlas> atlas(const std::string& name) const;
  Ref<Texture> texture(const std::string& name) const;  // a single picture, not one of an atlas
  std::optional<Value> json(const std::string& name) const;
  std::optional<XmlDocument> xml(const std::string& name) const;
  std::vector<Ref<Atlas>> atlases() const;

  // Releases the whole set and cancels a load under way. Textures still shown stay.
  void dispose() override;

 private:
  void loaded(AssetContent& found);

  std::vector<std::string> queued_;
  Callback progress_;
  Ref<AssetLoad> load_;
  AssetContent content_;
};
