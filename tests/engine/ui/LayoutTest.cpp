#include "engine/input/Device.hpp"
#include "engine/ui/Anchor.hpp"
#include "engine/ui/DragHandle.hpp"
#include "engine/ui/Grid.hpp"
#include "engine/ui/Panel.hpp"
#include "engine/ui/Placement.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/ui/Slider.hpp"
#include "tests/engine/ui/UiFixture.hpp"
#include "tests/support/Touch.hpp"

namespace engine {
namespace {

using Line = AnchorEdge::Line;

TEST(Widget, StaysWhereItIsWhenItsPivotChanges) {
    const Ref<SceneObject> box = MakeBox(MakeRoot(), {10, 20}, {100, 40});
    box->SetLocalScale(2);
    box->Get<Widget>()->SetPivot(Pivot::TopLeft);
    EXPECT_THAT(box->LocalPosition(), IsAt(-90, 60));
    EXPECT_THAT(Vec3(BoundsOnScreen(*box, box->Get<Widget>()->Area()).Centre(), 0), IsAt(10, 20));
}

struct Ticker : Component {
    int frames = 0;
    void OnFrame() override { ++frames; }
};

TEST(Widget, StillTicksWhileShrunkOrEdgeOn) {
    const Ref<SceneObject> root = MakeRoot();
    const Ref<Ticker> shrunk = MakeBox(root)->Add<Ticker>(), edgeOn = MakeBox(root)->Add<Ticker>();
    shrunk->Object().SetLocalScale(0.001f);
    edgeOn->Object().SetLocalEuler({0, 90, 0});
    RunFrames(3);
    EXPECT_EQ(shrunk->frames, 3);
    EXPECT_EQ(edgeOn->frames, 3);
}

TEST(Grid, GivesCellsToHiddenChildrenButNotToInactiveOrDyingOnes) {
    const Ref<SceneObject> list = Scenes::Make("List", MakeRoot());
    const Ref<Grid> grid = list->Add<Grid>();
    grid->cellSize = {50, 30};
    grid->cellsPerLine = 2;
    const Ref<SceneObject> dying = MakeBox(list);
    dying->Destroy();
    MakeBox(list)->SetOn(false);
    MakeBox(list)->SetLocalScale(0.001f);
    MakeBox(list)->SetLocalEuler({0, 90, 0});
    Scenes::Make("Empty", list);
    const Ref<SceneObject> last = MakeBox(list);

    grid->LayOut();
    EXPECT_THAT(last->LocalPosition(), IsAt(50, -30));
    EXPECT_TRUE(dying);
    RunFrames();
    EXPECT_FALSE(dying);
}

TEST(Grid, LaysOutLaterByNameOnceItIsActive) {
    const Ref<SceneObject> list = Scenes::Make("List", MakeRoot());
    const Ref<Grid> grid = list->Add<Grid>();
    RunFrames();
    grid->direction = Direction::Vertical;
    grid->sorting = Grid::Sorting::ByName;
    const Ref<SceneObject> second = Scenes::Make("b", list);
    Scenes::Make("a", list);

    list->SetOn(false);
    grid->LayOutLater();
    RunFrames();
    EXPECT_THAT(second->LocalPosition(), IsAt(0, 0));
    list->SetOn(true);
    RunFrames();
    EXPECT_THAT(second->LocalPosition(), IsAt(0, -100));
}

TEST(Anchor, HoldsACornerOfAHiddenScreenAndFollowsTheScreensSize) {
    Device::SetScreenSize(1200, 600);
    const Ref<SceneObject> screen = Scenes::Make("Screen", MakeRoot());
    screen->SetLocalScale(0);
    const Ref<SceneObject> box = MakeBox(screen);
    const Ref<Anchor> anchor = box->Add<Anchor>();
    anchor->right = {Line::Right, -10};
    anchor->top = {Line::Top, 0};
    RunFrames();
    EXPECT_THAT(box->LocalPosition(), IsAt(540, 250));

    Device::SetScreenSize(1024, 768);
    RunFrames();
    EXPECT_THAT(box->LocalPosition(), IsAt(340, 250));
}

TEST(Anchor, StretchesBetweenTwoEdgesOnceOrAlways) {
    const Ref<SceneObject> root = MakeRoot();
    const Ref<Widget> target = MakeBox(root, {100, 0})->Get<Widget>();
    const Ref<SceneObject> box = MakeBox(root);
    const Ref<Anchor> anchor = box->Add<Anchor>();
    anchor->target = target;
    anchor->left = {Line::Centre, 0};
    anchor->right = {Line::Right, 10};
    RunFrames();
    target->SetWidth(200);
    RunFrames();
    EXPECT_EQ(box->Get<Widget>()->Size(), Vec2(60, 100));

    anchor->SetAlways(true);
    RunFrames();
    target->SetWidth(300);
    RunFrames();
    EXPECT_EQ(box->Get<Widget>()->Width(), 160);
    EXPECT_THAT(box->LocalPosition(), IsAt(180, 0));
}

/// Twenty cells of 100 units behind a window of 300, which can travel 1,700.
class ScrollViewTest : public testing::Test {
protected:
    Ref<ScrollView> MakeList(Direction direction) {
        const Ref<SceneObject> list = Scenes::Make("List", MakeRoot());
        list->SetOn(false);
        list->Add<Panel>()->clipSize = {300, 300};
        const Ref<ScrollView> view = list->Add<ScrollView>();
        view->direction = direction;
        view->bar = Scenes::Make("Bar")->Add<Slider>();
        for (int index = 0; index < 20; ++index) MakeBox(list)->Add<DragHandle>();
        const Ref<Grid> grid = list->Add<Grid>();
        grid->direction = direction;
        grid->LayOut();
        list->SetOn(true);
        view->Reset();
        first = list->Child(0);
        return view;
    }

