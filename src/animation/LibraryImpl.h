/*
 * Keeps a loaded library as creators by id, along with the strong hold on its base textures; image
 * creators hold theirs only weakly. Disposing gives up both.
 */
#pragma once
#include <memory>
#include <unordered_map>

#include "animation/LibraryBrisel.h"
#include "animation/SymbolCreator.h"

class LibraryImpl : public LibraryBrisel {
 public:
  using Creators = std::unordered_map<std::string, std::shared_ptr<SymbolCreator>>;

  // It keeps the given textures alive until it is disposed.
  LibraryImpl(Creators creators, std::vector<Ref<Texture>> baseTextures, bool isNamespaced)
      : creators_(std::move(creators)), baseTextures_(std::move(baseTextures)), isNamespaced_(isNamespaced) {}

  Ref<Node> createDisplayObject(const std::string& id) override;
  Ref<Texture> getImageTexture(const std::string& id) override;
  std::vector<std::string> movieSymbols() const override;
  std::vector<std::string> imageSymbols() const override;
  bool isNamespaced() const override { return isNamespaced_; }
  // Afterwards every operation is an error, but objects made before stay.
  void dispose() override;

 private:
  void requireNotDisposed() const;
  // Throws for an unknown id. The reference leads into creators_ and ends when dispose clears the
  // map.
  const SymbolCreator& creator(const std::string& id) const;
  // Its definition is in the source file, so it can be used only there.
  template <class T>
  std::vector<std::string> symbolsOf() const;

  Creators creators_;
  std::vector<Ref<Texture>> baseTextures_;
  bool isNamespaced_;
};
