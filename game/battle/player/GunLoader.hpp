#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/animation/Clip.hpp"
#include "engine/core/Row.hpp"
#include "engine/scene/SceneObject.hpp"
#include "game/Game.hpp"
#include "game/battle/player/GunAnimIdx.hpp"

namespace game {

struct GunConfigRecord;

/// The name under which its player knows a clip.
std::string_view ClipName(GunAnimIdx index);

/// The second of a hand clip at which the hands move on; none for the clips of gun, grenade and camera.
std::optional<float> EndEventTime(GunAnimIdx index, float length, bool isFireSpeedBoosted);

/// One clip, made ready for one gun.
struct GunAnimData {
    std::string_view name;
    Held<Clip> clip;  ///< a copy with its wrap mode and its end event; none when the file is missing
};

/// All that the hands need to hold one gun: its model and its clips. A gun without an animation row has neither.
class GunLoader {
public:
    GunLoader(int gunId, bool isFireSpeedBoosted);

    static GunAnimData LoadAnimData(std::string_view animName, std::string_view path, GunAnimIdx index,
                                    bool isFireSpeedBoosted);
    /// A copy of the caller's own, from the gun's bundle or built in; may be none.
    static Held<Clip> LoadAnim(std::string_view animName, std::string_view path);

    /// A clip that moves nothing but ends as that of this index does, so that the hands never wait for a missing one.
    static GunAnimData StandIn(GunAnimIdx index);

    void ShowGun();
    /// Parks the model out of sight.
    void HideGun();
    /// Drops the clips of hands, gun and camera.
    void UnLoad();

    int gunID = 0;
    Row<GunConfigRecord> configAnim;
    Ref<SceneObject> gunModel;  ///< none when its template is missing
    std::vector<GunAnimData> handAnim, gunAnim, grenadeAnim, camAnim;
    bool isShoot3Steps = false;
    std::string FlashEffect;
};

}  // namespace game
