#include "engine/assets/Resources.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/tween/Tween.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Grid.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/enums/SceneID.hpp"
#include "game/missions/result/ControlResult.hpp"
#include "game/missions/result/EndBattleItemAlignment.hpp"
#include "game/missions/result/RewardIcons.hpp"
#include "game/missions/result/Settlement.hpp"

namespace game {
namespace {

constexpr float GapBetweenRewards = 50;
constexpr int SmallestCountedAmount = 10;

/// The screen is still up while the map loads; a row then makes one item a frame.
bool IsMapBehind() { return Scenes::CurrentIndex() == static_cast<int>(SceneID::Map); }

Ref<EndBattleItemAlignment> AddItem(std::string_view path, Ref<SceneObject> row) {
    const Ref<SceneObject> item = Scenes::Copy(Resources::Get<Template>(path), row);
    item->Get<TweenScale>()->Restart();
    return item->Get<EndBattleItemAlignment>();
}

}  // namespace

Routine ControlResult::CreateItemDrop(float time) {
    co_await Wait(time);
    for (const Reward& drop : outcome->drops) {
        if (drop.number < 1) continue;
        luckyGO->SetLocalScale(1);
        const Ref<EndBattleItemAlignment> item = AddItem("Prefab/UI/EndBattle_Item", listBonusItem);
        DressDrop(*item->icon, drop);
        ShowAmount(item->number, drop.number);
        listBonusItem->Get<Grid>()->LayOut();
        if (IsMapBehind()) co_await NextFrame();
    }
}

Routine ControlResult::CreateTotalReward(float time) {
    co_await Wait(time);
    luckyGO->SetLocalScale(1);
    goNoReward->SetOn(outcome->paid.empty());
    for (const Reward& reward : outcome->paid) {
        DressTotal(*AddItem("Prefab/UI/EndBattle_ItemTotal", listLuckyItem), reward);
        if (IsMapBehind()) co_await NextFrame();
    }
    ShowTotalAmounts();
}

/// The row's items stand in the order of `paid`. Each is measured with its whole amount, before that counts up.
void ControlResult::ShowTotalAmounts() {
    Tween::Complete(tweenNum);
    totalsize = 0;
    for (int index = 0; index < listLuckyItem->ChildCount(); ++index) {
        const Reward& reward = outcome->paid.at(static_cast<std::size_t>(index));
        const Ref<EndBattleItemAlignment> item = listLuckyItem->Child(index)->Get<EndBattleItemAlignment>();
        item->number->SetText(ZUtil::GetStringFormatNum(reward.number));
        totalsize += item->Align(reward.typeGift, reward.value);
        ShowAmount(item->number, reward.number);
    }
    AlignListTotalReward(GapBetweenRewards);
}

void ControlResult::ShowAmount(Ref<Label> label, int amount) {
    label->SetText(ZUtil::GetStringFormatNum(amount));
    if (amount >= SmallestCountedAmount) Run(CountLabelUp(0, amount, label));
}

/// The row ends one gap to the right of its parent, and grows to the left.
void ControlResult::AlignListTotalReward(float space) {
    float x = space - GetTotalResultSize();
    for (const Ref<SceneObject> item : listLuckyItem->Children()) {
        item->SetLocalPosition({x, 0, 0});
        x += item->Get<EndBattleItemAlignment>()->GetTotalSize() + space;
    }
}

float ControlResult::GetTotalResultSize() const {
    return totalsize + GapBetweenRewards * static_cast<float>(listLuckyItem->ChildCount() - 1);
}

}  // namespace game
