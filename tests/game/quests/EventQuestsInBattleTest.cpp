#include "engine/assets/Preferences.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/scene/ZEnvironment.hpp"
#include "game/battle/scene/eTypeDynamicObject.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/progress/ConfigEventQuest.hpp"
#include "game/events/EventSaveKeys.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/EventQuestManager.hpp"
#include "tests/game/battle/zombies/Bodies.hpp"
#include "tests/game/quests/LiveEvent.hpp"

namespace game {
namespace {

using enum EventQuestType;

int ProgressOf(EventQuestType type, int object = EventQuestManager::AnyObject) {
    for (const EventQuestData& quest : Profile().eventQuestData)
        if (quest.questType == type && quest.objectId == object) return quest.curCounter;
    return -1;
}

TEST(EventQuestsInBattle, AreMovedByHatsHeadsKillsAndTheEventsObject) {
    const Ref<ZombieBase> zombie = Meet(HattedMechanic);
    BeginLiveEvent();
    HitOn(zombie, ZombiePart::Hat, 1000);
    RunFrames(2);
    HitOn(zombie, ZombiePart::Head, 1);
    Kill(zombie);
    ZEnvironment::instance()->CreateEnvironment(eEnvironment::EventObject, {0, 0, 8});
    ZEnvironment::instance()->DestroyEnvironment(ZEnvironment::instance()->fastColliderSpawned.at(0)->Object(),
                                                 eTypeDynamicObject::EventObject);
    RunSeconds(0.5);
    EXPECT_EQ(ProgressOf(RemoveHat), 1);
    EXPECT_EQ(ProgressOf(HeadshotEventZombies), 1);
    EXPECT_EQ(ProgressOf(KillEventZombies), 1);
    EXPECT_EQ(ProgressOf(Destroy, NumberOf(eTypeDynamicObject::EventObject)), 1);
}

TEST(EventQuestsInBattle, AreSavedTheMomentTheyAreDone) {
    PutTable<ConfigEventQuest>("DataEvents/ConfigEventQuest", "questType\tobjId\tcounter\tmoney\n6\t-1\t1\t8");
    const Ref<ZombieBase> zombie = Meet(HattedMechanic);
    BeginLiveEvent();
    HitOn(zombie, ZombiePart::Hat, 1000);
    RunFrames(2);
    std::string saved;
    for (const Preference& entry : Preferences::Saved())
        if (entry.key == EventSaveKeys::crtUserDataEventQuestData()) saved = std::get<std::string>(entry.value);
    EXPECT_EQ(saved, "0:1:6;0;-1;1;1;0;8;0;1;1|");
}

}  // namespace
}  // namespace game
