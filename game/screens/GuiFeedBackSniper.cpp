#include "game/screens/GuiFeedBackSniper.hpp"

#include <algorithm>

#include "engine/core/ClassList.hpp"
#include "engine/core/Text.hpp"
#include "engine/ui/Label.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/online/HttpClient.hpp"
#include "game/profile/UserData.hpp"
#include "game/screens/QuestionSniper.hpp"
#include "game/screens/TextIds.hpp"
#include "game/ui/QueuedScreens.hpp"

namespace game {

void GuiFeedBackSniper::Describe(ClassList<GuiFeedBackSniper>& it) {
    FIELDS(txtTitle, txtDis, question);
    METHODS(OnBtnSubmit, OnBtnNo);
}

bool GuiFeedBackSniper::IsShowFeedBackSniper() { return !Profile().isFeedBackSniper; }

void GuiFeedBackSniper::Show() {
    QueueScreen(POPUP_NAME::FEEDBACKSNIPER, DISPLAY_TYPE::WORLDMAP, On(this, &GuiFeedBackSniper::Open));
}

void GuiFeedBackSniper::Open() {
    // A mission that was played again before the map came to rest has queued it twice.
    if (!IsShowFeedBackSniper()) return ReleasePopupQueue();
    txtTitle->SetText(Upper(ZUtil::GetString(TextId::SniperQuestionsTitle)));
    txtDis->SetText(ZUtil::GetString(TextId::SniperQuestionsPurpose));
    for (int textId = TextId::FirstSniperQuestion; const Ref<QuestionSniper> each : question) {
        each->txtQuest->SetText(ZUtil::GetString(textId++));
        each->OnBtnUncheckClick(0);
    }
    Object().SetOn(true);
}

void GuiFeedBackSniper::OnBtnSubmit() {
    std::string scores;
    for (const Ref<QuestionSniper> each : question) scores += " " + ToText(each->score);
    const bool isAnswered = std::ranges::any_of(question, [](Ref<QuestionSniper> each) { return each->score > 0; });
    if (isAnswered) {
        const std::string message = ZSystem::instance()->RawStrToServerStr("Sniper missions:" + scores, "");
        HttpClient::instance()->RequestSentEmail(message, {});
    }
    OnBtnNo();
}

void GuiFeedBackSniper::OnBtnNo() {
    Object().SetOn(false);
    ReleasePopupQueue();
    ZSystem& hub = *ZSystem::instance();
    hub.userData->isFeedBackSniper = true;
    hub.SaveChange();
    ControlMap2D::instance()->RemoveSniperIcon();
}

}  // namespace game
