#pragma once

#include <array>
#include <string>
#include <string_view>
#include <unordered_map>

#include "engine/core/Random.hpp"
#include "engine/core/Row.hpp"
#include "engine/core/Text.hpp"
#include "game/framework/SingletonMono.hpp"
#include "game/hub/sound/EffectID.hpp"
#include "game/hub/sound/SourcePool.hpp"

namespace game {

class ConfigEff;
struct GunConfigRecord;
enum class EffectType;
enum class Skill_Type;
enum class ZombieModel;
enum class ZombiePart;

/// Plays every sound of the game: `SoundManager::instance()->PlayAudio2D(EffectID::ClickOk)`. It is kept across scenes.
///
/// A call whose setting is off in the profile, or whose clip is missing, plays nothing and answers 0 or none.
class SoundManager : public SingletonMono<SoundManager> {
public:
    /// The player's setting.
    static bool AreEffectsOn();

    Random ran = Random::FromClock();  ///< chooses among the sounds of one kind

    // ---- Clips. One that was found stays for the rest of the run.

    /// Loads every sound of the effect table.
    void InitAllResource();
    void InitEff(std::string_view path) { PoolOf(path); }
    /// `configAnim` may be none.
    void InitSoundGunAtLoad(Row<GunConfigRecord> configAnim);
    /// From the built-in content, else from the downloaded sound bundle.
    Held<Sound> GetFreeAudioClip(std::string_view name);
    /// Plays it once, unheard.
    void CacheAudio2D(std::string_view fileName) { PlayAudio2D(fileName, 0, 0); }

    // ---- Sound effects.

    /// Plays after `delay` seconds at pitch 1 + `addPitch`, and answers the clip's length in seconds.
    float PlayAudio2D(std::string_view filename, float delay = 0, float volume = 1, float addPitch = 0);
    /// The same without a search by text: the form for whatever sounds often.
    float PlayAudio2D(EffectID id, float delay = 0, float volume = 1, float addPitch = 0);
    /// With `isControl` the source is the caller's for good; without, a later play of the clip may take it over.
    Ref<SoundSource> PlayAudio2DHaveControl(std::string_view filename, bool isControl);
    Ref<SoundSource> PlayAudio2DHaveControl(EffectID id, bool isControl);
    /// The clip's source whose turn it is, whatever the settings say.
    Ref<SoundSource> GetFreeAudioSource(std::string_view nameAu);

    /// `slot` is 0..2. A slot that is playing goes on with its own clip.
    void PlayLoopSound(int slot, std::string_view filename);
    void StopLoopSound(int slot);

    // ---- Music. Fades take two seconds.

    /// Applies the music setting; also the way to go on after `PauseSoundBack`. Runs after every scene load.
    void SetEnableSoundBG();
    /// As `PlayAudio2DHaveControl`, but under the music setting.
    Ref<SoundSource> PlayBGMusic2DHaveControl(std::string_view filename, bool isControl);
    /// Fades the music of the hub's present scene in.
    void PlayBackSound();
    /// Fades to a volume of 0..1, at once or after `delay` seconds.
    void SetBackSoundVolume(float volume);
    void SetBackSoundVolume(float volume, float delay) { Run(SetBackSoundVolumeLater(volume, delay)); }
    /// Fades out; the music plays on unheard.
    void StopSoundBack() { FadeMusic(0); }
    void ForceStopSoundBack();
    void PauseSoundBack();
    /// None until music was first played.
    Ref<SoundSource> Music() const { return bgAuSourceSound; }

    // ---- Named sounds (SoundManager_Named.cpp). `gun` is the gun's animation record and may be none.

    void GunShootStart(Row<GunConfigRecord> gun);
    void GunShoot(Row<GunConfigRecord> gun);
    void GunShoot(int shootsoundid, float volume) { PlayAudio2D(EffectID{shootsoundid}, 0, volume); }
    void GunShootEnd(Row<GunConfigRecord> gun);
    void GunBulletEmpty() { PlayAudio2D(EffectID::GunBulletEmpty); }
    void GunEmptyReload() { PlayAudio2D(EffectID::GunEmptyReload); }
    /// Both answer the source, so that the gun can stop it.
    Ref<SoundSource> GunReload(Row<GunConfigRecord> gun);
    Ref<SoundSource> GunLoad(Row<GunConfigRecord> gun);

    /// Only fire and ice have sounds.
    void SkillShot(Skill_Type type);
    void SkillHit(Skill_Type type);

    void ZombieAppear(ZombieModel model);
    /// Silent when it attacks nothing.
    void ZombieAttack(Ref<SceneObject> obstacleObject, ZombieModel model);
    void ZombieBeHit(ZombiePart part, ZombieModel model);
    void ZombieDead(bool isStand, ZombieModel model);
    void ZombieExplosivePart() { PlayAudio2D(EffectID::s_partEx_splash01); }
    /// Not heard again while the last one is playing.
    void PlayHeadShotSound();

    void PlayerBehit();
    /// To be called in each frame of low health: the warning repeats back to back.
    void UpdateSoundHPPlayer();

    void BulletFreeHit(EffectType effectType);
    void WindowBroken() { PlayAudio2D(EffectID::WindowBroken); }

private:
    void OnCreate() override;

    /// Both are null without a clip.
    SourcePool* PoolOf(std::string_view path);
    SourcePool* PoolOf(EffectID id);

    void FadeMusic(float volume);
    Routine SetBackSoundVolumeLater(float volume, float delay);

    std::unordered_map<std::string, SourcePool, TextHash, std::equal_to<>> poolsByPath;
    std::unordered_map<EffectID, SourcePool*> poolsById;
    Row<ConfigEff> tableOfIds;  ///< the one that `poolsById` follows: a download may replace it

    Ref<SoundSource> bgAuSourceSound;
    Ref<SoundSource> hsAuSourceSound;
    std::array<Ref<SoundSource>, 3> aSLoopSound;
    double timeRecheck = -1;  ///< the real time at which the low-health warning ends
};

}  // namespace game
