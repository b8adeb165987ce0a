#include "game/ui/Purses.hpp"

#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {

void Purses::OnCreate() {
    ZSystem& hub = *ZSystem::instance();
    for (Event<>* change : {&hub.APChange, &hub.MaxAPChange, &hub.GamemoneyChange, &hub.GamemoneyChangeInvi,
                            &hub.PaymoneyChange, &hub.PaymoneyChangeInvi})
        change->Add(this, &Purses::ShowAmounts);

    const auto onTap = [this](std::string_view purse, void (ControlMap2D::*offerMore)()) {
        Object().Child(purse)->Get<Button>()->clicked.Add(GuiManager::instance()->bigMap, offerMore);
    };
    onTap("Energy", &ControlMap2D::AddMoreClickAP);
    onTap("Cash", &ControlMap2D::AddMoreClickCash);
    onTap("Gold", &ControlMap2D::AddMoreClickGold);
}

void Purses::ShowAmounts() {
    if (!IsActive()) return;
    const ZSystem& hub = *ZSystem::instance();
    const auto show = [this](std::string_view purse, std::string_view amount) {
        Object().Child(purse)->Child("Amount")->Get<Label>()->SetText(amount);
    };
    show("Energy", fmt::format("{}/{}", hub.GetCurAP(ActionPointType::MAIN), hub.GetMaxAP(ActionPointType::MAIN)));
    show("Cash", ZUtil::GetStringFormatNum(hub.gameMoney()));
    show("Gold", ZUtil::GetStringFormatNum(hub.payMoney()));
}

}  // namespace game
