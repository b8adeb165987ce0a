/*
 * Checks text helpers: writing and strictly reading numbers, filling placeholders, and working on
 * UTF-8 by character. The tests compare short inputs with exact results, with most weight on odd
 * input such as broken bytes, empty text and numbers just out of range. UseTurkishUpper changes a
 * shared setting that Upper follows and Lower does not.
 */
#include "engine/core/Text.hpp"
#include "tests/support/Testing.hpp"

namespace engine {
namespace {

TEST(Text, WritesNumbers) {
    // Floats are written with at most seven significant digits and no exponent, so 123456789
    // becomes 123456800 and the error in 0.1 + 0.2 disappears.
    const std::pair<float, const char*> cases[]{{0.1f + 0.2f, "0.3"},
                                                {55.5f, "55.5"},
                                                {5, "5"},
                                                {-0.0f, "0"},
                                                {-1200, "-1200"},
                                                {1e-5f, "0.00001"},
                                                {1 / 3.f, "0.3333333"},
                                                {0.99999999f, "1"},
                                                {123456789.f, "123456800"},
                                                {NAN, "NaN"}};
    for (const auto& [real, text] : cases) EXPECT_EQ(ToText(real), text);
    EXPECT_EQ(ToText(1234567.891), "1234567.891");
    EXPECT_EQ(Grouped(1234567), "1,234,567");
    EXPECT_EQ(Grouped(-123), "-123");
    // The lowest int64 has no positive counterpart, so grouping cannot simply negate it.
    EXPECT_EQ(Grouped(INT64_MIN), "-9,223,372,036,854,775,808");
}

TEST(Text, ReadsOnlyWhatIsANumber) {
    EXPECT_EQ(ParseWhole(" +42\r\n"), 42);
    EXPECT_EQ(ParseWhole<std::int64_t>("-2147483649"), -2147483649);
    // The last text is one more than the largest int.
    for (const char* text : {"", " ", "2.5", "1 2", "+-1", "0x10", "2147483648"})
        EXPECT_FALSE(ParseWhole(text)) << text;
    EXPECT_EQ(ParseReal(" -.5e1 "), -5.0f);
    for (const char* text : {"", "1,5", "nan", "inf", "1e99", "2f"}) EXPECT_FALSE(ParseReal(text)) << text;
    EXPECT_EQ(ParseBool(" tRUE"), true);
    EXPECT_EQ(ParseBool(ToText(false)), false);
    EXPECT_EQ(ParseBool("1"), std::nullopt);
}

TEST(Text, FillsOnlyPlaceholdersThatHaveAValue) {
    // Text that was filled in is not searched again: {1} becomes {0} and stays so.
    EXPECT_EQ(Fill("{1} of {0}, {1}", 2.5f, "{0}"), "{0} of 2.5, {0}");
    EXPECT_EQ(Fill("{{0}} {1} {} {-0} %s {99999999999999999999} {0", true),
              "{True} {1} {} {-0} %s {99999999999999999999} {0");
}

TEST(Text, CountsCharactersNotBytes) {
    // These characters take one, two, three and four bytes.
    EXPECT_EQ(Count("aя中😀"), 4);
    EXPECT_EQ(First("aя中😀", 3), "aя中");
    EXPECT_EQ(First("ab", 9), "ab");
    EXPECT_EQ(First("ab", -1), "");
    // The character is cut off after two of its bytes, and each of them is replaced on its own.
    EXPECT_EQ(Lower("A\xE4\xB8"), "a\uFFFD\uFFFD");
}

TEST(Text, OnlyUpperFollowsTheLanguage) {
    EXPECT_EQ(Upper("bir яß"), "BIR Яß");
    UseTurkishUpper(true);
    EXPECT_EQ(Upper("iı"), "İI");
    EXPECT_EQ(Lower("IЯ"), "iя");
}

TEST(Text, CutsAndJoins) {
    EXPECT_THAT(Split(",a,,b,", ','), ElementsAre("", "a", "", "b", ""));
    // There is one more piece than there are separators, so empty text still gives one empty
    // piece.
    EXPECT_THAT(Split("", ','), ElementsAre(""));
    // Matches are taken from the left and inserted text is not searched again: aaa becomes aaa
    // plus the a left over.
    EXPECT_EQ(Replace("aaa-aa", "aa", "aaa"), "aaaa-aaa");
    EXPECT_EQ(Replace("abc", "", "x"), "abc");
    EXPECT_EQ(Trim("\t a b \r\n"), "a b");
    EXPECT_EQ(Trim("  "), "");
    EXPECT_EQ(EscapeUrl("a b&c=/é~"), "a%20b%26c%3D%2F%C3%A9~");
}

}  // namespace
}  // namespace engine
