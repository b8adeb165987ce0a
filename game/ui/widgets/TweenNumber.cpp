/*
 * Play reads the label's digits as the target, blanks the label and starts a routine. After the
 * delay that routine plays the tick and hands the target to a value tween, whose steps write
 * formatted numbers back through ShowNumber. curNum carries the target across the wait, since the
 * label no longer holds it.
 */
#include "game/ui/widgets/TweenNumber.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/tween/Tween.hpp"
#include "engine/ui/Label.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/sound/SoundManager.hpp"

namespace game {

void TweenNumber::Describe(ClassList<TweenNumber>& it) {
    FIELDS(delay, dur, indexCode);
    METHODS(Play);
}

void TweenNumber::Play(std::string_view code) {
    const auto place = static_cast<std::size_t>(indexCode);
    // A code too short to reach this place does not stop the count: with indexCode 2, "110"
    // returns here while "11" goes on.
    if (place < code.size() && code[place] == '0') return;
    label = Get<Label>();
    if (!label || !Object().IsActive()) return;
    const std::optional<int> number = ParseWhole(label->Text());
    if (!number) return;

    curNum = *number;
    label->SetText("");
    Run(CountAfterDelay());
}

Routine TweenNumber::CountAfterDelay() {
    co_await Seconds(delay);
    SoundManager::instance()->PlayAudio2D(EffectID::CountTick);
    Tween::Complete(tweenNum);

    TweenOptions options;
    // The end is written from the int, not from the tween's float, which cannot hold every whole
    // number above 16,777,216.
    options.done = On(this, [this] { ShowNumber(curNum); });
    tweenNum = Tween::Value(this, 0, static_cast<float>(curNum), dur,
                            On(this, [this](float desNum) { ShowNumber(Whole(desNum)); }), options);
}

void TweenNumber::ShowNumber(int number) { label->SetText(ZUtil::GetStringFormatNum(number)); }

}  // namespace game
