/*
 * Checks how JSON templates become objects with components, and how scenes built the same way
 * replace each other. The components below record what reaches them: Stall its fields and calls,
 * Neighbour its life in the diary. The TemplateFile fixture lists these classes and empties the
 * content; tests then add files with PutContent and mostly go through Read. SceneLoading builds on
 * it, starts in the scene Street and clears the diary, so its tests see only their own events. A
 * requested scene change takes effect when RunFrames runs.
 */
#include "engine/assets/Resources.hpp"
#include "engine/assets/TextAsset.hpp"
#include "engine/core/Text.hpp"
#include "engine/scene/SceneLoad.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/scene/Signal.hpp"
#include "tests/support/Content.hpp"
#include "tests/support/Testing.hpp"

namespace engine {
namespace {

enum class Mood { Calm, Angry };

struct Prize {
    int amount = 1;
    Ref<SceneObject> mark;

    static void Describe(ClassList<Prize>& it) { FIELDS(amount, mark); }
};

// Has one field for each form of value that the tests read from JSON. The defaults matter: a field
// that the JSON leaves out keeps them. The list heard is not described, so only calls to OnRing
// fill it.
class Stall : public Component {
public:
    std::uint8_t count = 7;
    float speed = 0;
    std::string motto;
    Mood mood = Mood::Calm;
    Colour tint;
    Vec3 offset;
    std::vector<Prize> prizes;
    std::array<int, 2> pair{};
    Ref<SceneObject> door;
    Ref<Stall> partner;
    Ref<TextAsset> menu;
    Ref<Template> ware;
    Signal<int> rung;
    std::vector<int> heard;

    static void Describe(ClassList<Stall>& it) {
        FIELDS(count, speed, motto, mood, tint, offset, prizes, pair, door, partner, menu, ware, rung);
        METHODS(OnRing);
    }

private:
    void OnRing(int number) { heard.push_back(number); }
};

// Lists no methods of its own, so a binding on it has to find its method on another component.
class Bell : public Component {
public:
    Signal<int> rung;

    static void Describe(ClassList<Bell>& it) { FIELDS(rung); }
};

Static<std::vector<std::string>> diary;

class Neighbour : public Component {
public:
    std::string looksFor;

    static void Describe(ClassList<Neighbour>& it) { FIELDS(looksFor); }

private:
    void Note(const std::string& what) {
        // The scene's name is taken at the moment of the event, which shows on which side of a
        // scene change it happened.
        diary->push_back(Object().name + " " + what + " in " + Scenes::CurrentName());
    }
    void OnCreate() override { Note(Scenes::Find(looksFor) ? "finds " + looksFor : "is alone"); }
    void OnLateFrame() override { Note("ticks"); }
    void OnDestroy() override { Note("goes"); }
};

class TemplateFile : public ::testing::Test {
protected:
    void SetUp() override {
        Class::List<Stall, Bell, Neighbour>();
        UseOnlyContent({});
    }

    // PutContent adds to the content, so files that a test has put there earlier stay available.
    // Reading again replaces Main and gives the new template, or an empty Ref if it cannot be
    // built.
    static Ref<Template> Read(const std::string& json) {
        PutContent({{"Shop/Main.template.json", json}});
        return Resources::Get<Template>("Shop/Main");
    }
};

TEST_F(TemplateFile, GivesObjectsTheirPlacesAndComponentsTheirFields) {
    PutContent({{"Shop/Menu.txt", "tea"}});
    // Roof is never described and comes into being as part of the path to Flag. Flag names no
    // layer and takes Ui from the root, although that is written after it. A list under "/Post"
    // makes two objects of the same name, children 1 and 2 after Roof. "./Menu" starts from the
    // template's own folder, and "ware" may name the very template being read.
    const Ref<Template> shop = Read(R"({  // a comment
        "/Roof/Flag": {"at": [1, 2], "turn": [0, 90, 0], "scale": 2, "tags": ["Sky"]},
        "on": false, "layer": "Ui",
        "Stall": {"count": 3, "speed": 2, "motto": "fresh", "mood": "Angry", "tint": "#ff000080", "offset": [1, 2, 3],
                  "prizes": [{"amount": 5, "mark": "Flag"}, {}], "menu": "./Menu", "ware": "Shop/Main", "on": false},
        "/Post": [{"layer": 12}, {}]})");

