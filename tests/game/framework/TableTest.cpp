#include "engine/assets/TextAsset.hpp"
#include "engine/core/Error.hpp"
#include "game/framework/KConfigDataTable.hpp"
#include "game/framework/PlainCell.hpp"
#include "game/framework/TableCell.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

using ::testing::AllOf;
using ::testing::StrEq;
using ::testing::ThrowsMessage;

enum class Sight { Dot = 1, Crosshair = 6 };

struct Gun {
    int id = 0;
    std::string name;
    std::uint8_t level = 0;
    std::string note;

    int shots = 12;

    static void Describe(ClassList<Gun>& it) {
        FIELDS(id, name, level, note);
        it.WhenEmpty("level", "3");
        it.WhenEmpty("note", "E");
    }
};

class Guns : public KConfigDataTable<Gun> {
public:
    explicit Guns(TableFormat textFormat = {}) : KConfigDataTable("Guns", textFormat) {}

    std::vector<std::string> Names() const {
        std::vector<std::string> names;
        for (const Row<Gun> gun : *this) names.push_back(gun->name);
        return names;
    }

    int loads = 0;

private:
    void OnDataLoaded() override {
        ++loads;
        RebuildIndexField("id");
        RebuildIndexField("name");
    }
};

template <class Cell>
struct OneCell {
    int id = 0;
    Cell value{};

    static void Describe(ClassList<OneCell>& it) { FIELDS(id, value); }
};

/// What a last column of this type reads from the cell; none when the load fails.
template <class Cell>
std::optional<Cell> Read(const std::string& cell) {
    struct Table : KConfigDataTable<OneCell<Cell>> {
        Table() : KConfigDataTable<OneCell<Cell>>("Cells") {}
    } table;
    try {
        table.LoadFromString("header\n1\t" + cell);
        return table.FirstRow()->value;
    } catch (const Error&) {
        return std::nullopt;
    }
}

std::string FailureOf(std::string_view text) {
    try {
        Guns().LoadFromString(text);
        return "it was read";
    } catch (const Error& error) {
        return error.what();
    }
}

TEST(TableText, LinesEndInAnyWayAndTheLastColumnTakesTheRest) {
    Guns guns;
    guns.LoadFromString("header\r\n1\t a \t2\t\r2\t\"b\"\t \tx\ty\n3\t\t255\t\r\n");

    EXPECT_THAT(guns.Names(), ElementsAre(" a ", "\"b\"", ""));
    EXPECT_EQ(guns.RowAt(0)->note, "");
    EXPECT_EQ(guns.RowAt(1)->level, 3);
    EXPECT_EQ(guns.RowAt(1)->note, "x\ty");
    EXPECT_EQ(guns.RowAt(2)->shots, 12);
    EXPECT_FALSE(guns.RowAt(3));
}

TEST(TableText, HeadersAndCommentsAreSkippedOnlyWhereTheTableHasThem) {
    const std::string text = "header\n1\tfirst\t1\t\n   // a note\n2\tsecond\t1\t";
    Guns guns({.headerLines = 2, .hasComments = true});
    guns.LoadFromString(text);
    EXPECT_THAT(guns.Names(), ElementsAre("second"));
    EXPECT_THAT(FailureOf(text), HasSubstr("line 3"));

    guns.LoadFromString("header");
    EXPECT_TRUE(guns.isEmpty() && guns.isLoaded());
}

TEST(TableText, AFailureSaysWhereItIs) {
    EXPECT_EQ(FailureOf("header\n1\ta\t1\t\n\n"), "line 3 is empty");
    EXPECT_EQ(FailureOf("header\n \t\u00A0\n"), "line 2 is empty");
    EXPECT_THAT(FailureOf("header\n1\ta\t1"), HasSubstr("line 2 has no tab after the column level"));
    EXPECT_THAT(FailureOf("header\n1\ta\tx"), HasSubstr("line 2 has no tab after the column level"));
    EXPECT_THAT(FailureOf("header\n\ta\t1\t"), AllOf(HasSubstr("id of Gun"), HasSubstr("blank")));
    EXPECT_EQ(FailureOf("header\n1\tab\t256\t"), "line 2, column 6, field level: \"256\" is no uint8");
    EXPECT_EQ(Read<double>("1"), std::nullopt);
}

