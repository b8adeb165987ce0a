/*
 * Checks which clips sound, on how many sources and how loudly. Effects share a small pool of
 * sources made on demand, while music has its own source, picks its clip when a scene has loaded
 * and fades with its own setting. Tests trigger a sound through the manager and then look at the
 * sources in the scene. TakeHeard also silences them, so each look reports only what began since
 * the last one. Clips and tables can be replaced at run time to imitate downloads.
 */
#include "game/battle/zombies/ZombieModel.hpp"
#include "game/battle/zombies/ZombiePart.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeaponAnim.hpp"
#include "game/config/values/ConfigEff.hpp"
#include "game/hub/sound/SoundCue.hpp"
#include "game/hub/sound/SoundManager.hpp"
#include "game/loading/LoadingManager.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/profile/UserData.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

constexpr char OneSecond[] = R"({"seconds": 1})";

class SoundManagerTest : public ::testing::Test {
protected:
    static std::vector<Ref<SoundSource>> Sources() { return Scenes::All<SoundSource>(Which::Any); }

    /// The names of the clips that are playing, which it stops.
    static std::vector<std::string> TakeHeard() {
        std::vector<std::string> heard;
        for (const Ref<SoundSource> source : Sources()) {
            if (source->IsPlaying()) heard.push_back(source->sound->name);
            source->Stop();
        }
        return heard;
    }

    // The scene must be set before the event is raised, because the music is chosen by it.
    void EndLoadOf(SceneID scene) {
        hub->curSceneID = scene;
        loading->LoadingSceneEnd.Raise();
    }

    // Members are made in this order, so the hub and the loading manager exist before the sound
    // manager is asked for.
    const Ref<ZSystem> hub = BareHub();
    const Ref<LoadingManager> loading = Scenes::Make("LoadingManager")->Add<LoadingManager>();
    const Ref<SoundManager> sounds = SoundManager::instance();
};

TEST_F(SoundManagerTest, AClipPlaysOnFiveSourcesInTurnAndNeverOnOneThatWasHandedOver) {
    const auto play = [&](bool isControl) { return sounds->PlayAudio2DHaveControl(EffectID::ClickOk, isControl); };
    const Ref<SoundSource> first = play(false);
    for (int count = 2; count <= 5; ++count) EXPECT_NE(play(false), first);
    // The sixth play comes round to the first source, and with isControl set that source now
    // belongs to the caller.
    EXPECT_EQ(play(true), first);
    EXPECT_EQ(Sources().size(), 5u);

    // Twelve plays go round the pool more than twice without touching the source that was handed
    // over; a sixth source fills its place.
    for (int count = 0; count < 12; ++count) EXPECT_NE(play(false), first);
    EXPECT_EQ(Sources().size(), 6u);
}

TEST_F(SoundManagerTest, CopiesThatBeginInOneFrameAreNoLouderThanCopiesThatDoNot) {
    const auto volumeOfCopies = [&](int count) {
        for (int copy = 0; copy < count; ++copy) sounds->PlayAudio2D(EffectID::ClickOk, 0.05f);
        float sum = 0;
        for (const Ref<SoundSource> source : Sources()) sum += source->IsPlaying() ? source->volume : 0;
        return sum;
    };
    // Four copies in one frame add up to 2, the square root of 4, as loudness grows for sounds
    // that do not line up. At full volume they would add up to 4.
    EXPECT_FLOAT_EQ(volumeOfCopies(4), 2);
    RunFrames();
    // The next frame counts copies afresh: one at full volume joins the 2 that still sound.
    EXPECT_FLOAT_EQ(volumeOfCopies(1), 3);
}

TEST_F(SoundManagerTest, TheFlameThrowerIsNotRestartedAfterItsFirstFivePlays) {
    PutContent({{"Sound/Guns_FlameThrower_Shoot_0001.sound.json", OneSecond}});
    const auto play = [&] { return sounds->PlayAudio2D("Sound/Guns_FlameThrower_Shoot_0001"); };
    for (int count = 0; count < 5; ++count) EXPECT_EQ(play(), 1);
    // The return value is 0 when nothing was played. From the sixth play on, the clip starts only
    // if it is not sounding already, so it works again once its one second is over.
    EXPECT_EQ(play(), 0);
    RunSeconds(1.1);
    EXPECT_EQ(play(), 1);
    EXPECT_EQ(play(), 0);
}

TEST_F(SoundManagerTest, WithEffectsOffOnlyTheMusicPlays) {
    hub->userData->isEnableSoundEffect = false;
    EXPECT_EQ(sounds->PlayAudio2D(EffectID::ClickOk), 0);
    EXPECT_FALSE(sounds->PlayAudio2DHaveControl("Sound/UI/Click", true));
    sounds->PlayHeadShotSound();
    sounds->PlayLoopSound(0, "Sound/UI/Click");
    // With effects off, no source may even be created.
    EXPECT_THAT(Sources(), IsEmpty());

    EndLoadOf(SceneID::Map);
    EXPECT_THAT(TakeHeard(), ElementsAre("Map"));
}

TEST_F(SoundManagerTest, RainLastsWhileItFallsAndFollowsTheSetting) {
    const Ref<SoundCue> rain = Scenes::Make("Rain")->Add<SoundCue>();
    rain->sound = "Sound/Weather/Rain";
    rain->loops = true;
    const auto isHeard = [&] {
        RunFrames();
        const Ref<SoundSource> source = rain->Get<SoundSource>();
        return source && source->IsPlaying();
    };
    // Long enough to show that the sound loops.
    RunSeconds(30);
    EXPECT_TRUE(isHeard());
    // The cue has to watch the setting by itself: nobody starts it again after the setting is
    // turned back on.
    for (const bool isOn : {false, true}) {
        hub->userData->isEnableSoundEffect = isOn;
        EXPECT_EQ(isHeard(), isOn);
    }
    rain->Object().SetOn(false);
    EXPECT_FALSE(isHeard());
}

