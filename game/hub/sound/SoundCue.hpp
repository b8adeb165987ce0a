#pragma once

#include <string>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class SoundSource;
}

namespace game {

/// Lets content play sound effects, under the player's settings: an effect as it appears, and a clip by its events.
class SoundCue : public Component {
public:
    std::string sound;   ///< plays each time that the object comes on; may be empty
    bool loops = false;  ///< `sound` goes on until the object goes off, as rain does

    /// For clip events, whose value is the sound's path.
    void PlaySound(const std::string& path);

    static void Describe(ClassList<SoundCue>& it);

private:
    void OnEnable() override { isDue = !sound.empty(); }
    void OnFrame() override;
    void KeepPlaying();

    bool isDue = false;        ///< `sound` waits for a frame, since a pool switches its new copies on and off at once
    Ref<SoundSource> lasting;  ///< plays what loops
};

}  // namespace game
