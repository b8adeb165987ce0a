#pragma once

#include "game/framework/SingletonMono.hpp"

namespace game {

struct ConfigGiftRewardRecord;

/// Shows the rewards that drop in a battle, and books them.
class Gift : public SingletonMono<Gift> {
public:
    /// Drops a reward on the floor below `pos`; with `forceonground`, at height 0.
    void CreateGift(const ConfigGiftRewardRecord& /*gift*/, const Vec3& /*pos*/, bool /*forceonground*/) {
        PENDING("queues the drop");
    }

    /// Each lets "+" and a score float up from a point.
    void ShowTextFrankensteinScore(const Vec3& /*pos*/, int /*score*/) { PENDING("shows a challenge's score"); }
    void ShowTextCrossbowScore(const Vec3& /*pos*/, int /*score*/) { PENDING("shows a crossbow trial's score"); }
    void ShowTextWorldOpsScore(const Vec3& /*pos*/, int /*score*/) { PENDING("shows a World Ops score"); }

    static void LoadFrankensteinSprite() { PENDING("loads the picture of a challenge's score"); }

    static void Describe(ClassList<Gift>&) {}
};

}  // namespace game
