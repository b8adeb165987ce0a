#include "game/offers/luck/Classes.hpp"

#include "game/offers/luck/ControlTimingGiftItem.hpp"
#include "game/offers/luck/GuiWatchVideo2.hpp"
#include "game/offers/luck/PiggyBankUIController.hpp"
#include "game/offers/luck/TimingGiftController.hpp"

namespace game {

void ListLuckClasses() {
    Class::List<ControlTimingGift, ControlTimingGiftItem, GuiWatchVideo2, PiggyBankUI, PiggyBankUIController, ReelView,
                TimingGiftController>();
}

}  // namespace game
