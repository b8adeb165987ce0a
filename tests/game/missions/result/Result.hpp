/*
 * Starts a battle, ends it on the spot and reads the result screen that follows. A test boots into
 * the mission, adjusts the battle or the hub, calls EndBattle, runs on to the body or the prompt
 * and then compares texts. The screen is looked up anew through GuiManager on each call, so a wait
 * follows whichever screen is current.
 */
#pragma once

#include "engine/core/Enum.hpp"
#include "engine/ui/Label.hpp"
#include "game/config/battle/ConfigLuckyMissionGift.hpp"
#include "game/missions/result/ControlResult.hpp"
#include "game/missions/result/RewardRules.hpp"
#include "game/missions/result/UIResultControl.hpp"
#include "game/ui/GuiManager.hpp"
#include "tests/game/support/Battle.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Testing.hpp"

namespace game {

/// "100 EXP, 300 GameMoney"
inline std::string Listed(const RewardList& rewards) {
    std::string text;
    for (const Reward& reward : rewards)
        text += fmt::format("{}{} {}", text.empty() ? "" : ", ", reward.number, NameOf(reward.typeGift));
    return text;
}

inline Ref<ControlResult> ResultScreen() { return GuiManager::instance()->uiResultControl->GetControlResult(); }

/// The first main mission, in a game whose one lucky gift is a sure 10 cash.
inline Ref<Gameplay> BootToFirstMission() {
    // The table goes in before the boot, so the battle starts with it. The sure 10 is the odd part
    // in sums such as 300 + 10 = 310.
    PutTable<ConfigLuckyMissionGift>("Config/Map/ConfigLuckyMissionGift", "ID\tnumber\tpercent\n1\t10\t100");
    return BootToBattle(101);
}

/// Ends the running battle in this frame.
inline Ref<ControlResult> EndBattle(bool isWon) {
    ZSystem::instance()->SetIsWin(isWon);
    if (isWon) {
        Gameplay::instance()->WinWithoutFinish();
    } else {
        Gameplay::instance()->Lose("KILLED");
    }
    return ResultScreen();
}

// A failed ASSERT leaves only this helper, so the calling test runs on after a timeout.
inline void RunUntilBody() {
    ASSERT_TRUE(RunUntil([] { return ResultScreen()->goMain->IsOn(); }, 1200));
}

inline void RunUntilPrompt() {
    ASSERT_TRUE(RunUntil([] { return ResultScreen()->IsPromptShown(); }, 1200));
}

/// The amounts that a row of rewards shows.
inline std::vector<std::string> AmountsIn(Ref<SceneObject> row) {
    std::vector<std::string> amounts;
    for (const Ref<SceneObject> item : row->Children()) amounts.push_back(item->Child("value")->Get<Label>()->Text());
    return amounts;
}

}  // namespace game
