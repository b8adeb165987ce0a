#pragma once

#include <string>

#include "engine/core/Handler.hpp"
#include "game/Game.hpp"
#include "game/payments/PriceType.hpp"

namespace game {

enum class ZMessageType {
    Information = 1,  ///< a back button
    Question,         ///< yes and no
    OKBtnOnly,
    Blank,                 ///< no button: the caller hides it
    QuestionBuyWithPrice,  ///< yes and no, a gun's name and its price
    CustomOfferWall,       ///< the ways to free gold
    ExitGame,
    CustomRateApp,                ///< five stars
    QuestionBuyWithPrice_Simple,  ///< yes and no, and a price
    GetReward,                    ///< the picture of a glove, or a gun in its new skin and the way to it
    GDPRQuestion,
    GDPROKOnly,
};

/// The row of a message box that shows an item with its amount and price.
struct ItemInfoShow {
    bool isShow = false;
    std::string nameIcon{};  ///< a sprite
    std::string nameItem{};
    int amount = 0;
    std::string strX{};  ///< a sign before the amount
    int price = 0;
    PriceType priceType = PriceType::Unknown;  ///< only gold and cash show a price and an amount
    bool isShowAmount = true;
    int itemType = 0;  ///< 0: the caption stands above the row; 1: it does in two parts, split at ":"
};

/// All that a message box can be asked to show. Name what differs: `{.type = Question, .caption = text}`.
struct ZMessage {
    ZMessageType type = ZMessageType::Information;
    std::string title{};
    std::string caption{};
    Handler<> yesAction{};  ///< also of the OK and back buttons
    Handler<> noAction{};
    Handler<> triAction{};  ///< of the button that offers a video
    ItemInfoShow itemInfoShow{};
    int priceQuestion = 0;
    PriceType priceTypeQuestion = PriceType::Unknown;
    int idGun = 0;
    int gunSkin = 0;  ///< what a gun that is a reward wears
    bool isShowLoading = false;
    std::string warningLabel{};
    // The buttons' texts; when empty "YES", "NO", "BACK" and "OK".
    std::string txtYes{};
    std::string txtNo{};
    std::string txtBack{};
    std::string txtOk{};
    std::string spriteNameItem{};  ///< a glove's picture
    float boxZoomWidth = 1;
    float boxZoomHeight = 1;
};

}  // namespace game
