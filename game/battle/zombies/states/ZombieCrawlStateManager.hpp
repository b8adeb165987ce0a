#pragma once

#include "game/battle/zombies/states/ZombieStateManager.hpp"

namespace game {

/// The manager of a walker that has lost a leg. It never stands up again.
class ZombieCrawlStateManager : public ZombieStateManager {
public:
    StateManagerID Id() const override { return StateManagerID::Crawl; }

private:
    const StateNames& Names() const override;
};

}  // namespace game
