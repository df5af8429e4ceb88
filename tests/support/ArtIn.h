#pragma once
#include <string>
#include <vector>

#include "animation/LayeredMovie.h"
#include "animation/StaticMovie.h"
#include "framework/Controller.h"
#include "platform/display/Atlas.h"
#include "platform/display/TextField.h"

// What is to be seen in a node, bottom to top: names of movies and of the board's pictures, and texts.
inline std::vector<std::string> artIn(const Ref<Node>& node) {
  std::vector<std::string> names;
  if (!node->visible()) return names;
  if (dynamic_cast<LayeredMovie*>(node.get()) || dynamic_cast<StaticMovie*>(node.get()))
    return {node->name()};
  if (const auto* text = dynamic_cast<TextField*>(node.get())) return {text->text()};
  if (const auto* image = dynamic_cast<Image*>(node.get())) {
    for (const auto& atlas : {Controller::commonAtlas(), Controller::backAtlas()})
      for (const std::string& name : atlas->names())
        if (atlas->texture(name) == image->texture()) return {name};
  }
  if (const auto* container = dynamic_cast<Container*>(node.get())) {
    for (int i = 0; i < container->childCount(); ++i)
      for (std::string& name : artIn(container->childAt(i))) names.push_back(std::move(name));
  }
  return names;
}
