#pragma once

#include <string>
#include <string_view>

#include "engine/core/Static.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The support form of the settings. Each topic opens the player's mail program on a message to the makers, which ends
/// with what they need to know about the player's game.
class CustomerSupport : public Component {
public:
    /// The makers' mailbox, from the setting "supportAddress".
    static std::string supportemail();
    static constexpr std::string_view subject_dataerror = "[VEXHOLLOW] Data error";
    static constexpr std::string_view subject_paymenterror = "[VEXHOLLOW] Payment error";
    static constexpr std::string_view subject_otherbug = "[VEXHOLLOW] Other bug";
    static constexpr std::string_view subject_gameplay = "[VEXHOLLOW] Gameplay help";
    static constexpr std::string_view subject_ideaimprove = "[VEXHOLLOW] Idea to improve game";

    static inline Static<std::string> mailbody;  ///< empty until the run's first message, then that of all

    void Show() { Object().SetOn(true); }
    void Hide() { Object().SetOn(false); }

    void DataErrorOnclick() { OpenMail(subject_dataerror); }
    void PaymentErrorClick() { OpenMail(subject_paymenterror); }
    void BugOnclick() { OpenMail(subject_otherbug); }
    void GamePlayHelpClick() { OpenMail(subject_gameplay); }
    void ImproveGameClick() { OpenMail(subject_ideaimprove); }
    /// Leaves the settings, as their OK does, for the dialog that needs no mail program.
    void FeedbackClick();
    void ExitClick() { Hide(); }

    static void Describe(ClassList<CustomerSupport>& it);

private:
    static void OpenMail(std::string_view subject);
};

}  // namespace game
