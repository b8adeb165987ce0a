#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The savings box that fills with each won battle.
class PiggyBankUI : public Component {
public:
    /// Shows it over the result screen, if it is unlocked and the kind of mission fills it.
    void Check() { PENDING("fills the piggy bank and shows it"); }
    void Hide() { PENDING("hides the piggy bank"); }

    /// Whether its full popup is open, not only its icon.
    bool IsPopupShowing() const {
        PENDING("asks whether the piggy bank's popup is open");
        return false;
    }

    static void Describe(ClassList<PiggyBankUI>&) {}
};

}  // namespace game
