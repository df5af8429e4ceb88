/*
 * Turns the .motion files of a folder into finished movies. read comes first: it stores motions
 * and tables and keeps all other blocks for later, so a motion can be used above its definition or
 * from another file. movies then runs the kept blocks. A Scope travels down with each call and
 * holds the values, the placement and the movie, layer and pen in work; runLine decides by it what
 * a line means. The layers and keyframes collected this way get their durations in finish.
 */
#include "motion/Motions.h"

#include <algorithm>
#include <cmath>

namespace {

// Counts motions used inside each other, not indentation. It ends a motion that uses itself.
constexpr int maxDepth = 24;

// A line is split into words, so a label with blanks in its name is referred to with underscores
// instead.
std::string withUnderscores(std::string label) {
  std::replace(label.begin(), label.end(), ' ', '_');
  return label;
}

// Looks at the first character alone: "-5" is a number, but ".5" is not and has to be written
// "0.5".
bool isNumber(const std::string& word) {
  return !word.empty() && (std::isdigit(static_cast<unsigned char>(word[0])) || word[0] == '-');
}

void expect(bool isGood, const Place& place, const char* form) {
  if (!isGood) throw Fault(place, std::string("expected: ") + form);
}

// Gives every layer a beginning, and an end that lasts as long as the movie.
void finish(Movie& movie) {
  int last = 0;
  for (const Layer& layer : movie.layers)
    for (const Keyframe& key : layer.keyframes) last = std::max(last, key.index);
  // 0 means that no length was given. The movie then ends with its last keyframe: one at 30 makes
  // 31 frames.
  if (movie.frames == 0) movie.frames = last + 1;
  for (Layer& layer : movie.layers) {
    if (layer.keyframes.empty()) throw Fault(layer.place, "this layer has no keyframe");
    // An empty keyframe fills the time before the first one, so the layer shows nothing until
    // then.
    if (layer.keyframes[0].index > 0)
      layer.keyframes.insert(layer.keyframes.begin(), Keyframe{.place = layer.place, .tweened = false});
    // Each keyframe lasts until the next one, the last until the end of the movie: 0, 10 and 25 in
    // 40 frames last 10, 15 and 15.
    for (std::size_t i = 0; i < layer.keyframes.size(); ++i) {
      Keyframe& key = layer.keyframes[i];
      const bool isLast = i + 1 == layer.keyframes.size();
      const int end = isLast ? movie.frames : layer.keyframes[i + 1].index;
      if (isLast && key.index >= movie.frames)
        throw Fault(key.place, "frame " + std::to_string(key.index) + " lies behind the end: '" + movie.id +
                                   "' has " + std::to_string(movie.frames) + " frames");
      // For the last keyframe the test above has already thrown, so keyframes[i + 1] exists here.
      if (end <= key.index)
        throw Fault(layer.keyframes[i + 1].place,
                    "frame " + std::to_string(end) + " must come after frame " + std::to_string(key.index));
      key.duration = end - key.index;
      if (i > 0 && !key.ref.empty() && key.ref == layer.keyframes[i - 1].ref &&
          key.tint != layer.keyframes[i - 1].tint)
        throw Fault(key.place,
                    "a tint cannot change while the same picture is shown: lay a second layer over it");
      // Nothing moves toward another picture, or toward nothing.
      if (isLast || key.ref != layer.keyframes[i + 1].ref) key.tweened = false;
    }
  }
}

}  // namespace

Motions::Motions(std::vector<MovieName> listed, PictureSize sizeOf, Report& report)
    : listed_(std::move(listed)), sizeOf_(std::move(sizeOf)), report_(report) {}

void Motions::read(const fs::path& folder) {
  // A fault ends the reading of its own file. Blocks taken from that file before it stay, and the
  // next file is read as usual.
  for (const fs::path& file : filesIn(folder, ".motion")) try {
      for (Block& block : readBlocks(file)) {
        if (block.text.starts_with("table ") || block.text.starts_with("motion "))
          define(block);
        else
          blocks_.push_back(std::move(block));
      }
    } catch (const Fault& fault) {
      report_.fault(fault);
    }
}

void Motions::define(const Block& block) {
  const auto line = words(block.text);
  if (line[0] == "motion") {
    // line[1] exists: the block's text is trimmed and starts with "motion ", so another word
    // follows. The words after the name are the parameters.
    if (!motions_.try_emplace(line[1], Motion{{line.begin() + 2, line.end()}, block.inner}).second)
      throw Fault(block.place, "there are two motions '" + line[1] + "'");
    return;
  }
  tables_.define(block);
}

