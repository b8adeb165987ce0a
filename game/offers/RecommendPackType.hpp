#pragma once

namespace game {

/// The kinds of offer pack; `RecommendPackMng::TYPE` is another name for it. The numbers are saved.
enum class RecommendPackType {
    OTHER,
    STARTER,
    TRIGGER,
    PERMANENT,
    EVENT_TOKEN,
    EVENT_SKIN,
    SPECIALOFFERS,
    SPEICAL_CASH,
    SPECIALOFFERSFORM2,
    EVENT_EQUIPMENT,
    CHALLENGE,
    EVENT_SKIN_SALEOFF,
    STARTER_PAYUSER,
    SPECIALOFFERS00,
    SPECIALOFFERS01,
    SPECIALOFFERS02,
    SPECIALOFFERS03,
    SPECIALOFFERS04,
    SPECIALOFFERS05,
    SPECIALOFFERSFREE,
    SPECIALOFFERSPAID,
    MONKEY_EVENT_TOKEN,
    ITEMOFFERS,
    PIGGYBANK,
    BATTLECHEST,
    BATTLECHEST_EVENT,
    PVP_MEDAL,
};

}  // namespace game
