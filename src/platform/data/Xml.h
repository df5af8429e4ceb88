#pragma once
#include <memory>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

struct XmlError : std::runtime_error {
  XmlError(const std::string& message, int line) : std::runtime_error(message), line(line) {}
  int line;
};

// A look into a document; it keeps the document alive. A default one is empty and finds nothing.
class XmlElement {
 public:
  XmlElement() = default;
  explicit operator bool() const { return node_ != nullptr; }
  std::string name() const;
  std::optional<std::string> attribute(std::string_view key) const;
  std::vector<XmlElement> children() const;                       // in document order
  std::vector<XmlElement> children(std::string_view name) const;  // in document order
  XmlElement child(std::string_view name) const;                  // the first one, or an empty element
  std::string text() const;                                       // outer white space dropped, inner kept
  void setAttribute(std::string_view key, std::string_view value);

 private:
  friend class XmlDocument;
  XmlElement(std::shared_ptr<void> document, void* node) : document_(std::move(document)), node_(node) {}
  template <class F>
  std::vector<XmlElement> childrenThat(F&& fits) const;

  std::shared_ptr<void> document_;
  void* node_ = nullptr;
};

class XmlDocument {
 public:
  // Throws XmlError. Entities of a document type are never expanded.
  static XmlDocument parse(std::string_view text);
  static XmlDocument parse(std::string_view text, const std::string& file);  // its error names the file
  XmlElement root() const;
  XmlDocument copy() const;  // deep

 private:
  std::shared_ptr<void> document_;
};

// Text made safe to stand in an element or an attribute.
std::string escapeXml(std::string_view text);