    const Ref<SceneObject> copy = Scenes::Copy(shop);
    EXPECT_EQ(copy->name, "Main" + std::string(CopySuffix));
    EXPECT_FALSE(copy->IsOn());
    const Ref<SceneObject> flag = copy->Child("Roof/Flag");
    EXPECT_EQ(flag->LocalPosition(), Vec3(1, 2, 0));
    EXPECT_EQ(flag->LocalEuler(), Vec3(0, 90, 0));
    EXPECT_EQ(flag->LocalScale(), Vec3(2));
    EXPECT_TRUE(flag->HasTag("Sky"));
    EXPECT_EQ(flag->Layer(), Layer::Ui);
    EXPECT_EQ(copy->Child(1)->Layer(), Layer::Zombie);
    EXPECT_EQ(copy->Child(2)->name, "Post");

    const Stall& stall = *copy->Get<Stall>();
    EXPECT_FALSE(stall.IsOn());
    EXPECT_EQ(std::tie(stall.count, stall.speed, stall.motto, stall.mood), std::tuple(3, 2, "fresh", Mood::Angry));
    EXPECT_EQ(stall.tint, Colour::FromBytes(255, 0, 0, 128));
    EXPECT_EQ(stall.offset, Vec3(1, 2, 3));
    EXPECT_EQ(stall.prizes.at(0).mark, flag);
    EXPECT_EQ(stall.prizes.at(1).amount, 1);
    EXPECT_EQ(stall.menu->text, "tea");
    EXPECT_EQ(stall.ware, shop);
}

TEST_F(TemplateFile, APathMeansTheNearestObjectOfThatName) {
    // The Stall stands on Left. A plain path is looked for below that object first, which is why
    // "Door" gives the one under Inner; if nothing fits, the search widens to the objects above,
    // as for "Cellar". A leading slash starts at the root, "." is the object itself and ".." its
    // parent.
    const std::pair<std::string, std::string> cases[] = {{"Door", "Main/Left/Inner/Door"},
                                                         {"Right/Door", "Main/Right/Door"},
                                                         {"Cellar", "Main/Right/Cellar"},
                                                         {"/Door", "Main/Door"},
                                                         {".", "Main/Left"},
                                                         {"../Right", "Main/Right"}};
    for (const auto& [path, meant] : cases) {
        const Ref<Template> shop = Read(R"({"/Door": {}, "/Right": {"/Door": {}, "/Cellar": {}},
            "/Left": {"/Inner/Door": {}, "Stall": {"door": ")" +
                                        path + R"("}}})");
        EXPECT_EQ(shop->Root().Below<Stall>(Which::Any)->door->Path(), meant) << path;
    }
    // The number after # picks among several components of one kind on an object, counting from
    // one.
    const Ref<Template> shop = Read(R"({"Stall": [{"partner": ".#2"}, {"count": 2}]})");
    EXPECT_EQ(shop->Get<Stall>()->partner->count, 2);
}

TEST_F(TemplateFile, BindingsCallTheCopysOwnObjects) {
    // A bare method name goes to the nearest object above that lists it, here Near and not the
    // root. The second binding names its target and a fixed value, so Far hears 9 although the
    // bell is raised with 4.
    const Ref<SceneObject> copy = Scenes::Copy(Read(R"({"Stall": {}, "/Far": {"Stall": {}},
        "/Near": {"Stall": {}, "/Tower/Bell": {"Bell": {"rung":
            ["OnRing", {"method": "OnRing", "target": "Far", "value": 9}]}}}})"));
    copy->Below<Bell>(Which::Any)->rung.Raise(4);
    EXPECT_THAT(copy->Child("Near")->Get<Stall>()->heard, ElementsAre(4));
    EXPECT_THAT(copy->Child("Far")->Get<Stall>()->heard, ElementsAre(9));
    EXPECT_THAT(copy->Get<Stall>()->heard, IsEmpty());
}

TEST_F(TemplateFile, ANestedTemplateIsChangedOnlyWhereItIsNested) {
    PutContent({{"Cart.template.json", R"({"at": [5, 5], "Stall": {"count": 1, "motto": "old", "door": "Lid",
        "ware": "Shop/Main"}, "/Box/Lid": {"Bell": {"rung": "OnRing"}}})"}});
    // B's Stall entry is merged into the nested one field by field, so there is still one Stall
    // and its motto stays. In the same way Lid is changed in place, while Lock is new and joins it
    // in Box.
    const Ref<Template> shop = Read(R"({"/A": {"template": "Cart"},
        "/B": {"template": "Cart", "Stall": {"count": 2}, "/Box/Lid": {"on": false}, "/Box/Lock": {}}})");

