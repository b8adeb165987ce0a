#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "game/framework/SingletonMono.hpp"
#include "game/services/offerwalls/PlaceOfAsking.hpp"

namespace game {

/// The first offer wall. It reports its whole balance until that is spent there, and the balance becomes gold.
///
/// `UserData::tapjoyMoney` is the part of the balance that is gold already, but may not be spent yet. It is saved
/// together with the gold, so that neither a failed spend nor a killed game pays twice.
///
/// A spend has no number either: when its answer is lost, only a smaller balance shows that it went through. That fails
/// when as much was earned meanwhile, so the balance is asked for at once, and again before the wall opens.
class TapjoyManager : public SingletonMono<TapjoyManager> {
public:
    /// Opens the wall as soon as it has offers. Offline it says so.
    void ShowOffers();

    /// Connects, and at once runs the callback. Does nothing, not even that, while connected.
    void Connection(Handler<> callback);
    void HandlerEventInit(Handler<> callback);
    std::optional<std::string> offerwallPlacement;  ///< made at the start

    /// For gold that an earlier run, or a box that was replaced, has left at the wall.
    static void AskBalanceIfConnected();
    void AskBalance();
    void HandleGetCurrencyBalanceResponse(int balance);
    /// Takes off the wall what has become gold, once that is on disk.
    void SpendCredited();

    // Whether the internet can be reached: by a page that is known to hold a certain text.
    void CheckConnection(Handler<bool> callback);
    /// The first 80 characters of a page; empty after an error.
    static void GetHtmlFromUri(std::string_view resource, Handler<const std::string&> callback);

    static void Describe(ClassList<TapjoyManager>&) {}

private:
    void OnStart() override;
    void OnDisable() override;

    Routine CallShowOffers(float delay);
    Routine OpenOfferwallWithDelay(float delay);
    void ShowContent();
    void HandlePlacementContentShow();
    void HandlePlacementContentDismiss(bool wasShown);

    /// Of a balance that the wall has told, the part that is gold already.
    int CreditedPartOf(int balance);
    /// After a spend that may have gone through.
    void SettleSpend();

    PlaceOfAsking placeOfAsking;
    bool isSpending = false;
    int spends = 0;          ///< that have succeeded in this run
    bool asksAgain = false;  ///< an answer came during a spend, and may or may not have counted it
};

}  // namespace game
