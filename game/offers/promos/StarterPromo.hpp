#pragma once

#include "engine/core/Date.hpp"
#include "engine/core/Row.hpp"
#include "game/Game.hpp"

namespace game {

struct RecommendRecord;

/// The starter promotions: offers that run one after the other, each for a time. The profile holds the current one and
/// its start; `ControlMap2D_Promotions.cpp` moves the chain on.
namespace StarterPromo {

constexpr int None = -1;
/// The starter pack itself, which is never cut short.
constexpr int First = 0;

/// Both may be none.
Row<RecommendRecord> Find(int promoId);
Row<RecommendRecord> Current();

/// By the device's clock, for a promotion that began when the current one did. Zero or less once it is over.
Duration TimeLeft(RecommendRecord& promo);
/// Whether it has a pack that is neither bought, nor dismissed, nor owned already.
bool HasPacksLeft(int promoId);
bool IsOnSale(RecommendRecord& promo);

/// The one that the table of rules names next, or `None`.
int Next();

/// Makes it the current one from now on. The caller saves.
void Begin(int promoId);
/// Dates the current one back so far that both its life and the wait after it are over.
void End(RecommendRecord& promo);
void DismissUnboughtPacks(int promoId);

}  // namespace StarterPromo

}  // namespace game
