/*
 * Writes a JSON record as XML, calling itself for nested records, with the key as element name.
 */
#include "animation/mold/writing.h"

#include "platform/data/Json.h"
#include "platform/data/Xml.h"

std::string toXML(const std::string& name, const Value& json) {
  std::string attributes, elements;
  for (const auto& [key, value] : json.fields()) {
    // The first item decides for the whole list; lists of plain values become one attribute.
    const bool holdsRecords = value.kind() == Value::Kind::list && value.at(0).kind() == Value::Kind::object;
    if (holdsRecords) {
      for (const Value& record : value.items()) elements += toXML(key, record);
    } else {
      attributes += " " + key + "=\"" + escapeXml(value.toText().value_or(writeJson(value))) + "\"";
    }
  }
  return "<" + name + attributes + (elements.empty() ? "/>" : ">" + elements + "</" + name + ">");
}
