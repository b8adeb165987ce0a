#pragma once

#include <string>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Sprite;
}

namespace game {

/// Shows the logos at the start, while it starts the outside services. Then it puts up the title menu and switches
/// its own object off.
class LogoController : public Component {
public:
    Ref<Sprite> spriteRenderer;
    std::string publisher;  ///< a sprite's name, like the next; either may be empty
    std::string developer;
    float timeShowPerLogo = 0;      ///< seconds
    float delayTimeInitRunner = 0;  ///< the real time at which it begins

    /// Plays the intro movie over the whole screen, unless the device is a weak one. The start does not call it.
    static void PlayVideo();

    static void Describe(ClassList<LogoController>& it);

private:
    enum class MyStep { ShowPublisher, ShowDeveloper, Done };

    void OnStart() override;
    void OnFrame() override;

    void Init();
    /// Answers whether the logo has had its time.
    bool ShowLogo(const std::string& logo);
    void ShowTitleMenu();

    bool isInit = false;
    MyStep currentStep = MyStep::ShowPublisher;
    double start_time = 0;  ///< the real time at which the present logo began
};

}  // namespace game
