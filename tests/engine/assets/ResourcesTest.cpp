/*
 * Checks how assets are found by path and kind, how pictures are decoded, and how a whole content
 * folder is searched for faults. Several tests lay out a small content folder with UseOnlyContent,
 * ask Resources for assets and then compare the log through TakeLog. Content folder, loaded assets
 * and log are shared state, so a test sets up its content before it asks for anything. Matching
 * the log in full also proves that a fault is reported once and that nothing else was logged.
 */
#include <filesystem>

#include "engine/assets/ContentCheck.hpp"
#include "engine/assets/Files.hpp"
#include "engine/assets/Image.hpp"
#include "engine/assets/Jpeg.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/assets/TextAsset.hpp"
#include "engine/scene/Template.hpp"
#include "tests/support/Content.hpp"
#include "tests/support/Testing.hpp"

namespace engine {
namespace {

constexpr Colour Red{1, 0, 0, 1};
constexpr Colour Clear{0, 0, 0, 0};

// The string is built from a range, so zero bytes in the picture file do not cut it short.
std::string PngOf(const Image& image) {
    const std::vector<std::uint8_t> file = image.ToPng();
    return {file.begin(), file.end()};
}

TEST(Resources, FindsByExactPathAndKind) {
    // The text starts with a UTF-8 byte order mark, which must not reach the asset. Only the last
    // extension is dropped from a path, so Rifle.old.txt is found as Guns/Rifle.old.
    UseOnlyContent(
        {{"Guns/Rifle.txt", "\xEF\xBB\xBFlong"}, {"Guns/Rifle.png", PngOf(Image(2, 1))}, {"Guns/Rifle.old.txt", ""}});
    EXPECT_EQ(Resources::Get<TextAsset>("Guns/Rifle")->text, "long");
    EXPECT_EQ(Resources::Get<Image>("Guns/Rifle")->name, "Rifle");
    EXPECT_EQ(Resources::Get<Image>("Guns/Rifle"), Resources::Get<Image>("Guns/Rifle"));
    // Two files share this path and the kind asked for picks between them; a kind without a file
    // there gives an empty result.
    EXPECT_FALSE(Resources::Get<Template>("Guns/Rifle"));
    EXPECT_THAT(Resources::Paths<TextAsset>("Guns"), ::testing::UnorderedElementsAre("Guns/Rifle", "Guns/Rifle.old"));

    for (const char* path : {"Guns", "Guns/", "Guns/Rifle"}) EXPECT_TRUE(Resources::Has(path)) << path;
    for (const char* path : {"Gun", "guns/rifle", "Rifle", "Guns/Rifle.txt", ""})
        EXPECT_FALSE(Resources::Has(path)) << path;
}

TEST(Resources, NoPathLeavesTheFolderAndNoHugeFileIsRead) {
    namespace fs = std::filesystem;
    const fs::path base = Files::Folder();
    fs::create_directory(base / "content");
    for (const char* name : {"Secret.txt", "Inside.txt", "Huge.txt"}) Files::Write(name, "text");
    fs::rename(base / "Inside.txt", base / "content/Inside.txt");
    fs::rename(base / "Huge.txt", base / "content/Huge.txt");
    // Growing the file sets a size of 1 GiB without the test having to write that much.
    fs::resize_file(base / "content/Huge.txt", std::uintmax_t{1} << 30);
    fs::create_symlink(base / "Secret.txt", base / "content/Link.txt");
    // Up/Secret contains no "..", so looking at the path's text alone would not reveal that it
    // leaves the folder.
    fs::create_directory_symlink(base, base / "content/Up");
    Resources::SetFolder((base / "content").string());

    const std::string outside = base / "Secret";
    EXPECT_EQ(Resources::Get<TextAsset>("Inside")->text, "text");
    for (const char* path : {"../Secret", "Link", "Up/Secret", outside.c_str(), "Huge"}) {
        EXPECT_FALSE(Resources::Get<TextAsset>(path)) << path;
    }
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("content/Huge.txt: it is larger than")));
}

TEST(Resources, ReleasesOnlyThePicturesThatNobodyShows) {
    UseOnlyContent({{"Shown.png", PngOf(Image(1, 1))}, {"Idle.png", PngOf(Image(1, 1))}});
    // Held keeps a picture in use while Ref only watches it, so ReleaseUnused empties idle but
    // leaves shown alone. Asking for the idle one afterwards loads it again.
    const Held<Image> shown = Resources::Get<Image>("Shown");
    const Ref<Image> idle = Resources::Get<Image>("Idle");
    Resources::ReleaseUnused();
    EXPECT_EQ(Resources::Get<Image>("Shown").Get(), shown.Get());
    EXPECT_FALSE(idle);
    EXPECT_TRUE(Resources::Get<Image>("Idle"));
}

