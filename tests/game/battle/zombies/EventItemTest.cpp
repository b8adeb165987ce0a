/*
 * Checks when the event's pumpkin shows on a walker's head and when it goes. Offered dresses a
 * walker, sets the event's switch and its chance, then asks for the pumpkin; ShowsIt reads the
 * outcome from the equipment's event object.
 */
#include "game/battle/zombies/equipment/EquipmentType.hpp"
#include "game/battle/zombies/equipment/ZombieEquipment.hpp"
#include "game/events/EventStatics.hpp"
#include "tests/game/battle/zombies/InBattle.hpp"

namespace game {
namespace {

class EventItem : public InBattle {
protected:
    /// A walker that was given a pumpkin, and is offered it by this chance.
    Ref<ZombieBase> Offered(int row, int percent) {
        const Ref<ZombieBase> zombie = BringOn(row);
        zombie->zombieEquipment->InitEquipment(zombie->zombieConfig->hatId, 0,
                                               NumberOf(EquipmentType::EventHalloweenPumpkin));
        zombie->isInitPumpkin = true;
        // Hidden first, so that a pumpkin seen afterwards comes from the second call, made under
        // the chance just set.
        zombie->ShowHeadPumpkin(false, true);
        *EventStatics::eventHatEquip = true;
        *EventStatics::PERCENT_PUMPKIN = percent;
        zombie->ShowHeadPumpkin(true, true);
        return zombie;
    }

    static bool ShowsIt(Ref<ZombieBase> zombie) { return zombie->zombieEquipment->EventEquiptObject->IsActive(); }
};

TEST_F(EventItem, IsWornByChanceOnABareHeadAndBurstsWithIt) {
    EXPECT_FALSE(ShowsIt(Offered(Plain, 0)));
    EXPECT_FALSE(ShowsIt(Offered(WithHat, 100)));

    const Ref<ZombieBase> zombie = Offered(Plain, 100);
    EXPECT_TRUE(ShowsIt(zombie));
    // In a Normal mission the shot takes its 200 from the head's own 200 points; in a region
    // mission those points would stay whole.
    hub->missiontype = MissionType::Normal;
    Shoot(zombie, ZombiePart::Head, 200);
    hub->missiontype = MissionType::RegionMission;
    RunFrames();
    EXPECT_FALSE(ShowsIt(zombie));
    EXPECT_TRUE(zombie->hasPumpkin) << "the kill counts for the event";

    FightUntil([&] { return zombie->isDespawned(); });
    EXPECT_FALSE(zombie->hasPumpkin);
}

}  // namespace
}  // namespace game
