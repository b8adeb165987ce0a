#include "game/events/LazyEventController.hpp"

#include "game/online/bundles/BundleUtil.hpp"

namespace game {

int LazyEventController::GetFrankensteinScoreByKillZombie(int zombieid) {
    constexpr int ChallengeBoss = 32609;
    return zombieid == ChallengeBoss ? 10 : 1;
}

bool LazyEventController::isValidEventTimeAndDownloadDone() const {
    PENDING("checks the event's window");
    return false;
}

bool LazyEventController::isValidEventConditionInCDNData() const { return BundleUtil::IsLoadFromBundle(); }

void LazyEventController::UnLoad() { PENDING("drops the event's tables"); }

int LazyEventController::GetNumberOfZombieEquip() {
    PENDING("counts the event's zombie equipment");
    return 0;
}

Row<ConfigLazyEventZombieEquipRecord> LazyEventController::GetZombieEventEquipByIndex(int /*index*/) {
    PENDING("reads the event's zombie equipment");
    return nullptr;
}

Row<ConfigLazyEventZombieEquipRecord> LazyEventController::GetZombieEventEquipById(int /*id*/) {
    PENDING("reads the event's zombie equipment");
    return nullptr;
}

Row<ConfigLazyEventZombieEquipDetailRecord> LazyEventController::GetZombieEventEquipDetail(int /*equipid*/,
                                                                                           int /*zombieid*/) {
    PENDING("reads how the event's equipment sits on a kind of zombie");
    return nullptr;
}

int LazyEventController::GetNumberOfZombieSkin() {
    PENDING("counts the event's zombie skins");
    return 0;
}

Row<ConfigLazyEventZombieSkinRecord> LazyEventController::GetZombieEventSkinByIndex(int /*index*/) {
    PENDING("reads the event's zombie skins");
    return nullptr;
}

Row<ConfigLazyEventFrankensteinSkin> LazyEventController::configFrankensteinSkin() {
    PENDING("reads the looks of the challenge's boss");
    return nullptr;
}

bool LazyEventController::HaveQuestShotEventObject() {
    PENDING("looks for a quest to shoot the event's object");
    return false;
}

Row<ConfigEnvironmentPosition> LazyEventController::configEventObjectPos() {
    PENDING("reads where the event's object can stand");
    return nullptr;
}

Row<ConfigMission> LazyEventController::configMissionFrankenstein() {
    PENDING("reads the waves of the boss challenge");
    return nullptr;
}

float LazyEventController::GetZombieBiasHealthBattleFrankenstein() {
    PENDING("reads the boss challenge's health factor for the gun in hand");
    return 1;
}

}  // namespace game
