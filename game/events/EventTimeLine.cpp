#include "game/events/EventTimeLine.hpp"

#include "engine/ui/Label.hpp"
#include "game/events/EventCountdown.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/events/TextIds.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/ServerConfigManager.hpp"

namespace game {

void EventTimeLine::Show(Label& line) {
    const bool isKnown = ServerConfigManager::instance()->isSpecEventValid;
    const Duration left = isKnown ? ZSystem::instance()->lazyEventController->EventTimeLeft() : Duration{};
    if (!watch.HasChanged(left)) return;
    const bool isOver = left < Duration{};
    line.SetText((IsNearItsEnd(left) ? "[e0503c]" : "[7cc44e]") +
                 (isOver ? "00 : 00" : ZUtil::ParseString(TextId::TimeLeft, ZUtil::TimeToStringFull(left))));
}

}  // namespace game