TEST(Image, HasItsBottomRowFirstAndSurvivesAFile) {
    // One column: red above a clear pixel.
    const std::uint8_t file[] = {
        0x89, 0x50, 0x4E, 0x47, 0x0D, 0x0A, 0x1A, 0x0A, 0x00, 0x00, 0x00, 0x0D, 0x49, 0x48, 0x44, 0x52, 0x00, 0x00,
        0x00, 0x01, 0x00, 0x00, 0x00, 0x02, 0x08, 0x06, 0x00, 0x00, 0x00, 0x99, 0x81, 0xB6, 0x27, 0x00, 0x00, 0x00,
        0x0F, 0x49, 0x44, 0x41, 0x54, 0x78, 0x9C, 0x63, 0xF8, 0xCF, 0xC0, 0x00, 0x44, 0x40, 0x00, 0x00, 0x0E, 0xFB,
        0x01, 0xFF, 0x07, 0xD2, 0x15, 0xED, 0x00, 0x00, 0x00, 0x00, 0x49, 0x45, 0x4E, 0x44, 0xAE, 0x42, 0x60, 0x82};
    const Held<Image> read = Image::Decode(file);
    EXPECT_EQ(read->Pixel(0, 0), Clear);
    EXPECT_EQ(read->Pixel(0, 1), Red);
    EXPECT_THAT(Image::Decode(read->ToPng())->Bytes(), ElementsAre(0, 0, 0, 0, 255, 0, 0, 255));

    const std::uint64_t before = read->ChangeCount();
    read->SetPixel(0, 0, Red);
    EXPECT_GT(read->ChangeCount(), before);
    EXPECT_ANY_THROW(read->Pixel(1, 0));
}

TEST(Image, AJpegKeepsItsSidesAndNearlyItsColours) {
    Image picture(16, 32, Red);
    // Blackens the lower half, rows 0 to 15. The pixels compared below lie in the middle of each
    // half, since JPEG may blur colours near the edge between them.
    for (int x = 0; x < 16; ++x)
        for (int y = 0; y < 16; ++y) picture.SetPixel(x, y, {0, 0, 0, 1});
    const Held<Image> read = Image::Decode(ToJpeg(picture));
    EXPECT_EQ(read->Height(), 32);
    EXPECT_GT(read->Pixel(8, 24).r, 0.9f);
    EXPECT_LT(read->Pixel(8, 8).r, 0.1f);
}

TEST(Image, ADamagedOrHugeOneIsOneLineAndNoPicture) {
    const std::string sound = PngOf(Image(8, 8, Red));
    std::string huge = sound;
    constexpr std::size_t WidthsThirdByte = 18;
    // A PNG stores its width big-endian in bytes 16 to 19, so this turns 8 into 0x7008, or 28680,
    // far above the limit of 4096.
    huge[WidthsThirdByte] = 0x70;
    const std::pair<std::string, std::string> cases[] = {{"", "does not begin as"}, {huge, "a side has at most 4096"}};
    for (const auto& [bytes, fault] : cases) {
        UseOnlyContent({{"Bad.png", bytes}});
        EXPECT_FALSE(Resources::Get<Image>("Bad"));
        EXPECT_THAT(TakeLog(), ElementsAre(AllOf(HasSubstr("content/Bad.png: "), HasSubstr(fault))));
    }
}

TEST(Image, OfAFileIsDecodedAtFirstUseAndADamagedOneIsACrossedBox) {
    const std::string sound = PngOf(Image(8, 8, Red));
    // Signature and header take the first 33 bytes of a PNG, so a file cut at 50 still tells its
    // sides and fails only when its pixels are wanted.
    UseOnlyContent({{"Sound.png", sound}, {"Cut.png", sound.substr(0, 50)}});
    const Ref<Image> picture = Resources::Get<Image>("Sound");
    EXPECT_EQ(picture->Width(), 8);
    // The second round shows that an unloaded picture is decoded again when a pixel is read.
    for (int use = 0; use < 2; ++use) {
        EXPECT_FALSE(picture->IsLoaded());
        EXPECT_EQ(picture->Pixel(7, 7), Red);
        picture->Unload();
    }

    EXPECT_EQ(Resources::Get<Image>("Cut")->Pixel(0, 0), Colour());
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("Cut.png: the picture's pixels are damaged")));
}

class Sign : public Component {
public:
    int row = 0;

    static void Describe(ClassList<Sign>& it) { FIELDS(row); }
};

TEST(ContentCheck, NamesEachFaultOnceAndTakesTheGamesOwn) {
    Class::List<Sign>();
    // A nests B, yet B's misspelt field is reported once. Moon is listed without a scene file and
    // is a fault; Port has none either, but its "downloaded" mark excuses it. README.md is passed
    // over while Notes.doc is not. The game's own check finds row 9 on A/Post and comes last.
    UseOnlyContent({{"A.template.json", R"({"/Part": {"template": "B"}, "/Post": {"Sign": {"row": 9}}})"},
                    {"B.template.json", R"({"Sign": {"rwo": 1}})"},
                    {"Links.json", "{"},
                    {"Notes.doc", ""},
                    {"README.md", ""},
                    {"Scenes/List.txt", "Yard\nMoon\nPort\tdownloaded"},
                    {"Scenes/Yard.scene.json", R"({"Sign": {}})"}});
    ContentCheck check;
    check.CheckEach<Sign>([](const Sign& sign) { return sign.row == 9 ? "no row 9" : ""; });

    EXPECT_THAT(check.Faults(),
                ElementsAre(HasSubstr("B.template.json: Sign.rwo"), HasSubstr("Links.json: line 1"),
                            HasSubstr("Yard.scene.json: Sign: "), HasSubstr("Notes.doc: no kind"),
                            HasSubstr("no scene \"Moon\""), "content/A.template.json: A/Post: no row 9"));
    EXPECT_EQ(TakeLog(), check.Faults());
}

}  // namespace
}  // namespace engine
