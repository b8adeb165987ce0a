#include "game/battle/hud/ShowDamageController.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/core/Random.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/scene/ObjectPool.hpp"
#include "engine/ui/UiRoot.hpp"
#include "game/battle/hud/ShowDamage.hpp"
#include "game/framework/ZUtil.hpp"

namespace game {
namespace {

/// The damage of a blow that kills whatever it hits.
constexpr int DamageWithoutNumber = 999999;
constexpr int MostPercentOff = 10;
constexpr int MostNumbersAtOnce = 32;

int Jittered(int amount) {
    const int percent = Random::Shared().Below(-MostPercentOff, MostPercentOff);
    return Add(amount, std::int64_t{amount} * percent / 100);
}

/// Up, and to either side.
Vec3 DrawLeap() {
    Random& random = Random::Shared();
    const int side = random.Below(2) == 0 ? -1 : 1;
    const int across = random.Between(4, 5);
    const int up = random.Between(6, 7);
    return {side * across, up, 0};
}

}  // namespace

void ShowDamageController::Describe(ClassList<ShowDamageController>& it) {
    FIELDS(pool, damage, colorNormal, colorCrit, scaleCrit);
}

void ShowDamageController::OnStart() { pool->Prepare(damage, MostNumbersAtOnce); }

void ShowDamageController::ShowDamage(int amount, bool crit, const Vec3& pos) {
    const Ref<Camera> camera = Camera::Primary();
    if (amount == DamageWithoutNumber || !camera) return;
    const std::string text = ZUtil::GetStringDamage(Jittered(amount));
    const Vec3 leap = DrawLeap();
    const Vec3 onScreen = camera->ToScreen(pos);
    // A point behind the camera would show mirrored, where nothing was hit.
    if (onScreen.z < 0) return;
    Spawn(text, crit ? scaleCrit : 1, crit ? colorCrit : colorNormal,
          UiRoot::UnitsToWorld(UiRoot::PixelsToUnits(Vec2(onScreen))), leap);
}

void ShowDamageController::Spawn(std::string_view text, float scale, const Colour& colour, const Vec3& pos,
                                 const Vec3& velocity) {
    pool->Spawn(damage, pos)->Get<game::ShowDamage>()->Init(text, scale, colour, velocity);
}

void ShowDamageController::Despawn(Ref<game::ShowDamage> number) { pool->Return(number->Object()); }

}  // namespace game
