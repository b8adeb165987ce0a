#include "game/seasons/ScoreReport.hpp"

#include "engine/assets/Preferences.hpp"
#include "game/profile/EncodingExtensions.hpp"

namespace game {

ScoreReport::ScoreReport(RegionMissionType season)
    : requestKey(season == RegionMissionType::PvP ? "pvpScoreReport" : "woScoreReport"),
      seasonKey(requestKey + "Season") {}

void ScoreReport::Keep(const FBEncode& request, std::string_view seasonCode) {
    Preferences::Set(requestKey, EncodingExtensions::ByteArrayToHexaString(request.bytes()));
    Preferences::Set(seasonKey, seasonCode);
}

std::optional<FBEncode> ScoreReport::DueIn(std::string_view seasonCode) {
    if (seasonCode.empty() || !Preferences::Has(requestKey)) return std::nullopt;
    if (Preferences::Get(seasonKey, "") != seasonCode) {
        Settle();
        return std::nullopt;
    }
    FBEncode request;
    request.addEntries(EncodingExtensions::HexaStringToByteArray(Preferences::Get(requestKey, "")));
    return request;
}

void ScoreReport::Settle() {
    Preferences::Delete(requestKey);
    Preferences::Delete(seasonKey);
    Preferences::Save();
}

}  // namespace game
