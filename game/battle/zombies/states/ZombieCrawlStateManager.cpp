/*
 * Gives the shared manager the clip names of a crawling body. Blows of either hand count as the
 * one state Attack, so both lock and release alike, and no request is handled differently here.
 */
#include "game/battle/zombies/states/ZombieCrawlStateManager.hpp"

#include "game/battle/zombies/states/StateNames.hpp"

namespace game {

const StateNames& ZombieCrawlStateManager::Names() const {
    static const StateNames names{
        {ZombieState::Idle, "Crawl.Idle"},
        {ZombieState::Move, "Crawl.Move"},
        {ZombieState::Attack, "CrawlAttack.LeftHand"},
        {ZombieState::Attack, "CrawlAttack.RightHand"},
        {ZombieState::BeHit, "BeHitCrawl.", {StateNames::Parts, StateNames::Skills, StateNames::Burns}},
        {ZombieState::Dead, "DeadCrawl.", {StateNames::Parts, StateNames::Skills, StateNames::Burns}},
    };
    return names;
}

}  // namespace game
