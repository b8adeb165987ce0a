#pragma once

#include <string>

#include "game/framework/SingletonMono.hpp"

namespace engine {
class DeveloperPanel;
}

namespace game {

/// The developers' window of figures and shortcuts. It shows only in developer mode, which `--set developer=on` turns
/// on; otherwise its answers are those of normal play.
class FastPlay : public SingletonMono<FastPlay> {
public:
    int misID = 0;                    ///< the battle to play when none is typed; 0 for normal play
    std::string input = "0";          ///< the battle that was typed
    bool isGunTrial = false;          ///< that battle is a gun trial
    bool isCheatAchievement = false;  ///< achievement screens show test counters

    /// The battle that takes the place of the chosen one; 0 for none.
    int missionID() const;

    // What the window shows. Each text stands as it was when it was last asked for.
    bool areFunctionsShown = false;
    std::string starterPackType;  ///< device, A/B and build
    std::string infoStat;
    std::string userABType;
    std::string paymentHistory;  ///< empty while it is hidden

    // ---- The buttons.

    void ShowHide();
    void ShowUserABType();
    void ShowPaymentHistory();
    /// Makes the player a free one of level 4 who owns only the first guns; then saves and quits.
    void SetUserType();
    void ChangeLanguage();
    /// On the map: the next loading tip; after the last, the map again.
    void ShowLoadingTip();
    void RankUp();
    void ResetCasinoGoldCost();
    void ResetFriendInvite();
    void ClearAllData();
    void SniperMap() { PlaySniperBattle(6); }
    void SniperMap2() { PlaySniperBattle(7); }
    void ResetRecommendDays();
    /// Switches the test of interstitials, and shows one when that is on.
    void RequestInterstitialAds();
    void ShowAllAdsNetWork();
    void ResetAchievement();
    void AutoPlayClick();
    void CheatTimeFreeChest();

    static void Describe(ClassList<FastPlay>& it);

private:
    static constexpr int NoTip = -1;

    void OnStart() override;
    void FillPanel(DeveloperPanel& panel);
    void PlaySniperBattle(int battleId);

    bool isShowPay = false;
    bool isAutoShowInterstitialAds = false;
    int curLoadingTip = NoTip;
};

}  // namespace game
