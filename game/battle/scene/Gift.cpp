#include "game/battle/scene/Gift.hpp"

#include <optional>

#include "engine/assets/Image.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Text.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/scene/ObjectPool.hpp"
#include "engine/scene/Template.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/battle/hits/GlobalLayersMask.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/hud/TargetPanel.hpp"
#include "game/battle/scene/AutoDestroy.hpp"
#include "game/battle/scene/EventItemDropController.hpp"
#include "game/events/EventController.hpp"
#include "game/events/EventStatics.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/quests/QuestManager.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/effects/Text3D.hpp"

namespace game {
namespace {

constexpr float SecondsBetweenDrops = 0.3f;
constexpr float SecondsOfPickUp = 2;

/// The pictures beside a rising text.
namespace GiftIcon {
enum { Cash, Gold, Grenade, AidKit, Token, Frankenstein, CrossbowScore, CrossbowPiece, Arrow, WorldOps, Medal };
}

namespace GiftColour {
constexpr Colour White, Green{0, 1, 0}, Yellow{1, 1, 0}, Cyan{0, 1, 1}, Red{1, 0, 0};
}

/// How a kind of drop is shown and booked. Kinds without a row are neither.
struct GiftKind {
    eTypeGiftReward kind;
    Colour colour;
    int icon;
    std::optional<eTypeLuckyGift> bookedAs;
    std::uint8_t subValue = 0;
};

constexpr GiftKind GiftKinds[] = {
    {eTypeGiftReward::GameMoney, GiftColour::Green, GiftIcon::Cash, eTypeLuckyGift::GameMoney},
    {eTypeGiftReward::PayMoney, GiftColour::Yellow, GiftIcon::Gold, eTypeLuckyGift::PayMoney},
    {eTypeGiftReward::Grenades, GiftColour::Cyan, GiftIcon::Grenade, eTypeLuckyGift::Consumable, 0},
    {eTypeGiftReward::AidKit, GiftColour::Red, GiftIcon::AidKit, eTypeLuckyGift::Consumable, 1},
    {eTypeGiftReward::Event, GiftColour::White, GiftIcon::Token, eTypeLuckyGift::Event},
    {eTypeGiftReward::CrossbowPiece, GiftColour::White, GiftIcon::CrossbowPiece, eTypeLuckyGift::CrossbowPiece},
    // The target that drops an arrow grants it too.
    {eTypeGiftReward::CrossbowArrow, GiftColour::White, GiftIcon::Arrow, std::nullopt},
};

void BookGift(const GiftKind& kind, int amount) {
    if (!kind.bookedAs) return;
    ConfigLuckyMissionGiftRecord entry;
    entry.Type = static_cast<std::uint8_t>(*kind.bookedAs);
    entry.typeGift = *kind.bookedAs;
    entry.value = kind.subValue;
    entry.number = amount;
    Gameplay::instance()->AddTotalReward(entry);
    Gameplay::instance()->AddItemDrop(entry);
}

bool DropsFloat() { return ZSystem::instance()->missiontype == MissionType::AR; }

Vec3 FloorBelow(const Vec3& point) {
    constexpr float DeepestFloor = 16384;
    const auto floor = Physics::CastRay(point + Axis::Up, -Axis::Up, DeepestFloor, GlobalLayersMask::GroundMask);
    return floor ? floor->point : Vec3(point.x, 0, point.z);
}

void TintParticles(Ref<SceneObject> object, const Colour& colour) {
    if (const Ref<Particles> system = object ? object->Get<Particles>() : nullptr)
        system->colour = colour.WithAlpha(system->colour.a);
}

std::string ScoreText(int score) { return "+" + ToText(score); }

}  // namespace

void Gift::Describe(ClassList<Gift>& it) {
    FIELDS(giftPool, itemPrefabs, strEffects, strEffects_AR);
    METHODS(Despawn);
}

void Gift::OnStart() {
    for (const std::string& path : strEffects) EffectPoolManager::instance()->InitEff(path);
    for (const std::string& path : strEffects_AR) EffectPoolManager::instance()->InitEff(path);
}

Ref<SceneObject> Gift::SpawnItem(int index, const Vec3& position, const Quat& rotation) {
    const Ref<Template> original = itemPrefabs.at(static_cast<std::size_t>(index));
    const Ref<SceneObject> item = giftPool->Spawn(original, position, rotation);
    item->SetLocalScale(original->Root().LocalScale());
    return item;
}

void Gift::Despawn(Ref<SceneObject> obj) { giftPool->Return(obj); }

// ---- The way of a drop

void Gift::CreateGift(const ConfigGiftRewardRecord& gift, const Vec3& pos, bool forceonground) {
    if (DropsFloat()) return CreateGiftReward(gift, pos);
    CreateGiftReward(gift, forceonground ? Vec3(pos.x, 0, pos.z) : FloorBelow(pos));
}

void Gift::CreateGiftReward(const ConfigGiftRewardRecord& randomReward, const Vec3& pos) {
    listGiftReward.push_back({randomReward, pos});
    QuestManager::Counter(QuestType::Bonus);
}

void Gift::OnFrame() {
    timeStack = listGiftReward.empty() ? 0 : timeStack - Clock::FrameTime();
    if (listGiftReward.empty() || timeStack > Clock::Tolerance) return;
    timeStack = SecondsBetweenDrops;
    CreateGiftText();
}

void Gift::CreateGiftText() {
    const Drop drop = listGiftReward.back();
    listGiftReward.pop_back();
    const Vec3 crosshair = Hud()->targetPanel->Center->Object().Position();
    const Ref<AutoDestroy> icon = SpawnItem(GiftText, crosshair, {})->Get<AutoDestroy>();
    icon->GiftRewardRecord = drop.reward;
    icon->Enable(drop.point);
    ShowEffectOf(drop);
}

void Gift::ShowEffectOf(const Drop& drop) {
    const eTypeGiftReward kind = drop.reward.typeGiftReward;
    if (kind > eTypeGiftReward::Event) return;
    const std::string& path = (DropsFloat() ? strEffects_AR : strEffects).at(static_cast<std::size_t>(kind));
    const Ref<SceneObject> effect = EffectPoolManager::instance()->SpawnEff(path, drop.point);
    if (!effect || kind != eTypeGiftReward::Event) return;

    const Ref<EventController> eventScreen = GuiManager::instance()->eventController();
    effect->Get<EventItemDropController>()->Init(eventScreen ? eventScreen->iconEventTex : nullptr);
    CustomEventEffect(*effect);
}

Routine Gift::PickUp(Ref<SceneObject> icon, Vec3 pos) {
    pickedUp.push_back({icon->Get<AutoDestroy>()->GiftRewardRecord, pos});
    Despawn(icon);
    co_await Seconds(SecondsOfPickUp);
    const Drop drop = pickedUp.front();
    pickedUp.pop_front();
    GetGift(drop.reward, drop.point);
}

void Gift::GetGift(const ConfigGiftRewardRecord& giftReward, const Vec3& pos) {
    for (const GiftKind& kind : GiftKinds) {
        if (kind.kind != giftReward.typeGiftReward) continue;
        BookGift(kind, giftReward.value);
        ShowText("+ " + ToText(giftReward.value), pos, kind.colour, kind.icon);
    }
}

void Gift::BookWaitingDrops() {
    StopRoutines("PickUp");
    for (const Drop& drop : std::exchange(pickedUp, {})) GetGift(drop.reward, drop.point);
    for (const Drop& drop : std::exchange(listGiftReward, {})) GetGift(drop.reward, drop.point);
    for (const Ref<SceneObject> item : giftPool->Out()) {
        const Ref<AutoDestroy> icon = item->Get<AutoDestroy>();
        if (!icon) continue;
        Despawn(item);
        GetGift(icon->GiftRewardRecord, icon->posWorld);
    }
}

// ---- Rising texts

void Gift::ShowText(std::string_view text, const Vec3& pos, const Colour& colour, int icon) {
    const Ref<Text3D> rising = SpawnItem(GiftText3D, pos, {})->Get<Text3D>();
    rising->gift = Object();
    rising->Init(text, pos, colour, icon);
}

void Gift::ShowTextFrankensteinScore(const Vec3& pos, int score) {
    ShowText(ScoreText(score), pos, GiftColour::White, GiftIcon::Frankenstein);
}

void Gift::ShowTextCrossbowScore(const Vec3& pos, int score) {
    ShowText(ScoreText(score), pos, GiftColour::White, GiftIcon::CrossbowScore);
}

void Gift::ShowTextWorldOpsScore(const Vec3& pos, int score) {
    ShowText(ScoreText(score), pos, GiftColour::Green, GiftIcon::WorldOps);
}

void Gift::ShowTextAidKitBonus(const Vec3& pos, int score) {
    ShowText(ScoreText(score), pos, GiftColour::Green, GiftIcon::AidKit);
}

void Gift::ShowTextGrenadesBonus(const Vec3& pos, int score) {
    ShowText(ScoreText(score), pos, GiftColour::Green, GiftIcon::Grenade);
}

void Gift::ShowTextPvPMedalBonus(const Vec3& pos, int score) {
    ShowText(ScoreText(score), pos, GiftColour::Green, GiftIcon::Medal);
}

// ---- An event's art

void Gift::CustomEventEffect(SceneObject& go) {
    if (!*EventStatics::FULL_UI) return;
    const Ref<SceneObject> token = go.Child(0);
    for (int child = 0; child < 3; ++child) TintParticles(token->Child(child), *EventStatics::eventItemEffectColor1);
    TintParticles(token->Child(3), *EventStatics::eventItemEffectColor2);
    TintParticles(token->Child(3)->Child(0), *EventStatics::eventItemEffectColor3);

    if (!token2dsprite) token2dsprite = BundleUtil::LoadTexture2D("DataEvents/EventToken");
    if (token2dsprite) token->Get<Particles>()->OwnMaterial()->picture = token2dsprite;
}

void Gift::LoadFrankensteinSprite() {
    if (!*frankenstein2dsprite) *frankenstein2dsprite = BundleUtil::LoadTexture2D("DataEvents/FrankensteinScore");
}

}  // namespace game