TEST_F(SoundManagerTest, MusicFollowsTheSceneAndTheSetting) {
    EndLoadOf(SceneID::Harbour);
    const Ref<SoundSource> music = sounds->Music();
    RunSeconds(1);
    EXPECT_EQ(music->sound->name, "Battle");

    EndLoadOf(SceneID::Map);
    EXPECT_EQ(music->sound->name, "Map");
    // A new clip starts from its beginning, though the old one had run for a second.
    EXPECT_EQ(music->Time(), 0);

    for (const bool isOn : {false, true}) {
        hub->userData->isEnableSoundBG = isOn;
        sounds->SetEnableSoundBG();
        RunSeconds(1);
        // The fade is still under way after one second and must be finished 2.1 seconds after the
        // change.
        EXPECT_THAT(music->volume, testing::AllOf(testing::Gt(0), testing::Lt(1)));
        RunSeconds(1.1);
        EXPECT_EQ(music->volume, isOn ? 1 : 0);
    }

    sounds->PauseSoundBack();
    sounds->SetEnableSoundBG();
    EXPECT_TRUE(music->IsPlaying());
    // The two rounds above took 4.2 seconds. The music ran on while it was silent, and after the
    // pause it goes on from its place rather than from the start.
    EXPECT_GT(music->Time(), 4);

    // This scene has no music, so the volume fades to 0.
    EndLoadOf(SceneID::Splash);
    RunSeconds(2.1);
    EXPECT_EQ(music->volume, 0);
}

TEST_F(SoundManagerTest, DownloadsBringMissingClipsAndOtherPaths) {
    sounds->PlayAudio2D(EffectID::ClickOk);
    EXPECT_THAT(TakeHeard(), ElementsAre("ClickOk"));

    PutTable<ConfigEff>("Config/Effect/ConfigEff", "id\tpath\n81\tSound/Bell");
    // Without unloading, the table read earlier would still be in use; effect 81 is ClickOk and
    // now points to a clip that is not there yet.
    ConfigManager::instance()->UnLoadConfigsInList({"ConfigEff"});
    EXPECT_EQ(sounds->PlayAudio2D(EffectID::ClickOk), 0);
    *BundleUtil::soundBundle = OpenBundle({{"Sound/Bell.sound.json", OneSecond}});
    // The failed attempt before must not be remembered, or the downloaded clip would stay silent.
    EXPECT_EQ(sounds->PlayAudio2D(EffectID::ClickOk), 1);

    (*BundleUtil::soundBundle)->Unload();
    // The clip stays usable after its bundle is unloaded.
    EXPECT_EQ(sounds->PlayAudio2D(EffectID::ClickOk), 1);
}

TEST_F(SoundManagerTest, AZombieSoundsByThePartThatIsHit) {
    const auto hit = [&](ZombiePart part, ZombieModel model = ZombieModel::Homeless) {
        sounds->ZombieBeHit(part, model);
        return TakeHeard();
    };
    // Fixes the random draw, so that the body hit is known to sound as Hit3.
    sounds->ran.Script({2});
    EXPECT_THAT(hit(ZombiePart::BodyBelow), ElementsAre("Hit3"));
    EXPECT_THAT(hit(ZombiePart::RightArmBelow), ElementsAre("Hit1"));
    EXPECT_THAT(hit(ZombiePart::LeftLegUpper), ElementsAre("Hit6"));
    // Head and shield hits make no sound here.
    EXPECT_THAT(hit(ZombiePart::Head), IsEmpty());
    EXPECT_THAT(hit(ZombiePart::Shield), IsEmpty());
    // For this model the sound is its own, even when no part is given.
    EXPECT_THAT(hit(ZombiePart::None, ZombieModel::Desmodus), ElementsAre("BatHit"));
}

TEST_F(SoundManagerTest, HeadShotsAndTheHeartbeatNeverOverlapThemselves) {
    // Both are asked for in each of twenty frames, yet each may sound only once.
    for (int frame = 0; frame < 20; ++frame) {
        sounds->PlayHeadShotSound();
        sounds->UpdateSoundHPPlayer();
        RunFrames();
    }
    EXPECT_THAT(TakeHeard(), ElementsAre("Headshot", "LowHealth"));

    // After half a second the heartbeat may begin again.
    RunSeconds(0.5);
    sounds->UpdateSoundHPPlayer();
    EXPECT_THAT(TakeHeard(), ElementsAre("LowHealth"));
}

// Checks the game's real content: each sound path in the effect table must lead to a clip, and
// each sound id of a gun must play.
TEST_F(SoundManagerTest, EverySoundOfTheEffectTableAndOfTheGunsIsThere) {
    for (const Row<EffConfig> effect : ConfigManager::instance()->configEff()->GetAllConfig())
        EXPECT_TRUE(effect->type != "sound" || sounds->GetFreeAudioClip(effect->path)) << effect->path;

    for (const Row<GunConfigRecord> gun : ConfigManager::instance()->configWeaponAnim()->records) {
        // An id of -1 means that the gun has no sound for that step.
        for (const int id :
             {gun->soundShootStart, gun->soundShoot, gun->soundShootEnd, gun->soundReload, gun->soundLoad})
            EXPECT_TRUE(id == -1 || sounds->PlayAudio2D(EffectID{id}) > 0) << id;
    }
}

}  // namespace
}  // namespace game
