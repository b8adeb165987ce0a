/*
 * Lays out small scenes from boxes, lets agents walk through them and checks ways, places and
 * distances. The surfaces are gathered into a mesh when it is first needed or built anew; agents
 * search and move only while frames run, and obstacles act on a finished mesh. A test therefore
 * puts its scene together first, sends its agents and then runs frames. Scenes that are tried in
 * several forms are closed or the program is started again between rounds, so that nothing is left
 * over.
 */
#include <limits>

#include "engine/core/Clock.hpp"
#include "engine/navigation/NavAgent.hpp"
#include "engine/navigation/NavObstacle.hpp"
#include "engine/navigation/NavSurface.hpp"
#include "engine/scene/Scenes.hpp"
#include "tests/support/Testing.hpp"

namespace engine {
namespace {

using ::testing::Optional;

constexpr float NotANumber = std::numeric_limits<float>::quiet_NaN();
constexpr Vec3 South{0, 0, -6}, North{0, 0, 6};

template <class T>
Ref<T> Put(const Vec3& position) {
    const Ref<SceneObject> object = Scenes::Make(std::string(TypeName<T>()));
    object->SetPosition(position);
    return object->Add<T>();
}

// The scale gives the surface its size, so the box reaches half of `size` to each side of the
// centre.
Ref<NavSurface> PutBox(const Vec3& centre, const Vec3& size) {
    const Ref<NavSurface> surface = Put<NavSurface>(centre);
    surface->Object().SetLocalScale(size);
    return surface;
}

/// 20 by 20 round the origin.
Ref<NavSurface> PutFloor() { return PutBox({0, -0.5f, 0}, {20, 1, 20}); }

/// A floor that is parted from west to east by a wall, whose door is hinged at x = 3 and reaches to x = 6.
Ref<NavObstacle> PutRoomsWithDoor() {
    PutFloor();
    PutBox({-3.5f, 1.5f, 0}, {13, 3, 0.4f});
    PutBox({8, 1.5f, 0}, {4, 3, 0.4f});
    const Ref<NavObstacle> door = Put<NavObstacle>({3, 0, 0});
    door->form = NavObstacle::Form::Box;
    door->centre = {1.5f, 1, 0};
    door->size = {3, 2, 0.2f};
    return door;
}

// The search waits for the next frame, so a test can still change the agent's type, speed or areas
// after this call.
Ref<NavAgent> Send(const Vec3& from, const Vec3& to) {
    const Ref<NavAgent> agent = Put<NavAgent>(from);
    agent->GoTo(to);
    return agent;
}

Vec3 PlaceOf(Ref<Component> component) { return component->Object().Position(); }

/// Runs until the agent is at the point, and calls `watch` after each frame.
bool Arrives(
    Ref<NavAgent> agent, const Vec3& point, const std::function<void()>& watch = [] {}) {
    return RunUntil([&] {
        watch();
        return glm::distance(PlaceOf(agent), point) < 0.2f;
    });
}

TEST(NavMesh, AKerbCanBeSteppedOntoWhereverItLiesOnTheGrid) {
    for (const float kerb : {-1.f, -0.95f, 0.2f, 0.5f, 2.f, 3.5f}) {
        StartProgramAgain();
        PutFloor();
        // The pavement begins at z = `kerb` and is 0.16 high. The values shift that edge against
        // the cells of the grid, where a step could be lost for some positions and not for others.
        PutBox({0, 0.08f, kerb + 3}, {20, 0.16f, 6});
        const Vec3 onPavement{0, 0.2f, kerb + 3};
        EXPECT_TRUE(Arrives(Send(South, onPavement), onPavement)) << kerb;
    }
}

TEST(NavMesh, NearestMeasuresInThreeDimensionsAndTellsFloorFromCeiling) {
    PutFloor();
    // The underside of this box is at y = 4, and that is where a crawler finds its floor.
    PutBox({0, 4.5f, 0}, {20, 1, 20})->types = {AgentType::Crawler};

    EXPECT_THAT(NavMesh::Nearest({1, 0, 2}, 0.1f), Optional(IsNear(Vec3(1, 0, 2), 0.01f)));
    // The floor is 3 below the point and the ceiling 1 above it, yet a walker gets the floor,
    // because the ceiling is not made for its type.
    EXPECT_THAT(NavMesh::Nearest({1, 3, 2}, 3.1f), Optional(IsNear(Vec3(1, 0, 2), 0.01f)));
    EXPECT_THAT(NavMesh::Nearest({1, 3, 2}, 3, AgentType::Crawler), Optional(IsNear(Vec3(1, 4, 2), 0.01f)));
    EXPECT_FALSE(NavMesh::Nearest({1, 0, 2}, 3, AgentType::Crawler));
    // The floor ends at x = 10, so the nearest point of it is at least √(1² + 1.8²) = 2.06 away.
    EXPECT_FALSE(NavMesh::Nearest({11, 1.8f, 0}, 2)) << "inside the box of that size, outside the ball";
    EXPECT_FALSE(NavMesh::Nearest({NotANumber, 0, 0}, 2));
    EXPECT_TRUE(NavMesh::Nearest({500, 0, 0}, std::numeric_limits<float>::infinity()));
}

TEST(NavMesh, HasNoFloorInsideABoxAndFollowsItsSurfacesOnlyWhenBuiltAnew) {
    PutFloor();
    const Ref<NavSurface> house = PutBox({0, 3, 0}, {6, 6, 6});
    // The house covers the floor up to 3 from the origin, and its hollow inside may not count as
    // floor.
    EXPECT_FALSE(NavMesh::Nearest({}, 2));

    house->SetOn(false);
    RunFrames();
    EXPECT_FALSE(NavMesh::Nearest({}, 2));
    NavMesh::BuildAnew();
    EXPECT_TRUE(NavMesh::Nearest({}, 0.1f));
}

TEST(NavMesh, TrianglesMayFaceEitherWay) {
    const Ref<NavSurface> sheet = Put<NavSurface>({0, 3, 0});
    sheet->types = {AgentType::Walker, AgentType::Crawler};
    sheet->mesh = Held<Mesh>::Make();
    sheet->mesh->positions = {{-5, 0, -5}, {-5, 0, 5}, {5, 0, 5}, {5, 0, -5}};
    // The two triangles share a diagonal but wind in opposite directions. The first holds the
    // point (-2, 2) and the second (2, -2), so both are tried for both types.
    sheet->mesh->subMeshes = {{0, 1, 2}, {0, 3, 2}};

    for (const AgentType type : sheet->types) {
        EXPECT_TRUE(NavMesh::Nearest({-2, 3, 2}, 0.1f, type));
        EXPECT_TRUE(NavMesh::Nearest({2, 3, -2}, 0.1f, type));
    }
}

TEST(NavMesh, ADamagedSurfaceGivesOneLineAndAgentsThatStand) {
    const std::pair<const char*, void (*)(NavSurface&)> damages[] = {
        {"not a number", [](NavSurface& wall) { wall.size.x = NotANumber; }},
        {"no area 16", [](NavSurface& wall) { wall.area = 16; }},
        {"too far apart", [](NavSurface& wall) { wall.centre.x = 1e20f; }},
        {"vertex that is not there",
         [](NavSurface& wall) {
             wall.mesh = Held<Mesh>::Make();
             wall.mesh->subMeshes = {{0, 1, 2}};
         }},
    };
    for (const auto& [line, damage] : damages) {
        Scenes::Close();
        PutFloor();
        damage(*PutBox({}, Vec3(1)));
        const Ref<NavAgent> agent = Send(South, North);
        // Several frames are run to show that the damage is reported once and not again in each
        // frame. One damaged surface leaves the agents without a way although the floor itself is
        // sound.
        RunFrames(5);

        EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr(line)));
        EXPECT_EQ(agent->Way(), WayState::NoWay);
        EXPECT_EQ(PlaceOf(agent), South);
    }
}

