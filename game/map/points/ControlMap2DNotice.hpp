#pragma once

#include <string_view>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Grid;
class Widget;
}  // namespace engine

namespace game {

/// A badge on a button of the world map: a count, "New", "Sale" or "!". It stands beside its label, and the name of
/// the button above it says what it tells. The names are listed in the source file.
class ControlMap2DNotice : public Component {
public:
    Ref<Grid> grid;     ///< of the boosts' buttons, which show only while their trial lasts; may be none
    Ref<Widget> plate;  ///< shown while the badge says something; may be none

    /// Fills the badge, now and whenever its subject changes.
    void RegisterListener();
    void DetectNotificationShow();
    /// For a badge without such a name.
    void Say(std::string_view text);

    static void Describe(ClassList<ControlMap2DNotice>& it);

private:
    void OnStart() override { RegisterListener(); }
    void OnFrame() override;
};

}  // namespace game
