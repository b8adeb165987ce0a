#include "game/missions/result/RewardIcons.hpp"

#include "engine/ui/Atlas.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/events/EventController.hpp"
#include "game/events/EventStatics.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/missions/result/EndBattleItemAlignment.hpp"
#include "game/missions/result/Granting.hpp"
#include "game/shop/skins/WeaponSkinRecord.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

using Kind = eTypeLuckyGift;

constexpr int AnyValue = -1;
constexpr float KeepsTemplates = 0;  ///< as a scale: that row shows the template's picture
constexpr float UsualScale = 0.4f;
constexpr float LargestIcon = 40;  ///< units; an event's pictures come with its download, in any size

constexpr Vec3 PlaceOfDroppedXp{15, -2.5f, 0};
constexpr Vec3 PlaceUnderSkin{0, -15, 0};
constexpr Vec3 PlaceOfSkin{0, 5, 0};
constexpr float ScaleOfSkin = 0.2f;

struct RewardIcon {
    Kind kind;
    int value;
    std::string_view sprite;
    float scaleInDrops = UsualScale;
    float scaleInTotal = UsualScale;
    Ref<Atlas> GuiManager::*atlas = nullptr;  ///< none for the template's own
};

constexpr RewardIcon RewardIcons[] = {
    {Kind::GameMoney, AnyValue, "Icon_Money1"},
    {Kind::PayMoney, AnyValue, "Icon_Gold1", UsualScale, 0.5f},
    {Kind::Consumable, ConsumableGrenade, "ItemGra"},
    {Kind::Consumable, ConsumableAidKit, "ItemAID"},
    {Kind::Boost, static_cast<int>(eTypeBoost::Damage), "50Dam", KeepsTemplates},
    {Kind::Boost, static_cast<int>(eTypeBoost::Critical), "DoubleFatal", KeepsTemplates},
    {Kind::Boost, static_cast<int>(eTypeBoost::FireRate), "30Firerate", KeepsTemplates},
    {Kind::Boost, static_cast<int>(eTypeBoost::NoReloadLimited), "NoReload", KeepsTemplates},
    {Kind::Boost, static_cast<int>(eTypeBoost::InfityBulletLimited), "InfiBullet", KeepsTemplates},
    {Kind::Event, AnyValue, "EventToken", UsualScale, 0.15f, &GuiManager::uiAtlasEventCDN},
    {Kind::Piece, AnyValue, "skin_part", KeepsTemplates},
    {Kind::FrankScore, AnyValue, "Boss_Challenge_Icon", 0.5f, 0.5f, &GuiManager::uiAtlasEventCDN},
    {Kind::SpecialWeaponEventScore, AnyValue, "MonkeyToken", UsualScale, UsualScale, &GuiManager::uiAtlasMonkeyEvent},
    {Kind::CrossbowPiece, AnyValue, "skin_part"},
    {Kind::EXP, AnyValue, "icon_xp", 0.35f},
    {Kind::DNA, AnyValue, "EventIconWM", KeepsTemplates, 0.6f},
};

Row<const RewardIcon> IconOf(const Reward& reward) {
    for (const RewardIcon& icon : RewardIcons)
        if (icon.kind == reward.typeGift && (icon.value == AnyValue || icon.value == reward.value)) return icon;
    return nullptr;
}

void ChoosePicture(Sprite& sprite, const RewardIcon& icon) {
    const Ref<Atlas> atlas = icon.atlas ? *GuiManager::instance().*icon.atlas : sprite.GetAtlas();
    if (icon.kind == Kind::Event && !(atlas && *EventStatics::FULL_UI)) {
        sprite.SetSpriteName(GuiManager::instance()->eventController()->iconEventSprite);
        ZUtil::CheckAtlatHaveSprite(&sprite);
    } else if (atlas) {
        sprite.SetAtlas(atlas);
        sprite.SetSpriteName(icon.sprite);
    }
}

void Dress(Sprite& sprite, const Reward& reward, float RewardIcon::*scaleInRow) {
    const Row<const RewardIcon> icon = IconOf(reward);
    if (!icon || *icon.*scaleInRow == KeepsTemplates) return;
    ChoosePicture(sprite, *icon);
    sprite.NaturalSize();
    sprite.Object().SetLocalScale(std::min(*icon.*scaleInRow, LargestIcon / std::max(sprite.Height(), 1.f)));
}

/// False when no atlas has it.
bool ShowSkinPicture(Ref<Sprite> sprite) {
    if (!ZUtil::CheckAtlatHaveSprite(sprite)) return false;
    sprite->NaturalSize();
    sprite->Object().SetLocalScale(ScaleOfSkin);
    sprite->Object().SetLocalPosition(PlaceOfSkin);
    sprite->Object().SetOn(true);
    return true;
}

/// Pieces stand under a picture of their skin.
void DressPieces(EndBattleItemAlignment& item) {
    item.number->Object().SetLocalPosition(PlaceUnderSkin);
    item.icon->Object().SetLocalPosition(PlaceUnderSkin);
    const Row<WeaponSkinRecord> skin = SkinOfChallenge();
    if (!skin) return;

    const Ref<Sprite> picture = item.icon_extra;
    picture->SetSpriteName(skin->picName + "_" + ToText(skin->index));
    if (ShowSkinPicture(picture)) return;
    ZSystem::instance()->RequestDownloadSkinFromCDN(picture->SpriteName(),
                                                    On(picture, [picture] { ShowSkinPicture(picture); }), {});
}

}  // namespace

void DressDrop(Sprite& icon, const Reward& reward) {
    Dress(icon, reward, &RewardIcon::scaleInDrops);
    if (reward.typeGift == Kind::EXP) icon.Object().SetLocalPosition(PlaceOfDroppedXp);
}

void DressTotal(EndBattleItemAlignment& item, const Reward& reward) {
    Dress(*item.icon, reward, &RewardIcon::scaleInTotal);
    if (reward.typeGift == Kind::Piece) DressPieces(item);
}

}  // namespace game