TEST(NavAgent, WalksRoundAWallAtItsSpeedAndFacesItsWay) {
    PutFloor();
    PutBox({0, 1.5f, 0}, {8, 3, 1});
    const Ref<NavAgent> agent = Send(South, North);
    EXPECT_EQ(agent->Way(), WayState::Searching);
    EXPECT_EQ(agent->Destination(), North);

    float widest = 0, fastest = 0;
    EXPECT_TRUE(Arrives(agent, North, [&] {
        widest = std::max(widest, std::abs(PlaceOf(agent).x));
        fastest = std::max(fastest, glm::length(agent->velocity));
    }));
    EXPECT_EQ(agent->Way(), WayState::Whole);
    // The wall ends at x = 4, and the agent has to keep its body clear of that corner.
    EXPECT_GT(widest, 4.2f);
    EXPECT_NEAR(fastest, agent->speed, 0.01f);
    EXPECT_LT(Angle(agent->Object().Forward(), agent->velocity), 10);
}

TEST(NavAgent, BrakesInTimeFromAnySpeed) {
    PutBox({0, -0.5f, 0}, {10, 1, 100});
    const Ref<NavAgent> agent = Send({0, 0, -45}, North);
    // Stopping from 40 at 10 takes 40² / 20 = 80, more than the whole way of 51. The agent must
    // therefore begin to brake near the middle, at about 22, long before it reaches its full
    // speed.
    agent->speed = 40;
    agent->acceleration = 10;
    float farthest = -45;
    for (int frame = 0; frame < 600; ++frame) {
        RunFrames();
        farthest = std::max(farthest, PlaceOf(agent).z);
    }
    EXPECT_NEAR(farthest, North.z, 0.1f);
}

