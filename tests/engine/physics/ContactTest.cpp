/*
 * Checks who is told of contacts, how often and in what order. A Witness on an object writes down
 * each call as a word and the name of the other object, and the tests compare these lists after a
 * number of steps. Its reaction lets a test act in the middle of a contact call, for example by
 * destroying a collider or throwing. Zones are triggers at the origin, and walkers are kinematic
 * crates that overlap them, so contacts begin with the first step and nothing falls away.
 */
#include <stdexcept>

#include "engine/physics/Contact.hpp"
#include "tests/engine/physics/Props.hpp"
#include "tests/support/Content.hpp"

namespace engine {
namespace {

/// Notes the contact calls that its object gets.
class Witness : public Component {
public:
    std::vector<std::string> calls;
    Contact lastContact;
    std::function<void()> reaction;

private:
    void Note(const std::string& call, Ref<Collider> other) {
        calls.push_back(call + " " + other->Object().name);
        // The reaction comes last because it may throw or destroy this component. The call is
        // noted by then, and no member is used afterwards.
        if (reaction) reaction();
    }
    void OnTriggerEnter(Ref<Collider> other) override { Note("enter", other); }
    void OnTriggerStay(Ref<Collider> other) override { Note("stay", other); }
    void OnTriggerExit(Ref<Collider> other) override { Note("exit", other); }
    void OnCollision(const Contact& contact) override {
        // Stored before Note, so that a reaction can already read the contact.
        lastContact = contact;
        Note("bump", contact.other);
    }
};

Ref<Witness> Watch(Ref<Component> thing) { return thing->Object().Add<Witness>(); }

Ref<Collider> MakeZone(const std::string& name) {
    const Ref<Collider> zone = MakeBox(name, {});
    zone->SetTrigger(true);
    return zone;
}

Ref<Body> MakeWalker(const std::string& name) {
    // Half a unit to the side, a crate of side 1 still overlaps a zone at the origin.
    const Ref<Body> walker = MakeCrate(name, {0.5f, 0, 0});
    walker->kinematic = true;
    return walker;
}

TEST(Trigger, TellsBothCollidersAndTheObjectOfTheBody) {
    const Ref<Witness> zone = Watch(MakeZone("Zone")), hand = Watch(MakeBox("Hand", {0.5f, 0, 0}));
    RunSteps();
    EXPECT_THAT(zone->calls, IsEmpty()) << "neither has a body";

    const Ref<Body> body = Scenes::Make("Walker")->Add<Body>();
    // The body's own object has no collider. It is told because the hand below it belongs to its
    // body.
    const Ref<Witness> walker = Watch(body);
    body->kinematic = true;
    hand->Object().PutUnder(body->Object());
    RunSteps(3);
    // The hand is now at 0.5 + 0.6 = 1.1, just clear of a zone of side 1. The first of the two
    // steps brings the exit and the second must bring nothing.
    body->Object().Move({0.6f, 0, 0});
    RunSteps(2);
    EXPECT_THAT(zone->calls, ElementsAre("enter Hand", "stay Hand", "stay Hand", "exit Hand"));
    EXPECT_THAT(hand->calls, ElementsAre("enter Zone", "stay Zone", "stay Zone", "exit Zone"));
    EXPECT_EQ(walker->calls, hand->calls);
}

TEST(Trigger, DeathInAContactCallDropsItsOtherContactsAndTheirExits) {
    void (*const deaths[])(Collider&) = {
        [](Collider& it) { it.SetOn(false); },       [](Collider& it) { it.Destroy(); },
        [](Collider& it) { it.DestroyNow(); },       [](Collider& it) { it.Object().SetOn(false); },
        [](Collider& it) { it.Object().Destroy(); },
    };
    for (const auto die : deaths) {
        // Starts each round with an empty scene, so that zones left from the round before cannot
        // add calls.
        StartProgramAgain();
        const Ref<Collider> victim = MakeWalker("Victim")->Get<Collider>();
        const Ref<Witness> witness = Watch(victim);
        const Ref<Witness> first = Watch(MakeZone("First")), second = Watch(MakeZone("Second"));
        // The victim overlaps both zones and dies in the call for the first, so the call for the
        // second must no longer come, nor any exit.
        witness->reaction = [&] { die(*victim); };
        RunSteps(3);
        EXPECT_THAT(witness->calls, ElementsAre("enter First"));
        EXPECT_THAT(second->calls, IsEmpty());
        // The victim is told before First is. If it was only switched off, First still hears of
        // it. If it has been destroyed, there is nothing left to name and First hears nothing.
        EXPECT_EQ(first->calls.size(), victim ? 1u : 0u);
    }
}

TEST(Trigger, IsEnteredAnewByAColliderThatWasOff) {
    const Ref<Witness> zone = Watch(MakeZone("Zone"));
    const Ref<Collider> walker = MakeWalker("Walker")->Get<Collider>();
    walker->SetTrigger(true);
    RunSteps();
    walker->SetOn(false);
    walker->SetOn(true);
    RunSteps();
    // The collider was off and on again between two steps, so no step saw it gone. It still counts
    // as a new contact: a second enter, with no stay and no exit.
    EXPECT_THAT(zone->calls, ElementsAre("enter Walker", "enter Walker"));
}

TEST(Trigger, CallThatThrowsEndsOnlyItself) {
    Watch(MakeZone("Zone"))->reaction = [] { throw std::runtime_error("broken"); };
    const Ref<Witness> walker = Watch(MakeWalker("Walker"));
    RunSteps();
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("OnTriggerEnter: broken")));
    // The zone's call threw, yet the other side of the same contact still gets its own.
    EXPECT_THAT(walker->calls, ElementsAre("enter Zone"));
}

