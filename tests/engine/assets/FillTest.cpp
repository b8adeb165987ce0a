/*
 * Checks how "fill" in a template makes objects for the fields that a component describes and ties
 * buttons to its methods. Show lists the classes, makes the given JSON the sole content, copies it
 * below a UI root and runs frames; after that the fields can be read and ClickAt can press what
 * was made. Card and Counter refer to each other, which gives the filling a circle to resolve. The
 * tests of the content check examine templates without calling Show.
 */
#include "engine/assets/ContentCheck.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Picture.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/TextInput.hpp"
#include "engine/ui/Toggle.hpp"
#include "engine/ui/TouchArea.hpp"
#include "engine/ui/UiRoot.hpp"
#include "tests/support/Content.hpp"
#include "tests/support/Testing.hpp"

// Outside the engine's namespace, as the game's classes are.
namespace pretend {
namespace {

using namespace engine;

class Counter;

class Card : public Component {
public:
    Ref<Label> title;
    Ref<Counter> counter;

    // Defined after Counter, because its body names a field of that type, which is still
    // incomplete here.
    static void Describe(ClassList<Card>& it);
};

class Counter : public Component {
public:
    Ref<Label> title;
    Ref<Button> buy;
    Ref<Sprite> icon;
    Ref<Picture> banner;
    Ref<Slider> amount;
    Ref<Toggle> wrapped;
    Ref<TextInput> note;
    Ref<ScrollView> shelf;
    Ref<SceneObject> soldOut;
    Ref<Card> card;
    std::vector<Ref<Label>> rows;
    // Not among the FIELDS, so filling does not concern it. The methods below note their calls
    // here in order.
    std::vector<std::string> calls;

    static void Describe(ClassList<Counter>& it) {
        FIELDS(title, buy, icon, banner, amount, wrapped, note, shelf, soldOut, card, rows);
        // Listing them here lets a template call them by name although they are private.
        METHODS(OnBuy, OnTab, OnClick);
    }

private:
    // The three methods take nothing, a number and the button's object, so that the notes show
    // what a binding hands over: a value of 2 becomes "tab 2".
    void OnBuy() { calls.emplace_back("buy"); }
    void OnTab(int tab) { calls.push_back("tab " + std::to_string(tab)); }
    void OnClick(Ref<SceneObject> button) { calls.push_back("click " + button->name); }
};

void Card::Describe(ClassList<Card>& it) { FIELDS(title, counter); }

class Turret : public Component {
public:
    Ref<SceneObject> muzzle;
    Ref<Button> fire;

    static void Describe(ClassList<Turret>& it) { FIELDS(muzzle, fire); }
};

Ref<SceneObject> Show(const std::string& json) {
    // The classes have to be known before a template that names them is read.
    Class::List<Card, Counter, Turret>();
    UseOnlyContent({{"Screen.template.json", json}});
    const Ref<SceneObject> root = Scenes::Make("UI");
    root->Add<UiRoot>();
    const Ref<SceneObject> screen = Scenes::Copy(Resources::Get<Template>("Screen"), root);
    RunFrames();
    return screen;
}

/// Clicks whatever a finger would meet at the object's place.
void ClickAt(Ref<SceneObject> object) {
    // The click goes by place, not by object: if something else covered the button, that would get
    // the click and the noted calls would differ. There must be a touch area at the place, since
    // the result is not tested.
    Tell(TouchArea::At(UiRoot::WorldToUnits(object->Position()))->Object(), "OnClick");
}

TEST(Fill, GivesEveryFieldAnObjectAndButtonsTheirMethods) {
    const Ref<Counter> counter = Show(R"({"Counter": {"fill": true}})")->Get<Counter>();
    EXPECT_TRUE(counter->icon && counter->banner && counter->amount->front && counter->wrapped->mark && counter->note &&
                counter->shelf && counter->soldOut);
    EXPECT_EQ(counter->title->Text(), "title");
    // Card and Counter both have a `title`; the card's must lie below the card and not be the
    // counter's.
    EXPECT_EQ(counter->card->title->Object().Parent(), &counter->card->Object());
    // The card gets the counter that already exists above it. Making a new one would need a new
    // card in turn, without end.
    EXPECT_EQ(counter->card->counter, counter);

    EXPECT_LT(counter->title->Object().Position().x, counter->buy->Object().Position().x);
    EXPECT_GT(counter->title->Object().Position().y, counter->note->Object().Position().y);
    // No method is named in the template, so the field `buy` leads to "OnBuy".
    ClickAt(counter->buy->Object());
    EXPECT_THAT(counter->calls, ElementsAre("buy"));
}

TEST(Fill, TheContentCheckListsWhatShowsAFieldsName) {
    Class::List<Card, Counter, Turret>();
    // Bare shows the word "title" for want of a text, and Nesting does so through Bare. Worded
    // gives the text, Bound brings a label of its own and Written fills nothing, so those three
    // are not listed.
    UseOnlyContent({{"Bare.template.json", R"({"Card": {"fill": true, "counter": null}})"},
                    {"Nesting.template.json", R"({"/Part": {"template": "Bare"}})"},
                    {"Worded.template.json", R"({"Card": {"fill": true, "counter": null, "title": {"text": "Tea"}}})"},
                    {"Bound.template.json", R"({"Card": {"fill": true, "counter": null}, "/title": {"Label": {}}})"},
                    {"Written.template.json", R"({"/OK": {"Label": {"text": "OK"}}})"}});
    EXPECT_THAT(ContentCheck::Scaffolding(), ElementsAre("Bare.template.json", "Nesting.template.json"));
}

TEST(Fill, LeavesToTheFileWhatItSays) {
    // "BtnOk" is no field, yet naming it under "fill" makes a button; `soldOut` is a plain object
    // that becomes clickable in the same way. The file's own icon is found by name although it
    // lies deeper, below "Top".
    const Ref<SceneObject> screen = Show(R"({
        "Counter": {"fill": {"buy": {"method": "OnTab", "value": 2}, "BtnOk": "OnClick", "soldOut": "OnBuy"},
                    "title": {"text": "Tea"}, "banner": null, "rows": 2},
        "/Top/icon": {"Sprite": {"width": 7, "fill": 0.5}}, "/buy": {"at": [300, 250]}})");
    const Ref<Counter> counter = screen->Get<Counter>();
    EXPECT_EQ(counter->title->Text(), "Tea");
    EXPECT_FALSE(counter->banner);
    // Rows are numbered from 0, so the second one shows "rows1".
    EXPECT_EQ(counter->rows.at(1)->Text(), "rows1");
    EXPECT_EQ(counter->icon->Width(), 7);
    EXPECT_EQ(counter->icon->Fill(), 0.5f);
    EXPECT_EQ(counter->buy->Object().LocalPosition(), Vec3(300, 250, 0));

