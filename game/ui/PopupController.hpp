#pragma once

#include <array>
#include <memory>
#include <vector>

#include "engine/core/Static.hpp"
#include "engine/scene/Component.hpp"
#include "game/ui/PopupObject.hpp"

namespace game {

/// Opens the popups that compete for the player one at a time, each where it belongs and once nothing else holds the
/// screen. Whatever it opens calls `Pop` when it closes; until then no other popup comes. Offers also keep to their
/// `OfferPause`, and let others pass meanwhile.
class PopupController : public Component {
public:
    using Entry = std::shared_ptr<const PopupObject>;

    Entry CurPopup;  ///< the one that is about to open, or open; null while the queue is free

    /// None without the screen shell.
    static Ref<PopupController> Instance() { return *current; }

    /// Entries for anywhere come first, in the order of pushing; those for a map in the order of their names. One that
    /// is not due any more at its turn is dropped.
    void Push(PopupCall callPopup, POPUP_NAME popupName, POPUP_TYPE popupType, DISPLAY_TYPE displayType,
              Values parameters = {}, float delay = 0, PopupQuestion isStillDue = {});
    /// The open popup has closed: the queue is free a moment later. Without one, nothing happens.
    void Pop();
    /// `Pop`, if there is a queue and the popup that it has opened is of this type.
    static void PopIfOfType(POPUP_TYPE popupType);

    /// Whether popups for that place could be seen now.
    static bool IsPlayerAt(DISPLAY_TYPE place);
    /// The name of the popup that it has opened and that has not closed yet; `UNKNOWN` for none.
    static POPUP_NAME OpenPopup();
    /// Whether one of this name waits for that place, and is still due.
    bool HavePopup(DISPLAY_TYPE displayType, POPUP_NAME popupName) const;
    int GetTotalPopup() const;

private:
    void OnCreate() override { *current = this; }
    void OnFrame() override;

    std::vector<Entry>& ListOf(DISPLAY_TYPE place) { return lists[static_cast<std::size_t>(place)]; }
    /// None when nothing there may open yet.
    Entry NextOf(DISPLAY_TYPE place) const;
    Routine OpenPopupDelay(float delayTime);
    void OpenPopupTruly();
    Routine RemovePopupDelay(Entry closed, float delayInSecond);

    static inline Static<Ref<PopupController>> current;
    std::array<std::vector<Entry>, 3> lists;  ///< by `DISPLAY_TYPE`
    bool isCurPopupOpen = false;
    bool isCurPopupClosing = false;  ///< somebody has called `Pop` for it
};

}  // namespace game
