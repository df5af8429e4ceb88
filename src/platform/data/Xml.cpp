/*
 * Parses XML with pugixml and hands out elements, each a raw node pointer paired with shared
 * ownership of the whole document, so an element outlives the XmlDocument it came from. Parsing
 * refuses malformed text, a second root and deep nesting before anyone gets the document. Elements
 * look into one shared tree, so an attribute set through one shows in the others, and only copy
 * separates them. Escaping works on plain text, apart from any document.
 */
#include "platform/data/Xml.h"

#include <algorithm>
#include <pugixml.hpp>

namespace {

constexpr int DEPTH = 64;

// A null pointer gives pugixml's empty node, which has no name, attributes or children; this is
// how a default element finds nothing.
pugi::xml_node view(void* node) { return pugi::xml_node(static_cast<pugi::xml_node_struct*>(node)); }

int lineAt(std::string_view text, std::ptrdiff_t offset) {
  const auto end = std::min(text.size(), static_cast<std::size_t>(std::max<std::ptrdiff_t>(offset, 0)));
  return 1 + static_cast<int>(std::ranges::count(text.substr(0, end), '\n'));
}

struct DepthCheck : pugi::xml_tree_walker {
  std::string_view text;
  explicit DepthCheck(std::string_view text) : text(text) {}
  bool for_each(pugi::xml_node& node) override {
    // The root has depth 0, so 64 nested elements pass. Text counts as a node too: inside the 64th
    // element it has depth 64 and is refused.
    if (depth() >= DEPTH)
      throw XmlError("nested deeper than " + std::to_string(DEPTH), lineAt(text, node.offset_debug()));
    return true;
  }
};

}  // namespace

std::string XmlElement::name() const { return view(node_).name(); }

// An attribute that is there but empty gives an empty string, not none.
std::optional<std::string> XmlElement::attribute(std::string_view key) const {
  for (const pugi::xml_attribute attribute : view(node_).attributes())
    if (attribute.name() == key) return attribute.value();
  return std::nullopt;
}

template <class F>
std::vector<XmlElement> XmlElement::childrenThat(F&& fits) const {
  std::vector<XmlElement> found;
  for (const pugi::xml_node child : view(node_))
    if (child.type() == pugi::node_element && fits(child))
      found.push_back(XmlElement(document_, child.internal_object()));
  return found;
}

std::vector<XmlElement> XmlElement::children() const {
  return childrenThat([](const pugi::xml_node&) { return true; });
}

std::vector<XmlElement> XmlElement::children(std::string_view name) const {
  return childrenThat([name](const pugi::xml_node& child) { return child.name() == name; });
}

XmlElement XmlElement::child(std::string_view name) const {
  for (const pugi::xml_node child : view(node_))
    if (child.name() == name) return {document_, child.internal_object()};
  return {};
}

// Joins only the element's own text and CDATA, not that of its children: "a<b>x</b>c" gives "ac".
std::string XmlElement::text() const {
  std::string text;
  for (const pugi::xml_node child : view(node_))
    if (child.type() == pugi::node_pcdata || child.type() == pugi::node_cdata) text += child.value();
  constexpr const char* blanks = " \t\r\n";
  const std::size_t first = text.find_first_not_of(blanks);
  return first == std::string::npos ? "" : text.substr(first, text.find_last_not_of(blanks) - first + 1);
}

void XmlElement::setAttribute(std::string_view key, std::string_view value) {
  // pugixml wants a closing zero, which a string_view need not have. On an empty element the calls
  // below have no effect.
  const std::string name(key);
  pugi::xml_attribute attribute = view(node_).attribute(name.c_str());
  if (!attribute) attribute = view(node_).append_attribute(name.c_str());
  attribute.set_value(std::string(value).c_str());
}

XmlDocument XmlDocument::parse(std::string_view text) {
  const auto document = std::make_shared<pugi::xml_document>();
  const pugi::xml_parse_result result =
      document->load_buffer(text.data(), text.size(), pugi::parse_default, pugi::encoding_utf8);
  if (!result) throw XmlError(result.description(), lineAt(text, result.offset));
  // pugixml itself accepts several roots in a row.
  if (const pugi::xml_node second = document->document_element().next_sibling())
    if (second.type() == pugi::node_element)
      throw XmlError("more than one root", lineAt(text, second.offset_debug()));
  DepthCheck check(text);
  document->traverse(check);
  XmlDocument parsed;
  parsed.document_ = document;
  return parsed;
}

XmlDocument XmlDocument::parse(std::string_view text, const std::string& file) {
  try {
    return parse(text);
  } catch (const XmlError& error) {
    // Thrown anew to put the file before the message; the line is kept.
    throw XmlError(file + ": " + error.what(), error.line);
  }
}

XmlElement XmlDocument::root() const {
  if (!document_) return {};
  return {document_, static_cast<pugi::xml_document*>(document_.get())->document_element().internal_object()};
}

XmlDocument XmlDocument::copy() const {
  XmlDocument copy;
  if (!document_) return copy;
  const auto own = std::make_shared<pugi::xml_document>();
  // Copies the whole tree. Elements taken earlier still point into the old one.
  own->reset(*static_cast<pugi::xml_document*>(document_.get()));
  copy.document_ = own;
  return copy;
}

// Goes through the text once, so the "&" of an added entity is not escaped again.
std::string escapeXml(std::string_view text) {
  std::string safe;
  safe.reserve(text.size());
  for (const char c : text) {
    switch (c) {
      case '&':
        safe += "&amp;";
        break;
      case '<':
        safe += "&lt;";
        break;
      case '>':
        safe += "&gt;";
        break;
      case '"':
        safe += "&quot;";
        break;
      case '\'':
        safe += "&apos;";
        break;
      case '\t':
        safe += "&#9;";
        break;  // these three would become a blank in an attribute
      case '\n':
        safe += "&#10;";
        break;
      case '\r':
        safe += "&#13;";
        break;
      default:
        // Without the cast, bytes from 0x80 up would be negative where char is signed, and letters
        // beyond ASCII would be lost.
        if (static_cast<unsigned char>(c) >= ' ') safe += c;  // no document may hold the others
    }
  }
  return safe;
}
