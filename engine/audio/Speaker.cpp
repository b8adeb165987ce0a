/*
 * Plays the mixer's sound on the default SDL device. Opening builds an Output, whose Mixer SDL
 * then asks for samples through FillBuffer, on a thread of SDL's own. While no Output exists,
 * pausing does nothing and the mixer is null.
 */
#include "engine/audio/Speaker.hpp"

#include <SDL.h>

#include "engine/audio/Mixer.hpp"
#include "engine/core/Log.hpp"
#include "engine/core/Static.hpp"

namespace engine {
namespace {

constexpr Uint16 FramesPerBuffer = 1024;

void FillBuffer(void* mixer, Uint8* bytes, int byteCount) {
    // SDL counts bytes: 1024 stereo frames are 8192 bytes, thus 2048 floats.
    const std::size_t count = static_cast<std::size_t>(byteCount) / sizeof(float);
    static_cast<Mixer*>(mixer)->Mix({reinterpret_cast<float*>(bytes), count});
}

struct Output {
    Output() {
        if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return;
        const SDL_AudioSpec format{.freq = Mixer::FramesPerSecond,
                                   .format = AUDIO_F32SYS,
                                   .channels = 2,
                                   .samples = FramesPerBuffer,
                                   .callback = FillBuffer,
                                   .userdata = &mixer};
        // The last 0 forbids a changed format: SDL converts, and FillBuffer can count on stereo
        // floats.
        device = SDL_OpenAudioDevice(nullptr, 0, &format, nullptr, 0);
    }

    ~Output() {
        // This ends the callbacks, so it must come before the mixer is destroyed.
        if (device) SDL_CloseAudioDevice(device);
        if (SDL_WasInit(SDL_INIT_AUDIO)) SDL_QuitSubSystem(SDL_INIT_AUDIO);
    }

    Mixer mixer;
    SDL_AudioDeviceID device = 0;
};
Static<std::unique_ptr<Output>> output;

}  // namespace

void Speaker::Open() {
    if (*output) return;
    *output = std::make_unique<Output>();
    // SDL opens a device paused, so it has to be set going.
    if ((*output)->device) return Pause(false);
    Log::Info("There will be no sound: {}", SDL_GetError());
    Close();
}

void Speaker::Close() { output->reset(); }

void Speaker::Pause(bool paused) {
    if (*output) SDL_PauseAudioDevice((*output)->device, paused);
}

Mixer* Speaker::GetMixer() { return *output ? &(*output)->mixer : nullptr; }

}  // namespace engine
