/*
 * Counts fixed steps round from 0 to 39 and sets the label only at 0, 10, 20 and 30; at 30 that
 * makes 1 + 30 / 10 = 4 dots.
 */
#include "game/ui/effects/TextAnim.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"

namespace game {

void TextAnim::Describe(ClassList<TextAnim>& it) { FIELDS(label); }

void TextAnim::OnStart() {
    if (!label) label = Get<Label>();
    originalText = label->Text();
}

void TextAnim::OnFixedStep() {
    constexpr std::size_t StepsPerDot = 10;
    constexpr std::size_t MostDots = 4;
    if (counter % StepsPerDot == 0) label->SetText(originalText + " " + std::string(1 + counter / StepsPerDot, '.'));
    counter = (counter + 1) % (StepsPerDot * MostDots);
}

}  // namespace game
