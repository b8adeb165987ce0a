/*
 * Keeps the player's pools of action points, which live in userData->AP and are found there by
 * their place. Getters and changes go through PoolOf, and most changes end in SaveAndTellAP, which
 * stores the pools and then raises APChange. ApplyMissingTypeFromData brings the list into line
 * with the configuration and has to run before pools are looked up by type.
 */
#include <algorithm>

#include "engine/assets/Preferences.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/progress/ConfigAP.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/LocalStore.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/PvPServerController.hpp"
#include "game/seasons/WorldOpsServerController.hpp"

namespace game {
namespace {

// The type is used as an index, so the list must be sorted and without gaps: if type 1 were
// missing, type 2 would sit at index 1. An index past the end makes at() throw.
ActionPoint& PoolOf(const ZSystem& hub, ActionPointType type) {
    return hub.userData->AP.at(static_cast<std::size_t>(type));
}

}  // namespace

Row<ActionPoint> ZSystem::GetObjAP(ActionPointType type) { return PoolOf(*this, type); }

int ZSystem::GetCurAP(ActionPointType type) const { return PoolOf(*this, type).curAP; }

int ZSystem::GetMaxAP(ActionPointType type) const { return PoolOf(*this, type).maxAP; }

bool ZSystem::IsAPFull(ActionPointType type) const { return PoolOf(*this, type).IsFull(); }

bool ZSystem::IsAPEnough(int amount, ActionPointType type) const { return PoolOf(*this, type).IsStillEnough(amount); }

bool ZSystem::DecreaseAP(int amount, ActionPointType type) {
    // A refused payment returns before the save, so listeners of APChange hear nothing.
    if (!GetObjAP(type)->DecreaseAP(amount)) return false;
    SaveAndTellAP();
    return true;
}

void ZSystem::IncreaseAP(int amount, ActionPointType type) {
    GetObjAP(type)->IncreaseAP(amount, false);
    SaveAndTellAP();
}

void ZSystem::IncreaseAPForceMax(int amount, ActionPointType type) {
    GetObjAP(type)->IncreaseAPForceMax(amount);
    SaveAndTellAP();
}

void ZSystem::IncreaseFullAP(ActionPointType type) {
    GetObjAP(type)->IncreaseFull();
    SaveAndTellAP();
}

void ZSystem::IncreaseMaxRangeAP(int amount, ActionPointType type) {
    GetObjAP(type)->IncreaseMaxAP(amount);
    // Saves without raising APChange, unlike the increases above, so a display that relies on the
    // event does not hear of the new maximum from here.
    SaveAPLocal();
}

void ZSystem::UpdateAP() {
    for (ActionPoint& pool : userData->AP)
        if (pool.UpdateRecharge()) SaveAndTellAP();
}

void ZSystem::UpdateWorldOpsAP() {
    if (worldOpsAp && WorldOpsServerController::line().IsLogin) worldOpsAp->UpdateRechargeFromRemoteServer();
}

void ZSystem::UpdatePvPAP() {
    if (pvpAp && PvPServerController::line().IsLogin) pvpAp->UpdateRechargeFromRemoteServer();
}

void ZSystem::ApplyMissingTypeFromData() {
    std::deque<ActionPoint>& pools = userData->AP;
    // A cloud record that lacks a pool leaves an unset one in its place.
    std::erase_if(pools, [](const ActionPoint& pool) { return pool.typeAP == -1; });
    for (const Row<ActionPointRecord> row : ConfigManager::instance()->configAP()->GetAllData()) {
        const auto isOfRow = [&](const ActionPoint& pool) { return pool.typeAP == row->type; };
        const auto pool = std::find_if(pools.begin(), pools.end(), isOfRow);
        // A missing pool is built from the configuration. One that exists keeps its amounts and
        // takes over just the recharge time, so a changed configuration does not alter what the
        // player has.
        if (pool == pools.end())
            pools.emplace_back(row->type, row->maxAP, row->maxAP, row->rechargeTime);
        else
            pool->rechargeTime = row->rechargeTime;
    }
    // A pool is found by its place.
    std::ranges::sort(pools, {}, &ActionPoint::typeAP);
    for (ActionPoint& pool : pools) pool.StartRecharge();
    SaveAPLocal();
}

void ZSystem::SaveAPLocal() {
    LocalStore::WritePools(*this);
    Preferences::Save();
}

void ZSystem::SaveAndTellAP() {
    SaveAPLocal();
    APChange.Raise();
}

}  // namespace game