    for (const char* name : {"buy", "BtnOk", "soldOut"}) ClickAt(screen->Child(name));
    EXPECT_THAT(counter->calls, ElementsAre("tab 2", "click BtnOk", "buy"));
}

TEST(Fill, ManyFieldsFitTheNarrowestScreenWithoutOverlap) {
    const Ref<Counter> counter = Show(R"({"Counter": {"fill": true, "rows": 130}})")->Get<Counter>();
    Vec2 before(-400, 300);
    for (const Ref<Label> row : counter->rows) {
        const Vec2 place = row->Object().LocalPosition();
        // Places are centres measured from the middle of the screen, so half the size is added
        // before comparing with the edges at 400 and 300.
        EXPECT_LE(std::abs(place.x) + row->Width() / 2, 400);
        EXPECT_LE(std::abs(place.y) + row->Height() / 2, 300);
        // Compares neighbours in the list: the next row stands at least a width further right or,
        // after a line break, at least a height lower.
        EXPECT_TRUE(place.x - before.x >= row->Width() || before.y - place.y >= row->Height());
        before = place;
    }
}

TEST(Fill, ReportsAButtonWithoutAMethod) {
    Show(R"({"Turret": {"fill": true}})");
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("Turret.fire: nothing here or above lists the method \"OnFire\"")));
    Show(R"({"Turret": {"fill": {"fire": null}}})");
}

TEST(Fill, WhatIsNoScreenGetsBareObjects) {
    // Without `fire` no field of a UI type is left, so `muzzle` becomes an empty object at its
    // parent's origin.
    const Ref<Turret> turret = Show(R"({"Turret": {"fill": true, "fire": null}})")->Get<Turret>();
    EXPECT_EQ(turret->muzzle->LocalPosition(), Vec3(0));
    EXPECT_EQ(turret->muzzle->ChildCount(), 0);
}

TEST(Bindings, ThatCallEachOtherInACircleAreCutOff) {
    // The button's click calls OnClick on its own object, which is a click again. Without the
    // cut-off this would recurse until the stack is full.
    Tell(Show(R"({"Button": {"clicked": {"method": "OnClick", "target": "."}}})"), "OnClick");
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("in a circle")));
}

TEST(ContentCheck, NamesSpritesThatTheirAtlasLacks) {
    // An empty sprite name is no fault. The button's "lit" is looked up in the atlas of the sprite
    // on the same object.
    UseOnlyContent({{"Icons.atlas.json", R"({"sprites": {"coin": {}}})"},
                    {"A.template.json", R"({"/Good": {"Sprite": {"atlas": "Icons", "spriteName": "coin"}},
                        "/Blank": {"Sprite": {"atlas": "Icons", "spriteName": ""}},
                        "/Bad": {"Sprite": {"atlas": "Icons", "spriteName": "cion"}, "Button": {"hoverSprite": "lit"}}})"}});
    EXPECT_THAT(ContentCheck().Faults(), ElementsAre(HasSubstr("A/Bad: the atlas Icons has no sprite \"cion\""),
                                                     HasSubstr("A/Bad: the atlas Icons has no sprite \"lit\"")));
    TakeLog();
}

}  // namespace
}  // namespace pretend
