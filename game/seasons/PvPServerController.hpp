#pragma once

#include <string>

#include "game/seasons/SeasonServerController.hpp"
#include "game/seasons/gear/GearType.hpp"

namespace game {

/// What PvP asks of the season server.
class PvPServerController {
public:
    static SeasonServerController& line() { return SeasonServerController::Of(RegionMissionType::PvP); }

    static bool PVPRequest_Login() { return line().Login(); }
    static void PVPRequest_AskingCrtAP(ReasonToAskingWOAP reason) { line().AskingCrtAP(reason); }
    static void PVPRequest_DecreaseAP(int deltaAP) { line().DecreaseAP(deltaAP); }
    /// The caller has taken the gold. Answers whether the request was sent; one that then fails gives all of it back.
    static bool PVPRequest_IncreaseAP(bool isFullRefill, int buyAPGoldValue) {
        return line().IncreaseAP(isFullRefill, buyAPGoldValue);
    }
    /// Keeps what the server is to hear of a fight, until `SendScore`. It also tells what the player carries and wears:
    /// other players then meet a bot that is armed alike.
    static void NoteScore(int score, int deltaExpEarn, int totalMedal);
    static void SendScore() { line().SendScore(); }
    static void PVPRequest_PushScore(int score, int deltaExpEarn, int totalMedal);
    static void PVPRequest_GetLeaderBoard() { line().GetLeaderBoard(); }
    static void PVPRequest_GetTimeAndConfigsUpdate() { line().GetTimeAndConfigsUpdate(); }

    static bool isPVPTempBlock() { return line().isTempBlock(); }
    static void HandleErrorResp() { line().HandleErrorResp(); }

    /// "Picture name:highest part level"; empty for no gun.
    static std::string GetGunRawData(int gunid);
    /// "Gear:level" of what is worn there; empty for nothing.
    static std::string GetCurrentGearRawData(GearType place);
};

}  // namespace game
