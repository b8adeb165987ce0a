#include "game/seasons/tiers/TierRewardRow.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/seasons/tiers/PersonalTier.hpp"
#include "game/shop/guns/GunPicture.hpp"

namespace game {
namespace {

constexpr float IconGap = 5, RewardGap = 30;
constexpr int TopTiers = 3;

/// Answers how wide it is.
float ShowIcon(const SceneObject& slot, LazyEventRewardEnum kind, float scale) {
    const Ref<Sprite> icon = slot.Child("Icon")->Get<Sprite>();
    icon->SetSpriteName(LazyEventController::GetSpriteNameByRewardId(kind));
    icon->NaturalSize();
    icon->Object().SetLocalScale(Vec3(scale));
    return icon->Width() * scale;
}

float ShowAmount(const SceneObject& slot, int amount, const Colour& colour) {
    const Ref<Label> label = slot.Child("Number")->Get<Label>();
    label->SetText(ZUtil::GetStringFormatNum(amount));
    label->SetColour(colour);
    return label->PrintedSize().x;
}

}  // namespace

void TierRewardRow::Describe(ClassList<TierRewardRow>& it) {
    FIELDS(slot, iconScale, gunWidth, isCentred, marksTopTiers);
}

void TierRewardRow::Show(const PersonalTier& tier) {
    constexpr Colour Amber = Colour::FromBytes(255, 178, 56), Plain = Colour::FromBytes(242, 237, 226);
    while (slots.size() < tier.rewards.size()) slots.push_back(Scenes::Copy(slot, Object()));
    for (std::size_t i = 0; i < slots.size(); ++i) slots[i]->SetOn(i < tier.rewards.size());

    float x = 0;
    for (std::size_t i = 0; const EventReward& reward : tier.rewards) {
        const SceneObject& shown = *slots[i++];
        const bool isGun = reward.type == LazyEventRewardEnum::GUN;
        shown.Child("Icon")->SetOn(!isGun);
        shown.Child("Number")->SetOn(!isGun);
        shown.Child("Gun")->SetOn(isGun);
        if (isGun) {
            shown.Child("Gun")->SetLocalPosition({x - gunWidth / 2, 0, 0});
            shown.Child("Gun")->Get<GunPicture>()->Show(reward.number);
            x -= gunWidth + RewardGap;
            continue;
        }
        shown.Child("Icon")->SetLocalPosition({x, 0, 0});
        x -= ShowIcon(shown, reward.type, iconScale) + IconGap;
        shown.Child("Number")->SetLocalPosition({x, 0, 0});
        x -= ShowAmount(shown, reward.number, marksTopTiers && tier.tier <= TopTiers ? Amber : Plain) + RewardGap;
    }
    if (isCentred) Object().SetLocalPosition({-(x + RewardGap) / 2, Object().LocalPosition().y, 0});
}

}  // namespace game