TEST(TableText, WholeNumbers) {
    const std::pair<std::string, std::optional<int>> cases[] = {{"-12", -12},
                                                                {"1,000", 1000},
                                                                {"7.0", 7},
                                                                {"5-", -5},
                                                                {"\u3000+ 4 ", 4},
                                                                {"8\t\t", 8},
                                                                {"8\tx", {}},
                                                                {"7.5", {}},
                                                                {"1e3", {}},
                                                                {"-", {}},
                                                                {",1", {}},
                                                                {"-5-", {}},
                                                                {"1 000", {}},
                                                                {"2147483648", {}},
                                                                {"-2,147,483,648", INT32_MIN},
                                                                {".", {}},
                                                                {"18446744073709551617", {}}};
    for (const auto& [cell, value] : cases) EXPECT_EQ(Read<int>(cell), value) << cell;

    EXPECT_EQ(Read<std::int16_t>("-32768"), INT16_MIN);
    EXPECT_EQ(Read<std::int16_t>("32768"), std::nullopt);
    EXPECT_EQ(Read<std::uint32_t>("4294967295"), UINT32_MAX);
    EXPECT_EQ(Read<std::uint32_t>("-1"), std::nullopt);
    EXPECT_EQ(Read<std::int64_t>("-9223372036854775808"), INT64_MIN);
    EXPECT_EQ(Read<std::int64_t>("9223372036854775808"), std::nullopt);
}

TEST(TableText, FloatsTruthValuesAndEnumerators) {
    const std::pair<std::string, std::optional<float>> floats[] = {{"2.5", 2.5f},
                                                                   {"2,5", 25.f},
                                                                   {"-0.1", -0.1f},
                                                                   {".5", 0.5f},
                                                                   {"3.", 3.f},
                                                                   {"0.123456789", 0.123456789f},
                                                                   {"1e-3", {}},
                                                                   {"1.2.3", {}},
                                                                   {"nan", {}},
                                                                   {"1.5-", -1.5f},
                                                                   {std::string(50, '9'), {}}};
    for (const auto& [cell, value] : floats) EXPECT_EQ(Read<float>(cell), value) << cell;

    const std::pair<std::string, std::optional<bool>> truths[] = {{"TRUE", true}, {" tRue ", true}, {" 1 ", true},
                                                                  {"0", false},   {"yes", {}},      {"10", {}}};
    for (const auto& [cell, value] : truths) EXPECT_EQ(Read<bool>(cell), value) << cell;

    const std::pair<std::string, std::optional<Sight>> sights[] = {
        {" crosshair", Sight::Crosshair}, {"6", Sight::Crosshair}, {"2", {}}, {"Cross", {}}};
    for (const auto& [cell, value] : sights) EXPECT_EQ(Read<Sight>(cell), value) << cell;
}

TEST(TableText, TheShortCutReadsTheSameFloatsAsTheLongWay) {
    for (int scaled = 1; scaled < 10'000'000; scaled += 9973) {
        const std::string cell = fmt::format("{:07}", scaled).insert(static_cast<std::size_t>(1 + scaled % 6), ".");
        float quick = 0;
        float thorough = 0;
        ASSERT_TRUE(PlainCell::ReadFloat(cell.c_str(), &quick));
        ASSERT_TRUE(TableCell::Convert(cell, TypeOf<float>, &thorough));
        ASSERT_EQ(quick, thorough) << cell;
    }
}

