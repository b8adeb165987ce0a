#include "game/battle/hud/ShotPopup.hpp"

#include <cmath>

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/scene/ObjectPool.hpp"
#include "game/battle/effects/ParNumControler.hpp"
#include "game/battle/hud/ShotPopupBonus.hpp"
#include "game/hub/sound/SoundManager.hpp"
#include "game/quests/DailyQuestManager.hpp"
#include "game/shop/mods/ModManager.hpp"

namespace game {
namespace {

constexpr float SecondsBetweenPopups = 0.04f;
constexpr std::size_t MostWaitingHeadShots = 5;
constexpr std::size_t UsualQueueLength = 16;
constexpr int MostBadgesAtOnce = 8;
constexpr int MostEffectsAtOnce = 3;
constexpr float KillSoundDelay = 1;
constexpr float KillSoundVolume = 0.75f;
constexpr float BadgeHeight = 72;  // a word, and the amount under it
constexpr float BadgeWidth = 140;
constexpr float HighestBadge = 170, HighestBadgeUnderClock = 70;  // World Ops shows the time there

bool IsHeadShot(ePopup kind) { return kind == ePopup::HeadShort10 || kind == ePopup::HeadShort20; }

bool IsOfArena(ePopup kind) { return kind >= ePopup::ShotPVP; }

void PraiseKills(ePopup kind, int number, EffectID sound, DailyQuestType quest) {
    ParNumControler::instance()->Play(kind, number);
    SoundManager::instance()->PlayAudio2D(sound, KillSoundDelay, KillSoundVolume);
    DailyQuestManager::Counter(quest);
}

}  // namespace

void ShotPopup::Describe(ClassList<ShotPopup>& it) {
    FIELDS(behitPool, listParticleSystem, addPos, ShotBonus, HeadShot, HeadKill, HeadKillWorldOps, MultiKillWorldOps,
           ArmShot, LegShot, BodyShot, ShotPVP, HeadShotPVP, KillPVP, HeadKillPVP);
}

void ShotPopup::Init() {
    for (std::vector<ShotPopupInfo>& queue : dicListShotInfo) {
        queue.clear();
        queue.reserve(UsualQueueLength);
    }
    for (const Ref<Template> badge : {HeadShot, HeadKill, ArmShot, LegShot, BodyShot})
        ShotBonus->Prepare(badge, MostBadgesAtOnce);
    for (const Ref<Template> effect : listParticleSystem)
        if (effect) behitPool->Prepare(effect, MostEffectsAtOnce);
}

void ShotPopup::ShowMe() {
    Object().SetLocalPosition({});
    listTime.fill(0);
}

void ShotPopup::RemoveBadges() {
    for (const Ref<SceneObject> badge : ShotBonus->Out()) ShotBonus->Return(badge);
}

void ShotPopup::CreateShotEffect(ePopup value, Vec3 pos, int number) {
    const auto kind = static_cast<std::size_t>(value);
    if (kind >= KindCount) return;
    std::vector<ShotPopupInfo>& queue = dicListShotInfo[kind];
    if (IsHeadShot(value) && queue.size() >= MostWaitingHeadShots) return;
    queue.push_back({value, pos + addPos, number});
}

void ShotPopup::OnFrame() {
    for (std::size_t kind = 0; kind < KindCount; ++kind) {
        std::vector<ShotPopupInfo>& queue = dicListShotInfo[kind];
        listTime[kind] += Clock::FrameTime();
        if (queue.empty() || listTime[kind] <= SecondsBetweenPopups) continue;

        const ShotPopupInfo next = queue.front();
        queue.erase(queue.begin());
        listTime[kind] = 0;
        CreateShotEffect2(next.value, next.pos, next.number);
    }
}

void ShotPopup::CreateShotEffect2(ePopup value, Vec3 pos, int number) {
    using enum ePopup;
    switch (value) {
    case Fatal: DailyQuestManager::Counter(DailyQuestType::Critical); [[fallthrough]];
    case ForcedDead: SpawnEffect(static_cast<int>(value), pos, {}); break;
    case MultiKill: PraiseKills(value, number, EffectID::MultiKill, DailyQuestType::Multikill); break;
    case MegaKill: PraiseKills(value, number, EffectID::MegaKill, DailyQuestType::Megakill); break;
    case ShotOffHat:
    case ShotOffShield: ParNumControler::instance()->Play(value, number); break;
    default:
        if (const Ref<Template> badge = BadgeOf(value)) ShowBadge(value, badge, number);
    }
}

Ref<Template> ShotPopup::BadgeOf(ePopup kind) const {
    switch (kind) {
    case ePopup::HeadShort10:
    case ePopup::HeadShort20: return HeadShot;
    case ePopup::ArmShot: return ArmShot;
    case ePopup::LegShot: return LegShot;
    case ePopup::BodyShot: return BodyShot;
    case ePopup::HeadKill: return HeadKill;
    case ePopup::HeadKillWorldOps: return HeadKillWorldOps;
    case ePopup::MultiKillWorldOps: return MultiKillWorldOps;
    case ePopup::ShotPVP: return ShotPVP;
    case ePopup::HeadShotPVP: return HeadShotPVP;
    case ePopup::KillPVP: return KillPVP;
    case ePopup::HeadKillPVP: return HeadKillPVP;
    default: return nullptr;
    }
}

void ShotPopup::ShowBadge(ePopup kind, Ref<Template> badge, int number) {
    const SceneObject& place = IsOfArena(kind) ? HeadKillWorldOps->Root() : badge->Root();
    if (number > 0) LiftBadges(place.LocalPosition());
    const Ref<SceneObject> copy = ShotBonus->Spawn(badge);
    copy->SetLocalPosition(place.LocalPosition());
    copy->SetLocalScale(place.LocalScale());
    copy->Get<ShotPopupBonus>()->SetAmount(number);
}

/// Makes room for one more at this place. The oldest go before they reach what stands above them.
void ShotPopup::LiftBadges(const Vec3& place) {
    const float highest = ModManager::IsWorldOpsBattle() ? HighestBadgeUnderClock : HighestBadge;
    for (const Ref<SceneObject> badge : ShotBonus->Out()) {
        const Vec3 lifted = badge->LocalPosition() + Vec3(0, BadgeHeight, 0);
        if (std::abs(lifted.x - place.x) >= BadgeWidth) continue;
        badge->SetLocalPosition(lifted);
        if (lifted.y > highest) ShotBonus->Return(badge);
    }
}

Ref<SceneObject> ShotPopup::SpawnEffect(int index, const Vec3& position, const Quat& rotation) {
    return behitPool->Spawn(listParticleSystem.at(static_cast<std::size_t>(index)), position, rotation);
}

void ShotPopup::Despawn(Ref<SceneObject> effect) { behitPool->Return(effect); }

}  // namespace game
