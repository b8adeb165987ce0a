// Reading a table's text beside a pass written by hand for its columns, and what a look-up costs.

#include <string>
#include <vector>

#include "bench/support/Allocations.hpp"
#include "engine/app/App.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/core/At.hpp"
#include "engine/scene/Scenes.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/text/ConfigResourceString.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

// Must stay a power of two, since TimeLookUps wraps its row with the mask RowCount - 1.
constexpr int RowCount = 2048;

/// The mix of columns that the game's wide tables have.
struct Gun {
    int id, nameId;
    std::int16_t level;
    std::string picture;
    std::uint8_t kind;
    std::string attributes;
    std::uint16_t range, stability;
    bool isAutomatic;
    int price, salePrice, reloadMs;
    float x, y, z, spread;
    std::string prefab;

    // The fields stand in the order of GunText's columns, and ParseByHand takes them in the same
    // order. A new column has to go into all three places.
    static void Describe(ClassList<Gun>& it) {
        FIELDS(id, nameId, level, picture, kind, attributes, range, stability, isAutomatic, price, salePrice, reloadMs,
               x, y, z, spread, prefab);
    }
};

struct Guns : KConfigDataTable<Gun> {
    Guns() : KConfigDataTable("Guns") {}
};

// Row 41, for example, gets level 1, kind 2, isAutomatic 1, x 0.41, y -2.25, z 41 and spread 2.41.
std::string GunText() {
    std::string text = "header\n";
    for (int row = 0; row < RowCount; ++row) {
        text +=
            fmt::format("{0}\t{1}\t{2}\tRifle{0}\t{3}\t40|55|{2}|30\t{4}\t{5}\t{6}\t{7}\t{8}\t{9}\t", row, 20000 + row,
                        row % 40, row % 3, row % 900, row % 70, row % 2, row * 370, row * 29, 1200 + row);
        text += fmt::format("0.{0}\t-{1}.25\t{0}\t{1}.{0}\tGuns/Gun{2}\n", row % 1000, row % 13, row);
    }
    return text;
}

/// Trusts the text: it checks nothing and reports nothing.
class Cursor {
public:
    // Starts behind the header line. Only a pointer is kept, so the text must outlive the cursor
    // and stay unchanged.
    explicit Cursor(const std::string& text) : at(text.data() + text.find('\n') + 1) {}

    // Every row ends with a newline that its last cell steps over, so after the last row the
    // cursor stands on the string's terminator.
    bool IsAtEnd() const { return *at == '\0'; }

    template <class Whole>
    void Take(Whole& target) {
        const bool isNegative = TakeMinus();
        int size = 0;
        // Tab, newline and terminator all lie below '0' and end the number. The step after the
        // loop then passes the separator.
        for (; *at >= '0'; ++at) size = size * 10 + (*at - '0');
        ++at;
        // The cast also serves the narrow columns: for a bool the cell "1" becomes true, and for
        // std::uint8_t the cell is read as a number, not as a character.
        target = static_cast<Whole>(isNegative ? -size : size);
    }

    void Take(float& target) {
        const bool isNegative = TakeMinus();
        int scaled = 0;
        int scale = 1;
        // Digits on both sides of the point gather in one whole number, which is divided once at
        // the end: "-2.25" gives 225 and scale 100, so -2.25.
        for (; *at >= '0'; ++at) scaled = scaled * 10 + (*at - '0');
        if (*at == '.')
            for (++at; *at >= '0'; ++at, scale *= 10) scaled = scaled * 10 + (*at - '0');
        ++at;
        target = static_cast<float>(isNegative ? -scaled : scaled) / static_cast<float>(scale);
    }

    void Take(std::string& target) {
        const char* start = at;
        while (*at != '\t' && *at != '\n') ++at;
        // The length is taken before the increment, so the separator is passed but not copied.
        target.assign(start, static_cast<std::size_t>(at++ - start));
    }

    // The comma fold runs from left to right, which ties the order of the arguments to that of the
    // columns.
    template <class... Cells>
    void TakeAll(Cells&... cells) {
        (Take(cells), ...);
    }

private:
    // The pointer moves only when a minus stands there; moved, it is not null and so counts as
    // true.
    bool TakeMinus() { return *at == '-' && ++at; }

    const char* at;
};

