#include "game/ui/Purses.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {

void Purses::Describe(ClassList<Purses>& it) { FIELDS(season); }

/// Null until the player has logged in to the season.
const ActionPoint* Purses::Energy() const {
    const auto held = [](const std::optional<ActionPoint>& pool) { return pool ? &*pool : nullptr; };
    ZSystem& hub = *ZSystem::instance();
    if (season == RegionMissionType::WorldOps) return held(hub.worldOpsAp);
    if (season == RegionMissionType::PvP) return held(hub.pvpAp);
    return &*hub.GetObjAP(ActionPointType::MAIN);
}

void Purses::OnCreate() {
    ZSystem& hub = *ZSystem::instance();
    for (Event<>* change : {&hub.APChange, &hub.MaxAPChange, &hub.GamemoneyChange, &hub.GamemoneyChangeInvi,
                            &hub.PaymoneyChange, &hub.PaymoneyChangeInvi, &hub.PvPMedalChange, &hub.PvPMedalChangeInvi})
        change->Add(this, &Purses::ShowAmounts);

    const auto onTap = [this](std::string_view purse, void (ControlMap2D::*offerMore)()) {
        if (const Ref<SceneObject> shown = Object().Child(purse))
            shown->Get<Button>()->clicked.Add(GuiManager::instance()->bigMap, offerMore);
    };
    onTap("Energy", season == RegionMissionType::WorldOps ? &ControlMap2D::AddMoreWOAP
                    : season == RegionMissionType::PvP    ? &ControlMap2D::AddMorePVPAP
                                                          : &ControlMap2D::AddMoreClickAP);
    onTap("Cash", &ControlMap2D::AddMoreClickCash);
    onTap("Gold", &ControlMap2D::AddMoreClickGold);
    onTap("Medals", &ControlMap2D::AddMoreClickMedal);
}

/// A season's energy changes without an event.
void Purses::OnFrame() {
    if (const ActionPoint* energy = Energy(); energy && energy->curAP != shownPoints) ShowAmounts();
}

void Purses::ShowAmounts() {
    if (!IsActive()) return;
    const ZSystem& hub = *ZSystem::instance();
    const auto show = [this](std::string_view purse, std::string_view amount) {
        if (const Ref<SceneObject> shown = Object().Child(purse)) shown->Child("Amount")->Get<Label>()->SetText(amount);
    };
    const ActionPoint* energy = Energy();
    shownPoints = energy ? energy->curAP : 0;
    show("Energy", energy ? fmt::format("{}/{}", energy->curAP, energy->maxAP) : "");
    show("Cash", ZUtil::GetStringFormatNum(hub.gameMoney()));
    show("Gold", ZUtil::GetStringFormatNum(hub.payMoney()));
    show("Medals", ZUtil::GetStringFormatNum(hub.pvpMedal()));
}

}  // namespace game
