/*
 * Fills a clip with samples, either decoded from a recording or made from a recipe. `Read` decodes
 * a recording at once, but of a recipe it keeps only the settings and a row of empty takes, which
 * `GetSamples` fills when their turn comes. `IsReady` may begin the first take of a long recipe on
 * its own thread; `GetSamples` then collects that result, and waits if it must. Both are const yet
 * change mutable members without a lock, so calls for one clip must not overlap.
 */
#include "engine/audio/Sound.hpp"

#include <algorithm>
#include <cstring>
#include <future>

#define STB_VORBIS_HEADER_ONLY
#include <SDL_audio.h>
#include <stb/stb_vorbis.h>

#include "engine/assets/ContentNode.hpp"
#include "engine/audio/SoundRecipe.hpp"
#include "engine/audio/Speaker.hpp"
#include "engine/core/Error.hpp"
#include "engine/core/Numbers.hpp"

namespace engine {
namespace {

constexpr int HighestRate = 192'000;

/// Empty samples in this format; more than two channels are mixed down.
Samples SamplesOf(int channels, int framesPerSecond) {
    if (channels < 1 || framesPerSecond < 1 || framesPerSecond > HighestRate) Fail("its format is not supported");
    return {.channels = std::min(channels, 2), .framesPerSecond = framesPerSecond};
}

void CheckSize(std::size_t valueCount) {
    if (valueCount > Samples::MostValues) Fail("it is too long");
}

Samples DecodeWav(std::span<const std::uint8_t> file) {
    CheckSize(file.size() / sizeof(std::int16_t));
    SDL_AudioSpec format{};
    Uint8* bytes = nullptr;
    Uint32 byteCount = 0;
    // The 1 has SDL close the stream, even when loading fails, so only `bytes` needs an owner.
    if (!SDL_LoadWAV_RW(SDL_RWFromConstMem(file.data(), Saturated<int>(file.size())), 1, &format, &bytes, &byteCount)) {
        Fail("it is no sound: {}", SDL_GetError());
    }
    // Stands before the next call that can throw, so the buffer is freed on every way out.
    const std::unique_ptr<Uint8, decltype(&SDL_FreeWAV)> owner(bytes, SDL_FreeWAV);

    Samples samples = SamplesOf(format.channels, format.freq);
    SDL_AudioCVT conversion{};
    // The rate stays as it is; only the number format and the channel count are converted.
    if (SDL_BuildAudioCVT(&conversion, format.format, format.channels, format.freq, AUDIO_S16SYS,
                          Saturated<Uint8>(samples.channels), format.freq) < 0) {
        Fail("its format is not supported");
    }
    // The conversion works in place, and needs room for its widest stage.
    samples.values.resize(std::size_t{byteCount} * Saturated<std::size_t>(conversion.len_mult) / 2 + 1);
    conversion.buf = reinterpret_cast<Uint8*>(samples.values.data());
    conversion.len = Saturated<int>(byteCount);
    std::copy_n(bytes, byteCount, conversion.buf);
    SDL_ConvertAudio(&conversion);
    // `len_cvt` counts bytes, so 4000 of them leave 2000 values.
    samples.values.resize(Saturated<std::size_t>(conversion.len_cvt) / 2);
    samples.values.shrink_to_fit();
    return samples;
}

Samples DecodeOgg(std::span<const std::uint8_t> file) {
    int error = 0;
    const std::unique_ptr<stb_vorbis, decltype(&stb_vorbis_close)> decoder(
        stb_vorbis_open_memory(file.data(), Saturated<int>(file.size()), &error, nullptr), stb_vorbis_close);
    if (!decoder) Fail("it is no sound: error {} of the decoder", error);

    const stb_vorbis_info format = stb_vorbis_get_info(decoder.get());
    Samples samples = SamplesOf(format.channels, Saturated<int>(format.sample_rate));
    // Piece by piece: the length that the file claims may be a lie.
    std::array<std::int16_t, 4096> piece{};
    // The decoder answers with frames per channel, and with 0 at the end. In two channels a full
    // piece is 2048 frames.
    while (const int frames = stb_vorbis_get_samples_short_interleaved(decoder.get(), samples.channels, piece.data(),
                                                                       Saturated<int>(piece.size()))) {
        // Counts a whole piece, even if less has come, so the limit holds before the vector grows.
        CheckSize(samples.values.size() + piece.size());
        samples.values.insert(samples.values.end(), piece.begin(), piece.begin() + frames * samples.channels);
    }
    return samples;
}

double EnergyOf(const Samples& samples) {
    double energy = 0;
    for (const double value : samples.values) energy += value * value;
    return energy;
}

/// Chance gives one take a sharper edge than another, and would make it the quieter one.
void MakeAsLoudAs(const Samples& first, Samples& samples) {
    // Energy goes with the square of loudness, hence the root: a take with a quarter of the first
    // one's energy is doubled.
    const double gain = std::sqrt(EnergyOf(first) / EnergyOf(samples));
    for (std::int16_t& value : samples.values) value = Whole<std::int16_t>(value * gain);
}

}  // namespace

struct Sound::Work {
    std::future<Samples> samples;
};

float Sound::Length() const { return recipe ? recipe->Length() : static_cast<float>(takes.front()->Seconds()); }

const std::shared_ptr<const Samples>& Sound::GetSamples() const {
    const std::size_t take = nextTake++ % takes.size();
    // The exchange clears `work` first, since a future gives its result only once. `get` also
    // passes on an exception from the thread.
    if (const std::shared_ptr<Work> begun = std::exchange(work, nullptr))
        takes.front() = std::make_shared<Samples>(begun->samples.get());
    if (!takes[take]) {
        Samples made = recipe->Synthesise(static_cast<int>(take));
        if (take > 0) MakeAsLoudAs(*takes.front(), made);
        takes[take] = std::make_shared<Samples>(std::move(made));
    }
    return takes[take];
}

bool Sound::IsReady() const {
    constexpr float LongSeconds = 5;
    // Only the first take is made ahead. A short recipe counts as ready although `GetSamples` has
    // yet to work it out.
    if (takes.front() || Length() < LongSeconds) return true;
    if (!work) {
        // Copies the shared pointer, so the thread keeps the recipe alive and never touches the
        // clip.
        const auto synthesise = [recipe = recipe] { return recipe->Synthesise(); };
        work = std::make_shared<Work>(Work{std::async(std::launch::async, synthesise)});
    }
    return work->samples.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

void Sound::Read(const ContentFile& file) {
    if (!file.Path().ends_with(".json")) {
        takes = {std::make_shared<Samples>(file.Path().ends_with(".wav") ? DecodeWav(file.Bytes())
                                                                         : DecodeOgg(file.Bytes()))};
        return;
    }
    const ContentNode json = file.Json();
    Held<Sound> model;
    json["like"].Read(model);
    SoundRecipe read = model && model->recipe ? *model->recipe : SoundRecipe();
    json.ReadFields(read, {"like"});
    read.Check();
    takes.assign(static_cast<std::size_t>(read.takes), nullptr);
    recipe = std::make_shared<SoundRecipe>(std::move(read));
    if (Speaker::GetMixer()) IsReady();  // music is begun long before it is needed
}

}  // namespace engine