    const SceneObject& changed = *shop->Root().Child("B");
    EXPECT_EQ(changed.LocalPosition(), Vec3(5, 5, 0));
    EXPECT_EQ(changed.GetAll<Stall>().size(), 1u);
    EXPECT_EQ(changed.Get<Stall>()->count, 2);
    EXPECT_EQ(changed.Get<Stall>()->motto, "old");
    EXPECT_EQ(changed.Get<Stall>()->door->Path(), "Main/B/Box/Lid");
    EXPECT_FALSE(changed.Get<Stall>()->door->IsOn());
    EXPECT_EQ(changed.Child("Box")->ChildCount(), 2);
    EXPECT_EQ(shop->Root().Child("A")->Get<Stall>()->count, 1);
    // Cart refers to the shop that nests it. Such a circle of references is allowed, unlike a
    // circle of nesting.
    EXPECT_EQ(Resources::Get<Template>("Cart")->Get<Stall>()->ware, shop);
}

TEST_F(TemplateFile, AFaultIsOneLineWithFileAndPlaceAndTheRestIsRead) {
    // Each member is put into object A, next to an untouched B. A fault costs just that member: B
    // must still be there afterwards. 256 is one more than the field's std::uint8_t can hold, and
    // "../.." climbs past the root.
    const std::pair<std::string, std::string> cases[] = {
        {R"("Stall": {"cuont": 1})", "/A.Stall.cuont: Stall lists no such field"},
        {R"("Stall": {"count": 256})", "/A.Stall.count: expected a whole number"},
        {R"("Stall": {"speed": "3"})", "/A.Stall.speed: expected a number, not \"3\""},
        {R"("Stall": {"mood": "Sad"})", "/A.Stall.mood: expected one of Calm, Angry"},
        {R"("Stall": {"tint": "#12345g"})", "/A.Stall.tint: expected a colour"},
        {R"("Stall": {"pair": [1, 2, 3]})", "/A.Stall.pair: expected a list of at most 2"},
        {R"("Stall": {"prizes": [{}, {"mark": "Gone"}]})", "/A.Stall.prizes[1].mark: there is no object \"Gone\""},
        {R"("Stall": {"partner": "B"})", "/A.Stall.partner: there is no Stall on \"B\""},
        {R"("Stall": {"door": "../.."})", "/A.Stall.door: there is no object"},
        {R"("Stall": {"menu": "../../etc/passwd"})", "/A.Stall.menu: there is no TextAsset"},
        {R"("Stall": 3)", "/A.Stall: expected a map"},
        {R"("Bell": {"rung": "OnRing"})", "/A.Bell.rung: nothing here or above lists the method \"OnRing\""},
        {R"("Bell": {"rung": {"method": "OnRing", "target": "B"}})", "/A.Bell.rung: nothing on the target lists"},
        {R"("Stool": {})", "/A.Stool: no component of this name"},
        {R"("layer": 32)", "/A.layer: expected a layer"},
        {R"("template": "Gone")", "/A.template: there is no Template \"Gone\""},
    };
    for (const auto& [member, fault] : cases) {
        const Ref<Template> shop = Read(R"({"/A": {)" + member + R"(}, "/B": {}})");
        EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("content/Shop/Main.template.json: " + fault)));
        EXPECT_TRUE(shop && shop->Root().Child("B")) << member;
    }
}

