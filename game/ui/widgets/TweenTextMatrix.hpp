#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/core/Handler.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class Tween;
}  // namespace engine

namespace game {

/// Reveals a text in the label of its object, at most one character a frame, behind a run of random ones.
/// It goes on while game time stands still.
class TweenTextMatrix : public Component {
public:
    int speed = 10;      ///< the least milliseconds from one character to the next
    int numTextEff = 5;  ///< the longest run of random characters; with 0 a single "_" leads instead
    /// The random characters, of one byte each.
    std::string srtRand = "abcdefghijklmnopqrstuvwxyz/?!@#$%^&*()1234567890-=+`~<>,.ABCDEFGHIJKLMNOPQRSTUVWXYZ";
    Handler<> OnComplete;  ///< called once the whole text stands; not for a reveal that another replaces

    /// Reveals an English wording in the player's language.
    void PlayEffText(std::string_view text);
    void PlayEffText(const char* text) { PlayEffText(std::string_view(text)); }
    /// Reveals the label's own text; for a tutorial the text revealed last, if there is one.
    void PlayEffText(bool isForTutorial);

    /// Ends a running reveal with the whole text.
    void CompleteEff();

    static void Describe(ClassList<TweenTextMatrix>& it);

private:
    void RevealCharacter();
    void MoveTail();
    void ShowWholeText();
    std::string PartlyRevealed() const;

    Ref<Label> label;
    Ref<Tween> tweenNum;
    std::string saveText;  ///< translated
    int lenght = 0;        ///< of `saveText`, in characters
    int curLenght = 0;     ///< how many of them are revealed
    std::string randTail;
    std::int64_t curUpdateTime = 0;  ///< when the last one was, in milliseconds of the local clock
};

}  // namespace game
