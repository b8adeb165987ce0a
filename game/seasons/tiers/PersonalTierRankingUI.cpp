/*
 * Shows the ladder that TierLadder reads and changes: a row for each tier, made in Init, and a
 * panel for the tier worked toward, filled by UpdateCurTierInfo. Init has to come first, because
 * until then the ladder belongs to season None. OnFrame follows the scrolling and keeps only a
 * window of rows switched on. A claim goes to TierLadder, and the panel is filled again only if it
 * succeeds.
 */
#include "game/seasons/tiers/PersonalTierRankingUI.hpp"

#include <algorithm>
#include <utility>

#include "engine/core/ClassList.hpp"
#include "engine/core/Text.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Grid.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Panel.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/seasons/tiers/TierRankingItem.hpp"
#include "game/ui/SwitchButton.hpp"

namespace game {

void PersonalTierRankingUI::Describe(ClassList<PersonalTierRankingUI>& it) {
    FIELDS(rowTemplate, grid, curTier, tierProgress, curTierScore, btnClaim, lbClaim, view);
    METHODS(OnClaimClick);
}

void PersonalTierRankingUI::Init(RegionMissionType season) {
    ladder = TierLadder(season);
    btnClaim->Object().SetOn(false);
    // The exchange stores the new edition and hands back the old one to compare: 3 against 3 keeps
    // the rows, 3 against 4 replaces them.
    if (std::exchange(shownEdition, ladder.Ranking().edition) != ladder.Ranking().edition) InstanceMoreTierTemplate();
}

void PersonalTierRankingUI::InstanceMoreTierTemplate() {
    // The exchange also empties listtier, so no destroyed row stays in it and the names below
    // count from 001 again.
    for (const Ref<TierRankingItem> row : std::exchange(listtier, {})) row->Object().DestroyNow();
    for (const PersonalTier& tier : ladder.Ranking().tiers) {
        const Ref<SceneObject> row = Scenes::Copy(rowTemplate, grid->Object());
        // The padding keeps the order of the names as text equal to that of the ladder: 002 sorts
        // before 010.
        row->name = fmt::format("{:03}.TierRankingItem", listtier.size() + 1);
        listtier.push_back(row->Get<TierRankingItem>());
        listtier.back()->SetInfo(ladder.Season(), tier);
    }
    grid->LayOut();
    view->Reset();
    ShowRowsFrom(-RowsAbove);
}

// ---- The tier worked toward

void PersonalTierRankingUI::UpdateCurTierInfo() {
    UpdateCurTier();
    UpdateCurTierProgress();
    UpdateBtnClaimStatus();
}

void PersonalTierRankingUI::UpdateCurTier() {
    const PersonalTier* next = ladder.NextTier();
    curTier->Object().SetOn(next != nullptr);
    if (next) curTier->SetInfo(ladder.Season(), *next);
}

void PersonalTierRankingUI::UpdateCurTierProgress() {
    const PersonalTier* next = ladder.NextTier();
    if (!next) {
        tierProgress->SetFill(0);
        return curTierScore->SetText("");
    }
    const int score = ladder.Score(), lower = ladder.LowerScore();
    // The bar covers only the stretch from the tier claimed last to the next. With those at 100
    // and 300, a score of 150 fills 50 / 200 = 0.25. Two tiers with equal scores give a full bar
    // instead of a division by zero.
    const float share =
        next->dna > lower ? static_cast<float>(score - lower) / static_cast<float>(next->dna - lower) : 1;
    tierProgress->SetFill(std::clamp(share, 0.f, 1.f));
    curTierScore->SetText(Fill("{0}/{1}", score, next->dna));
}

void PersonalTierRankingUI::UpdateBtnClaimStatus() {
    if (ladder.CanClaim()) return ShowButton("CLAIM", true);
    const PersonalTier* next = ladder.NextTier();
    // FINISH means that the score is reached but cannot be claimed, because the ladder is finished
    // or the season is not settled. An empty ladder reads ONGOING.
    ShowButton(next && ladder.Score() >= next->dna ? "FINISH" : "ONGOING", false);
}

void PersonalTierRankingUI::ShowButton(std::string_view text, bool isEnabled) {
    lbClaim->SetText(text);
    SwitchButton(*btnClaim, isEnabled);
}

void PersonalTierRankingUI::OnClaimClick() {
    if (ladder.Claim()) UpdateCurTierInfo();
}

// ---- A ladder may have hundreds of rows

void PersonalTierRankingUI::OnFrame() {
    constexpr int HiddenBeforeNext = 35;
    const int y = static_cast<int>(-view->Get<Panel>()->clipOffset.y);
    // With cells 100 high, y = 0 gives -35 / 100 = 0, as whole division drops the fraction, so
    // first is -2 and rows 0 to 13 are on. At y = 235 first is 0, and rows 0 to 15 are on.
    const int first = (y - HiddenBeforeNext) / static_cast<int>(grid->cellSize.y) - RowsAbove;
    if (first != curshowminindex) ShowRowsFrom(first);
}

void PersonalTierRankingUI::ShowRowsFrom(int first) {
    curshowminindex = first;
    for (int row = 0; const Ref<TierRankingItem> item : listtier) {
        item->goContent->SetOn(row >= first && row < first + RowsShown);
        ++row;
    }
}

}  // namespace game
