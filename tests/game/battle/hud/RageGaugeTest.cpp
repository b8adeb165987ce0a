/*
 * Compares the fan that a static call builds for a sweep with hand-worked corners. Then it boots a
 * battle, because the gauge's fill lives in an object of the HUD.
 */
#include "game/battle/hud/QuadRadianAnim.hpp"
#include "tests/game/battle/Range.hpp"
#include "tests/support/Pictures.hpp"

namespace game {
namespace {

TEST(RageGauge, ItsFanLosesTheSquareWithTheClockFromTheTopLeft) {
    struct Case {
        int step;
        std::size_t triangles;
        Vec2 sweepPoint;
    };
    for (const Case& expected :
         {Case{0, 4, {-1, 1}}, Case{45, 4, {0, 1}}, Case{90, 3, {1, 1}}, Case{165, 3, {1, -0.577f}},
          Case{180, 2, {1, -1}}, Case{315, 1, {-1, 0}}, Case{360, 1, {-1, 1}}}) {
        SCOPED_TRACE(expected.step);
        const auto [vertices, indexes] = QuadRadianAnim::drawCircle(expected.step);
        ASSERT_EQ(indexes.size(), 3 * expected.triangles);
        // The second index of the first triangle is the moving edge. At 165 it has turned 30
        // degrees past the right-hand middle, so it meets the side at y = -tan 30 = -0.577.
        EXPECT_LT(glm::distance(vertices.at(static_cast<std::size_t>(indexes[1])), expected.sweepPoint), 0.001f);
    }
}

class RageGaugeInBattle : public Range {};

TEST_F(RageGaugeInBattle, KeepsItsFillForAShareOutOfRange) {
    PutBattle(Quiet());
    hub = BootToMap();
    battle = EnterBattle(TestBattleId);
    RunSeconds(2);
    const Ref<QuadRadianAnim> gauge = Hud()->powBar;
    gauge->Object().SetOn(true);
    gauge->setCircleAngle(0.6f);
    // NAN compares false with any bound, so a plain check for below 0 or above 1 would let it
    // through.
    for (const float share : {1.01f, -0.01f, NAN}) gauge->setCircleAngle(share);
    EXPECT_EQ(gauge->value(), 0.6f);
    DrawPicture("RageGauge");
}

}  // namespace
}  // namespace game
