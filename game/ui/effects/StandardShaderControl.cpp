/*
 * Derives the glow from game time alone, so no state is kept between frames.
 */
#include "game/ui/effects/StandardShaderControl.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/drawing/Renderer.hpp"
#include "game/framework/ZUtil.hpp"

namespace game {

void StandardShaderControl::Describe(ClassList<StandardShaderControl>& it) { FIELDS(meshGun); }

void StandardShaderControl::OnFrame() {
    constexpr double PulseSeconds = 3;
    const auto share = static_cast<float>(std::fmod(Clock::GameTime(), PulseSeconds) / PulseSeconds);
    // An eased value of 0 gives the factor 0.5, and 1 gives 2.5; the fourth component is scaled
    // along with the colour.
    const Vec4 glow = Vec4(1, 0.88f, 0.35f, 1) * (2 * ZUtil::easeInOutQuadPingPong(share) + 0.5f);
    meshGun->Get<Renderer>()->ownValues.SetColour("_EmissionColor", {glow.x, glow.y, glow.z, glow.w});
}

}  // namespace game
