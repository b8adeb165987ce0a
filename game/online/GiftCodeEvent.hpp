#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class TextInput;
}  // namespace engine

namespace game {

/// The screen on which the player redeems a gift code with the game server.
class GiftCodeEvent : public Component {
public:
    enum class GiftCodeType { NONE, PAYMONEY, GAMEMONEY, EVENT_HALLOWEEN16_TOKEN, GUN_SKIN };

    /// So many codes that the server does not know lock the input for so many seconds of real time.
    static constexpr int MAX_ENTERING_GIFT_CODE = 5;
    static constexpr double LOCK_GIFT_CODE_TIME = 1800;

    Ref<TextInput> inCode;
    Ref<Label> noticeWarning;

    void ShowMe();
    void HideMe();
    void BtnOKClick();
    void BtnCancelClick() { HideMe(); }

    /// Grants what the server answered to `code` and tells the player. For a gun, `amount` is its skin.
    /// It needs no screen, which may be gone by then.
    static void DoRewardsForGiftCode(std::string_view code, GiftCodeType type, int amount, std::string_view gunName);

    static void Describe(ClassList<GiftCodeEvent>& it);

private:
    void OnFrame() override;
    void OnFixedStep() override;
    void Warn(int textId);
    void Redeem(const std::string& code);
    void LetTryAgain();

    std::optional<double> giftcodeTimeOut;  ///< the game time at which the message box is closed
    std::string lastInputCode;
    bool wantsKeyboard = false;  ///< the input gets it back once no message covers the screen
};

}  // namespace game
