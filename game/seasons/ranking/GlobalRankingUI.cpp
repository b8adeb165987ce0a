#include "game/seasons/ranking/GlobalRankingUI.hpp"

#include <algorithm>
#include <utility>

#include "engine/core/ClassList.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Panel.hpp"
#include "engine/ui/ScrollView.hpp"
#include "game/config/seasons/ConfigGlobalRankingReward.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/seasons/Season.hpp"
#include "game/seasons/SeasonServerController.hpp"
#include "game/seasons/TextIds.hpp"
#include "game/seasons/ranking/KRankingItemUI.hpp"
#include "game/seasons/ranking/SeasonRewards.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/ManualScale.hpp"

namespace game {
namespace {

constexpr int LastTallRank = 2;

/// Units, and the rows' scale: all smaller on a narrow screen.
struct RowSizes {
    float tall, normal, scale;
};

RowSizes SizesNow() {
    return GuiManager::instance()->manualScale->isScale ? RowSizes{60, 53, 0.75f} : RowSizes{80, 70, 1};
}

float HeightOf(const KRankingData& player) { return player.Rank <= LastTallRank ? SizesNow().tall : SizesNow().normal; }

}  // namespace

void GlobalRankingUI::Describe(ClassList<GlobalRankingUI>& it) {
    FIELDS(UserRankItem, RankingItemList, listArea, RankingItemTemplate, Connecting, Timer, regionMissionType);
}

// ---- Asking the server

/// The PvP screen is switched on twice before the player sees it: when it is made, and by the log-in.
void GlobalRankingUI::OnEnable() {
    constexpr int EnablesBeforeShown = 2;
    if (regionMissionType == RegionMissionType::PvP && ++enableCounter <= EnablesBeforeShown) return;
    Refresh();
}

void GlobalRankingUI::Refresh() {
    if (regionMissionType == RegionMissionType::None) return;
    if (!SeasonServerController::Of(regionMissionType).GetLeaderBoard()) return Init();
    InitSuccess = false;
    ShowConnecting(true);
}

void GlobalRankingUI::ShowConnecting(bool isConnecting) {
    Connecting->SetOn(isConnecting);
    UserRankItem->SetOn(!isConnecting);
    RankingItemList->Object().SetOn(!isConnecting);
}

// ---- Building the list

void GlobalRankingUI::Init() {
    if (InitSuccess) return;
    ShowConnecting(false);
    RemoveRows();
    const ConfigGlobalRankingReward& rewards = RankingRewardsOf(regionMissionType, Season::Of(regionMissionType).id);
    if (rewards.count() == 0) return;

    ListLines(rewards);
    RankingItemList->Reset();
    ShowRowsInView();
    ShowOwnRow(rewards);
    InitSuccess = RankingData_User.has_value();  // else the log-in's reply is still to come
}

void GlobalRankingUI::RemoveRows() {
    for (const Place& place : std::exchange(places, {}))
        if (place.row) place.row->DestroyNow();
    for (const Ref<SceneObject> row : UserRankItem->Children()) row->DestroyNow();
    shownDownTo.reset();
    shownScale = SizesNow().scale;
}

void GlobalRankingUI::ListLines(const ConfigGlobalRankingReward& rewards) {
    AddPlayers(RankingData_Top, rewards, true);
    for (const Row<ConfigGlobalRankingRewardRecord> band : rewards.GetAllGroupRankConfigs())
        AddPlace({.rankingRecord = band, .showDisplayRank = true}, SizesNow().normal);
    AddPlayers(RankingData_Group, rewards, false);
    listArea->SetHeight(places.empty() ? 0 : places.back().height - places.back().top);
}

/// A rank without a reward gets no row.
void GlobalRankingUI::AddPlayers(const std::vector<KRankingData>& players, const ConfigGlobalRankingReward& rewards,
                                 bool hideScore) {
    for (const KRankingData& player : players)
        if (const Row<ConfigGlobalRankingRewardRecord> reward = rewards.GetConfigByRank(player.Rank, TotalUser))
            AddPlace({.rankingData = player, .rankingRecord = reward, .hideScore = hideScore}, HeightOf(player));
}

void GlobalRankingUI::AddPlace(RankingLine line, float height) {
    const float top = places.empty() ? 0 : places.back().top - places.back().height;
    places.push_back({.line = std::move(line), .top = top, .height = height});
}

void GlobalRankingUI::ShowOwnRow(const ConfigGlobalRankingReward& rewards) {
    if (!RankingData_User) return;
    UserRankItem->SetLocalScale(SizesNow().scale);
    MakeRow(*UserRankItem, {.rankingData = RankingData_User,
                            .rankingRecord = rewards.GetConfigByRank(RankingData_User->Rank, TotalUser),
                            .showLine = false});
}

Ref<SceneObject> GlobalRankingUI::MakeRow(SceneObject& parent, const RankingLine& line) const {
    const Ref<SceneObject> row = Scenes::Copy(RankingItemTemplate, parent);
    row->Get<KRankingItemUI>()->SetData(regionMissionType, RankingData_User ? &*RankingData_User : nullptr, line);
    return row;
}

// ---- Each frame

void GlobalRankingUI::OnFrame() {
    if (regionMissionType == RegionMissionType::None) return;
    ShowTimeLeft();
    if (InitSuccess && shownScale != SizesNow().scale) {  // the window was resized
        RequestReInit();
        Init();
    }
    ShowRowsInView();
}

void GlobalRankingUI::ShowTimeLeft() {
    const std::int64_t seconds = std::max<std::int64_t>(Season::Of(regionMissionType).RemainingTimeInSeconds(), 0);
    if (std::exchange(shownSeconds, seconds) != seconds)
        Timer->SetText(ZUtil::ParseString(TextId::SeasonTimeLeft, ZUtil::SecondToStringFull(seconds)));
}

void GlobalRankingUI::ShowRowsInView() {
    const Rect area = RankingItemList->Get<Panel>()->ClipArea();
    if (shownDownTo == area.low.y) return;
    shownDownTo = area.low.y;

    const float margin = SizesNow().tall;
    for (Place& place : places) {
        const bool isInView = place.top - margin < area.high.y && place.top + margin > area.low.y;
        if (isInView && !place.row) {
            place.row = MakeRow(RankingItemList->Object(), place.line);
            place.row->SetLocalPosition({0, place.top, 0});
            place.row->SetLocalScale(SizesNow().scale);
        }
        if (place.row && place.row->IsOn() != isInView) place.row->SetOn(isInView);
    }
}

}  // namespace game
