#include "game/ui/PlainBoxes.hpp"

#include <utility>

#include "game/framework/ZUtil.hpp"
#include "game/ui/TextIds.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {

const std::string& NoticeTitle() { return ZUtil::GetString(TextId::NoticeTitle); }

Handler<> CloseBoxThen(Handler<> action) {
    return Unowned([then = std::move(action)] {
        ZMessageBox::instance()->Hide();
        then();
    });
}

void ShowOkBox(std::string caption, Handler<> afterOk) {
    ZMessageBox::instance()->Show(ZMessageType::OKBtnOnly, NoticeTitle(), std::move(caption),
                                  CloseBoxThen(std::move(afterOk)));
}

void ShowYesNoBox(std::string caption, Handler<> afterYes, Handler<> afterNo) {
    ZMessageBox::instance()->Show(ZMessageType::Question, NoticeTitle(), std::move(caption),
                                  CloseBoxThen(std::move(afterYes)), CloseBoxThen(std::move(afterNo)));
}

void ShowWaitBox() { ZMessageBox::instance()->Show(ZMessageType::Blank, NoticeTitle(), "Please wait"); }

}  // namespace game
