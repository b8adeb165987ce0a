#include "engine/app/App.hpp"
#include "game/framework/GlobalData.hpp"
#include "game/framework/ManualSingletonMono.hpp"
#include "game/framework/Singleton.hpp"
#include "game/framework/SingletonMono.hpp"
#include "tests/support/Testing.hpp"

namespace game {

class Quartermaster : public SingletonMono<Quartermaster> {
public:
    Ref<Quartermaster> seenInCreate;

private:
    void OnCreate() override { seenInCreate = instance(); }
};

class Lookout : public ManualSingletonMono<Lookout> {};

class Ledger : public Singleton<Ledger> {
public:
    int entries = 0;
};

namespace {

class Singletons : public ::testing::Test {
    void SetUp() override { Class::List<Quartermaster, Lookout>(); }
};

void LoadEmptyScene() { Scenes::Replace(Template("Empty")); }

Ref<SceneObject> MakeGlobal(const std::string& name) {
    const Ref<SceneObject> object = Scenes::Make(name);
    object->Add<GlobalData>();
    return object;
}

TEST_F(Singletons, ManagerIsMadeOnceEvenWhenItAsksForItselfMeanwhile) {
    const Ref<Quartermaster> made = Quartermaster::instance();

    EXPECT_EQ(made->Object().name, "[@Quartermaster]");
    EXPECT_EQ(made->seenInCreate, made);
    EXPECT_EQ(Quartermaster::instance(), made);
    EXPECT_EQ(Scenes::Roots().size(), 1u);
}

TEST_F(Singletons, ManagerOfTheSceneIsTakenAndStaysWhenSwitchedOff) {
    const Ref<Quartermaster> placed = Scenes::Make("Stores")->Add<Quartermaster>();
    placed->Object().SetOn(false);

    EXPECT_EQ(Quartermaster::instance(), placed);
}

TEST_F(Singletons, ManagerGoesWithItsSceneAndIsMadeAgainOnlyWhenAskedFor) {
    const Ref<Quartermaster> first = Quartermaster::instance();
    EXPECT_TRUE(Quartermaster::IsInstanceValid());

    LoadEmptyScene();
    EXPECT_FALSE(first);
    EXPECT_FALSE(Quartermaster::IsInstanceValid());
    EXPECT_THAT(Scenes::Roots(), IsEmpty());

    EXPECT_TRUE(Quartermaster::instance());
}

TEST_F(Singletons, FirstToRegisterKeepsThePlaceUntilItIsGone) {
    EXPECT_FALSE(Lookout::instance());
    const Ref<Lookout> first = Scenes::Make("First")->Add<Lookout>();
    const Ref<Lookout> second = Scenes::Make("Second")->Add<Lookout>();
    EXPECT_EQ(Lookout::instance(), first);

    first->Object().DestroyNow();
    EXPECT_TRUE(second);
    EXPECT_FALSE(Lookout::instance());

    const Ref<Lookout> third = Scenes::Make("Third")->Add<Lookout>();
    EXPECT_EQ(Lookout::instance(), third);
}

TEST_F(Singletons, PlainObjectOutlivesScenesButNotAReset) {
    Ledger::instance()->entries = 3;
    LoadEmptyScene();
    EXPECT_EQ(Ledger::instance()->entries, 3);

    App::Reset();
    EXPECT_EQ(Ledger::instance()->entries, 0);
}

TEST(GlobalData, KeepsTheFirstObjectOfEachName) {
    const Ref<SceneObject> sound = MakeGlobal("Sound");
    const Ref<SceneObject> effects = MakeGlobal("Effects");

    EXPECT_FALSE(MakeGlobal("Sound"));
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("Object [Sound] exists. Destroy new one")));

    LoadEmptyScene();
    EXPECT_THAT(Scenes::Roots(), ElementsAre(sound, effects));
}

TEST(GlobalData, NameIsFreeAgainAfterClearOrWhenItsObjectIsGone) {
    MakeGlobal("Sound");
    GlobalData::Clear();
    const Ref<SceneObject> second = MakeGlobal("Sound");
    ASSERT_TRUE(second);

    second->DestroyNow();
    EXPECT_TRUE(MakeGlobal("Sound"));
}

}  // namespace
}  // namespace game
