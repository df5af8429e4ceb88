/*
 * Loads a set of files in stages that alternate between workers and the thread of the game. build
 * has a worker read the files, found starts one job for each different picture, decoded collects
 * the results as they arrive, and upload moves them to textures within a time limit. When as many
 * uploads are done as there are pictures, finish sorts everything by kind and hands it over.
 * Workers and queued turns hold only weak references, so a load that was let go of ends quietly at
 * its next stage.
 */
#include "platform/device/AssetLoad.h"

#include <algorithm>
#include <chrono>
#include <map>

#include "platform/base/Errors.h"
#include "platform/device/AssetPictures.h"
#include "platform/device/Program.h"
#include "platform/device/Workers.h"

namespace {

constexpr std::chrono::milliseconds UPLOAD_TIME{4};  // a frame

bool isScenery(const AssetFile& file) { return file.isAtlas() && file.document->root().attribute("scenery"); }

Ref<Atlas> buildAtlas(const AssetFile& file, const Ref<TexturePage>& page) {
  const auto atlas = make<Atlas>();
  for (const XmlElement& entry : file.document->root().children("texture")) {
    const auto number = [&entry](const char* key) {
      return Value(entry.attribute(key).value_or("")).toNumber();
    };
    const std::string name = entry.attribute("name").value_or("");
    const double left = number("x"), top = number("y"), width = number("width"), height = number("height");
    // Guarded one by one, so a bad entry is reported and left out while the rest of the atlas is
    // still built.
    guarded([&] {
      // Negating the whole condition also rejects NaN, for which each comparison is false. On a
      // page 256 wide, left 200 with width 56 just fits and width 57 doesn't.
      if (!(left >= 0 && top >= 0 && width >= 0 && height >= 0 && left + width <= page->width() &&
            top + height <= page->height()))
        throw Error(file.path + ": '" + name + "' lies outside its picture");
      if (atlas->has(name)) throw Error(file.path + ": '" + name + "' is there twice");
      atlas->add(name, make<Texture>(page, left, top, width, height));
    });
  }
  return atlas;
}

}  // namespace

void AssetLoad::build() {
  inBackground([load = WeakRef<AssetLoad>(shared(this)), paths = std::move(paths_)] {
    // The files are read while this capture is set up, so still on the worker; only the call of
    // found runs as a turn.
    program().queueTurn([load, files = readAssetFiles(paths)] {
      if (const auto self = load.lock()) self->found(files);
    });
  });
}

void AssetLoad::found(std::vector<AssetFile> files) {
  files_ = std::move(files);
  // Files that share a picture get one entry, so it is decoded once. The first of them decides
  // whether it is halved.
  std::map<std::string, bool> pictures;  // and whether each is also held at half the size
  for (const AssetFile& file : files_)
    if (!file.picture.empty()) pictures.emplace(file.picture, !isScenery(file));
  pictures_ = pictures.size();
  if (pictures.empty()) return finish();
  for (const auto& entry : pictures) {
    inBackground([load = WeakRef<AssetLoad>(shared(this)), picture = entry.first, halved = entry.second] {
      const auto pixels = preparePicture(picture, halved);
      // Also made on the worker. A broken picture travels on as null, so that it is still counted.
      const auto upload = pixels ? std::make_shared<PageUpload>(pixels) : nullptr;
      program().queueTurn([load, picture, upload] {
        if (const auto self = load.lock()) self->decoded(picture, upload);
      });
    });
  }
}

void AssetLoad::decoded(const std::string& picture, Ref<PageUpload> upload) {
  if (!upload) guarded([&] { throw Error(picture + " is no picture"); });
  // Broken pictures are added too: without them uploaded_ would never reach pictures_ and the load
  // would never finish.
  uploads_.emplace_back(picture, std::move(upload));
  uploadSoon();
}

// Once a frame, and never while the program is inactive.
void AssetLoad::uploadSoon() {
  // Several pictures may be decoded before the next upload; one waiting turn serves them all.
  if (std::exchange(waits_, true)) return;
  program().queueTurn([load = WeakRef<AssetLoad>(shared(this))] {
    program().whenActive([load] {
      if (const auto self = load.lock()) self->upload();
    });
  });
}

void AssetLoad::upload() {
  using std::chrono::steady_clock;
  // Cleared first, or the uploadSoon below would take this call for one still to come.
  waits_ = false;
  const auto until = steady_clock::now() + UPLOAD_TIME;
  for (; uploaded_ < uploads_.size(); ++uploaded_) {
    const std::chrono::duration<double, std::milli> left = until - steady_clock::now();
    const auto& next = uploads_[uploaded_].second;
    if (next && !program().isDrawing()) next->postpone();
    // A break leaves uploaded_ where it is, so the next call goes on with the same page.
    if (left.count() <= 0 || (next && !next->step(left.count()))) break;
  }
  if (uploaded_ == pictures_) return finish();
  // When all that has arrived is uploaded, nothing is queued here; the next call of decoded does
  // that.
  if (uploaded_ < uploads_.size()) uploadSoon();
  // With 3 of 4 pictures done this is 0.75. It can't be 1, as that case went to finish above.
  onProgress_(static_cast<double>(uploaded_) / static_cast<double>(pictures_));
}

// Null for a file without a picture and for one whose picture is broken.
Ref<TexturePage> AssetLoad::pageOf(const AssetFile& file) const {
  const auto place =
      std::ranges::find(uploads_, file.picture, &std::pair<std::string, Ref<PageUpload>>::first);
  return place != uploads_.end() && place->second ? place->second->page() : nullptr;
}

void AssetLoad::finish() {
  AssetContent content;
  for (const AssetFile& file : files_) {
    if (file.isLost || (!file.picture.empty() && !pageOf(file))) {
      content.isComplete = false;
    } else if (file.value) {
      content.values.insert_or_assign(file.name, *file.value);
    } else if (const auto page = pageOf(file)) {
      // An atlas has a document as well, so this case must come before the one for plain
      // documents.
      if (file.isAtlas())
        content.atlases.insert_or_assign(file.name, buildAtlas(file, page));
      else
        content.textures.insert_or_assign(file.name,
                                          make<Texture>(page, 0, 0, page->width(), page->height()));
    } else if (file.document) {
      content.documents.insert_or_assign(file.name, *file.document);
    }
  }
  onLoaded_(content);
}
