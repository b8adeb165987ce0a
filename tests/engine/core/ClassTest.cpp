/*
 * Checks run-time descriptions of C++ types: enum names, the fields and methods a class lists in
 * Describe, and the Value that carries data in and out of them. Small sample types declare their
 * members, GunClass registers them, and the tests then read, write and call by name. Conversions
 * are lenient when a field or argument is filled, but Is and As stay strict about type.
 */
#include "engine/core/Class.hpp"
#include "engine/core/Error.hpp"
#include "tests/support/Testing.hpp"

namespace engine {
namespace {

// The values cover a negative, a gap and a number beyond 16 bits, all of which need to be found by
// name.
enum class Ammo { Unknown = -1, Rifle, Shotgn = 7, Rocket = 32768 };
enum class Tiny : std::uint8_t { Low = 1, High = 250 };
enum class SoundId { Last = 605 };
// The overload is chosen by the enum's type and ignores the value; its bound must not lie below
// the highest member, 605.
constexpr int HighestValue(SoundId) { return 700; }

struct Part {
    std::int8_t level = 3;
    std::string name = "barrel";
    static void Describe(ClassList<Part>& it) { FIELDS(level, name); }
};

struct Item : Tracked {
    int price = 0;
    std::string said;
    virtual void Use(int count, std::string_view how) { said = fmt::format("item {} '{}'", count, how); }
    static void Describe(ClassList<Item>& it) {
        FIELDS(price);
        METHODS(Use);
    }
};

// A template layer between Gun and Item that is not listed itself; Gun must still be known as an
// Item.
template <class T>
struct Carried : Item {};

struct Gun : Carried<Gun> {
    Ammo ammo = Ammo::Unknown;
    std::vector<Part> parts;
    std::array<float, 2> spread{};
    void Use(int count, std::string_view how) override { said = fmt::format("gun {} '{}'", count, how); }
    static void Describe(ClassList<Gun>& it) { FIELDS(ammo, parts, spread); }
};

struct Unlisted : Tracked {};
struct Orphan : Unlisted {};

// Listing comes first because the result of Named is dereferenced. It is repeated on each call,
// and Gun may come before its base.
const Class& GunClass() {
    Class::List<Gun, Item>();
    return *Class::Named("Gun");
}

TEST(Enum, NamesComeFromTheCompiler) {
    EXPECT_EQ(NameOf(Ammo::Unknown), "Unknown");
    EXPECT_EQ(NameOf(Ammo::Rocket), "Rocket");
    EXPECT_EQ(NameOf(Tiny::High), "High");
    EXPECT_EQ(NameOf(SoundId::Last), "Last");
    // A value without a member is named by its number.
    EXPECT_EQ(NameOf(static_cast<Ammo>(3)), "3");
    EXPECT_EQ(FromName<Ammo>("Shotgn"), Ammo::Shotgn);
    EXPECT_EQ(FromName<Ammo>("shotgn"), std::nullopt);
    EXPECT_EQ(EnumNames::Of<Ammo>().Members().size(), 4u);
}

TEST(Class, HasTheFieldsOfItsBasesFirst) {
    std::vector<std::string_view> names;
    for (const Field& field : GunClass().Fields()) names.push_back(field.name);
    EXPECT_THAT(names, ElementsAre("price", "ammo", "parts", "spread"));
    EXPECT_TRUE(GunClass().IsA(Class::Of<Item>()));
    EXPECT_FALSE(Class::Of<Item>().IsA(GunClass()));
}

TEST(Class, AnUnlistedBaseIsAnError) { EXPECT_THROW(Class::Of<Orphan>().Fields(), Error); }

TEST(Class, WritesFieldsFromValues) {
    ValueMap part;
    part.Set("level", 1000);
    Gun gun;
    GunClass().Field("price")->Write(&gun, "250");
    GunClass().Field("ammo")->Write(&gun, "Rocket");
    GunClass().Field("parts")->Write(&gun, Values{part});
    GunClass().Field("spread")->Write(&gun, Values{1, 2.5, 9});

    EXPECT_EQ(gun.price, 250);
    EXPECT_EQ(gun.ammo, Ammo::Rocket);
    // 1000 is held to the top of int8, 127. The name was not in the map, so the new Part keeps its
    // default.
    EXPECT_EQ(gun.parts.at(0).level, 127);
    EXPECT_EQ(GunClass().Field("parts")->Read(&gun)[0]["name"], Value("barrel"));
    // The array has room for two values, so the third is dropped.
    EXPECT_THAT(gun.spread, ElementsAre(1, 2.5f));
}

TEST(Class, CallsOverridesWithWhateverArgumentsThereAre) {
    const std::pair<Values, std::string> cases[] = {
        {{}, "gun 0 ''"},
        {{2.9f}, "gun 2 ''"},
        {{"12", "twice", "surplus"}, "gun 12 'twice'"},
    };
    for (const auto& [arguments, said] : cases) {
        Gun gun;
        // Use is listed by Item alone, yet the call reaches Gun's override. Missing arguments
        // become 0 and empty text, 2.9 is cut to 2, and surplus ones are ignored.
        GunClass().Method("Use")->call(gun, arguments);
        EXPECT_EQ(gun.said, said);
    }
}

TEST(Value, IsExactButReadsLeniently) {
    EXPECT_TRUE(Value(Ammo::Shotgn).Is<Ammo>());
    EXPECT_FALSE(Value(Ammo::Shotgn).Is<int>());
    EXPECT_FALSE(Value(Ammo::Rifle).Is<Tiny>());
    EXPECT_FALSE(Value(1).Is<float>());
    EXPECT_FALSE(Value("text").Is<bool>());
    EXPECT_THROW(Value(1).As<std::string>(), Error);

    EXPECT_EQ(Value(Ammo::Shotgn).ToInt(), 7);
    // This is 2^53 + 1, which a double cannot hold, so the text must be read as a whole number
    // directly.
    EXPECT_EQ(Value("9007199254740993").ToInt64(), 9007199254740993);
    EXPECT_EQ(Value(1e30).ToInt(), std::numeric_limits<int>::max());
    EXPECT_EQ(Value()["missing"][3].ToInt(), 0);
}

TEST(Value, SharesRecordsAndReferences) {
    Part part;
    auto gun = std::make_unique<Gun>();
    const Values given{Row(part), gun.get()};

    // The row refers to the part itself, not to a copy.
    EXPECT_EQ(given[0].As<Row<Part>>().Get(), &part);
    EXPECT_EQ(given[1].As<Ref<Item>>(), gun.get());
    gun.reset();
    // The value notices that its object is gone instead of keeping a dangling pointer.
    EXPECT_FALSE(given[1].Is<Ref<Item>>());
}

}  // namespace
}  // namespace engine