TEST(NavAgent, StandsWhileStoppedFrozenOrPausedAndThenGoesOn) {
    PutFloor();
    const Ref<NavAgent> agent = Send(South, North);
    // The order matters: each halt leaves its own values behind when it ends, and the third one
    // leaves a speed of 1. That is why the speed is set again before the last walk.
    const std::function<void(bool)> halts[] = {
        [&](bool halt) { agent->stopped = halt; },
        [&](bool halt) { agent->speed = agent->acceleration = halt ? 0 : 4; },
        [&](bool halt) { agent->speed = agent->radius = halt ? NotANumber : 1; },
        [&](bool halt) { Clock::SetScale(halt ? 0 : 1); },
    };
    for (const auto& halt : halts) {
        RunFrames(20);
        const Vec3 before = PlaceOf(agent);
        halt(true);
        RunFrames(20);
        EXPECT_THAT(PlaceOf(agent), IsNear(before, 1e-4f));
        halt(false);
    }
    agent->speed = 3;
    EXPECT_TRUE(Arrives(agent, North));
}

TEST(NavAgent, WithoutAWayItsDestinationIsWhereItStands) {
    PutFloor();
    const Ref<NavAgent> walking = Send(South, North);
    RunFrames(30);
    // This aim lies far off the floor, so the agent must also drop the way it was walking and come
    // to rest.
    walking->GoTo({100, 0, 0});
    const Ref<NavAgent> offTheMesh = Send({50, 0, 0}, North);
    const Ref<NavAgent> off = Put<NavAgent>(North);
    off->SetOn(false);
    // An agent that is switched off takes no order.
    off->GoTo(South);
    RunFrames();

    for (const Ref<NavAgent> agent : {walking, offTheMesh, off}) {
        EXPECT_EQ(agent->Way(), WayState::NoWay);
        EXPECT_EQ(agent->Destination(), PlaceOf(agent));
        EXPECT_EQ(agent->velocity, Vec3());
        EXPECT_EQ(agent->IsOnMesh(), agent == walking);
    }
}

TEST(NavAgent, GoesOnWhenItsObjectIsMovedOrTheMeshRebuiltButNotAfterPlaceAt) {
    PutFloor();
    const Ref<NavAgent> agent = Send(South, North);
    RunFrames(10);
    agent->Object().SetPosition({7, 0.5f, 0});
    RunFrames();
    EXPECT_THAT(PlaceOf(agent), IsNear(Vec3(7, 0, 0), 0.1f));
    // The box stands across the straight line from (7, 0, 0) to the aim, so the way found earlier
    // no longer serves and a new one is needed.
    PutBox({4, 1, 3}, Vec3(2));
    NavMesh::BuildAnew();
    EXPECT_TRUE(Arrives(agent, North));

    // Being placed puts the agent on the floor below and ends its journey, whereas moving its
    // object does not. A point 5 above the floor is too far away and is refused.
    EXPECT_TRUE(agent->PlaceAt(South + Axis::Up));
    RunFrames(10);
    EXPECT_THAT(PlaceOf(agent), IsNear(South, 0.01f));
    EXPECT_FALSE(agent->PlaceAt({0, 5, 0}));
}

