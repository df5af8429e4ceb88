/*
 * Collects paths, loads them through one AssetLoad at a time and offers the results by name. load
 * hands over the queue, loaded merges what arrives into the content already there, and dispose
 * empties everything. Look-ups return nothing for an unknown name.
 */
#include "platform/device/AssetSet.h"

#include "platform/device/AssetLoad.h"

namespace {

template <class T>
std::optional<T> find(const std::map<std::string, T>& entries, const std::string& name) {
  const auto found = entries.find(name);
  return found == entries.end() ? std::nullopt : std::optional(found->second);
}

}  // namespace

void AssetSet::load(Callback progress) {
  if (load_) throw Error("An asset set can't load again before it is done");
  if (queued_.empty()) return progress(1.0);
  progress_ = std::move(progress);
  // The queue is emptied at once, so paths queued from now on belong to the next load.
  load_ = make<AssetLoad>(std::exchange(queued_, {}), progress_, bind(this, &AssetSet::loaded));
}

void AssetSet::loaded(AssetContent& found) {
  if (!load_) return;  // disposed by somebody who heard of an error in it
  // Cleared before progress is called, so that the callback may start the next load.
  load_ = nullptr;
  // What was loaded later counts.
  found.atlases.merge(content_.atlases);
  // merge moves only names that the target lacks: with an old "hero" and "tree" and a new "hero",
  // the new "hero" and the old "tree" remain.
  found.textures.merge(content_.textures);
  found.values.merge(content_.values);
  found.documents.merge(content_.documents);
  // One incomplete load keeps the set incomplete until dispose.
  found.isComplete &= content_.isComplete;
  content_ = std::move(found);
  // Taken out first, because a load started inside the callback stores its own progress_.
  const Callback progress = std::exchange(progress_, {});
  progress(1.0);
}

Ref<Atlas> AssetSet::atlas(const std::string& name) const {
  return find(content_.atlases, name).value_or(nullptr);
}

Ref<Texture> AssetSet::texture(const std::string& name) const {
  return find(content_.textures, name).value_or(nullptr);
}

std::optional<Value> AssetSet::json(const std::string& name) const { return find(content_.values, name); }

std::optional<XmlDocument> AssetSet::xml(const std::string& name) const {
  return find(content_.documents, name);
}

std::vector<Ref<Atlas>> AssetSet::atlases() const {
  std::vector<Ref<Atlas>> all;
  for (const auto& [name, atlas] : content_.atlases) all.push_back(atlas);
  return all;
}

void AssetSet::dispose() {
  Object::dispose();
  queued_.clear();
  load_ = nullptr;
  progress_ = {};
  content_ = {};
}
