#include "game/config/ConfigManager.hpp"
#include "game/config/events/ConfigForm3GachaBox.hpp"
#include "game/config/events/ConfigForm3GachaReward.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/events/OpenBoxScreen.hpp"
#include "game/events/crossbow/EventGunTrial.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

/// Null before the box was first opened in that way.
int* PackedCounter(MiniEventStoreData* week, int box, MiniEventGachaOpenType openType) {
    if (!week) return nullptr;
    for (int& packed : week->rankclaimed) {
        const GachaCounter counter = GachaCounter::From(packed);
        if (counter.box == box && counter.openType == NumberOf(openType)) return &packed;
    }
    return nullptr;
}

GachaCounter CounterOf(MiniEventStoreData* week, int box, MiniEventGachaOpenType openType) {
    const int* packed = PackedCounter(week, box, openType);
    return packed ? GachaCounter::From(*packed) : GachaCounter{box, NumberOf(openType)};
}

}  // namespace

std::int64_t EventGunTrial::GetNextFreeByBoxId(int id) {
    const std::int64_t now = ServerConfigManager::instance()->lServerTime();
    MiniEventStoreData* week = curuserData();
    if (!week) return now;
    const std::int64_t* time = week->timenextfree.Find(id);
    return time ? *time : week->timenextfree.Set(id, now);
}

void EventGunTrial::SetNextFreeByBoxId(int id, std::int64_t time) {
    if (MiniEventStoreData* week = curuserData()) week->timenextfree.Set(id, time);
}

int EventGunTrial::GetTimeOpen(int boxid, MiniEventGachaOpenType opentype) const {
    return CounterOf(curuserData(), boxid, opentype).opened;
}

int EventGunTrial::GetTimeOpenInDay(int boxid, MiniEventGachaOpenType opentype) const {
    return CounterOf(curuserData(), boxid, opentype).openedToday;
}

void EventGunTrial::SetTimeOpen(int boxid, MiniEventGachaOpenType opentype, int opentime, int openinday) {
    MiniEventStoreData* week = curuserData();
    if (!week) return;
    const int counted = GachaCounter{boxid, NumberOf(opentype), opentime, openinday}.Packed();
    if (int* packed = PackedCounter(week, boxid, opentype))
        *packed = counted;
    else
        week->rankclaimed.push_back(counted);
}

void EventGunTrial::OpenEarnedBoxes(MiniEventWeek week) {
    using enum MiniEventGachaOpenType;
    MiniEventStoreData* progress = LazyEventController::GetMiniEventUserData(week);
    if (!progress) return;
    const Ref<ConfigManager> tables = ConfigManager::instance();
    for (const Row<ConfigForm3GachaBoxRecord> box : tables->configForm3GachaBox()->records) {
        GachaCounter counter = CounterOf(progress, box->BoxType, FreeByKillZombie);
        for (int kills = box->KillsFor(counter.openedToday); kills > 0 && progress->token >= kills;
             kills = box->KillsFor(++counter.openedToday)) {
            progress->token -= kills;
            ZSystem::instance()->lazyEventController->GiveEventReward(LazyEventController::GetGachaRewardFrom3(
                tables->configForm3GachaReward()->GetRewardList(box->BoxType, NumberOf(FreeByKillZombie),
                                                                ++counter.opened)));
        }
    }
    progress->token = 0;  // too few kills are left for another
}

void EventGunTrial::OpenGacha(int boxid, MiniEventGachaOpenType opentype) {
    const Ref<ConfigManager> tables = ConfigManager::instance();
    curOpening = CounterOf(curuserData(), boxid, opentype);
    ++curOpening.opened;
    ++curOpening.openedToday;
    curGachaRewards = LazyEventController::GetGachaRewardFrom3(
        tables->configForm3GachaReward()->GetRewardList(boxid, NumberOf(opentype), curOpening.opened));

    const Row<ConfigForm3GachaBoxRecord> box = tables->configForm3GachaBox()->GetBoxByType(boxid);
    if (!box || curGachaRewards.empty()) return OpenBoxScreenDone();
    const Ref<GuiManager> gui = GuiManager::instance();
    gui->openBoxScreen()->StartOpenBox(curGachaRewards, gui->uiAtlasMonkeyEvent, box->boxsprite, box->boxopensprite,
                                       On(this, &EventGunTrial::OpenBoxScreenDone));
}

void EventGunTrial::OpenBoxScreenDone() {
    ZSystem& hub = *ZSystem::instance();
    hub.lazyEventController->GiveEventReward(std::exchange(curGachaRewards, {}));
    SetTimeOpen(curOpening.box, MiniEventGachaOpenType{curOpening.openType}, curOpening.opened, curOpening.openedToday);
    hub.SaveChange();
    UpdateProcessPiece();
    UpdateCurrentScore();
}

}  // namespace game
