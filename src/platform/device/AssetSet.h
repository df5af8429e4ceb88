#pragma once
#include <string>

#include "platform/base/Callback.h"
#include "platform/data/Value.h"
#include "platform/data/Xml.h"
#include "platform/display/Atlas.h"

// Files loaded together and released together. Entries are named after their file, without folder
// and ending; of two equal names of one kind the later counts.
class AssetSet : public Object {
 public:
  AssetSet();
  ~AssetSet() override;
  // A file, or a folder: the files directly in it. Missing ones are skipped and logged.
  void queue(const std::string& path);
  // `progress` gets 0 ... 1, and 1 once when everything is usable: inside this call when nothing
  // is queued, else in a later turn.
  void load(Callback progress);
  bool isLoading() const;

  Ref<Atlas> atlas(const std::string& name) const;
  Ref<Texture> texture(const std::string& name) const;  // a single picture, not one of an atlas
  std::optional<Value> json(const std::string& name) const;
  std::optional<XmlDocument> xml(const std::string& name) const;
  std::vector<Ref<Atlas>> atlases() const;

  // Releases the whole set and cancels a load under way. Textures still shown stay.
  void dispose() override;

 private:
  struct Content;
  std::unique_ptr<Content> content_;
};