TEST_F(TemplateFile, OneThatCannotBeBuiltIsOneLineAndNoTemplate) {
    std::string deepPath;
    // Becomes 151 entries. Many then has 153 objects, counting its root and Row, and 151 nested
    // copies of it make 23,103, which passes the limit of 20,000 although both files are small.
    std::string many = "{}";
    for (int count = 0; count < 101; ++count) deepPath += "/A";
    for (int count = 0; count < 150; ++count) many += ",{}";
    PutContent({{"Back.template.json", R"({"/B": {"template": "Shop/Main"}})"},
                {"Many.template.json", R"({"/Row/M": [)" + many + "]}"}});
    // Deep19 names a Deep20 that does not exist, but the limit of 16 is met first, so that is the
    // one fault reported.
    for (int depth = 0; depth < 20; ++depth) {
        PutContent(
            {{fmt::format("Deep{}.template.json", depth), fmt::format(R"({{"template": "Deep{}"}})", depth + 1)}});
    }
    const std::pair<std::string, std::string> cases[] = {
        {"{\n  \"/A\": {]\n}", "line 2, column 10"},
        {R"({"/A": {}, "/A": {}})", "\"/A\" stands twice"},
        {"[]", "expected a map"},
        {R"({"/A": {"template": "Back"}})", "templates nest in a circle"},
        {R"({"template": "Deep0"})", "more than 16 deep"},
        {"{\"" + deepPath + "\": {}}", "more than 100 objects deep"},
        {R"({"/A": [)" + Replace(many, "{}", R"({"template": "Many"})") + "]}", "more than 20000 objects"},
    };
    for (const auto& [json, fault] : cases) {
        EXPECT_FALSE(Read(json)) << fault;
        // Asking again for a template that failed gives nothing and adds no second line to the
        // log.
        EXPECT_FALSE(Resources::Get<Template>("Shop/Main"));
        EXPECT_THAT(TakeLog(), ElementsAre(AllOf(HasSubstr("Shop/Main.template.json: "), HasSubstr(fault))));
    }
}

