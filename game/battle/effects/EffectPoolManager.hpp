#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Row.hpp"
#include "game/battle/scene/ShowHPType.hpp"
#include "game/framework/SingletonMono.hpp"

namespace engine {
class ObjectPool;
class Template;
}  // namespace engine

namespace game {

class HealthBar;
struct EffConfig;
struct SkillSpAbEffConfig;

/// Hands out every short-lived thing that is seen in a battle, by the path of its template, and takes it back: effects,
/// bolts, bullet holes and health bars. It is kept across scene loads.
class EffectPoolManager : public SingletonMono<EffectPoolManager> {
public:
    static constexpr std::string_view PoolName = "EffectPoolManager";

    Ref<ObjectPool> pool;  ///< the one on its object, which it adds when there is none

    /// Makes the copies of the fixed effects and of those in the tables ahead of time.
    void InitAllResource();
    /// Loads a template and has `num` idle copies of it wait. A path without a template is passed over.
    void InitEff(std::string_view path, int num = 1);
    /// The same, unless the path is known already.
    void InitOneTime(std::string_view path, int num);

    /// An active copy, which the caller places; none for a path without a template.
    Ref<SceneObject> SpawnEff(std::string_view effPath);
    /// The same, already in its place when it becomes active.
    Ref<SceneObject> SpawnEff(std::string_view effPath, const Vec3& position, const Quat& rotation = {});
    /// Takes a copy back. One that is idle stays so; an object that is not from here is destroyed.
    void DeSpawnEff(Ref<SceneObject> effect);
    /// The same after this much game time, unless the copy came back in the meantime.
    void DeSpawnEffByTime(Ref<SceneObject> effect, float time);

    /// Shows a share of 0..1 on the bar that follows `go`; a negative one shows nothing.
    void ShowHPBarZB(Ref<SceneObject> go, float valueSlider, ShowHPType type);
    /// The bar that follows `go`, else a new one; none without the bar's template.
    Ref<SceneObject> GetHPBarFree(Ref<SceneObject> go);

    /// Shows a bullet hole at the distance `r` from `pos` for `destroyTime` seconds; `holeGO` may be none.
    static void ShowHoldBullet(const Vec3& pos, float r, float destroyTime, Ref<SceneObject> holeGO);
    /// The same with a new hole, which is answered at once and shown after `delay`.
    Ref<SceneObject> ShowHoldBullet(const Vec3& pos, float r, float destroyTime, float delay);

    static void Describe(ClassList<EffectPoolManager>& it);

private:
    void OnCreate() override;

    void InitsEff(const std::vector<Row<EffConfig>>& effects);
    void InitsEff(const std::vector<Row<SkillSpAbEffConfig>>& skills);
    Ref<Template> Register(std::string_view path);
    Routine ShowHoldBulletDelay(Vec3 pos, float r, float destroyTime, float delay, Ref<SceneObject> hole);

    std::map<std::string, Ref<Template>, std::less<>> poolPathResource;
    std::vector<Ref<HealthBar>> healthBars;  ///< those on show; each knows whom it follows
};

}  // namespace game
