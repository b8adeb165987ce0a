/*
 * Shows a growing beginning of the text, one character longer each time the due time has passed.
 */
#include "game/ui/effects/TextTyper.hpp"

#include "engine/core/Clock.hpp"
#include "engine/core/Text.hpp"
#include "engine/ui/Label.hpp"

namespace game {

void TextTyper::StartTyper(std::string_view str, int charpersec) {
    text = Get<Label>();
    if (!text || str.empty()) return;
    orgString = str;
    length = Count(orgString);
    charPerSec = charpersec;
    curIndex = charPerSec > 0 ? 0 : length;
    text->SetText(First(orgString, curIndex));
}

void TextTyper::OnFrame() {
    if (!isTyping() || Clock::RealTime() <= lastTimeUpdate) return;
    // Ten characters a second make the next due 0.1 seconds on. A speed of 0 never gets here,
    // since its text is complete from the start.
    lastTimeUpdate = Clock::RealTime() + 1.0 / charPerSec;
    text->SetText(First(orgString, ++curIndex));
}

}  // namespace game