TEST(Trigger, ThatMovesWithoutABodyIsLoggedOnce) {
    const Ref<Collider> zone = MakeZone("Zone");
    for (int step = 0; step < 4; ++step) {
        // The zone moves before each of the four steps, but the warning comes only once, or a
        // moving trigger would fill the log.
        zone->Object().Move(Axis::Up);
        RunSteps();
    }
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("needs a Body")));
}

TEST(Collision, IsToldOnceToEachSideWithItsOwnNormal) {
    const Ref<Witness> floor = Watch(MakeFloor()), crate = Watch(MakeCrate("Crate", {0, 1, 0}));
    RunSteps(150);
    // The crate lands early in these three seconds and then lies still. The contact lasts, but
    // only its beginning is told.
    EXPECT_THAT(floor->calls, ElementsAre("bump Crate"));
    EXPECT_THAT(crate->calls, ElementsAre("bump Floor"));
    // The normal points towards the one who is told: up for the crate, down for the floor.
    EXPECT_THAT(crate->lastContact.normal, IsNear(Axis::Up, 0.01f));
    EXPECT_THAT(floor->lastContact.normal, IsNear(-Axis::Up, 0.01f));
    EXPECT_NEAR(crate->lastContact.point.y, 0, 0.1f);
}

TEST(Collision, NamesThePartOfEachBodyThatTouched) {
    const auto makeCart = [](const std::string& name, float x) {
        const Ref<Body> cart = MakeCrate(name, {x, 0, 0});
        cart->useGravity = false;
        cart->velocity.x = -x;
        // The nose is made halfway to the middle and keeps its place in the world when it goes
        // under the cart, so it leads the way.
        MakeBox(name + "'s nose", {x / 2, 0, 0})->Object().PutUnder(cart->Object());
        return Watch(cart);
    };
    const Ref<Witness> left = makeCart("Left", -4), right = makeCart("Right", 4);
    // The noses start 3 apart and close at 4 + 4 = 8 a second, so they meet after 0.375 seconds,
    // within the 0.5 that 25 steps take.
    RunSteps(25);
    EXPECT_THAT(left->calls, ElementsAre("bump Right's nose"));
    EXPECT_THAT(right->calls, ElementsAre("bump Left's nose"));
}

TEST(Collision, IgnoredPairsAndLayersThatAreApartPassThroughEachOther) {
    PutContent({{"Physics/Layers.layers.json", R"({"apart": [[17, 0], [3, 32]]})"}});
    const Ref<Collider> floor = MakeFloor();
    // One of the two pairs is refused with a log entry. The other still counts, as the debris
    // falls through the floor further down.
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("two layers")));
    const Ref<Witness> zone = Watch(MakeZone("Zone"));
    const Ref<Body> debris = MakeCrate("Debris", {0, 1, 0}), grenade = MakeCrate("Grenade", {5, 1, 0});
    debris->Object().SetLayer(Layer::Debris);
    RunSteps(100);
    EXPECT_LT(debris->Object().Position().y, -5);
    // The debris fell right through the zone, so layers that are apart give no trigger calls
    // either.
    EXPECT_THAT(zone->calls, IsEmpty());
    EXPECT_TRUE(grenade->IsAtRest());

    // The grenade is at rest on the floor by now, so ignoring the pair also has to wake it, or it
    // would stay there.
    Physics::IgnorePair(floor, grenade->Get<Collider>());
    RunSteps(100);
    EXPECT_LT(grenade->Object().Position().y, -5);

    // Switching the object off and on forgets the ignored pair, so the grenade lands on the floor
    // again.
    grenade->Object().SetOn(false);
    grenade->Object().SetPosition({5, 1, 0});
    grenade->Object().SetOn(true);
    RunSteps(100);
    EXPECT_TRUE(grenade->IsAtRest());
}

}  // namespace
}  // namespace engine
