#pragma once

namespace engine {

/// Makes the engine's components known to templates and scenes. Called once, before anything is loaded.
void ListEngineClasses();

/// The frame, and the life of the program round it.
class App {
public:
    /// Runs one frame: 1/60 s times the time scale. Its body is the list of the frame's steps.
    static void RunFrame();

    /// The program goes to the background or comes back. When a pause returns, the preferences are on disk.
    static void Pause(bool paused);
    static void Focus(bool focused);

    /// Ends the program: `OnQuit`, then all objects go, then the preferences are written.
    static void Close();
    /// Destroys all objects without `OnQuit` and clears every `Static`: the state between two tests.
    static void Reset();
};

}  // namespace engine
