#pragma once

#include "game/seasons/SeasonServerController.hpp"

namespace game {

/// What World Ops asks of the season server. The first three also serve PvP.
class WorldOpsServerController {
public:
    static SeasonServerController& line() { return SeasonServerController::Of(RegionMissionType::WorldOps); }

    /// Asks which seasons run, of either kind. `done` runs when the answer is there, or will not come.
    static void WORequest_GetEventConfigs(Handler<> done = {});
    /// Asks again for what lost answers have left open, and sends the scores that they were to settle. `done` runs only
    /// if there was anything to ask for.
    static void CatchUp(Handler<> done = {});
    static void WORequest_CreateAliasName(const std::string& newaliasname);
    /// How often the server has taken another alias from this device.
    static int AliasChanges();
    /// Deletes the account on the season server, for both seasons.
    static void WORequest_DeleteAccount(ReplyHandler done);

    static bool WORequest_Login() { return line().Login(); }
    static void WORequest_AskingCrtAP(ReasonToAskingWOAP reason) { line().AskingCrtAP(reason); }
    static void WORequest_DecreaseAP(int deltaAP) { line().DecreaseAP(deltaAP); }
    /// The caller has taken the gold. Answers whether the request was sent; one that then fails gives all of it back.
    static bool WORequest_IncreaseAP(bool isFullRefill, int buyAPGoldValue) {
        return line().IncreaseAP(isFullRefill, buyAPGoldValue);
    }
    static void WORequest_PushScore(int score);
    static void WORequest_GetLeaderBoard() { line().GetLeaderBoard(); }
    static void WORequest_GetTimeAndConfigsUpdate() { line().GetTimeAndConfigsUpdate(); }

    static bool isWOTempBlock() { return line().isTempBlock(); }
    static void HandleErrorResp() { line().HandleErrorResp(); }
};

}  // namespace game
