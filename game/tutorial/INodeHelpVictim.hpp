#pragma once

#include "game/tutorial/INode.hpp"

namespace game {

/// Moves the battle's view to the person to protect, or back. One that starts at `HIDE_ALL_CONTROL` leaves the view
/// close up and the controls away; one that starts at `ZOOM_OUT_VICTIM` gives them back.
class INodeHelpVictim : public INode {
public:
    enum class STATE {
        HIDE_ALL_CONTROL,
        WAIT_TIME,
        FIND_VICTIM,
        ZOOM_TO_VICTIM,
        END_ZOOM,
        ZOOM_OUT_VICTIM,
        SHOW_ALL_CONTROL,
        END_STEP
    };

    // Of the field of view, in degrees.
    static constexpr float timeZoom = 40;  ///< a second
    static constexpr float maxZoom = 11;
    static constexpr float defaultFOV = 45;

    STATE _state = STATE::FIND_VICTIM;

    bool Active(const ConfigStoryLine& story) override;
    void Withdraw() override { GiveControlsBack(); }

    /// Shows the HUD and the gun again, and lets the player turn.
    static void GiveControlsBack();

    static void Describe(ClassList<INodeHelpVictim>& it);

private:
    void OnFrame() override;

    float waitSeconds = 0.3f;
};

}  // namespace game
