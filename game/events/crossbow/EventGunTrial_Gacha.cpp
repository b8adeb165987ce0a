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

/// Counts the box's next opening, and draws what is in it.
std::vector<EventReward> DrawNext(GachaCounter& counter) {
    ++counter.opened;
    ++counter.openedToday;
    return LazyEventController::GetGachaRewardFrom3(ConfigManager::instance()->configForm3GachaReward()->GetRewardList(
        counter.box, counter.openType, counter.opened));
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
    MiniEventStoreData* progress = LazyEventController::GetMiniEventUserData(week);
    if (!progress) return;
    for (const Row<ConfigForm3GachaBoxRecord> box : ConfigManager::instance()->configForm3GachaBox()->records) {
        GachaCounter counter = CounterOf(progress, box->BoxType, MiniEventGachaOpenType::FreeByKillZombie);
        int kills = box->KillsFor(counter.openedToday);
        while (kills > 0 && progress->token >= kills) {
            progress->token -= kills;
            ZSystem::instance()->lazyEventController->GiveEventReward(DrawNext(counter));
            kills = box->KillsFor(counter.openedToday);
        }
    }
    // The rest must not open another one when the next day begins with few kills again.
    progress->token = 0;
}

void EventGunTrial::OpenGacha(int boxid, MiniEventGachaOpenType opentype) {
    curOpening = CounterOf(curuserData(), boxid, opentype);
    curGachaRewards = DrawNext(curOpening);

    const Row<ConfigForm3GachaBoxRecord> box = ConfigManager::instance()->configForm3GachaBox()->GetBoxByType(boxid);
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