TEST(NavAgent, ACrawlerHangsUnderTheCeilingAndStaysUpsideDown) {
    PutFloor();
    PutBox({0, 4.5f, 0}, {20, 1, 20})->types = {AgentType::Crawler};
    const Ref<NavAgent> crawler = Send({-3, 3.5f, 0}, {5, 4, 0});
    crawler->type = AgentType::Crawler;
    // Turned by half a circle about z, its up points down, which is how it must still hang after
    // turning towards its way.
    crawler->Object().SetEuler({0, 0, 180});

    EXPECT_TRUE(Arrives(crawler, {5, 4, 0}));
    EXPECT_THAT(crawler->Object().Up(), IsNear(-Axis::Up, 0.01f));
    EXPECT_THAT(crawler->Object().Forward(), IsNear(Axis::Right, 0.01f));
}

TEST(NavAgent, KeepsOutOfAreasThatAreNotItsOwn) {
    PutBox({0, -0.5f, -6}, {20, 1, 8});
    // This strip is the only link between the two others, and an agent whose `areas` is 1 may not
    // enter area 3.
    PutBox({0, -0.5f, 0}, {20, 1, 4})->area = 3;
    PutBox({0, -0.5f, 6}, {20, 1, 8});
    const Ref<NavAgent> agent = Send(South, North);
    agent->areas = 1;
    RunFrames();
    EXPECT_EQ(agent->Way(), WayState::Short);
    EXPECT_FALSE(NavMesh::Nearest({}, 1, AgentType::Walker, agent->areas));

    // Changing the areas is enough to make the agent search again; it needs no new order.
    agent->areas = AllAreas;
    EXPECT_TRUE(Arrives(agent, North));
}

TEST(NavAgent, MakesWayForEqualAndLowerNumbersOnly) {
    PutFloor();
    // Walker and boss meet almost head-on, and the bystander is 0.2 beside the boss's line. Only
    // these two may give way: the boss has to stay within 0.001 of x = 0.
    const Ref<NavAgent> walker = Send(North + Vec3(0.1f, 0, 0), South);
    const Ref<NavAgent> boss = Send(South, North);
    const Ref<NavAgent> bystander = Put<NavAgent>({-0.2f, 0, -3});
    boss->priority = 0;

    float bossStray = 0, closest = 100;
    EXPECT_TRUE(Arrives(boss, North, [&] {
        bossStray = std::max(bossStray, std::abs(PlaceOf(boss).x));
        closest = std::min(
            {closest, glm::distance(PlaceOf(boss), PlaceOf(walker)), glm::distance(PlaceOf(boss), PlaceOf(bystander))});
    }));
    EXPECT_LT(bossStray, 0.001f);
    EXPECT_GT(closest, 0.9f);
    EXPECT_TRUE(Arrives(walker, South));
}

TEST(NavObstacle, EvenABossWalksRoundOneThatCameAfterTheBuild) {
    for (const NavObstacle::Form form : {NavObstacle::Form::Round, NavObstacle::Form::Box}) {
        Scenes::Close();
        PutFloor();
        const Ref<NavAgent> boss = Send(South, North);
        boss->priority = 0;
        // This frame builds the mesh before the obstacle exists, so the agent can avoid it only by
        // what it learns while walking.
        RunFrames();
        const Ref<NavObstacle> obstacle = Put<NavObstacle>({});
        obstacle->form = form;
        obstacle->size = {1, 2, 3};

        float closest = 100;
        EXPECT_TRUE(Arrives(boss, North, [&] { closest = std::min(closest, glm::length(PlaceOf(boss))); }));
        // The box is 0.5 wide to each side of its centre, which leaves at least 0.35 for the body
        // that passes it.
        EXPECT_GT(closest, 0.85f);
    }
}

