#pragma once

#include <string>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// A gun on a screen: its model, drawn by the `ScreenModel` of the same object. With a `Widget` there too, the model
/// follows that one's size, so it can be anchored.
class GunPicture : public Component {
public:
    /// Shows nothing for an unknown gun. Skin 0 is the gun's own look, which also stands in until a skin has come.
    void Show(int gunId, int skinIndex = 0);
    /// The same, but a gun whose model is not at hand is fetched, and shown once it has come.
    void ShowOrFetch(int gunId, int skinIndex = 0);

    static void Describe(ClassList<GunPicture>&) {}

private:
    void OnLateFrame() override;

    std::string skinName;      ///< of the skin asked for last; empty for the own look
    std::string awaitedModel;  ///< the animation name of a gun that is being fetched; else empty
    int awaitedGun = -1, awaitedSkin = 0;
};

}  // namespace game
