#pragma once

#include <functional>

#include "engine/core/Handler.hpp"
#include "engine/core/Value.hpp"
#include "game/Game.hpp"
#include "game/ui/DISPLAY_TYPE.hpp"
#include "game/ui/POPUP_NAME.hpp"

namespace game {

enum class POPUP_TYPE {
    CONTROLLER,  ///< the callback shows a screen, which calls `Pop` when it closes
    MESSAGEBOX,  ///< it shows the message box, which does so by itself
    FUNCTION,    ///< it runs a check that may show something
};

/// What opens a popup: `On(this, &Map::ShowOffer)` or `Unowned(...)`, which may take the entry's `const Values&`.
/// Unlike a `Handler` it tells whether it worked, since the queue must not wait for a popup that never came.
class PopupCall {
public:
    template <class Function>
    PopupCall(Callback<Function> callback)
        : owner(callback.owner),
          isOwned(callback.isOwned),
          function([inner = std::move(callback.function)](const Values& parameters) mutable {
              CallWithLeading(inner, parameters);
          }) {}

    /// An entry stays queued across scene loads, which its owner may not.
    bool IsOwnerGone() const { return isOwned && !owner; }

    /// False when it failed, which is logged.
    bool operator()(const Values& parameters) const {
        return Guarded(owner, "popup", [&] { function(parameters); });
    }

private:
    AnyRef owner;
    bool isOwned;
    std::function<void(const Values&)> function;
};

/// Whether a popup that has waited is still of use, such as an offer that can still be bought.
using PopupQuestion = std::function<bool()>;

/// One entry of the popup queue.
struct PopupObject {
    PopupCall CallPopup;
    POPUP_NAME PopupName;
    POPUP_TYPE PopupType;
    DISPLAY_TYPE DisplayType;
    Values Parameters;
    float Delay = 0;             ///< real seconds between its turn and its opening
    PopupQuestion IsStillDue{};  ///< none for one that is due however long it waits

    bool IsDue() const { return !IsStillDue || IsStillDue(); }

    /// Answers whether the popup came; if not, that is logged.
    [[nodiscard]] bool Open() const {
        if (!CallPopup.IsOwnerGone()) return CallPopup(Parameters);
        Log::Warning("popup {} is dropped: its owner is gone", static_cast<int>(PopupName));
        return false;
    }
};

}  // namespace game
