/*
 * Shows one fighter in a row of the score board and is cheap enough to be called on each fixed
 * step. `SetInfo` gathers what the row would show into a `Facts`, compares it with what is on
 * show, and touches the widgets only when they differ. Rows belong to places and not to fighters,
 * so a row gets another fighter when the order changes.
 */
#include "game/seasons/fight/PVPBattleScoreItem.hpp"

#include <utility>

#include "engine/core/ClassList.hpp"
#include "engine/core/Text.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/seasons/arena/BattlePlayer.hpp"
#include "game/seasons/badges/RankIconControl.hpp"
#include "game/seasons/fight/CountryFlag.hpp"
#include "game/seasons/fight/PVPKillerLog.hpp"
#include "game/shop/guns/GunPicture.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

constexpr Colour OwnRow{0, 0, 1, 0.392f};
constexpr Colour KillersRow{1, 0, 0, 0.392f};

}  // namespace

void PVPBattleScoreItem::Describe(ClassList<PVPBattleScoreItem>& it) {
    FIELDS(stt, level, lbname, nation, armor, weapon, killanddead, score, highlightBG);
}

void PVPBattleScoreItem::SetInfo(const BattlePlayer& p, int n, bool isHighLight) {
    // Whatever else the row is to show must become a member of `Facts` too, or a change in it
    // alone would go unnoticed. A fighter without a weapon has gun -1.
    const Facts now{.fighter = Ref(p).Id(),
                    .place = n,
                    .level = p.level,
                    .armour = p.MaxHP,
                    .gun = p.currentWeapon ? p.currentWeapon->rec.idItem : -1,
                    .kills = p.killCount,
                    .deaths = p.DeadCount,
                    .score = p.Score,
                    .mark = MarkOf(p, isHighLight)};
    if (now == shown) return;
    const Facts before = std::exchange(shown, now);

    stt->SetText(ToText(now.place + 1));
    armor->SetText(ToText(now.armour));
    killanddead->SetText(ToText(now.kills) + "/" + ToText(now.deaths));
    score->SetText(ToText(now.score));
    SetHighLightBG(now.mark);
    // Icon, gun, name and flag are replaced only if they themselves changed; a new kill rewrites
    // just the plain labels and the mark.
    if (now.level != before.level) level->InitIcon(now.level);
    if (now.gun != before.gun) weapon->Show(now.gun);
    if (now.fighter == before.fighter) return;
    lbname->SetText(p.aliasName);
    ShowFlag(*nation, p.country);
}

PVPBattleScoreItem::highlight PVPBattleScoreItem::MarkOf(const BattlePlayer& p, bool isHighLight) {
    // Tested first, so the player's own row stays marked as such whatever the killer's name is.
    if (p.controller) return highlight::you;
    const bool isKiller = isHighLight && p.aliasName == GuiManager::instance()->pvpKillerLog()->nameKiller;
    return isKiller ? highlight::killer : highlight::none;
}

void PVPBattleScoreItem::SetHighLightBG(highlight st) {
    highlightBG->SetOn(st != highlight::none);
    // For `none` the colour does not matter, as the background is off.
    highlightBG->SetColour(st == highlight::you ? OwnRow : KillersRow);
}

}  // namespace game
