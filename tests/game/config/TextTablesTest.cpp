/*
 * Checks how texts are found by id and by English wording, and how a loading tip is chosen.
 * Wordings are matched through a lower-case key, so that key is compared with what Lower gives.
 * The tip cases steer the choice with scripted random numbers, the hub's mission type and a small
 * battle table.
 */
#include "engine/core/Random.hpp"
#include "engine/core/Text.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigGunTrainBattle.hpp"
#include "game/config/text/ConfigLoadingTip.hpp"
#include "game/config/text/ConfigResourceString.hpp"
#include "game/profile/UserData.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

TEST(TextTables, FindsTheFirstRowOfAWordingInAnyLetterCase) {
    const auto texts = TableFrom<ConfigResourceString>("id\tEnglish\n7\tPlay\n8\tPLAY\n9\tCAFÉ\n10\t");

    EXPECT_EQ(texts->GetConfigByTextE("pLaY")->id, 7);
    EXPECT_EQ(texts->GetConfigByTextE("café")->id, 9);
    EXPECT_EQ(texts->GetConfigByID(8)->English, "PLAY");
    // Row 10 has an empty wording, but an empty search must still find nothing.
    EXPECT_FALSE(texts->GetConfigByTextE(""));
    EXPECT_FALSE(texts->GetConfigByID(11));
}

TEST(TextTables, AKeyIsTheWordingInLowerCaseWhateverItsLength) {
    std::string characters;
    for (char character = 1; character < 0x7F; ++character) characters += character;
    // Cutting from the front tries each length from 126 down to 1 and shifts the characters to
    // other positions each time. The accented letter adds one beyond ASCII at the end.
    for (std::size_t length = characters.size(); length > 0; --length) {
        const std::string wording = characters.substr(characters.size() - length);
        EXPECT_EQ(ResourceStringConfig::KeyOf(wording), Lower(wording));
        EXPECT_EQ(ResourceStringConfig::KeyOf(wording + "É"), Lower(wording) + "é");
    }
}

TEST(TextTables, AnEmptyTableFindsNothingAlsoAfterItHadRows) {
    const auto texts = TableFrom<ConfigResourceString>("id\tEnglish");
    EXPECT_FALSE(texts->GetConfigByID(7));
    EXPECT_FALSE(texts->GetConfigByTextE("Play"));

    texts->LoadFromString(TableText(*texts, "id\tEnglish\n7\tPlay"));
    // Loading again must also clear what the lookups remember, or id 7 would lead to a row that is
    // gone.
    texts->LoadFromString(TableText(*texts, "id"));
    EXPECT_FALSE(texts->GetConfigByID(7));
}

TEST(LoadingTips, EachTipComesOnceAndThenByWeight) {
    BareHub();
    const auto tips = TableFrom<ConfigLoadingTip>("ID\tPercent\n2\t0\n1\t30\n16\t10\n3\t50");
    // The first three draws show tips 1, 3 and 2 once each; then weights decide. Their running
    // sums are 0, 30, 40 and 90, so 30 still gives tip 1, 31 gives 16, 41 gives 3, and 91, past
    // them all, falls back to the first row.
    Random::Shared().Script({99, 99, 0, 30, 31, 41, 91});

    std::vector<int> shown;
    while (Random::Shared().ScriptLeft() > 0) shown.push_back(tips->GetRecord()->ID);
    EXPECT_THAT(shown, ElementsAre(1, 3, 2, 1, 16, 3, 2));
}

TEST(LoadingTips, TrialsAndAugmentedRealityHaveTipsOfTheirOwn) {
    const Ref<ZSystem> hub = BareHub();
    PutTable<ConfigGunTrainBattle>("Config/Map/ConfigBattleGunTrial", "battleInfoID\tsuggestGun\n0\t9\n1\t4");
    const auto tips = TableFrom<ConfigLoadingTip>("ID\tGunId\n1\t2\n5\t9");

    hub->missiontype = MissionType::Trial;
    // Trial 0 suggests gun 9, which tip 5 is about. Gun 4 has no tip and battle 7 does not exist,
    // so both fall back to the first row, but only the missing battle is logged.
    for (const auto& [trial, tip] : {std::pair(0, 5), {1, 1}, {7, 1}}) {
        hub->userData->MissionTrialId = trial;
        EXPECT_EQ(tips->GetRecord()->ID, tip) << trial;
    }
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("no battle 7")));

    hub->missiontype = MissionType::AR;
    EXPECT_EQ(ConfigManager::instance()->configLoadingTip()->GetRecord()->ID, 16);
    EXPECT_EQ(tips->GetRecord()->ID, 1);
    EXPECT_FALSE(TableFrom<ConfigLoadingTip>("ID")->GetRecord());
}

}  // namespace
}  // namespace game
