/*
 * Checks the XML reader and escapeXml: what is read from a document, who shares a tree with whom,
 * on which line an error is reported, and that escaped text comes back unchanged.
 */
#include "platform/data/Xml.h"

#include <gtest/gtest.h>

namespace {

TEST(Xml, ReadsElementsAttributesAndText) {
  const XmlDocument document = XmlDocument::parse(
      "\xEF\xBB\xBF<?xml version=\"1.0\" encoding=\"utf-8\"?>\n"
      "<!DOCTYPE data [<!ENTITY secret SYSTEM \"file:///etc/passwd\"><!ENTITY big \"&big2;\">]>\n"
      "<data count='2'>\n"
      "  <!-- not seen -->\n"
      "  <item key=\"a &amp; b\">\n  two  words &lt;&#x416;<![CDATA[ & more ]]>\n</item>\n"
      "  <other/>\n"
      "  <item>&secret;&big;</item>\n"
      "</data>");
  const XmlElement data = document.root();
  EXPECT_EQ(data.name(), "data");
  EXPECT_EQ(data.attribute("count"), "2");
  EXPECT_FALSE(data.attribute("absent"));
  // The comment and the white space between the elements do not count as children.
  EXPECT_EQ(data.children().size(), 3);
  const auto items = data.children("item");
  ASSERT_EQ(items.size(), 2);
  EXPECT_EQ(items[0].attribute("key"), "a & b");
  // Space is cut at both ends, even the one inside the CDATA part, but the two spaces between the
  // words stay.
  EXPECT_EQ(items[0].text(), "two  words <Ж & more");
  // Entities that the document declares itself are not replaced: their names stay as text, and no
  // file is opened for them.
  EXPECT_EQ(items[1].text(), "&secret;&big;");
  // A missing child is an empty element that can be asked further, so a chain needs no check at
  // each step.
  EXPECT_FALSE(data.child("absent").child("below"));
}

TEST(Xml, ElementsOutliveTheirDocumentAndCopiesAreTheirOwn) {
  XmlElement first, second;
  {
    const XmlDocument document = XmlDocument::parse("<font><char id='32' x='2.5'/></font>");
    const XmlDocument copy = document.copy();
    first = document.root().child("char");
    second = copy.root().child("char");
  }
  // Both documents are gone here, so the elements have to keep their trees alive themselves.
  second.setAttribute("x", "5 < \"6\"");
  second.setAttribute("new", "1");
  EXPECT_EQ(first.attribute("x"), "2.5");
  EXPECT_FALSE(first.attribute("new"));
  EXPECT_EQ(second.attribute("x"), "5 < \"6\"");
}

TEST(Xml, RefusesWhatIsNotWellFormedWithItsLine) {
  std::string deep;
  for (int i = 0; i < 100; ++i) deep += "<a>\n";
  for (int i = 0; i < 100; ++i) deep += "</a>";
  struct Case {
    std::string text;
    int line;
  };
  const Case cases[] = {{"", 1},           {"plain", 1},      {"<a>\n<b>\n</a>", 3},
                        {"<a x='1>\n", 1}, {"<a/>\n<b/>", 2}, {deep, 65}};
  for (const Case& c : cases) {
    SCOPED_TRACE(c.text);
    try {
      XmlDocument::parse(c.text);
      ADD_FAILURE() << "was read";
    } catch (const XmlError& error) {
      EXPECT_EQ(error.line, c.line) << error.what();
    }
  }
}

TEST(Xml, EscapedTextReadsBackTheSame) {
  const std::string text = "<a href=\"x\">'&amp;'\n\t Ж</a>";
  const auto root =
      XmlDocument::parse("<t a=\"" + escapeXml(text) + "\">" + escapeXml(text + "\x01") + "</t>").root();
  EXPECT_EQ(root.attribute("a"), text);
  EXPECT_EQ(root.text(), text);
}

}  // namespace