    Vec3 PlaceOfFirst() const { return {UiRoot::WorldToUnits(first->Position()), 0}; }

    Ref<SceneObject> first;
};

TEST_F(ScrollViewTest, BarValueMovesTheListAtOnceAndTheWindowStays) {
    const Ref<ScrollView> view = MakeList(Direction::Horizontal);
    EXPECT_THAT(PlaceOfFirst(), IsAt(-100, 0));

    // The game's own two writes are not undone by the bar's opening report.
    view->MoveBy({-850, 0});
    RunFrames();
    EXPECT_FLOAT_EQ(view->BarValue(), 0.5f);

    Reports reports(view->changed);
    view->bar->SetValue(1);
    EXPECT_THAT(PlaceOfFirst(), IsAt(-1800, 0));
    EXPECT_THAT(Vec3(Placement::Of(*first).clip->high, 0), IsAt(150, 150));
    EXPECT_THAT(reports.values, ElementsAre(1));
}

TEST_F(ScrollViewTest, FollowsTheFingerThenGlidesToRest) {
    const Ref<ScrollView> view = MakeList(Direction::Vertical);
    view->hasMomentum = false;
    Drag(view->Object().Child(2), {50, 120});
    RunSeconds(1);
    EXPECT_THAT(PlaceOfFirst(), IsAt(0, 220));

    view->hasMomentum = true;
    Drag(view->Object().Child(2), {0, 100});
    RunSeconds(2);
    const Vec3 rest = PlaceOfFirst();
    EXPECT_GT(rest.y, 400);
    EXPECT_FLOAT_EQ(view->bar->GetValue(), view->BarValue());

    view->canDrag = false;
    Drag(view->Object().Child(5), {0, 100});
    EXPECT_EQ(PlaceOfFirst(), rest);
}

TEST_F(ScrollViewTest, SpringsBackFromPastItsEndOrStopsThere) {
    const Ref<ScrollView> view = MakeList(Direction::Vertical);
    Drag(first, {0, -100});
    EXPECT_LT(PlaceOfFirst().y, 80);
    RunSeconds(1);
    EXPECT_THAT(PlaceOfFirst(), IsAt(0, 100));

    view->springsBack = false;
    Drag(first, {0, -100});
    EXPECT_THAT(PlaceOfFirst(), IsAt(0, 100));
}

TEST_F(ScrollViewTest, RollsUnderTheMouseAsFarAsItsEndsUnlessCoveredOrFixed) {
    const Ref<ScrollView> view = MakeList(Direction::Vertical);
    const auto roll = [](float notches, const Vec2& place = {}) {
        Input::Feed::Point(UiRoot::UnitsToPixels(place));
        Input::Feed::Roll(notches);
        RunFrames(2);
    };
    roll(-2);
    roll(-1, {120, 0});  // beside the cells
    EXPECT_THAT(PlaceOfFirst(), IsAt(0, 100 + 3 * ScrollView::NotchLength));
    roll(50);
    EXPECT_THAT(PlaceOfFirst(), IsAt(0, 100));

    view->canDrag = false;
    roll(-1);
    view->canDrag = true;
    const Ref<SceneObject> dialog = MakeBox(view->Object().Parent());
    dialog->Add<Panel>()->depth = 5;
    dialog->Add<DragHandle>();
    roll(-1);
    EXPECT_THAT(PlaceOfFirst(), IsAt(0, 100));
}

TEST_F(ScrollViewTest, IsLetGoWhenTheHeldCellIsDestroyed) {
    const Ref<ScrollView> view = MakeList(Direction::Vertical);
    Input::Feed::Press(0, PixelsOf(first));
    RunFrames();
    EXPECT_TRUE(view->IsDragged());
    first->DestroyNow();
    EXPECT_FALSE(view->IsDragged());
}

}  // namespace
}  // namespace engine
