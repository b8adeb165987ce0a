#pragma once

#include <string>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/battle/player/GunType.hpp"

namespace game {

class ZRoute;

/// What a lucky gift holds: a reward, a pause of all gifts, or time.
enum class eLuckyGift { Gift, SlowDownGift, PlusTime };

/// A gift that flies along a route. It goes back to its pool when it is shot open, or unopened at the route's end.
class LuckyGiftController : public Component {
public:
    enum class eState { None, Idle, MoveUp, AutoDestroy, Stop, Destroy };

    // Set by its template.
    int heath = 1;  ///< the hits that open it
    eLuckyGift luckyGift = eLuckyGift::Gift;
    std::string strDestroyEffect;  ///< shows as it opens; may be empty

    eState currentState = eState::None;
    float routeFactor = 0;  ///< where it is on its route, 0 to 1

    void Init(float unitsPerSecond, Ref<ZRoute> way);
    /// Every hit counts the same. After the last, it opens in its next frame.
    void BeHit(const Vec3& pointHit, GunType typeGun);
    // Neither keeps a gift from opening that has taken its last hit.
    void Stop();
    void Move();

    static void Describe(ClassList<LuckyGiftController>& it);

private:
    void OnFrame() override;
    void Travel();
    void Open();

    Ref<ZRoute> route;
    float speed = 0;
    int currentHeath = 0;  ///< hits left
};

}  // namespace game
