#pragma once

namespace engine {

class Mixer;

/// The sound device. Closed at rest: then all is silent, and nothing else differs.
class Speaker {
public:
    /// Without a device it says so in the log and stays closed.
    static void Open();
    static void Close();
    /// Holds all sound while the program is in the background.
    static void Pause(bool paused);

    /// What it plays; null while it is closed.
    static Mixer* GetMixer();
};

}  // namespace engine
