/*
 * Checks Event, a list of handlers called in order, and Handler, a single callable tied to an
 * owner. Listener is both owner and event holder: its methods append to one string, so the order
 * of calls can be read from it. The tests change the list during a raise, nest raises, let
 * handlers throw and destroy owners, none of which may disturb the remaining handlers.
 */
#include "engine/core/Error.hpp"
#include "engine/core/Event.hpp"
#include "tests/support/Testing.hpp"

namespace engine {
namespace {

struct Listener : Tracked {
    Event<int, std::string> event;
    std::string heard;

    // Changes the list while it is being raised: B is taken out before its turn and D is put in
    // behind.
    void A() {
        heard += "A";
        event.Remove(this, &Listener::B);
        event.Add(this, &Listener::D);
    }
    void B() { heard += "B"; }
    // A handler may take fewer arguments than the event passes; this one drops the text.
    void C(int number) { heard += "C" + std::to_string(number); }
    void D(int, const std::string& text) { heard += "D" + text; }
    void Throw() { Fail("broken"); }
    void RaiseAgain(int number) {
        if (number > 0) event.Raise(number - 1, "");
    }
};

TEST(Event, ChangesDuringARaiseCountFromTheNextExceptRemovals) {
    Listener it;
    it.event.Add(&it, &Listener::A);
    it.event.Add(&it, &Listener::B);
    it.event.Add(&it, &Listener::C);

    it.event.Raise(1, "x");
    EXPECT_EQ(it.heard, "AC1");

    it.heard.clear();
    it.event.Remove(&it, &Listener::A);
    it.event.Raise(2, "y");
    // D was added during the first raise and is called from the second one on, after C.
    EXPECT_EQ(it.heard, "C2Dy");
}

TEST(Event, AddedTwiceIsCalledTwiceAndRemovedOneAtATime) {
    Listener it;
    it.event.Remove(&it, &Listener::B);
    it.event.Add(&it, &Listener::B);
    it.event.Add(&it, &Listener::C);
    it.event.Add(&it, &Listener::B);
    it.event.Raise(1, "");
    it.event.Remove(&it, &Listener::B);
    it.event.Raise(2, "");
    // The second raise gives BC2, so Remove took the later B and left the first in its place.
    EXPECT_EQ(it.heard, "BC1BBC2");
}

TEST(Event, AHandlerIsTheSameHoweverItsOwnerIsGiven) {
    struct Derived : Listener {
    } it;
    Listener* base = &it;
    it.event.Add(base, &Listener::B);
    // The same object is given once as its base and once as itself; AddSingle has to see that it
    // is already there.
    it.event.AddSingle(&it, &Listener::B);
    it.event.Raise(0, "");
    EXPECT_EQ(it.heard, "B");

    it.event.Remove(Ref(base), &Listener::B);
    EXPECT_TRUE(it.event.IsEmpty());
}

TEST(Event, RaisesMayNest) {
    Listener it;
    it.event.Add(&it, &Listener::RaiseAgain);
    it.event.Add(&it, &Listener::C);
    it.event.Raise(2, "");
    // The inner raises finish before the outer one reaches C, so the deepest number comes first.
    EXPECT_EQ(it.heard, "C0C1C2");
}

TEST(Event, ForgetsOwnersThatAreGoneEvenWhenTheirSlotIsLetAgain) {
    Event<> event;
    auto first = std::make_unique<Listener>();
    event.Add(first.get(), &Listener::B);
    first.reset();
    // The new listener may take over the slot of the destroyed one, but must not receive its
    // calls.
    Listener successor;

    event.Raise();
    EXPECT_EQ(successor.heard, "");
    // Raising also clears out the entry whose owner is gone.
    EXPECT_TRUE(event.IsEmpty());
}

TEST(Event, AFailingHandlerEndsOnlyItself) {
    Listener it;
    it.event.Add(&it, &Listener::Throw);
    it.event.Add(&it, &Listener::B);
    it.event.Raise(0, "");
    EXPECT_EQ(it.heard, "B");
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("Listener event handler: broken")));
}

TEST(Handler, CallsOnlyWhileItsOwnerLives) {
    auto owner = std::make_unique<Listener>();
    int calls = 0;
    const Handler<int, std::string> method = On(owner.get(), &Listener::C);
    const Handler<int, std::string> lambda = On(owner.get(), [&] { ++calls; });

    method(7, "dropped");
    lambda(7, "dropped");
    EXPECT_EQ(owner->heard, "C7");

    owner.reset();
    lambda(8, "");
    EXPECT_EQ(calls, 1);
    EXPECT_FALSE(method);
}

TEST(Handler, MayReplaceItselfWhileItRuns) {
    Handler<> handler;
    std::string seen;
    // Forty characters are too long for the usual in-place string storage, so reading a closure
    // that had been freed would likely show up.
    handler = Unowned([&, text = std::string(40, 'x')] {
        // This drops the handler's own closure, yet the next line still reads text from it; the
        // running call has to keep it alive.
        handler = nullptr;
        seen = text;
    });
    handler();
    EXPECT_EQ(seen, std::string(40, 'x'));
}

}  // namespace
}  // namespace engine
