#pragma once

#include "engine/core/Date.hpp"
#include "engine/core/Row.hpp"
#include "game/Game.hpp"

namespace game {

struct RecommendRecord;

/// The starter promotions: offers that run one after the other, each for a time. The profile holds the current one and
/// its start, the hub the one that waits. The hub's `StarterPromoOffer` tells the world map what to offer.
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
/// Whether the player has one of its guns. Then it does not come up unasked.
bool SellsOwnedGun(int promoId);
bool IsOnSale(RecommendRecord& promo);
/// Whether it is the current one, and on sale.
bool IsRunning(int promoId);

/// The one that the table of rules names next, or `None`.
int Next();

/// Makes it the current one from now on, saves, and offers it.
void Begin(int promoId, bool opensDialog);
/// Dates the current one back so far that both its life and the wait after it are over.
void End(RecommendRecord& promo);
void DismissUnboughtPacks(int promoId);

// ---- The chain

/// Repeats the current one or goes on to the next: at once, or after so many seconds of play and then with its dialog.
void MoveOn(bool opensDialog, double wait = 0);
/// Begins the one whose wait is over. Only the world map, which shows it, asks for this.
void BeginWaiting();
/// Another profile has taken the place of the one that earned it.
void ForgetWaiting();

/// For each showing of the world map: the chain begins at the first ever. Once in a run, after a mission was won, the
/// current promotion comes up again or, if it has ended, is followed by the next.
void ComeToWorldMap();
/// Cuts the current one short when the player's level or guns have earned another.
void TakeEarned();
/// For a countdown that has run out. False when the scheme leaves the chain to the next showing of the map.
bool MoveOnFromEnded(const RecommendRecord& ended);

/// Whether the starter pack is due after the trial of its gun. Answers so once.
bool TakeOfferOfTriedSkin();

}  // namespace StarterPromo

}  // namespace game