TEST(Table, AnIndexKeepsTheOrderOfRowsWithOneKey) {
    Guns guns;
    guns.LoadFromString("header\n7\ta\t1\t\n-9\tb\t1\t\n7\tc\t1\t");

    EXPECT_EQ(guns.FindRecordByIndex("id", 7)->name, "a");
    EXPECT_EQ(guns.FindRecordByIndex("name", "b")->id, -9);
    EXPECT_THAT(guns.FindRecordsByIndex("id", 7), ElementsAre(guns.RowAt(0), guns.RowAt(2)));
    EXPECT_THAT(guns.FindRecordsByIndex("id", -9), ElementsAre(guns.RowAt(1)));
    EXPECT_FALSE(guns.FindRecordByIndex("id", 8));
    EXPECT_THAT(guns.FindRecordsByIndex("name", "B"), IsEmpty());
}

TEST(Table, EveryRowOfALargeTableIsFound) {
    std::string text = "header\n";
    for (int row = 0; row < 500; ++row) text += fmt::format("{}\tgun{}\t1\t\n", row * 1024, row);
    Guns guns;
    guns.LoadFromString(text);

    for (const Row<Gun> gun : guns) {
        ASSERT_EQ(guns.FindRecordByIndex("id", gun->id), gun);
        ASSERT_EQ(guns.FindRecordByIndex("name", gun->name), gun);
        ASSERT_FALSE(guns.FindRecordByIndex("id", gun->id + 1));
    }
}

TEST(Table, ABrokenCallThrows) {
    const auto throws = [](const char* message) { return ThrowsMessage<Error>(StrEq(message)); };
    Guns guns;
    guns.LoadFromString("header");
    EXPECT_THAT([&] { guns.FindRecordByIndex("id", 1); }, throws("Index not found 1: id"));

    guns.LoadFromString("header\n1\ta\t1\t");
    EXPECT_THAT([&] { guns.FindRecordByIndex("", 1); }, throws("Index not found 1."));
    EXPECT_THAT([&] { guns.FindRecordsByIndex("level", 1); }, throws("Index not found 2level"));
    EXPECT_THAT([&] { guns.FindRecordByIndex("id", "1"); }, throws("Index type and search key mismatch"));
    EXPECT_THAT([&] { guns.FindRecordsByIndex("name", 1); }, throws("Index type mismatch"));
    EXPECT_THAT([&] { guns.RebuildIndexField("price"); }, throws("Field [price] not found"));
    EXPECT_THAT([&] { guns.LoadFromString(""); }, throws("Content is null or empty"));
    EXPECT_THAT([&] { guns.LoadFromAsset(nullptr); }, throws("Asset data is invalid"));
    EXPECT_THAT([&] { guns.LoadFromAssetPath(""); }, throws("Asset path is null or empty"));
    EXPECT_EQ(guns.count(), 1);
}

TEST(Table, AReloadReplacesTheRowsButThoseHandedOutStay) {
    Guns guns;
    guns.LoadFromString("header\n1\tthe rifle that was handed out\t1\t");
    const Row<Gun> held = guns.FirstRow();
    guns.LoadFromString("header\n1\tpistol\t1\t");

    EXPECT_THAT(guns.Names(), ElementsAre("pistol"));
    EXPECT_EQ(guns.FindRecordByIndex("id", 1)->name, "pistol");
    EXPECT_EQ(held->name, "the rifle that was handed out");
}

TEST(Table, AppendingFinishesOnceAndAFaultyTextAddsNothing) {
    Guns guns;
    guns.EndLoadAppend();
    guns.BeginLoadAppend();
    guns.LoadFromString("header\n1\ta\t1\t");
    EXPECT_THROW(guns.LoadFromString("header\n2\tb\t1\t\nbroken"), Error);
    guns.LoadFromString("header\n3\tc\t1\t");
    EXPECT_FALSE(guns.isLoaded());
    guns.EndLoadAppend();

    EXPECT_THAT(guns.Names(), ElementsAre("a", "c"));
    EXPECT_EQ(guns.loads, 1);
    EXPECT_TRUE(guns.isLoaded());
}

}  // namespace
}  // namespace game
