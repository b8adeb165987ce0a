#pragma once

namespace game {

/// The game's languages. The profile keeps the number as `langUse` and the name as `countryCode`.
enum class Country_Use_Lang {
    None,
    US,
    DE,
    FR,
    IT,
    ES,
    RU,
    KR,
    JP,
    TH,
    VN,
    CNS,  ///< simplified Chinese
    CNT,  ///< traditional Chinese
    BRA_POR,
    TUR,
    ID,
};

}  // namespace game
