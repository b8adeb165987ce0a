/*
 * Checks sound from asset text to mixed output. The Sound tests put small JSON, WAV and Ogg assets
 * in place, load them through Resources and judge the samples by zero crossings, peak and length.
 * The SoundSource tests step frames by hand to follow delay, pause, voice limit and object
 * lifetime; one of them opens the speaker on a dummy driver and pulls frames from its mixer. The
 * last test drives a Mixer alone. Content has to be set before the sounds in it are asked for.
 */
#include "engine/assets/Resources.hpp"
#include "engine/audio/Mixer.hpp"
#include "engine/audio/SoundSource.hpp"
#include "engine/audio/Speaker.hpp"
#include "engine/core/Clock.hpp"
#include "engine/scene/Scenes.hpp"
#include "tests/support/Content.hpp"
#include "tests/support/Testing.hpp"

namespace engine {
namespace {

using namespace std::string_literals;
using ::testing::FloatNear;
using ::testing::Pointwise;

// 100 frames at 100 per second last one second. The constant 16384 is half of the 16-bit full
// scale of 32768, so an unchanged voice is heard as 0.5 at whatever frame it is sampled.
Ref<SoundSource> SourceOfOneSecond() {
    const Ref<SoundSource> source = Scenes::Make("Source")->Add<SoundSource>();
    source->sound = Held<Sound>::Make(Samples{.framesPerSecond = 100, .values = std::vector<std::int16_t>(100, 16384)});
    return source;
}

// A wave rises through zero once per cycle, so the count over one second is its frequency in
// hertz. Zero counts as risen, which makes silence give 0; fewer than two values also give 0.
int RisesThroughZero(std::span<const std::int16_t> values) {
    int count = 0;
    for (std::size_t index = 1; index < values.size(); ++index) count += values[index - 1] < 0 && values[index] >= 0;
    return count;
}

TEST(Sound, ATuneHasItsNotesAndRestsInTurn) {
    UseOnlyContent(
        {{"Tune.sound.json", R"({"seconds": 3, "layers": [{"seconds": 1, "step": 1, "notes": "A4 -  C#3"}]})"}});
    const Ref<Sound> tune = Resources::Get<Sound>("Tune");
    EXPECT_FLOAT_EQ(tune->Length(), 3);
    const std::span<const std::int16_t> values = tune->GetSamples()->values;
    // The three steps of the tune, A4, a rest and C#3, last one second each, so a third of the
    // values is one step. The double space in the notes must not count as a step of its own.
    const std::size_t second = values.size() / 3;
    EXPECT_NEAR(RisesThroughZero(values.subspan(0, second)), 440, 1);
    EXPECT_EQ(RisesThroughZero(values.subspan(second, second)), 0);
    EXPECT_NEAR(RisesThroughZero(values.subspan(2 * second)), 138.6, 1);
}

TEST(Sound, AFilterKeepsItsBandAndAVariantItsModel) {
    UseOnlyContent({{"Pipe.sound.json", R"({"seconds": 1, "peak": 0.25, "layers": [
                        {"wave": "Noise", "seconds": 1, "filters": [{"pass": "Band", "hertz": [800], "sharpness": 100}]}]})"},
                    {"Quick.sound.json", R"({"like": "./Pipe", "speed": 2})"},
                    {"Self.sound.json", R"({"like": "./Self"})"}});
    const Samples& pipe = *Resources::Get<Sound>("Pipe")->GetSamples();
    EXPECT_NEAR(RisesThroughZero(pipe.values), 800, 60);
    // The peak may lie on either side of zero, so both are compared: 0.25 of 32768 is 8192.
    EXPECT_NEAR(std::max<int>(std::ranges::max(pipe.values), -std::ranges::min(pipe.values)), 8192, 2);
    EXPECT_FLOAT_EQ(Resources::Get<Sound>("Quick")->Length(), 0.5f);
    // Double speed halves the length but leaves the samples equal to the model's.
    EXPECT_EQ(Resources::Get<Sound>("Quick")->GetSamples()->values, pipe.values);
    // A sound modelled on itself has to end in a logged failure, not in endless loading.
    EXPECT_FALSE(Resources::Get<Sound>("Self"));
    EXPECT_THAT(TakeLog(), ::testing::Contains(HasSubstr("Self")));
}

TEST(Sound, WhatRingsPastTheEndOfALoopIsHeardAtItsBeginning) {
    UseOnlyContent(
        {{"Loop.sound.json", R"({"seconds": 1, "loops": true, "layers": [{"start": 0.75, "seconds": 0.5}]})"}});
    const std::span<const std::int16_t> values = Resources::Get<Sound>("Loop")->GetSamples()->values;
    // The layer runs from 0.75 to 1.25 s in a loop of 1 s, so its last quarter second wraps round
    // to the start. At the default 440 Hz that is 440 * 0.25 = 110 rises in the first half.
    EXPECT_NEAR(RisesThroughZero(values.first(values.size() / 2)), 110, 1);
}

TEST(Sound, TakesComeInTurnAndNoTwoAreAlike) {
    UseOnlyContent({{"Shot.sound.json", R"({"seconds": 0.1, "takes": 2, "layers": [{"wave": "Noise"}]})"}});
    const Ref<Sound> shot = Resources::Get<Sound>("Shot");
    const std::shared_ptr<const Samples> first = shot->GetSamples(), second = shot->GetSamples();
    EXPECT_NE(first->values, second->values);
    // This compares pointers, not values: the third call hands out the first take again instead of
    // making a new one.
    EXPECT_EQ(shot->GetSamples(), first);
    EXPECT_EQ(shot->GetSamples(), second);
}

TEST(Sound, ReadsAWavFileOfEightBits) {
    // The s suffix keeps the zero bytes inside the header; as a plain literal the text would end
    // at the first of them.
    const std::string header =
        "RIFF\x28\0\0\0WAVEfmt \x10\0\0\0\1\0\1\0\x40\x1f\0\0\x40\x1f\0\0\1\0\x08\0data\4\0\0\0"s;
    UseOnlyContent({{"Tick.wav", header + "\x80\xc0\x80\x40"}});
    const Samples& samples = *Resources::Get<Sound>("Tick")->GetSamples();
    EXPECT_EQ(samples.framesPerSecond, 8000);
    // Eight-bit WAV samples are unsigned around 0x80, so 0xC0 becomes (192 - 128) * 256 = 16384
    // and 0x40 becomes -16384.
    EXPECT_THAT(samples.values, Pointwise(FloatNear(2), std::vector<float>{0, 16384, 0, -16384}));
}

TEST(Sound, ReadsAnOggFile) {
    Resources::SetFolder("tests/engine/audio");
    const Ref<Sound> tone = Resources::Get<Sound>("HalfSecondOf440Hertz");
    EXPECT_FLOAT_EQ(tone->Length(), 0.5f);
    // Half a second of 440 Hz holds 220 cycles.
    EXPECT_NEAR(RisesThroughZero(tone->GetSamples()->values), 220, 2);
}

TEST(Sound, ADamagedFileIsNamedOnceAndGivesNoSound) {
    const std::vector<TestFile> files{
        {"A.wav", "RIFF"},
        {"B.wav", ""},
        {"C.ogg", "OggS and no more than that"},
        {"D.sound.json", R"({"seconds": 1e9})"},
        {"E.sound.json", R"({"seconds": 1, "layers": [{"notes": "H2"}]})"},
        {"F.sound.json", R"({"seconds": 1, "layers": [{"hertz": []}]})"},
        {"G.sound.json", R"({"seconds": 99, "loops": true, "layers": [{"notes": "x", "seconds": 99}]})"}};
    UseOnlyContent(files);
    for (const TestFile& file : files) {
        // The first letter of the path is the asset's name without its extension.
        EXPECT_FALSE(Resources::Get<Sound>(file.path.substr(0, 1)));
        // One matcher allows exactly one log line, so a second complaint about the same file
        // fails, and so does one left over from the file before.
        EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr(file.path)));
    }
}

TEST(SoundSource, PlaysForItsDelayAndLengthOnRealTimeWithoutADevice) {
    const Ref<SoundSource> source = SourceOfOneSecond();
    // With game time stopped, the source can only advance on real time.
    Clock::SetScale(0);
    source->pitch = 2;
    source->Play(0.5f);
    // The delay of 0.5 s plus 1 s at pitch 2 makes one second, or 60 frames. The 45 here and the
    // 14 after the pause leave one to go; the 100 paused frames don't count.
    RunFrames(45);
    source->Pause();
    RunFrames(100);
    EXPECT_FALSE(source->IsPlaying());
    source->Resume();
    RunFrames(14);
    EXPECT_TRUE(source->IsPlaying());
    RunFrames();
    EXPECT_FALSE(source->IsPlaying());
}

TEST(SoundSource, TheOldestOneShotGivesWayAndALoopEndsWithItsObject) {
    std::vector<Ref<SoundSource>> sources;
    // The loop runs once more than there are voices, so the last Play has to take one from another
    // source. Source 0 is older but loops, so source 1 gives way.
    for (std::size_t index = 0; index <= SoundSource::MostVoices; ++index) {
        sources.push_back(SourceOfOneSecond());
        sources[index]->loop = index == 0;
        sources[index]->Play();
    }
    EXPECT_FALSE(sources[1]->IsPlaying());
    EXPECT_TRUE(sources[2]->IsPlaying());
    // Destroying an object whose source is still playing must not upset the frames that follow.
    sources[3]->Object().DestroyNow();
    RunSeconds(3);
    EXPECT_TRUE(sources[0]->IsPlaying());
    sources[0]->Object().SetOn(false);
    EXPECT_FALSE(sources[0]->IsPlaying());
}

struct Bang : Component {
    std::function<void()> onEnable;
    void OnEnable() override { onEnable(); }
};

TEST(SoundSource, CanBePlayedByACallThatComesBeforeItsOwnOnEnable) {
    const Ref<SceneObject> effect = Scenes::Make("Effect");
    // The effect is off while it is put together, so Bang has its function before OnEnable calls
    // it; an empty std::function would throw.
    effect->SetOn(false);
    const Ref<SoundSource> heard = SourceOfOneSecond(), hidden = SourceOfOneSecond(), lost = SourceOfOneSecond();
    for (const Ref<SoundSource> source : {heard, hidden, lost}) source->Object().PutUnder(effect);
    effect->Add<Bang>()->onEnable = [=] {
        for (const Ref<SoundSource> source : {heard, hidden, lost}) source->Play();
        // Both sources were told to play a moment ago, but one is switched off and one destroyed
        // before a frame has run.
        hidden->Object().SetOn(false);
        lost->Object().DestroyNow();
    };

    effect->SetOn(true);
    RunFrames();
    EXPECT_TRUE(heard->IsPlaying());
    EXPECT_FALSE(hidden->IsPlaying());
}

TEST(SoundSource, IsHeardAtItsVolumeAndFadesAwayWhenStopped) {
    // SDL reads the driver's name when audio is opened, so this has to come before Speaker::Open.
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    Speaker::Open();
    // With the device paused, the mixer moves on only by the frames this test mixes.
    Speaker::Pause(true);
    const auto heard = [] {
        std::array<float, 2> frame{};
        Speaker::GetMixer()->Mix(frame);
        return frame[0];
    };
    const Ref<SoundSource> source = SourceOfOneSecond();
    source->Play();
    RunFrames();
    EXPECT_FLOAT_EQ(heard(), 0.5f);
    source->volume = 0.5f;
    SoundSource::Listener().volume = 0.5f;
    RunFrames();
    // Half the sample scale, half the source's volume and half the listener's make 0.5 * 0.5 * 0.5
    // = 0.125.
    EXPECT_FLOAT_EQ(heard(), 0.125f);
    source->Stop();
    // Stopping starts a fade instead of cutting off, so the next frame is still almost as loud.
    EXPECT_NEAR(heard(), 0.125f, 0.001f);
    // At two floats a frame this is a hundredth of a second, by which time the fade must be over.
    std::vector<float> fade(Mixer::FramesPerSecond / 50);
    Speaker::GetMixer()->Mix(fade);
    EXPECT_EQ(heard(), 0);
}

TEST(Mixer, ResamplesLoopsAndAddsUp) {
    Mixer mixer;
    const Samples slow{.framesPerSecond = Mixer::FramesPerSecond / 2, .values = {0, 16384}};
    const Samples stereo{.channels = 2, .framesPerSecond = Mixer::FramesPerSecond, .values = {-8192, 8192, 0, 32767}};
    mixer.Start(1, std::make_shared<Samples>(slow), 0, {.loops = true});
    mixer.Start(2, std::make_shared<Samples>(stereo), 0, {});
    std::vector<float> stream(10);
    mixer.Mix(stream);
    // These are five stereo frames. The slow loop is interpolated to 0, 0.25, 0.5, 0.25, 0 on both
    // sides, and the stereo sound adds to the first two frames. In the second, 0.25 plus nearly 1
    // would pass full scale, so it is held just below 1.
    EXPECT_THAT(stream, ElementsAre(-0.25f, 0.25f, 0.25f, FloatNear(0.99f, 0.009f), 0.5f, 0.5f, 0.25f, 0.25f, 0, 0));
}

}  // namespace
}  // namespace engine
