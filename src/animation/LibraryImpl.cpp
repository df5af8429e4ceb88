/*
 * Finds the creator of an id and lets it make the object. Lookups and symbol lists check first for
 * disposal, so they throw afterwards instead of finding an empty map.
 */
#include "animation/LibraryImpl.h"

#include "animation/ImageCreator.h"
#include "animation/MovieCreator.h"

void LibraryImpl::requireNotDisposed() const {
  if (disposed_) throw Error("This LibraryBrisel has been disposed");
}

const SymbolCreator& LibraryImpl::creator(const std::string& id) const {
  requireNotDisposed();
  const auto found = creators_.find(id);
  if (found == creators_.end()) throw Error("No such id '" + id + "'");
  return *found->second;
}

// The creator gets a shared hold on the library, which layered movies keep to look up the symbols
// of their layers.
Ref<Node> LibraryImpl::createDisplayObject(const std::string& id) { return creator(id).create(shared(this)); }

Ref<Texture> LibraryImpl::getImageTexture(const std::string& id) {
  const auto* image = dynamic_cast<const ImageCreator*>(&creator(id));
  if (!image) throw Error(id + " is not an Image");
  return image->texture();
}

// Picks symbols by the class of their creator, without making any object. The order is that of the
// unordered map, so callers cannot rely on it.
template <class T>
std::vector<std::string> LibraryImpl::symbolsOf() const {
  requireNotDisposed();
  std::vector<std::string> symbols;
  for (const auto& [id, creator] : creators_)
    if (dynamic_cast<const T*>(creator.get())) symbols.push_back(id);
  return symbols;
}

std::vector<std::string> LibraryImpl::movieSymbols() const { return symbolsOf<MovieCreator>(); }
std::vector<std::string> LibraryImpl::imageSymbols() const { return symbolsOf<ImageCreator>(); }

void LibraryImpl::dispose() {
  // Disposing twice is an error too.
  requireNotDisposed();
  baseTextures_.clear();
  creators_.clear();
  LibraryBrisel::dispose();
}
