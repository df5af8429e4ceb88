#include "Content.h"

#include "motion/LibraryFile.h"
#include "motion/Motions.h"
#include "motion/MovieChecks.h"
#include "motion/StandIns.h"

namespace {

// Source path below the sources folder, then output path. These files go out byte for byte; a
// missing one is skipped.
constexpr std::pair<const char*, const char*> copied[]{{"tips.xml", "assets/tipsXML.xml"},
                                                       {"levels/levels.xml", "assets/program/levels.xml"}};

// The first name picks the motion folder and matches the movie names, the second picks the atlas.
// The two count differently for maps: map_01 uses levelMap, map_02 uses levelMap_01.
std::vector<Library> allLibraries() {
  return {{"common", "common", "assets/library.json", {}, {}},
          {"menu", "menu_ui", "assets/menu_ui/menu_ui_lib.json", {}, {}},
          {"main", "main_menu", "assets/main_menu/library.json", {}, {}},
          {"map_01", "levelMap", "assets/levelMapLibs/map_01/map_01.json", {}, {}},
          {"map_02", "levelMap_01", "assets/levelMapLibs/map_02/map_02.json", {}, {}},
          {"map_03", "levelMap_02", "assets/levelMapLibs/map_03/map_03.json", {}, {}}};
}

std::vector<Atlas> allAtlases() {
  std::vector<Atlas> atlases;
  for (const char* name :
       {"common", "background", "menu_ui", "main_menu", "levelMap", "levelMap_01", "levelMap_02", "editor"})
    atlases.push_back({name, name, {}});
  atlases.push_back({"characters", "common", {}});
  return atlases;
}

// Added to each library, so that a keyframe whose ref is movedObject finds a movie of that id.
const Movie nothing{.id = movedObject,
                    .kind = MovieKind::isStatic,
                    .frames = 1,
                    .layers = {{.name = "nothing", .keyframes = {{.tweened = false}}}}};

}  // namespace

Content::Content(const fs::path& sources, const fs::path& font, const Painter& painter, Report& report)
    : sources_(sources),
      painter_(painter),
      report_(report),
      pictureNames_(readPictureNames(sources / "names/pictures.tsv")),
      movieNames_(readMovieNames(sources / "names/movies.tsv")),
      drawings_(sources / "art", report),
      fonts_(drawFonts(font)),
      libraries_(allLibraries()),
      atlases_(allAtlases()),
      program_{"program", "program", {}},
      texts_(readTexts(sources / "texts", report)) {
  // This order matters: gatherAtlas() reads library.pictures, which is empty until readLibrary()
  // has run.
  for (Library& library : libraries_) readLibrary(library);
  for (Atlas& atlas : atlases_) gatherAtlas(atlas);
  gatherAtlas(program_);
  // The first font is the one drawn with the full set of letters; the later ones hold little more
  // than digits.
  checkTexts(texts_, fonts_[0], report);
  if (fs::exists(sources / "tips.xml")) checkLessons(sources / "tips.xml", texts_, report);
  for (const auto& [from, to] : copied)
    if (fs::exists(sources / from))
      if (const auto mistake = xmlMistake(readFile(sources / from)))
        report.fault({(sources / from).string(), mistake->line}, mistake->text);
}

void Content::readLibrary(Library& library) {
  std::vector<MovieName> listed;
  for (const MovieName& name : movieNames_)
    if (name.library == library.name) listed.push_back(name);
  std::set<std::string> listedPictures;
  for (const PictureName& name : pictureNames_)
    if (name.atlas == library.atlas) listedPictures.insert(name.name);

  const auto sizeOf = [&](const std::string& picture) -> std::optional<Size> {
    if (picture == standInPicture) return standInSize;
    if (const Drawing* drawing = drawings_.find(library.atlas, picture)) return drawing->size;
    for (const PictureName& name : pictureNames_)
      if (name.atlas == library.atlas && name.name == picture) return name.size;
    return {};
  };
  Motions motions(listed, sizeOf, report_);
  // A library reads up to three folders into one Motions: menu reads shared and menu, while map_02
  // reads shared, map and map_02.
  motions.read(sources_ / "motion/shared");
  if (library.name.starts_with("map_")) motions.read(sources_ / "motion/map");
  motions.read(sources_ / "motion" / library.name);
  library.movies = motions.movies();

  std::set<std::string> made;
  for (const Movie& movie : library.movies) made.insert(movie.id);
  for (const MovieName& name : listed) {
    report_.count(library.name + " movies", name.symbol,
                  made.contains(name.symbol) || name.kind == MovieKind::icon);
    if (!made.contains(name.symbol)) library.movies.push_back(standIn(name));
  }
  library.movies.push_back(nothing);
  for (const Movie& movie : library.movies)
    for (const Layer& layer : movie.layers)
      for (const Keyframe& key : layer.keyframes)
        if (!key.ref.empty() && sizeOf(key.ref)) library.pictures.insert(key.ref);
  checkMovies(library.movies, listed, sizeOf, report_);
}

