/*
 * Lays out one kill from left to right, each part starting where the one before it ends, and
 * animates the line. `Show` fills it and starts the fade, `MoveUp` lifts it when newer lines come,
 * and the end of the fade hands it back to the log for reuse.
 */
#include "game/seasons/fight/PVPKillerLogItem.hpp"

#include <algorithm>

#include "engine/core/ClassList.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/seasons/arena/BattlePlayer.hpp"
#include "game/seasons/fight/CountryFlag.hpp"
#include "game/seasons/fight/PVPKillerLog.hpp"
#include "game/shop/guns/GunPicture.hpp"

namespace game {
namespace {

constexpr float LineHeight = 42;
constexpr float SecondsOfMove = 0.25f;

constexpr float WidestName = 170;
constexpr float FlagToName = 6;
constexpr float NameToWeapon = 10;
constexpr float WeaponToFlag = 10;

/// Puts a widget whose pivot is at the left there, and gives its right end.
float Place(const Widget& widget, float left) {
    const Vec3 place = widget.Object().LocalPosition();
    widget.Object().SetLocalPosition({left, place.y, place.z});
    return left + widget.Width();
}

/// The same for one whose pivot is in its middle.
float PlaceMiddle(const Widget& widget, float left) {
    // With left 100 and width 60 the pivot goes to 130; `Place` answers 190, and taking off half
    // the width gives the true right end, 160.
    return Place(widget, left + widget.Width() / 2) - widget.Width() / 2;
}

/// A long name shrinks: it comes from another player.
float PlaceName(Label& label, std::string_view name, float left) {
    label.SetText(name);
    label.NaturalSize();
    // Measured only after the new text has its natural size: a name 230 wide is cut to 170, one of
    // 90 keeps its 90.
    label.SetWidth(std::min(label.Width(), WidestName));
    return Place(label, left);
}

}  // namespace

void PVPKillerLogItem::Describe(ClassList<PVPKillerLogItem>& it) {
    FIELDS(flag1, flag2, name1, name2, kill_grenade, kill_gun, tweenalpha, tweenpos, BG);
    METHODS(TweenAlphaDone);
}

void PVPKillerLogItem::Show(const BattlePlayer& killer, const BattlePlayer& dead, int gunid) {
    const bool isGun = gunid >= 0;
    kill_gun->Object().SetOn(isGun);
    kill_grenade->Object().SetOn(!isGun);
    if (isGun) kill_gun->Show(gunid);
    // The gun is shown before this, because the layout below needs the width for this very gun.
    const Widget& weapon = isGun ? *kill_gun->Get<Widget>() : *kill_grenade;

    ShowFlag(*flag1, killer.country);
    ShowFlag(*flag2, dead.country);
    // With a flag 24 wide the name starts at 30; if it is 80 wide it ends at 110, and the weapon
    // starts at 120.
    float right = PlaceName(*name1, killer.aliasName, Place(*flag1, 0) + FlagToName);
    right = PlaceMiddle(weapon, right + NameToWeapon);
    right = PlaceName(*name2, dead.aliasName, Place(*flag2, right + WeaponToFlag) + FlagToName);
    BG->SetWidth(right);

    // A line that is used again may still be gliding upwards, which would carry it away from the
    // lowest place.
    tweenpos->Kill();
    Object().SetLocalPosition({});
    tweenalpha->Restart();
}

void PVPKillerLogItem::MoveUp(int index) {
    // Starts from where the line is now, so a kill during a glide causes no jump. Index 2 leads to
    // a height of 84.
    tweenpos->from = Object().LocalPosition();
    tweenpos->to = {0, LineHeight * static_cast<float>(index), 0};
    tweenpos->duration = SecondsOfMove;
    tweenpos->Restart();
}

void PVPKillerLogItem::TweenAlphaDone() { Object().InParents<PVPKillerLog>()->Despawn(*this); }

}  // namespace game
