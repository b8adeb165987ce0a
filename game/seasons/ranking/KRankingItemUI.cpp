/*
 * Fills one leaderboard row from a RankingLine. SetData first decides whether the row stands for a
 * player or for a band of ranks, and writes name, score and rank accordingly. It then adds the
 * reward, and lights the row if it is the player's own. Flags and medals come from the season's
 * atlas, so a row also has to read well when that atlas is not there.
 */
#include "game/seasons/ranking/KRankingItemUI.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Text.hpp"
#include "engine/ui/Atlas.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/seasons/ConfigGlobalRankingReward.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/seasons/ranking/RankingReward.hpp"
#include "game/shop/guns/GunPicture.hpp"

namespace game {
namespace {

void MoveToY(SceneObject& object, float y) {
    const Vec3 place = object.LocalPosition();
    object.SetLocalPosition({place.x, y, place.z});
}

/// Answers whether the season's atlas has the sprite; else nothing changes.
bool ShowOfSeason(Sprite& sprite, std::string_view name) {
    const Ref<Atlas> atlas = *BundleUtil::worldOpsAtlas;
    if (!atlas || !atlas->Has(name)) return false;
    sprite.SetAtlas(atlas);
    sprite.SetSpriteName(name);
    return true;
}

// All four values must agree. If the two entries were taken at different moments, say with 1200
// and 1250 points, they count as different places and the row is not lit.
bool IsSamePlace(const KRankingData& one, const KRankingData& other) {
    return one.Rank == other.Rank && one.PlayerName == other.PlayerName && one.CountryCode == other.CountryCode &&
           one.Point == other.Point;
}

}  // namespace

void KRankingItemUI::Describe(ClassList<KRankingItemUI>& it) {
    FIELDS(PlayerName, Flag, ScoreIcon, ScoreNum, RankIcon, RankText, GunIcon, RewardGroup_Type1, RewardGroup_Type2, BG,
           Line);
}

void KRankingItemUI::SetData(RegionMissionType season, const KRankingData* userRankingData, const RankingLine& line) {
    // Needs the user's data as well as the line's: with a null userRankingData, even a line that
    // has a player is drawn as a band.
    const bool isPlayers = userRankingData && line.rankingData;
    const bool isOwn = isPlayers && IsSamePlace(*userRankingData, *line.rankingData);
    ShowScoreIcon(season);
    if (isPlayers) {
        ShowPlayer(*line.rankingData);
    } else {
        ShowBand(line);
    }
    ShowReward(line, isOwn);
    if (isPlayers && line.hideScore && !isOwn) HideScore();
    BG->SetOn(isOwn);
    Line->SetOn(line.showLine);
}

void KRankingItemUI::ShowScoreIcon(RegionMissionType season) {
    const bool isPvP = season == RegionMissionType::PvP;
    ScoreIcon->SetSpriteName(isPvP ? "PvPPoint" : "EventIconWM");
    // The scale applies on top of the sprite's natural size, so each scale belongs to its picture;
    // a new picture needs its own.
    ScoreIcon->NaturalSize();
    ScoreIcon->Object().SetLocalScale(isPvP ? 0.3f : 0.55f);
}

void KRankingItemUI::ShowPlayer(const KRankingData& player) {
    PlayerName->SetText(player.PlayerName);
    ShowOfSeason(*Flag, player.CountryCode);
    ScoreNum->SetText(ZUtil::GetStringFormatNum(player.Point));
    // Medal and number replace each other. Rank 2 shows its medal, or "#2" if the atlas lacks the
    // sprite; rank 4 shows "#4", and rank 0 shows "-".
    const bool hasMedal = ShowMedal(player.Rank);
    RankIcon->Object().SetOn(hasMedal);
    RankText->Object().SetOn(!hasMedal);
    RankText->SetText(player.Rank > 0 ? "#" + ToText(player.Rank) : "-");
}

bool KRankingItemUI::ShowMedal(std::int64_t rank) {
    // The range is tested first so that the index stays within the names: rank 3 reads index 2,
    // and rank 4 stops before the array is read.
    return rank >= 1 && rank <= std::ssize(MedalImageNames) &&
           ShowOfSeason(*RankIcon, MedalImageNames[static_cast<std::size_t>(rank - 1)]);
}

void KRankingItemUI::ShowBand(const RankingLine& line) {
    PlayerName->SetText("");
    Flag->SetSpriteName("");
    // The score gives way when the band is named; otherwise the row shows a score of 0, and "-"
    // for its rank.
    ScoreIcon->Object().SetOn(!line.showDisplayRank);
    ScoreNum->Object().SetOn(!line.showDisplayRank);
    ScoreNum->SetText("0");
    RankIcon->Object().SetOn(false);
    RankText->SetText(line.showDisplayRank && line.rankingRecord ? line.rankingRecord->RankToDisplay() : "-");
}

/// A gun is shown beside the items, but only in a player's row.
void KRankingItemUI::ShowReward(const RankingLine& line, bool isOwn) {
    constexpr Colour Dimmed = Colour::FromBytes(150, 150, 150);
    const Row<ConfigGlobalRankingRewardRecord> record = line.rankingRecord;
    // Without rankingData the gun stays null, so a band's reward goes to the group with items
    // only, even if its record names a gun. Without a record both groups are off.
    const Row<ItemConfig> gun = record && line.rankingData
                                    ? ConfigManager::instance()->configItem()->GetConfigByName(record->gunPicName)
                                    : nullptr;
    RewardGroup_Type1->Object().SetOn(static_cast<bool>(gun));
    RewardGroup_Type2->Object().SetOn(record && !gun);
    if (gun) GunIcon->ShowOrFetch(gun->idItem);
    if (record) (gun ? RewardGroup_Type1 : RewardGroup_Type2)->SetReward(*record);

    const Colour colour = isOwn ? Colour() : Dimmed;
    // A band has no name to tint, as ShowBand has blanked it.
    if (line.rankingData) PlayerName->SetColour(colour);
    for (const Ref<RankingReward> reward : {RewardGroup_Type1, RewardGroup_Type2}) reward->SetColour(colour);
}

// Name and flag take fixed heights once the score is gone. Nothing here moves them back, and
// ShowPlayer does not switch the score on again.
void KRankingItemUI::HideScore() {
    ScoreIcon->Object().SetOn(false);
    ScoreNum->Object().SetOn(false);
    MoveToY(PlayerName->Object(), 0);
    MoveToY(Flag->Object(), 2);
}

}  // namespace game
