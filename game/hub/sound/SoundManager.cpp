/*
 * Finds clips, keeps a pool of sources for each path, and plays effects and music from those pools
 * under the profile's settings. A play by id goes through poolsById, which points into
 * poolsByPath; entries of the latter must therefore stay while the former is in use. Music is a
 * single source, taken out of its pool and held in bgAuSourceSound, whose clip PlayBackSound
 * changes to suit the scene.
 */
#include "game/hub/sound/SoundManager.hpp"

#include "engine/assets/Bundle.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/tween/Tween.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/values/ConfigEff.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/loading/LoadingManager.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/guns/GunConfigRecord.hpp"

namespace game {
namespace {

constexpr float FadeSeconds = 2;

bool IsMusicOn() {
    const Ref<ZSystem> hub = ZSystem::instance();
    return hub && hub->userData->isEnableSoundBG;
}

Ref<Sound> LoadClip(std::string_view path) {
    if (const Ref<Sound> builtIn = Resources::Get<Sound>(path)) return builtIn;
    const Ref<Bundle> downloaded = *BundleUtil::soundBundle;
    return downloaded ? downloaded->Get<Sound>(path) : nullptr;
}

// The answer is the clip's plain length, without delay or pitch: a 2-second clip played with delay
// 1 and addPitch 0.5 still answers 2. It is 0 if nothing was played.
float PlayAndMeasure(SourcePool* pool, float delay, float volume, float addPitch) {
    return pool && pool->Play(delay, volume, 1 + addPitch) ? pool->Clip()->Length() : 0;
}

Ref<SoundSource> PlayAndHandOver(SourcePool* pool, bool isControl) {
    if (!pool) return nullptr;
    const Ref<SoundSource> source = pool->Next();
    // A pooled source keeps the values of its last play, which may have been at volume 0 from
    // CacheAudio2D.
    source->volume = source->pitch = 1;
    source->Play();
    if (isControl) pool->TakeOut(source);
    return source;
}

}  // namespace

void SoundManager::OnCreate() {
    Scenes::Keep(&Object());
    // LoadingManager must exist by now, as the subscription is made just here.
    if (const Ref<LoadingManager> loading = LoadingManager::instance())
        loading->LoadingSceneEnd.AddSingle(this, &SoundManager::SetEnableSoundBG);
}

bool SoundManager::AreEffectsOn() {
    const Ref<ZSystem> hub = ZSystem::instance();
    return hub && hub->userData->isEnableSoundEffect;
}

// Clips

void SoundManager::InitAllResource() {
    for (const Row<EffConfig> effect : ConfigManager::instance()->configEff()->GetAllConfig()) {
        // Called for its side effect: PoolOf loads the clip and makes the pool. Rows of other
        // types are not sounds.
        if (effect->type == "sound") PoolOf(EffectID{effect->id});
    }
}

void SoundManager::InitSoundGunAtLoad(Row<GunConfigRecord> configAnim) {
    if (!configAnim) return;
    for (const int id : {configAnim->soundReload, configAnim->soundShoot, configAnim->soundShootEnd,
                         configAnim->soundShootStart, configAnim->soundLoad})
        PoolOf(EffectID{id});
}

Held<Sound> SoundManager::GetFreeAudioClip(std::string_view name) {
    const SourcePool* pool = PoolOf(name);
    return pool ? pool->Clip() : nullptr;
}

// Misses are not remembered: the sound bundle may still bring the clip.
SourcePool* SoundManager::PoolOf(std::string_view path) {
    if (const auto known = poolsByPath.find(path); known != poolsByPath.end()) return &known->second;
    const Ref<Sound> clip = path.empty() ? nullptr : LoadClip(path);
    // The address stays good when the map grows, since an unordered_map does not move its
    // elements. That is what lets poolsById keep plain pointers.
    return clip ? &poolsByPath.try_emplace(std::string(path), path, clip, &Object()).first->second : nullptr;
}

SourcePool* SoundManager::PoolOf(EffectID id) {
    const Row<ConfigEff> table = ConfigManager::instance()->configEff();
    // A new table may give an id another path, so the pointers found through the old one are
    // dropped. The pools themselves stay, as they go by path.
    if (std::exchange(tableOfIds, table) != table) poolsById.clear();
    SourcePool*& pool = poolsById[id];
    // A null entry is looked up again at the next call, so a clip that arrives later is still
    // found.
    if (!pool) pool = PoolOf(table->GetPathByName(id));
    return pool;
}

// Sound effects

float SoundManager::PlayAudio2D(std::string_view filename, float delay, float volume, float addPitch) {
    // The setting is tested first, so with effects off no clip is loaded either, not even through
    // CacheAudio2D.
    return AreEffectsOn() ? PlayAndMeasure(PoolOf(filename), delay, volume, addPitch) : 0;
}

float SoundManager::PlayAudio2D(EffectID id, float delay, float volume, float addPitch) {
    return AreEffectsOn() ? PlayAndMeasure(PoolOf(id), delay, volume, addPitch) : 0;
}

Ref<SoundSource> SoundManager::PlayAudio2DHaveControl(std::string_view filename, bool isControl) {
    return AreEffectsOn() ? PlayAndHandOver(PoolOf(filename), isControl) : nullptr;
}

Ref<SoundSource> SoundManager::PlayAudio2DHaveControl(EffectID id, bool isControl) {
    return AreEffectsOn() ? PlayAndHandOver(PoolOf(id), isControl) : nullptr;
}

Ref<SoundSource> SoundManager::GetFreeAudioSource(std::string_view nameAu) {
    SourcePool* pool = PoolOf(nameAu);
    return pool ? pool->Next() : nullptr;
}

void SoundManager::PlayLoopSound(int slot, std::string_view filename) {
    if (!AreEffectsOn()) return;
    // A slot outside 0..2 throws; a negative one turns into a huge index and throws too.
    Ref<SoundSource>& source = aSLoopSound.at(static_cast<std::size_t>(slot));
    if (!source) source = Scenes::Make("Sound/spin_" + ToText(slot), &Object())->Add<SoundSource>();
    if (source->IsPlaying()) return;
    source->sound = GetFreeAudioClip(filename);
    source->loop = true;
    source->Play();
}

void SoundManager::StopLoopSound(int slot) {
    if (const Ref<SoundSource> source = aSLoopSound.at(static_cast<std::size_t>(slot))) source->Stop();
}

// Music

void SoundManager::SetEnableSoundBG() {
    if (!IsMusicOn()) return StopSoundBack();
    // Made once, from the map's tune even in a battle, since PlayBackSound swaps the clip right
    // after. Control keeps later plays of that clip from taking this source over. If the clip is
    // missing, the next call tries again.
    if (!bgAuSourceSound) bgAuSourceSound = PlayBGMusic2DHaveControl(ZUtil::GetPathEffByID(EffectID::s_InMap), true);
    PlayBackSound();
}

Ref<SoundSource> SoundManager::PlayBGMusic2DHaveControl(std::string_view filename, bool isControl) {
    return IsMusicOn() ? PlayAndHandOver(PoolOf(filename), isControl) : nullptr;
}

void SoundManager::PlayBackSound() {
    const Ref<SoundSource> music = bgAuSourceSound;
    if (!music) return;
    const SceneID scene = ZSystem::instance()->curSceneID;
    if (scene == SceneID::Splash || scene == SceneID::End) return StopSoundBack();

    const EffectID tune = scene == SceneID::Map ? EffectID::s_InMap : EffectID::s_InBattle_Train;
    // An unchanged clip is not stopped, so the music runs on from one battle scene to the next.
    if (const Held<Sound> clip = GetFreeAudioClip(ZUtil::GetPathEffByID(tune)); clip != music->sound) {
        music->Stop();
        music->sound = clip;
    }
    music->loop = true;
    SetBackSoundVolume(1);
    // Resume takes up a paused tune where it stood. If the source is still silent, as after a
    // stop, Play starts it.
    music->Resume();
    if (!music->IsPlaying()) music->Play();
}

void SoundManager::SetBackSoundVolume(float volume) {
    // StopSoundBack skips this test and calls FadeMusic itself, because it has to fade the music
    // out once the setting is already off.
    if (IsMusicOn()) FadeMusic(volume);
}

Routine SoundManager::SetBackSoundVolumeLater(float volume, float delay) {
    co_await Seconds(delay);
    // The setting counts as it stands after the delay, not when the fade was asked for.
    SetBackSoundVolume(volume);
}

// On real time, since the setting can be changed while a battle stands still.
void SoundManager::FadeMusic(float volume) {
    if (!bgAuSourceSound) return;
    TweenOptions options;
    options.onRealTime = true;
    Tween::Field(bgAuSourceSound, "volume", volume, FadeSeconds, options);
}

void SoundManager::ForceStopSoundBack() {
    if (bgAuSourceSound) bgAuSourceSound->Stop();
}

void SoundManager::PauseSoundBack() {
    if (bgAuSourceSound) bgAuSourceSound->Pause();
}

}  // namespace game
