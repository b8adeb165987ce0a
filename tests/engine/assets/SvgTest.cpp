#include <filesystem>
#include <fstream>

#include "engine/assets/Image.hpp"
#include "engine/assets/PictureCache.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/assets/Svg.hpp"
#include "engine/core/Text.hpp"
#include "tests/support/Content.hpp"
#include "tests/support/TemporaryFolder.hpp"
#include "tests/support/Testing.hpp"

namespace engine {
namespace {

std::string Drawing(std::string_view inside, int side = 4) {
    return fmt::format(R"(<svg xmlns="http://www.w3.org/2000/svg" width="{0}" height="{0}">{1}</svg>)", side, inside);
}

Ref<Image> PictureOf(const std::string& file) {
    UseOnlyContent({{"Art.svg", file}});
    return Resources::Get<Image>("Art");
}

// Each level draws the one before it ten times, so nine levels need only 90 use elements but stand
// for a billion rectangles.
std::string TenfoldRepeats(int levels) {
    std::string parts = R"(<rect id="p0" width="1" height="1"/>)";
    for (int level = 1; level <= levels; ++level) {
        parts += fmt::format(R"(<g id="p{}">)", level);
        for (int copy = 0; copy < 10; ++copy) parts += fmt::format(R"(<use href="#p{}"/>)", level - 1);
        parts += "</g>";
    }
    return parts;
}

std::string NestedGroups(int depth) { return depth == 0 ? "" : "<g>" + NestedGroups(depth - 1) + "</g>"; }

TEST(Svg, GivesStraightColoursWithTheBottomRowFirst) {
    // SVG counts rows from the top and Image from the bottom, so y="3" is row 0 here and the red
    // bar is row 3. Half opacity becomes alpha 128 while red stays 255, because colours are not
    // multiplied by alpha.
    const Ref<Image> picture = PictureOf(Drawing(R"(<rect width="4" height="1" fill="#ff0000" opacity=".5"/>
                                                    <rect y="3" width="4" height="1" fill="#0000ff"/>)"));
    EXPECT_EQ(picture->Pixel(0, 0), Colour::FromBytes(0, 0, 255));
    EXPECT_EQ(picture->Pixel(0, 3), Colour::FromBytes(255, 0, 0, 128));
    EXPECT_EQ(picture->Pixel(0, 2), Colour::FromBytes(255, 0, 0, 0)) << "a clear pixel has its neighbour's colour";
}

TEST(Svg, ABadFileGivesOneLineAndAStandIn) {
    const std::pair<std::string, std::string> cases[] = {
        {"<svg>\n<g></svg>", "line 2"},
        {"<html/>", "no <svg>"},
        {Drawing("", 5000), "its width"},
        {Drawing(std::string(Svg::LargestFile, ' ')), "longer than"},
        {Drawing(R"(<image href="file:///etc/passwd"/>)"), "<image> is not allowed"},
        {Drawing(R"(<xi:include href="/etc/passwd" parse="text"/>)"), "is not allowed"},
        {Drawing("<style>@import 'http://example.com/a.css';</style>"), "<style> is not allowed"},
        {Drawing(R"(<use href="other.svg#part"/>)"), "names no part"},
        {Drawing(R"x(<rect fill="url(http://example.com/a.svg#p)"/>)x"), "names no part"},
        {Drawing(R"(<g id="a"><use href="#a"/></g>)"), "includes itself"},
        {Drawing(NestedGroups(100)), "nests deeper"},
        {Drawing(TenfoldRepeats(9)), "too many"},
        {Drawing(R"(<path d="M0 0L4e6 9" stroke="#fff" stroke-dasharray=".05"/>)"), "too many"},
        {Drawing(R"(<g stroke-dasharray=".05"><path d="M0 0L4e6 9"/></g>)"), "single shape"},
        {Drawing("<filter>" + Replace(std::string(30, '*'), "*", "<feFlood/>") + "</filter>", 2048), "too many"},
        {Drawing(R"(<filter><feTurbulence numOctaves="1000"/></filter>)"), "octaves"},
        {R"(<svg width="4" height="4"><g unknown:prefix="1"/></svg>)", ""},
    };
    for (const auto& [file, complaint] : cases) {
        // One case is longer than Svg::LargestFile, so the trace shows just its start.
        SCOPED_TRACE(file.substr(0, 200));
        const Ref<Image> picture = PictureOf(file);
        ASSERT_TRUE(picture);
        EXPECT_EQ(picture->Pixel(1, 2).a, 1);
        EXPECT_THAT(TakeLog(), ElementsAre(testing::AllOf(HasSubstr("Art.svg: "), HasSubstr(complaint))));
    }
}

TEST(Svg, ASlowOneIsDrawnAtFirstUseAndThenComesFromTheDisk) {
    const TemporaryFolder folder;
    PictureCache::SetFolder(folder.Path());
    // The raw string needs the delimiter x because url(#n)" contains the characters that would end
    // a plain one.
    const std::string noise = Drawing(
        R"x(<filter id="n"><feTurbulence baseFrequency=".1" numOctaves="6"/></filter>
            <rect width="400" height="400" filter="url(#n)"/>)x",
        400);
    const Ref<Image> picture = PictureOf(noise);
    EXPECT_EQ(picture->Width(), 400);
    EXPECT_TRUE(std::filesystem::is_empty(folder.Path()));

    const Colour drawn = picture->Pixel(0, 0);
    ASSERT_FALSE(std::filesystem::is_empty(folder.Path()));
    const std::filesystem::path kept = *std::filesystem::directory_iterator(folder.Path());
    // Opening for reading and writing keeps the rest of the file, and the temporary stream closes
    // at the end of the statement, before the next read. The marked first pixel proves that the
    // picture came from disk and was not drawn again.
    std::fstream(kept) << "\x01\x02\x03\x04";
    EXPECT_EQ(PictureOf(noise)->Pixel(0, 0), Colour::FromBytes(1, 2, 3, 4));

    std::filesystem::resize_file(kept, 100);
    EXPECT_EQ(PictureOf(noise)->Pixel(0, 0), drawn) << "a file that was cut short is not used";
}

TEST(PictureCache, DropsWhatWasNotUsedForTheLongestTime) {
    const TemporaryFolder folder;
    PictureCache::SetFolder(folder.Path(), 250);
    const std::vector<std::uint8_t> pixels(100);
    PictureCache::Keep("first", pixels);
    PictureCache::Keep("second", pixels);
    // Finding "first" also counts as using it. The third entry brings the total to 300 bytes
    // against a limit of 250, so "second" is now the one unused for longest and goes.
    EXPECT_TRUE(PictureCache::Find("first", 100));
    PictureCache::Keep("third", pixels);
    EXPECT_TRUE(PictureCache::Find("first", 100));
    EXPECT_FALSE(PictureCache::Find("second", 100));
}

}  // namespace
}  // namespace engine
