#include "engine/app/App.hpp"
#include "engine/app/FramePacer.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Error.hpp"
#include "engine/core/Random.hpp"
#include "engine/input/Device.hpp"
#include "engine/input/Input.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/script/NamedValues.hpp"
#include "engine/script/ScriptPlayer.hpp"
#include "engine/script/Snapshot.hpp"
#include "engine/ui/Label.hpp"
#include "tests/support/Content.hpp"
#include "tests/support/Testing.hpp"

namespace engine {
namespace {

class Till : public Component {
public:
    int sold = 0;
    int luck = 0;
    std::string heard;
    Vec2 way;
    Ref<Label> count;

    static void Describe(ClassList<Till>& it) {
        FIELDS(sold, luck, count);
        METHODS(OnBuy, OnDragged);
    }

private:
    void OnBuy() {
        luck = Random::Shared().Below(1000);
        count->SetText(fmt::format("{} sold", ++sold));
    }
    void OnDragged(Vec2 movement) { way += movement; }
    void OnPause(bool paused) override { heard += paused ? "away;" : "here;"; }
    void OnFrame() override {
        if (Input::Take(Key::Back)) heard += "back;";
        heard += Input::TypedText();
    }
};

Ref<Till> OpenShop() {
    Class::List<Till>();
    UseOnlyContent({{"Scenes/Shop.scene.json", R"({"/Ui": {"UiRoot": {}, "Till": {"count": "Count"},
        "/Bank": {"scale": 0, "/Buy": {"Sprite": {}, "Button": {}}},
        "/Shop": {"/Row/Buy": {"at": [200, 100], "Sprite": {},
                               "Button": {"clicked": "OnBuy", "dragged": "OnDragged"}},
                  "/Count": {"Label": {"text": "none"}},
                  "/Off": {"at": [0, -200], "Sprite": {}, "Button": {"on": false}},
                  "/Sell": {"at": [-200, 0], "Sprite": {}, "Button": {}},
                  "/Rent": {"at": [-290, 0], "Sprite": {}, "Button": {}},
                  "/Sliver": {"at": [0, 200], "Sprite": {"width": 4}, "Button": {}}},
        "/Lock": {"at": [-200, 0], "TouchArea": {"size": [150, 150], "depth": 5}}}})"}});
    Scenes::Load("Shop");
    RunFrames(2);
    const Ref<Till> till = Scenes::First<Till>();
    NamedValues::Add("sold", [till] { return till->sold; });
    return till;
}

std::string FailureOf(std::string_view script) {
    try {
        ScriptPlayer("shop", script).Play();
        return "";
    } catch (const Error& error) {
        return error.what();
    }
}

TEST(Script, PlaysAsAPlayerWould) {
    const Ref<Till> till = OpenShop();
    EXPECT_EQ(FailureOf(R"(
        # Of two buttons with one name, the one on the screen.
        press Buy
        press Shop/Buy for 30
        touch 210 90
        check text Shop/Count == "3 sold"   # a remark
        check sold < 10
        check not visible Bank
        check visible Shop
        drag 200 100 140 130
        key back
        type "a \"b\";"
        pause
        resume
        wait frame >= 200 within 3
        quit
        press Nothing)"),
              "");
    EXPECT_EQ(till->sold, 3);
    EXPECT_LT(glm::distance(till->way, Vec2(-60, 30)), 0.01f);
    EXPECT_EQ(till->heard, "back;a \"b\";away;here;");
    EXPECT_EQ(Clock::FrameNumber(), 200);
    EXPECT_TRUE(Device::WantsToQuit());
}

TEST(Script, AFailureNamesFileLineAndWhatIsTheCase) {
    const Ref<Till> till = OpenShop();
    const std::pair<std::string, std::string> cases[] = {
        {"press Bank/Buy", "Bank/Buy cannot be pressed: it is hidden"},
        {"press Sell", "the touch would go to Ui/Lock"},
        {"press Rent", "the touch would go to Ui/Lock"},  // its middle is free
        {"press Sliver", "only 4 by 100 units of it show"},
        {"press Off", "it is switched off"},
        {"press Nothing", "no active object"},
        {"check text Count > 1", "Count shows \"none\""},
        {"check text Nothing != a", "no label of Nothing can be seen"},
        {"wait sold == 1 within 0.5", "after 0.5 s of waiting sold is \"0\""},
        {"check not gold == 1", "there is no value \"gold\", only: frame, scene, sold"},
        {"picture /no/such/folder/a.png", "cannot be written"},
        {"jump", "there is no command \"jump\""},
        {"frames many", "must be a whole number"},
        {"check sold = 0", "\"=\" is no comparison"},
        {"press Buy now", "\"now\" is one word too many"},
        {"type \"open", "a quote is not closed"},
    };
    for (const auto& [line, message] : cases) {
        EXPECT_THAT(FailureOf("\n" + line + "\npress Buy"), AllOf(HasSubstr("shop:2: "), HasSubstr(message)));
    }
    EXPECT_EQ(till->sold, 0);
}

TEST(Script, AMonkeyPressesWhatItCanTheSameForASeedAndSparesOneButton) {
    const auto soldBy = [](std::string_view script) {
        App::Reset();
        Random::SeedRun(1);
        const Ref<Till> till = OpenShop();
        EXPECT_EQ(FailureOf(script), "");
        return till->sold;
    };
    const int sold = soldBy("monkey 3000");
    EXPECT_GT(sold, 20);
    EXPECT_EQ(soldBy("monkey 3000"), sold);
    EXPECT_LT(soldBy("monkey 3000 sparing Row/Buy"), sold / 4);
}

TEST(Script, ExploringFindsWhatGoesWrongOnlyAfterSeveralPresses) {
    const Ref<Till> till = OpenShop();
    EXPECT_EQ(FailureOf("explore sold\nif sold == 3\nquit\nend\nend"), "");
    EXPECT_THAT(FailureOf("explore sold\ncheck sold < 3\nend"), HasSubstr("1 of "));
    EXPECT_EQ(till->sold, 0);
}

TEST(Script, TheSameSeedDateAndScriptGiveTheSameRunFrameByFrame) {
    const auto digests = [](std::uint64_t seed, std::string_view script) {
        App::Reset();
        Random::SeedRun(seed);
        Clock::SetUtc(Date::Of(2026, 3, 1));
        OpenShop();
        std::vector<std::uint64_t> frames;
        ScriptPlayer("shop", script).Play([&] {
            App::RunFrame();
            frames.push_back(Snapshot::Digest());
            return true;
        });
        return frames;
    };
    const std::vector<std::uint64_t> first = digests(7, "frames 3\npress Buy");
    EXPECT_EQ(digests(7, "frames 3\npress Buy"), first);
    EXPECT_NE(digests(8, "frames 3\npress Buy"), first);

    const std::vector<std::uint64_t> missed = digests(7, "frames 3\ntouch 0 250");
    EXPECT_EQ(missed[2], first[2]);
    EXPECT_NE(missed[3], first[3]) << "only the pressed button differs";
}

TEST(FramePacer, ASlowMachineDrawsLessOftenThenRunsSlowly) {
    struct Case {
        double secondsForPicture;
        int frames;
        int pictures;
    };
    for (const Case& expected : {Case{0.002, 600, 600}, Case{0.04, 600, 250}, Case{0.2, 200, 50}}) {
        FramePacer pacer;
        int frames = 0;
        int pictures = 0;
        for (double now = 1000; now < 1010; ++frames) {
            const FramePacer::Turn turn = pacer.Next(now);
            now += turn.wait + (turn.draws ? expected.secondsForPicture : 0);
            pictures += turn.draws;
        }
        EXPECT_NEAR(frames, expected.frames, 5) << expected.secondsForPicture;
        EXPECT_NEAR(pictures, expected.pictures, 5) << expected.secondsForPicture;
    }
}

}  // namespace
}  // namespace engine
