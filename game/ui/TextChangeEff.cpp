#include "game/ui/TextChangeEff.hpp"

#include "engine/assets/Resources.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/scene/ObjectPool.hpp"
#include "engine/tween/Tween.hpp"
#include "engine/tween/WidgetTween.hpp"
#include "engine/ui/Atlas.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/battle/effects/ParNumControler.hpp"
#include "game/battle/player/BoostItems.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/payments/PriceType.hpp"
#include "game/shop/skins/GunSkinManager.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

constexpr int GoldKind = static_cast<int>(PriceType::PriceTypePay);
constexpr int CashKind = static_cast<int>(PriceType::PriceTypeGame);
constexpr int MedalKind = static_cast<int>(PriceType::PriceTypeMedal);

constexpr int KindOf(BoostItems boost) { return TextChangeEff::FirstBoostKind + static_cast<int>(boost); }

struct BoostLook {
    int kind;
    std::string_view sprite;
    bool showsAmount;
};

constexpr BoostLook BoostLooks[] = {
    {KindOf(BoostItems::NoLimitBullet), "InfiBullet", false},
    {KindOf(BoostItems::NeverReload), "NoReload", false},
    {KindOf(BoostItems::IncreaseDamage50), "50Dam", true},
    {KindOf(BoostItems::IncreaseFireSpeed30), "30Firerate", true},
    {KindOf(BoostItems::DoubleGold), "DoubleCash", false},
    {KindOf(BoostItems::DoubleXP), "DoubleExp", true},
    {KindOf(BoostItems::DoubleFatalRate), "DoubleFatal", true},
    {KindOf(BoostItems::NeverRepair), "NeverRepair", false},
    {TextChangeEff::AidKitKind, "ItemAID", true},
    {TextChangeEff::GrenadeKind, "ItemGra", true},
};

std::string TextOf(int amount, int kind) {
    if (kind != TextChangeEff::SkinPartKind) return (amount > 0 ? "+" : "") + ZUtil::GetStringFormatNum(amount);
    const std::string& skin =
        ZUtil::GetString(GunSkinManager::GetNameID(*TextChangeEff::gunid, *TextChangeEff::skinid));
    return amount > 0 ? ToText(amount) + "x " + skin : skin;
}

}  // namespace

void TextChangeEff::Describe(ClassList<TextChangeEff>& it) {
    FIELDS(goCen, DELAY_PER_EFF, GOEff, textlb, iconGame, iconPay, iconMedal, iconBoost, iconToken, iconskinpart,
           tweenAlphaShow, lenghtMove, speed);
}

// The listener

void TextChangeEff::OnStart() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (!goCen || !hub) return;
    hub->GamemoneyChange.AddSingle(this, &TextChangeEff::OnGamemoneyChange);
    hub->PaymoneyChange.AddSingle(this, &TextChangeEff::OnPaymoneyChange);
    hub->PvPMedalChange.AddSingle(this, &TextChangeEff::OnPvPMedalChange);
    hub->BoostItemChange.AddSingle(this, &TextChangeEff::OnBoostItemChange);
    hub->LazyEventTokensChange.AddSingle(this, &TextChangeEff::OnLazyEventTokensChange);
    hub->SkinPartChange.AddSingle(this, &TextChangeEff::OnSkinPartChange);
}

void TextChangeEff::OnGamemoneyChange() { TakePending(*gamemoney, CashKind); }

void TextChangeEff::OnPaymoneyChange() { TakePending(*paymoney, GoldKind); }

void TextChangeEff::OnPvPMedalChange() { TakePending(*pvpmedal, MedalKind); }

void TextChangeEff::TakePending(int& amount, int pricetype) {
    if (amount == 0) return;
    listEff.push_back({TextOf(amount, pricetype), amount, pricetype, {}});
    if (*isShowAtPos) listEff.back().place = *posShow;
    timeDelayUpdate = Clock::FrameNumber() + 1;
    *isShowAtPos = false;
    amount = 0;
}

void TextChangeEff::OnFrame() {
    if (delayCounter > 0) {
        delayCounter -= Clock::FrameTime();
        return;
    }
    if (listEff.empty() || Clock::FrameNumber() <= timeDelayUpdate) return;
    const TextChangeEffInfo change = std::move(listEff.front());
    listEff.pop_front();
    delayCounter = DELAY_PER_EFF;
    Show(change);
}

std::optional<int> TextChangeEff::BattleStyleOf(int pricetype, int value) {
    if (pricetype == GoldKind) return value < 0 ? 12 : 17;
    if (pricetype == CashKind) return value < 0 ? 5 : 16;
    return std::nullopt;
}

void TextChangeEff::Show(const TextChangeEffInfo& change) {
    if (ZSystem::instance()->gameCurState() == GameState::GAME_STATE_ACTION_PHRASE) {
        const std::optional<int> style = BattleStyleOf(change.pricetype, change.value);
        const Ref<ParNumControler> numbers = ParNumControler::instance();
        if (style && numbers) numbers->Play(static_cast<ePopup>(*style), change.value);
        return;
    }
    const Ref<Template> original = Resources::Get<Template>("Prefab/UI/BigShop/EffTextChange");
    if (!original) return;
    const Ref<ObjectPool> pool = Object().GetOrAdd<ObjectPool>();
    const Ref<SceneObject> copy = pool->Spawn(original);
    copy->SetLocalScale(1);
    const Ref<TextChangeEff> amount = copy->Get<TextChangeEff>();
    amount->FloatUp(change, goCen->Position());
    pool->ReturnAfter(copy, amount->FloatSeconds());
}

// One floating amount

void TextChangeEff::FloatUp(const TextChangeEffInfo& change, const Vec3& centre) {
    const Vec3 start(Vec2(change.place.value_or(centre)), centre.z);
    GOEff->SetPosition(start);
    GOEff->SetOn(true);
    textlb->SetText(change.info);
    ShowIcon(change.pricetype);
    Tween::Position(GOEff, start + Axis::Up * lenghtMove, FloatSeconds());
    tweenAlphaShow->Restart();
}

void TextChangeEff::ShowIcon(int pricetype) {
    const std::pair<int, Ref<Sprite>> ownIcons[] = {{GoldKind, iconPay},
                                                    {CashKind, iconGame},
                                                    {MedalKind, iconMedal},
                                                    {TokenKind, iconToken},
                                                    {SkinPartKind, iconskinpart}};
    bool isBoost = true;
    for (const auto& [kind, icon] : ownIcons) {
        icon->Object().SetOn(kind == pricetype);
        if (kind == pricetype) isBoost = false;
    }
    iconBoost->Object().SetOn(isBoost);
    if (isBoost) DressBoostIcon(pricetype);

    if (const Ref<Atlas> eventAtlas = GuiManager::instance()->uiAtlasEventCDN; eventAtlas && pricetype == TokenKind) {
        iconToken->SetAtlas(eventAtlas);
        iconToken->SetSpriteName("EventToken");
    }
}

void TextChangeEff::DressBoostIcon(int pricetype) {
    for (const BoostLook& look : BoostLooks) {
        if (look.kind != pricetype) continue;
        iconBoost->SetSpriteName(look.sprite);
        if (!look.showsAmount) textlb->SetText("");
    }
    iconBoost->NaturalSize();
    iconBoost->Object().SetLocalScale({0.5f, 0.5f, 1});
}

}  // namespace game
