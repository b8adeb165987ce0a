/*
 * Shows a question as a card or banner and hands the yes or no to whoever waits for it. `Ask`
 * opens it and schedules `Step`, which schedules itself again through `Later` until there is a
 * reason to close. `Close` destroys the object and calls the listeners.
 */
#include "standins/platform/Card.hpp"

#include <utility>

#include "engine/assets/Resources.hpp"
#include "engine/core/Text.hpp"
#include "engine/input/Input.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"

namespace standins {
namespace {

constexpr int FramesPerSecond = 60;

void Write(const SceneObject& card, std::string_view path, std::string_view text) {
    card.Child(path)->Get<Label>()->SetTextUnhooked(text);
}

}  // namespace

void Card::Ask(const Question& question, Handler<bool> answered) {
    listeners.push_back(std::move(answered));
    // A question asked while a card is open is not shown; its listener gets the answer to the open
    // one.
    if (IsOpen()) return;
    Open(question);
    Later([this] { Step(); });
}

void Card::Open(const Question& question) {
    shown = question;
    framesLeft = question.seconds * FramesPerSecond;
    pressed.reset();

    root = Scenes::Copy(Resources::Get<Template>(question.isBanner ? "StandIns/Banner" : "StandIns/Card"));
    root->name = question.name;
    if (!question.isBanner) Scenes::Keep(root);
    // The game spaces the letters of every label for its own language, and a card is in English.
    for (const Ref<Label> label : root->AllBelow<Label>(Which::Any)) label->SetSpacing({0, label->Spacing().y});
    Write(*root, "Plate/Title", question.title);
    Write(*root, "Plate/Text", question.text);
    Write(*root, "Plate/Accept/Label", question.accept);
    Write(*root, "Plate/Decline/Label", question.decline);

    const Ref<SceneObject> accept = root->Child("Plate/Accept");
    const Ref<SceneObject> decline = root->Child("Plate/Decline");
    accept->Get<Button>()->clicked.Add(this, &Card::OnAccept);
    decline->Get<Button>()->clicked.Add(this, &Card::OnDecline);
    // With no accept text only the decline button remains, moved to where accept would be.
    if (question.accept.empty()) {
        accept->SetOn(false);
        decline->SetLocalPosition(accept->LocalPosition());
    }

    root->Child("Plate/Countdown")->SetOn(question.seconds > 0);
    if (question.seconds > 0) ShowCountdown();
}

// A service's step comes first in the frame, so the card takes the back key before any screen of the game can.
void Card::Step() {
    if (pressed) return Close(*pressed);
    // If the object was destroyed from outside, a banner counts as accepted and a card as
    // declined.
    if (!root) return Close(shown.isBanner);
    if (!shown.isBanner && Input::Take(Key::Back)) return Close(false);
    if (shown.seconds > 0) {
        // Running out of time counts as accepting. Five seconds are 300 steps.
        if (--framesLeft <= 0) return Close(true);
        ShowCountdown();
    }
    Later([this] { Step(); });
}

void Card::ShowCountdown() const {
    const float share = static_cast<float>(framesLeft) / static_cast<float>(shown.seconds * FramesPerSecond);
    root->Child("Plate/Countdown/Bar")->Get<Sprite>()->SetFill(share);
    // Rounds up, so 300 and 241 frames both show 5 s, 240 shows 4 s, and the last frame still
    // shows 1 s.
    Write(*root, "Plate/Countdown/Seconds", Fill("{0} s", (framesLeft + FramesPerSecond - 1) / FramesPerSecond));
}

void Card::Close(bool isAccepted) {
    if (root) std::exchange(root, nullptr)->DestroyNow();
    // The list is emptied before the calls, so a listener that asks again does not change the list
    // being walked.
    for (const Handler<bool>& listener : std::exchange(listeners, {})) listener(isAccepted);
}

}  // namespace standins
