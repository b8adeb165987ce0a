/*
 * Each step of a value tween on real time may reveal one more character of saveText and redraw the
 * label as the revealed part plus a random tail. PlayEffText resets the counters and starts the
 * tween; RevealCharacter moves them on and completes the tween once the label reads the same as
 * saveText. Completion ends in ShowWholeText, which writes the full text and calls OnComplete.
 */
#include "game/ui/widgets/TweenTextMatrix.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Random.hpp"
#include "engine/tween/Tween.hpp"
#include "engine/ui/Label.hpp"
#include "game/framework/ZUtil.hpp"

namespace game {
namespace {

char DrawCharacter(std::string_view pool) {
    constexpr int Draws = 1000;
    // The pool must not be empty, as its size is the divisor; MoveTail tests for that first. A
    // draw of 137 from a pool of 10 takes index 7.
    return pool[static_cast<std::size_t>(Random::Shared().Below(Draws)) % pool.size()];
}

}  // namespace

void TweenTextMatrix::Describe(ClassList<TweenTextMatrix>& it) {
    FIELDS(speed, numTextEff, srtRand);
    METHODS(CompleteEff);
}

void TweenTextMatrix::PlayEffText(std::string_view text) {
    // The old tween goes first, so that none of its steps works on the counters reset below.
    Tween::Kill(tweenNum);
    saveText = ZUtil::GetString(text);
    label = Get<Label>();
    if (!label) return;

    randTail.clear();
    lenght = Count(saveText);
    curLenght = 0;
    label->SetText("");

    TweenOptions options;
    options.onRealTime = true;
    options.step = On(this, &TweenTextMatrix::RevealCharacter);
    options.done = On(this, &TweenTextMatrix::ShowWholeText);
    // Only a limit: the last character ends the tween.
    const float longestSeconds = static_cast<float>(speed) * static_cast<float>(lenght);
    tweenNum = Tween::Value(this, 0, 1, longestSeconds, {}, options);
}

void TweenTextMatrix::PlayEffText(bool isForTutorial) {
    label = Get<Label>();
    // What a running reveal has put into the label is no text of its own.
    const bool isHalfRevealed = tweenNum && label->GivenText() == PartlyRevealed();
    const bool repeats = !label || isHalfRevealed || (isForTutorial && !saveText.empty());
    PlayEffText(repeats ? saveText : label->Text());
}

void TweenTextMatrix::CompleteEff() { Tween::Complete(tweenNum); }

void TweenTextMatrix::RevealCharacter() {
    const std::int64_t now = ZUtil::GetNumberOfMiliSecondsFromMilestone();
    // A clock that was set back gives a now below curUpdateTime. That does not count as too soon,
    // or the reveal would stand still until the old time came round again.
    const bool isTooSoon = now >= curUpdateTime && now - curUpdateTime < speed;
    if (isTooSoon) return;
    curUpdateTime = now;

    ++curLenght;
    MoveTail();
    const std::string shown = PartlyRevealed();
    label->SetText(shown);
    if (shown == saveText) CompleteEff();
}

// The tail grows to numTextEff, then shrinks as the end nears, so the shown text never outgrows
// the whole one. With 4 characters and numTextEff 2, the revealed and random counts go 1+1, 2+2,
// 3+1, 4+0.
void TweenTextMatrix::MoveTail() {
    const auto hasRoom = [this] { return curLenght + std::ssize(randTail) < lenght; };
    if (std::ssize(randTail) >= numTextEff || !hasRoom()) randTail.erase(0, 1);
    if (hasRoom()) randTail += numTextEff == 0 || srtRand.empty() ? '_' : DrawCharacter(srtRand);
}

void TweenTextMatrix::ShowWholeText() {
    // Cleared before the handler runs: a handler that starts the next reveal stores its tween
    // here, and clearing afterwards would lose it.
    tweenNum = nullptr;
    label->SetText(saveText);
    // A copy, since the handler may set the next one.
    const Handler<> completed = OnComplete;
    completed();
}

std::string TweenTextMatrix::PartlyRevealed() const { return First(saveText, curLenght) + randTail; }

}  // namespace game