std::vector<Movie> Motions::movies() {
  run(blocks_, {});
  return std::move(movies_);
}

// Outside of movies a mistake spoils only its own block.
void Motions::run(const std::vector<Block>& blocks, const Scope& scope) {
  for (const Block& block : blocks) try {
      runLine(block, scope);
    } catch (const Fault& fault) {
      // Passing the fault on leaves runMovie before it stores the movie, so no half-built movie
      // gets into the result. The run outside the movie reports it and goes on with its next
      // block.
      if (scope.movie) throw;
      report_.fault(fault);
    }
}

void Motions::runLine(const Block& block, const Scope& scope) {
  std::vector<std::string> line;
  try {
    line = words(filled(block.text, scope.values));
  } catch (const Fault&) {
    throw;
  } catch (const std::runtime_error& error) {
    throw Fault(block.place, error.what());
  }
  if (scope.depth > maxDepth) throw Fault(block.place, "motions use each other without end");
  const std::string& first = line[0];
  // A line that asks for rounds runs its inner lines once for each set of values. Movie, layer and
  // placement stay the same, so this works outside a movie, in a movie and in a layer.
  if (const auto rounds = tables_.rounds(line, block.place, scope.values)) {
    Scope inner = scope;
    for (const Values& values : *rounds) {
      inner.values = values;
      run(block.inner, inner);
    }
    return;
  }
  if (first == "use") return runUse(block, line, scope);
  if (first == "movie" && !scope.movie) return runMovie(block, line, scope);
  if (!scope.movie) throw Fault(block.place, "'" + first + "' can only stand in a movie");
  if (first == "from") {
    expect(line.size() == 2, block.place, "from FRAME");
    // Moves the frame from which the inner lines count; position, scale, turn and alpha stay as
    // they were.
    Scope inner = scope;
    inner.placement.frame = frame(line[1], scope, block.place);
    return run(block.inner, inner);
  }
  // Inside a layer, any line not handled above is a keyframe: its first word is the frame, the
  // rest goes to the pen. All lines of the layer share one pen, also those that come from a used
  // motion.
  if (scope.layer) {
    const int at = frame(first, scope, block.place);
    scope.pen->read(line, 1, block.place);
    scope.layer->keyframes.push_back(scope.pen->keyframe(at, scope.placement, sizeOf_, block.place));
    return;
  }
  if (first == "labels") {
    // Labels written here replace those from the list.
    scope.movie->labels.clear();
    for (std::size_t i = 1; i < line.size(); ++i) {
      // The last @ divides, so a name may contain one itself. Labels are added one by one, so a
      // later one can build on an earlier one: "in@10 out@in+5" puts "out" at 15 when nothing
      // encloses the line with a later start.
      const auto at = line[i].rfind('@');
      expect(at != std::string::npos, block.place, "labels name@frame name@frame ...");
      scope.movie->labels.push_back(
          {line[i].substr(0, at), frame(line[i].substr(at + 1), scope, block.place)});
    }
    return;
  }
  runLayer(block, line, scope);
}

// use MOTION key=value ... at X Y scale S turn DEGREES alpha A from FRAME
void Motions::runUse(const Block& block, const std::vector<std::string>& line, Scope scope) {
  const auto found = line.size() > 1 ? motions_.find(line[1]) : motions_.end();
  if (found == motions_.end())
    throw Fault(block.place, "no motion '" + (line.size() > 1 ? line[1] : "") + "'");
  // Starts empty: the motion sees what this line gives it and its own defaults, not the values of
  // its caller. Those have already been filled into the words of the line.
  Values values;
  Placement placement{.frame = scope.placement.frame};
  const auto number = [&](std::size_t i) {
    expect(i < line.size() && isNumber(line[i]), block.place,
           "use MOTION key=value ... at X Y scale S turn DEGREES alpha A from FRAME");
    return std::stod(line[i]);
  };
  for (std::size_t i = 2; i < line.size(); ++i) {
    const std::string& word = line[i];
    if (const auto equals = word.find('='); equals != std::string::npos)
      values[word.substr(0, equals)] = word.substr(equals + 1);
    else if (word == "at")
      placement.x = number(i + 1), placement.y = number(i + 2), i += 2;
    else if (word == "scale")
      placement.scale = number(++i);
    else if (word == "turn")
      placement.turn = number(++i);
    else if (word == "alpha")
      placement.alpha = number(++i);
    else if (word == "from" && i + 1 < line.size())
      placement.frame = frame(line[++i], scope, block.place);
    else
      throw Fault(block.place, "unknown word '" + word + "'");
  }
  // A parameter with "=" carries a default, and try_emplace keeps a value that was given: "size=3"
  // with size=5 in the line stays 5. A parameter without "=" must be given.
  for (const std::string& parameter : found->second.parameters) {
    const auto equals = parameter.find('=');
    if (equals != std::string::npos)
      values.try_emplace(parameter.substr(0, equals), parameter.substr(equals + 1));
    else if (!values.contains(parameter))
      throw Fault(block.place, "'" + line[1] + "' needs a value for '" + parameter + "'");
  }
  scope.values = std::move(values);
  // Comes after the loop, because "from" is counted in the placement of the caller. `scope` is a
  // copy, so the caller's own placement does not change.
  scope.placement = placement.within(scope.placement);
  ++scope.depth;
  run(found->second.inner, scope);
}