void ParseByHand(benchmark::State& state) {
    const std::string text = GunText();
    // Made after the text, whose own allocations would otherwise count.
    const AllocationCounter allocations(state);
    for (auto _ : state) {
        std::vector<Gun> guns;
        // With the row count known, the vector allocates once and never moves its guns.
        guns.reserve(RowCount);
        for (Cursor cursor(text); !cursor.IsAtEnd();) {
            Gun& gun = guns.emplace_back();
            cursor.TakeAll(gun.id, gun.nameId, gun.level, gun.picture, gun.kind, gun.attributes, gun.range,
                           gun.stability, gun.isAutomatic, gun.price, gun.salePrice, gun.reloadMs, gun.x, gun.y, gun.z,
                           gun.spread, gun.prefab);
        }
        benchmark::DoNotOptimize(guns.data());
    }
    state.SetBytesProcessed(state.iterations() * std::ssize(text));
}
BENCHMARK(ParseByHand);

void ParseTable(benchmark::State& state) {
    const std::string text = GunText();
    const AllocationCounter allocations(state);
    for (auto _ : state) {
        // A new table in each iteration means that no rows are left from the one before; making
        // and destroying it is timed too.
        Guns guns;
        guns.LoadFromString(text);
        benchmark::DoNotOptimize(guns.records.data());
    }
    state.SetBytesProcessed(state.iterations() * std::ssize(text));
}
BENCHMARK(ParseTable);

// Shared by MakeTexts and LookUpByWordingInAnyCase, so that the wordings asked for are those in
// the table.
std::string WordingOf(int row) { return fmt::format("Kill {} Zombies", row); }

/// Becomes the registry's table of texts.
Row<ConfigResourceString> MakeTexts() {
    App::Reset();
    ListEngineClasses();
    ListGameClasses();
    std::string text = "header\n";
    // The empty argument, padded with tabs to a width of 14, adds fourteen empty cells. Row 3 has
    // the id 21 and the text "Kill 3 Zombies".
    for (int row = 0; row < RowCount; ++row) text += fmt::format("{}\t{}{:\t<14}\n", row * 7, WordingOf(row), "");
    Resources::Put("Config/ConfigResourceString.txt", text);
    return ConfigManager::instance()->configResourceString();
}

/// Asks for every row, in an order that the processor cannot guess.
template <class LookUp>
void TimeLookUps(benchmark::State& state, LookUp lookUp) {
    int row = 0;
    // One look-up goes ahead of the counter, so that anything it sets up on first use is not
    // counted.
    lookUp(row);
    const AllocationCounter allocations(state);
    for (auto _ : state) {
        // Modulo 2048 this step visits every row once before it repeats: 0, 1, 6, 31, 156, 781,
        // 1858 and so on.
        row = (row * 5 + 1) & (RowCount - 1);
        benchmark::DoNotOptimize(lookUp(row));
    }
}

void LookUpById(benchmark::State& state) {
    const auto texts = MakeTexts();
    TimeLookUps(state, [&](int row) { return texts->GetConfigByID(row * 7); });
}
BENCHMARK(LookUpById);

void LookUpByTextKey(benchmark::State& state) {
    const auto texts = MakeTexts();
    std::vector<std::string> keys;
    // The keys are copied out beforehand, so that the timed loop need not build them.
    for (const auto row : *texts) keys.push_back(row->strKey);
    TimeLookUps(state, [&](int row) { return texts->FindRecordByIndex("strKey", At(keys, row)); });
}
BENCHMARK(LookUpByTextKey);

void LookUpByWordingInAnyCase(benchmark::State& state) {
    const auto texts = MakeTexts();
    std::vector<std::string> wordings;
    for (int row = 0; row < RowCount; ++row) wordings.push_back(WordingOf(row));
    TimeLookUps(state, [&](int row) { return texts->GetConfigByTextE(At(wordings, row)); });
}
BENCHMARK(LookUpByWordingInAnyCase);

void GetStringThroughTheRegistry(benchmark::State& state) {
    MakeTexts();
    // Made only now, because MakeTexts begins with App::Reset.
    Scenes::Make("ZSystem")->Add<ZSystem>();
    TimeLookUps(state, [](int row) { return &ZUtil::GetString(row * 7); });
}
BENCHMARK(GetStringThroughTheRegistry);

}  // namespace
}  // namespace game
