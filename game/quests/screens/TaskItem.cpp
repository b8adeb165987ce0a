#include "game/quests/screens/TaskItem.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Text.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Sprite.hpp"

namespace game {

void TaskItem::Describe(ClassList<TaskItem>& it) {
    FIELDS(lbDesc, groupCompleted, groupReward, groupProcess, progress, lbRewardNumber, goldIcon, moneyIcon, btnClaim,
           lbClaim, btnGo);
}

void TaskItem::ShowFacts(const Facts& facts) {
    // A quest that asks for nothing has nothing to count.
    const std::string count = facts.objective > 0 ? Fill(" ({0}/{1})", facts.done, facts.objective) : "";
    lbDesc->SetText(facts.text + count);

    const bool isGold = facts.money < facts.gold;
    groupReward->SetOn(facts.money != 0 || facts.gold != 0);
    lbRewardNumber->SetText(isGold ? ToText(facts.gold) : facts.moneyText);
    goldIcon->Object().SetOn(isGold);
    moneyIcon->Object().SetOn(!isGold);

    const bool isOpen = facts.done < facts.objective;
    groupCompleted->SetOn(!isOpen);
    groupProcess->SetOn(isOpen);
    progress->SetValue(isOpen ? static_cast<float>(facts.done) / static_cast<float>(facts.objective) : 1);
    if (progress->front) progress->front->SetOn(progress->GetValue() > 0);
    btnGo->Object().SetOn(isOpen && facts.leadsSomewhere);
    btnClaim->Object().SetOn(!isOpen);
    btnClaim->SetOn(true);
    lbClaim->SetText("CLAIM");
    if (facts.isClaimed) SetToClaimed();
}

void TaskItem::SetToClaimed() {
    btnClaim->SetOn(false);
    lbClaim->SetText("CLAIMED");
}

}  // namespace game