TEST(NavObstacle, TakesTurnsWithTheAgentOfItsObject) {
    PutFloor();
    const Ref<NavAgent> agent = Put<NavAgent>({});
    const Ref<NavObstacle> obstacle = agent->Object().Add<NavObstacle>();
    RunFrames(10);
    EXPECT_THAT(PlaceOf(agent), IsNear(Vec3(), 0.01f)) << "it does not flee from itself";

    // With the agent off, the obstacle stands in for it: the other agent goes round, and the
    // object is not pushed away.
    agent->SetOn(false);
    EXPECT_TRUE(Arrives(Send(South, North), North));
    EXPECT_THAT(PlaceOf(agent), IsNear(Vec3(), 0.01f));

    agent->SetOn(true);
    obstacle->SetOn(false);
    agent->GoTo(South);
    EXPECT_TRUE(Arrives(agent, South));
}

TEST(NavObstacle, TheWayEndsAtAClosedDoorUntilThatOpens) {
    const std::function<void(NavObstacle&)> openings[] = {
        [](NavObstacle& door) { door.SetOn(false); },
        [](NavObstacle& door) { door.Object().Destroy(); },
        [](NavObstacle& door) {
            // A quarter turn about the hinge lays the door along z and frees the gap.
            door.Object().SetEuler({0, -90, 0});
        },
    };
    for (const auto& open : openings) {
        Scenes::Close();
        const Ref<NavObstacle> door = PutRoomsWithDoor();
        const Ref<NavAgent> agent = Send(South, North);
        RunSeconds(3);
        EXPECT_EQ(agent->Way(), WayState::Short);
        // The agent waits right in front of the door, at x = 3.5, and not at the wall point that
        // is nearest to its aim.
        EXPECT_THAT(agent->Destination(), IsNear(Vec3(3.5f, 0, -0.6f), 0.25f));
        EXPECT_THAT(PlaceOf(agent), IsNear(agent->Destination(), 0.1f));

        open(*door);
        // No new order is given: the waiting agent has to notice the opening by itself.
        EXPECT_TRUE(Arrives(agent, North));
        EXPECT_EQ(agent->Way(), WayState::Whole);
    }
}

TEST(NavObstacle, NobodyWaitsAtAGateThatNeverOpens) {
    PutRoomsWithDoor()->opens = false;
    const Ref<NavAgent> agent = Send(South, North);
    RunFrames();
    // Without hope of an opening, the way ends at the wall straight below the aim, at x = 0, and
    // not beside the gate at x = 3 or more.
    EXPECT_THAT(agent->Destination(), IsNear(Vec3(0, 0, -0.7f), 0.25f));
}

TEST(NavObstacle, ADoorThatClosesPutsOutWhoeverStandsInIt) {
    const Ref<NavObstacle> door = PutRoomsWithDoor();
    door->SetOn(false);
    // The agent stands so close to the door's line that its body is in the way once the door
    // closes. It is stopped so that it is still there at that moment.
    const Ref<NavAgent> agent = Send({4.5f, 0, -0.2f}, North);
    agent->stopped = true;
    RunFrames();
    EXPECT_EQ(agent->Way(), WayState::Whole);

    door->SetOn(true);
    agent->stopped = false;
    RunSeconds(2);
    EXPECT_EQ(agent->Way(), WayState::Short);
    // It has been put out on the side it stood on, and the way to the other side is cut off.
    EXPECT_LT(PlaceOf(agent).z, -0.4f);
}

TEST(NavAgent, ACrowdGetsThroughADoorAndDoesItTheSameWayTwice) {
    // Starting the program again resets what one run could hand to the next. The places are
    // compared exactly, so any dependence on memory addresses or leftover chance would show.
    const auto run = [] {
        StartProgramAgain();
        PutRoomsWithDoor()->SetOn(false);
        std::vector<Ref<NavAgent>> agents;
        for (float x = -8; x <= 8; x += 2) {
            // The aims are mirrored in x, so the agents' ways cross at the one door. Steps of 2
            // are exact in a float, and the comparison with 0 below does find the middle agent.
            agents.push_back(Send({x, 0, -6}, {-x, 0, 7}));
            agents.back()->priority = x == 0 ? 0 : 50;
        }
        RunSeconds(15);
        std::vector<Vec3> places;
        for (const Ref<NavAgent> agent : agents) places.push_back(PlaceOf(agent));
        return places;
    };
    const std::vector<Vec3> first = run();
    for (const Vec3& place : first) EXPECT_GT(place.z, 5);
    EXPECT_EQ(run(), first);
}

}  // namespace
}  // namespace engine
