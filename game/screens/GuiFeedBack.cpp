#include "game/screens/GuiFeedBack.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/TextInput.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/HttpClient.hpp"
#include "game/screens/TextIds.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/PopupController.hpp"
#include "game/ui/QueuedScreens.hpp"

namespace game {
namespace {

/// Only good news: the player has long gone on.
void ThankWhenReceived(int code) {
    if (code != HttpClient::Success) return;
    PopupController::Instance()->Push(Unowned([] { ShowOkBox(ZUtil::GetString(TextId::FeedbackReceived)); }),
                                      POPUP_NAME::UPLOADSUCCESS, POPUP_TYPE::MESSAGEBOX, DISPLAY_TYPE::WORLDMAP);
}

}  // namespace

void GuiFeedBack::Describe(ClassList<GuiFeedBack>& it) {
    FIELDS(fbInput, emailInput);
    METHODS(OnBtnYes, OnBtnNo);
}

void GuiFeedBack::OnBtnYes() {
    if (fbInput->Text().empty()) return;
    const std::string message = ZSystem::instance()->RawStrToServerStr(fbInput->Text(), emailInput->Text());
    HttpClient::instance()->RequestSentEmail(message, Unowned(ThankWhenReceived));
    fbInput->SetText("");
    OnBtnNo();
}

void GuiFeedBack::OnBtnNo() {
    Object().SetOn(false);
    ReleasePopupQueue();
}

}  // namespace game
