#pragma once

#include "game/offers/luck/PiggyBankUI.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {

/// Whether a popup stands over the result screen, which no other may cover.
inline bool IsPopupOverResult() {
    return ZMessageBox::instance()->isMessageBoxShowing || GuiManager::instance()->piggyBankUI()->IsPopupShowing();
}

}  // namespace game
