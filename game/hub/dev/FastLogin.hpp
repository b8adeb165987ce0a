#pragma once

#include "engine/core/ClassList.hpp"
#include "game/framework/SingletonMono.hpp"
#include "game/hub/enums/SceneID.hpp"

namespace game {

/// The developers' option to jump into a battle scene at start.
class FastLogin : public SingletonMono<FastLogin> {
public:
    SceneID sceneID = SceneID::Map;  ///< `Map` and `Splash` mean no jump

    static void Describe(ClassList<FastLogin>& it) { FIELDS(sceneID); }
};

}  // namespace game
