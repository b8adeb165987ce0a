#pragma once

#include <string_view>

#include "engine/core/Date.hpp"
#include "engine/core/Routine.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/payments/PurchaseItems.hpp"
#include "game/ui/SecondWatch.hpp"

namespace engine {
class Label;
}  // namespace engine

namespace game {

class EventPackObject;

/// The dialog that sells one pack of gold at a discount between two fixed dates. One that is made after the second
/// never shows.
class SaleoffEventController : public Component {
public:
    static constexpr int CURRENT_SALEOFF_EVENT_ID = 990;
    static constexpr std::string_view effectCountries[] = {"ID", "TH", "SG", "MY"};

    // By the device's clock.
    static inline Static<Date> m_dStartEventTime{[] { return Date::Of(2016, 8, 12); }};
    static inline Static<Date> m_dEndEventTime{[] { return Date::Of(2016, 8, 20); }};

    // The packs for those who have never paid, and for the others. Each product gives at least the amount that is
    // shown.
    static constexpr float m_fPriceForFreeUser = 9.99f, m_fPriceForPaidUser = 49.99f;  ///< in US dollars
    static constexpr int m_iAmountForFreeUser = 600, m_iAmountForPaidUser = 3000;
    static constexpr int m_iSaleOffFreeUserPercent = 80, m_iSaleOffPaidUserPercent = 50;
    static constexpr PurchaseItems itemFreeUser = PurchaseItems::PayMoneyLarge;
    static constexpr PurchaseItems itemPaidUser = PurchaseItems::PayMoneyXLarge;

    bool isShowed = false;

    static bool isValidCountries();
    static bool IsValidEventTime();

    /// Once, when it is made.
    void InitDataEvent();
    void Show();
    void Hide();
    void OnBtnBack() { Hide(); }

    static void Describe(ClassList<SaleoffEventController>& it);

private:
    void OnFrame() override;
    Routine BringInParts();
    Routine SwitchOffAfterShrinking();
    void SwitchPartsOff();

    Ref<SceneObject> frame;  ///< all but the shade
    Ref<Label> eventTitle, eventDesc, eventEndDesc;
    Ref<EventPackObject> packageInfo;
    Ref<SceneObject> btnBack;

    bool isPrepared = false;
    SecondWatch shownSecond;
    RoutineHandle transition;
};

}  // namespace game
