#include "game/services/ads/ExtraRewardUI.hpp"

#include <cmath>

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/ui/Label.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/offers/luck/PiggyBankUI.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

bool IsPiggyBankOpen() {
    const Ref<GuiManager> gui = GuiManager::instance();
    return gui->IsScreenActive(ScreenId::piggyBankUI) && gui->piggyBankUI()->IsPopupShowing();
}

}  // namespace

void ExtraRewardUI::Describe(ClassList<ExtraRewardUI>& it) {
    FIELDS(CashReward, TimeLeft, NPCText);
    METHODS(Init, WatchAds_OnClick, Close_OnClick);
}

void ExtraRewardUI::Show(int cash, float multiphy, int timeLeft, std::string_view npcText, Handler<> closeResult,
                         Handler<> viewVideo) {
    CashReward->SetText(ZUtil::GetStringFormatNum(Nearest(static_cast<double>(cash) * multiphy)));
    NPCText->SetText(npcText);
    ShowTime(timeLeft);
    time = static_cast<float>(timeLeft);
    CloseResult = std::move(closeResult);
    ViewVideo = std::move(viewVideo);
    Object().SetOn(true);
}

void ExtraRewardUI::ShowTime(int seconds) { TimeLeft->SetText(ZUtil::SecondToTimeString(seconds)); }

void ExtraRewardUI::OnFrame() {
    if (time <= 0 || IsPiggyBankOpen()) return;
    time -= Clock::FrameTime();
    ShowTime(Whole(std::ceil(time)));
    if (time <= 0) Hide();
}

void ExtraRewardUI::WatchAds_OnClick() {
    ViewVideo();
    Hide();
}

}  // namespace game
