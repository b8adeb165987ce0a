#include "game/ui/PlainBoxes.hpp"

#include <utility>

#include "game/framework/ZUtil.hpp"
#include "game/hub/TextIds.hpp"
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

void ShowPriceBox(std::string_view thing, int question, PriceType currency, int price, Handler<> afterYes) {
    const auto yes = [then = std::move(afterYes)] {
        if (!ZMessageBox::instance()->isMessageBoxShowing) return;  // a second finger on "yes"
        ZMessageBox::instance()->Hide();
        then();
    };
    const std::string& asked = ZUtil::GetString(question);
    ZMessageBox::instance()->Show(
        {.type = price > 0 ? ZMessageType::QuestionBuyWithPrice_Simple : ZMessageType::Question,
         .title = ZUtil::GetString(TextId::ConfirmTitle),
         .caption = thing.empty() ? asked : Fill("[ffbf3a]{0}[-]\n{1}", thing, asked),
         .yesAction = Unowned(yes),
         .noAction = ZMessageBox::Closing(),
         .priceQuestion = price,
         .priceTypeQuestion = currency == PriceType::PriceTypeMedal ? PriceType::PricePVPMedal : currency});
}

void ShowWaitBox() { ZMessageBox::instance()->Show(ZMessageType::Blank, NoticeTitle(), "Please wait"); }

}  // namespace game
