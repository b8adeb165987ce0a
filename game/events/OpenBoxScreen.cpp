#include "game/events/OpenBoxScreen.hpp"

#include <utility>

#include "engine/core/ClassList.hpp"
#include "engine/core/Text.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/events/EventStatics.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/shop/guns/GunPicture.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

constexpr Vec3 IconScale{0.45f, 0.45f, 0.45f};

}  // namespace

void OpenBoxScreen::Describe(ClassList<OpenBoxScreen>& it) {
    FIELDS(rewardIcon, rewardGun, rewardSubIcon, rewardNumber);
}

void OpenBoxAnimEvent::Describe(ClassList<OpenBoxAnimEvent>& it) { FIELDS(openboxscreen); }

void OpenBoxScreen::StartOpenBox(std::vector<EventReward> rewards, Ref<Atlas> atlas, std::string_view closedSprite,
                                 std::string_view openedSprite, Handler<> done) {
    CallDone();
    OpenDoneCallback = std::move(done);
    if (rewards.empty()) return CallDone();

    curRewards = std::move(rewards);
    for (const auto& [box, name] : {std::pair{boxClosed, closedSprite}, {boxOpened, openedSprite}}) {
        box->SetAtlas(atlas);
        box->SetSpriteName(name);
    }
    GuiManager::instance()->ShowShow(Object());
    BeginShow();
}

void OpenBoxScreen::ShakeDone() {
    BoxOpening::ShakeDone();
    ShowOpenedBox();
}

void OpenBoxScreen::ShowItem() {
    const auto [kind, number] = curRewards.at(static_cast<std::size_t>(curRewardIndex));
    const bool isPiece = kind == LazyEventRewardEnum::GUN_PIECE;
    rewardIcon->Object().SetOn(!isPiece);
    rewardGun->Object().SetOn(isPiece);
    if (isPiece) {
        const auto gun = ConfigManager::instance()->configItem()->GetConfigByName(*EventStatics::monkeyEventGunName);
        rewardGun->Show(gun ? gun->idItem : 0, *EventStatics::monkeyEventSkinId);
        rewardGun->Object().SetLocalScale(*EventStatics::monkeyEventSkinScale);
    } else {
        rewardIcon->SetAtlas(GuiManager::instance()->uiAtlas1);
        rewardIcon->SetSpriteName(LazyEventController::GetSpriteNameByRewardId(kind));
        rewardIcon->NaturalSize();
        rewardIcon->Object().SetLocalScale(IconScale);
    }
    rewardSubIcon->Object().SetOn(isPiece);
    rewardNumber->SetText("x" + ZUtil::GetStringFormatNum(number));
}

void OpenBoxScreen::EndShow() {
    GuiManager::instance()->HideHide(Object());
    CallDone();
    if (const Ref<ControlMap2D> map = ControlMap2D::instance()) map->UpdateGoldAndCash();
}

/// The box has been paid for, so what was in it must reach the player whatever becomes of the show.
void OpenBoxScreen::CallDone() {
    const Handler<> done = std::exchange(OpenDoneCallback, {});
    if (!done) return;
    done();
    ZSystem::instance()->SaveChange();
}

void OpenBoxScreen::OnDisable() {
    BoxOpening::OnDisable();
    if (!Scenes::IsClosing()) CallDone();
}

void OpenBoxScreen::OnPause(bool paused) {
    if (paused) CallDone();
}

}  // namespace game