// What the game asks for by name, what the movies show, and the letters.
void Content::gatherAtlas(Atlas& atlas) {
  // Shared by both loops below: a picture taken from the list is not added again when a movie
  // shows it, nor when two libraries do.
  std::set<std::string> names;
  for (const PictureName& name : pictureNames_) {
    if (name.atlas != atlas.name) continue;
    if (!names.insert(name.name).second) report_.fault(name.place, "'" + name.name + "' is listed twice");
    const Drawing* drawing = drawings_.find(atlas.name, name.name);
    report_.count(atlas.name + " pictures", name.name, drawing);
    if (drawing) checkSize(*drawing, name, report_);
    // The texture keeps a pointer into pictureNames_, so that vector must not change once atlases
    // are gathered.
    atlas.textures.push_back({name.name, drawing ? *drawing : standIn(name), nullptr, &name, !drawing});
  }
  for (const Library& library : libraries_) {
    if (library.atlas != atlas.name) continue;
    for (const std::string& name : library.pictures) {
      if (!names.insert(name).second) continue;
      const Drawing* drawing = drawings_.find(atlas.name, name);
      atlas.textures.push_back({name,
                                drawing ? *drawing : standIn(PictureName{.name = name, .size = standInSize}),
                                nullptr, nullptr, !drawing});
    }
  }
  // Textures point at the sheets inside fonts_, so fonts_ must stay as it is while the atlases are
  // in use.
  for (const FontSheet& font : fonts_)
    for (const std::string& holder : font.atlases)
      if (holder == atlas.name) atlas.textures.push_back({font.texture, {}, &font.sheet});
  // Must follow both loops, whose lookups mark drawings as used. Leftovers in the shared folder
  // are not noted here.
  for (const Drawing* drawing : drawings_.unused(atlas.name))
    report_.note(drawing->place, "is neither listed nor shown by a movie: left out");
}

void Content::make(Output& output) const {
  if (report_.hasFaults()) return;
  // Turns a Fault into a report, so that one run can tell of mistakes in several atlases. Other
  // exceptions pass through and end make().
  const auto told = [&](const auto& make) {
    try {
      make();
    } catch (const Fault& fault) {
      report_.fault(fault);
    }
  };
  for (const Library& library : libraries_)
    output.write(library.file, describeLibrary(library.movies, library.pictures, library.atlas));
  for (const Atlas& atlas : atlases_) told([&] { makeAtlas(atlas, painter_, output); });
  told([&] { makeProgram(output); });
  output.write("assets/localization.xml", describeTexts(texts_));
  for (const auto& [from, to] : copied)
    if (fs::exists(sources_ / from)) output.write(to, readFile(sources_ / from));
  // A Fault cuts makeAtlas() or makeProgram() short, so old files are removed only after a run in
  // which everything went through.
  if (!report_.hasFaults()) output.removeUnwanted();
}

void Content::makeProgram(Output& output) const {
  std::vector<std::string> files;
  std::string source;
  for (const Texture& texture : program_.textures) {
    files.push_back("assets/program/" + texture.name + ".png");
    // The painter's keys of all the drawings together stand for the source of all the files.
    source += painter_.key(texture.drawing);
  }
  output.make(files, source, [&] {
    // files[i] belongs to textures[i], so each call writes a file of its own.
    inParallel(files.size(), [&](std::size_t i) {
      writePng(painter_.draw(program_.textures[i].drawing), output.folder() / files[i]);
    });
  });
  for (const FontSheet& font : fonts_) output.write("assets/program/" + font.description + ".xml", font.xml);
}