class SceneLoading : public TemplateFile {
    void SetUp() override {
        TemplateFile::SetUp();
        // The order of the list gives the scenes their indices: Street 0, Yard 1, Port 2. Its
        // lines may end in either style. Port has no scene file in the content and loads only once
        // a bundle brings it.
        PutContent({{"Scenes/List.txt", "Street\r\nYard\nPort\tdownloaded\n"},
                    {"Scenes/Street.scene.json", R"({"/Old": {"Neighbour": {}}})"},
                    {"Scenes/Yard.scene.json", R"({"/A": {"Neighbour": {"looksFor": "B"}},
                                                   "/B": {"Neighbour": {"looksFor": "A"}}})"}});
        EXPECT_EQ(Scenes::CurrentIndex(), -1);
        Scenes::Load(0);
        RunFrames(2);
        diary->clear();
    }
};

TEST_F(SceneLoading, TheAskingFrameEndsInTheOldSceneAndTheNewObjectsFindEachOther) {
    EXPECT_TRUE(Scenes::Load("Yard"));
    EXPECT_EQ(Scenes::CurrentIndex(), 0);
    RunFrames();
    // The old scene finishes its frame before its objects go. A is created before B and still
    // finds it, so all new objects exist before the first OnCreate runs.
    EXPECT_THAT(*diary,
                ElementsAre("Old ticks in Street", "Old goes in Street", "A finds B in Yard", "B finds A in Yard"));
    EXPECT_EQ(Scenes::CurrentIndex(), 1);
}

TEST_F(SceneLoading, AnUnknownSceneChangesNothingAndTheLastOneAskedForComes) {
    const auto overtaken = Scenes::LoadBehind("Street");
    overtaken->Activate();
    EXPECT_TRUE(Scenes::Load(1));
    // Each call has to fail for the next one to be made, so four log lines prove four refusals.
    // Port is listed, but no open bundle holds it.
    EXPECT_FALSE(Scenes::Load("Moon") || Scenes::Load(2) || Scenes::Load(3) || Scenes::Load(-1));
    EXPECT_EQ(TakeLog().size(), 4u);
    RunFrames();
    EXPECT_EQ(Scenes::CurrentName(), "Yard");
    // A load that was overtaken still counts as done, so code waiting for it does not wait for
    // ever.
    EXPECT_TRUE(overtaken->IsDone());
}

TEST_F(SceneLoading, ALoadBehindWaitsUntilItIsActivated) {
    const auto load = Scenes::LoadBehind("Yard");
    RunFrames(5);
    // A load that is ready but not activated stays at 0.9 however many frames pass.
    EXPECT_EQ(load->Progress(), 0.9f);
    EXPECT_EQ(Scenes::CurrentName(), "Street");
    load->Activate();
    EXPECT_FALSE(load->IsDone());
    RunFrames();
    EXPECT_EQ(load->Progress(), 1);
    EXPECT_EQ(Scenes::CurrentName(), "Yard");
}

TEST_F(SceneLoading, ABundlesSceneStillLoadsAfterTheBundleWasUnloaded) {
    const Ref<Bundle> bundle = OpenBundle(
        {{"Maps/Port.scene.json", R"({"/Pier": {"Stall": {"menu": "Tides"}}})"}, {"Maps/Tides.txt", "high"}});
    EXPECT_TRUE(Scenes::Load("Port"));
    // The bundle goes after the request but before the frame that changes the scene. The second
    // load below shows that the scene, and the text it refers to, can be used more than once after
    // that.
    bundle->Unload();
    RunFrames();
    EXPECT_EQ(Scenes::CurrentIndex(), 2);

    EXPECT_TRUE(Scenes::Load(2));
    RunFrames();
    EXPECT_EQ(Scenes::First<Stall>()->menu->text, "high");
}

TEST_F(TemplateFile, ABundledOneLooksInItsBundleThenInOpenOnesThenInTheContent) {
    PutContent({{"T/A.txt", "content"}, {"T/B.txt", "content"}, {"T/C.txt", "content"}});
    // Paths in bundles match without regard to case, so t/b.txt serves T/B. Elsewhere/C.txt does
    // not serve T/C, because the folder counts too, and that search ends in the content.
    OpenBundle({{"T/A.txt", "other"}, {"t/b.txt", "other"}, {"Elsewhere/C.txt", "other"}});
    const Ref<Bundle> bundle = OpenBundle(
        {{"T/A.txt", "own"}, {"X.template.json", R"({"Stall": [{"menu": "T/A"}, {"menu": "T/B"}, {"menu": "T/C"}]})"}});

    std::vector<std::string> found;
    for (const Ref<Stall> stall : bundle->Get<Template>("X")->Root().GetAll<Stall>())
        found.push_back(stall->menu->text);
    EXPECT_THAT(found, ElementsAre("own", "other", "content"));
}

TEST_F(TemplateFile, AnEndlessChainOfReferencesIsCutOff) {
    // Loading one template loads the one its ware names, and so on down the chain. At the limit
    // the next one is refused, which leaves two lines: one for the chain and one for the ware that
    // stays empty. L0 itself is still usable.
    for (int link = 0; link < 200; ++link) {
        PutContent(
            {{fmt::format("L{}.template.json", link), fmt::format(R"({{"Stall": {{"ware": "L{}"}}}})", link + 1)}});
    }
    EXPECT_TRUE(Resources::Get<Template>("L0"));
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("chain of more than"), HasSubstr("there is no Template")));
}

}  // namespace
}  // namespace engine
