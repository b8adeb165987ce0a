/*
 * Checks reading JSON and XML into Values and writing Values as JSON. Most tests parse a short
 * text and compare the rewritten JSON, which shows order, kinds and nesting at once. ErrorOf turns
 * a failed parse into its message, so that the place and the limits on depth and size can be
 * compared as text.
 */
#include "engine/core/DataText.hpp"
#include "engine/core/Text.hpp"
#include "tests/support/Testing.hpp"

namespace engine {
namespace {

// Both parsers share one signature, so either can be passed. Success gives a word that no expected
// message matches.
std::string ErrorOf(decltype(ParseJson) parse, std::string_view text) {
    ParseError error;
    return parse(text, &error) ? "parses" : error.Text();
}

TEST(DataText, JsonKeepsOrderAndKinds) {
    const std::string json = R"({"z":[1,-2.5,true,null,{}],"a":"é\"\n","big":9223372036854775807,"none":[]})";
    const Value value = ParseJson("\xEF\xBB\xBF " + json).value();
    EXPECT_TRUE(value["z"].List().at(0).Is<std::int64_t>());
    EXPECT_EQ(value["a"].ToText(), "é\"\n");
    EXPECT_EQ(WriteJson(value), json);
    // One more than the largest int64 falls back to a double instead of wrapping.
    EXPECT_TRUE(ParseJson("9223372036854775808")->Is<double>());
    EXPECT_TRUE(ParseJson("null").value().IsNone());
}

TEST(DataText, WritesValidJsonForAnyValue) {
    enum class Kind { Gun = 3 };
    const Values odd{0.1f, NAN, Kind::Gun, Vec2(1, 2), std::make_shared<int>(), "a\xFF", ""};
    EXPECT_EQ(WriteJson(odd), "[0.1,null,3,[1,2],null,\"a\uFFFD\",\"\"]");
}

TEST(DataText, XmlElementsAreMapsListsOrTexts) {
    const auto value = ParseXml(R"(<?xml version="1.0"?>
        <root><store><ID>a &amp; <![CDATA[<b>]]></ID></store><!-- note --><now>7</now><store/></root>)");
    // The repeated store becomes a list at the place of the first one, while now, which occurs
    // once, stays a plain text.
    EXPECT_EQ(WriteJson(value.value()), R"({"store":[{"ID":"a & <b>"},""],"now":"7"})");
}

TEST(DataText, AnErrorNamesItsPlaceButDoesNotQuoteTheText) {
    // Columns count characters: the two-byte letter takes one column, so the 2 stands in column 6,
    // not 7.
    EXPECT_THAT(ErrorOf(ParseJson, "{\n \"é\": 1,\n \"я\" 2}"),
                testing::StartsWith("line 3, column 6: unexpected number"));
    EXPECT_THAT(ErrorOf(ParseXml, "<a>\n<b></c></a>"), testing::StartsWith("line 2, column 6: "));
    for (const char* text : {"", "{\"token\":\"secret", "[1] 2", "[1,]", "1e999", "<html>"})
        EXPECT_THAT(ErrorOf(ParseJson, text), testing::AllOf(HasSubstr("line 1"), Not(HasSubstr("secret")))) << text;
    EXPECT_FALSE(ParseXml(""));
}

TEST(DataText, DepthAndSizeAreCapped) {
    const auto nested = [](std::string_view open, std::string_view close, std::size_t depth) {
        return Replace(std::string(depth, '.'), ".", open) + Replace(std::string(depth, '.'), ".", close);
    };
    EXPECT_TRUE(ParseJson(nested("[", "]", DeepestDataText)));
    // Column 129 is the first bracket too many, so reading stops there and doesn't descend through
    // the other thousands.
    EXPECT_EQ(ErrorOf(ParseJson, nested("[", "]", 50'000)), "line 1, column 129: nested too deeply");
    EXPECT_TRUE(ParseXml(nested("<a>", "</a>", DeepestDataText)));
    EXPECT_THAT(ErrorOf(ParseXml, nested("<a>", "</a>", 50'000)), HasSubstr("nested too deeply"));
    EXPECT_THAT(ErrorOf(ParseJson, std::string(LargestDataText, ' ') + "1"), HasSubstr("too large"));
}

}  // namespace
}  // namespace engine