// movie NAME FRAMES KIND: length and kind of a listed movie come from the list.
void Motions::runMovie(const Block& block, const std::vector<std::string>& line, Scope scope) {
  expect(line.size() > 1, block.place, "movie NAME [FRAMES] [static]");
  Movie movie{.place = block.place, .id = line[1]};
  for (const MovieName& name : listed_)
    if (name.symbol == movie.id) {
      movie.kind = name.kind;
      movie.frames = name.frames;
      movie.labels = name.labels;
    }
  // Read after the list, so a length or kind written in the line wins over the listed one.
  for (std::size_t i = 2; i < line.size(); ++i) {
    if (isNumber(line[i]))
      movie.frames = std::stoi(line[i]);
    else
      movie.kind = movieKind(line[i], block.place);
  }
  // A static movie has one frame, whatever the list or the line says.
  if (movie.kind == MovieKind::isStatic) movie.frames = 1;
  scope.movie = &movie;
  run(block.inner, scope);
  // Needs all layers, since a movie without a given length gets it from its latest keyframe.
  finish(movie);
  movies_.push_back(std::move(movie));
}

// layer PICTURE_OR_MOVIE ...; object ... (what a sample movie moves); level NUMBER at X Y (a disc of the map)
void Motions::runLayer(const Block& block, const std::vector<std::string>& line, Scope scope) {
  Layer layer{.place = block.place};
  Pen pen;
  // The first word behind the name. An object has no name in its line, so its words begin one
  // earlier.
  std::size_t next = 2;
  if (line[0] == "object") {
    layer.name = "animObj";
    pen.ref = movedObject;
    next = 1;
  } else {
    expect((line[0] == "layer" || line[0] == "level") && line.size() > 1, block.place,
           "layer NAME ..., object ..., level NUMBER ..., labels ... or use MOTION ...");
    const bool isLevel = line[0] == "level";
    layer.name = isLevel ? "lvl_" + line[1] : line[1];
    pen.ref = isLevel ? "~lvl_" : line[1];
  }
  pen.read(line, next, block.place, &layer.name);
  // Without inner lines the layer gets a single keyframe at the current start, and finish
  // stretches it to the end of the movie.
  if (block.inner.empty()) {
    layer.keyframes.push_back(pen.keyframe(scope.placement.frame, scope.placement, sizeOf_, block.place));
  } else {
    // Layer and pen live in this call; the scope points to them just while the inner lines run.
    // The layer joins the movie afterwards, when its keyframes are complete.
    scope.layer = &layer;
    scope.pen = &pen;
    run(block.inner, scope);
  }
  scope.movie->layers.push_back(std::move(layer));
}

// A number counts from the enclosing "from"; a label, "label+5" and "end" count from the start.
int Motions::frame(const std::string& word, const Scope& scope, const Place& place) {
  // The number may be negative or have decimals: inside "from 20", "-5" is frame 15 and "2.6" is
  // frame 23.
  if (isNumber(word)) return scope.placement.frame + int(std::lround(std::stod(word)));
  const auto sign = word.find_first_of("+-");
  const int offset = sign == std::string::npos ? 0 : std::stoi(word.substr(sign));
  const std::string name = word.substr(0, sign);
  // "end" is the last frame: in a movie of 60 frames "end-5" is 59 - 5 = 54. It needs a length
  // from the list or the movie line; one that finish works out comes too late for it.
  if (name == "end" && scope.movie->frames > 0) return scope.movie->frames - 1 + offset;
  for (const Label& label : scope.movie->labels)
    if (withUnderscores(label.name) == name) return label.frame + offset;
  throw Fault(place, "'" + word + "' is neither a frame nor a label of '" + scope.movie->id + "'");
}
