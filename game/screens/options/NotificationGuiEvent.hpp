#pragma once

#include <array>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class Sprite;
}  // namespace engine

namespace game {

/// The panel of the settings screen that switches each kind of reminder: the daily bonus, the daily trial (stored as
/// that of the quests), energy (as that of events) and the gunsmith's. A `sender` is the switch that was clicked.
class NotificationGuiEvent : public Component {
public:
    /// Opens the panel.
    void Show();

    // Each changes the profile at once.
    void NotifyDailyClick(Ref<SceneObject> sender) { Flip(Daily, sender); }
    void NotifyDailyQuestClick(Ref<SceneObject> sender) { Flip(DailyQuest, sender); }
    void NotifyEventClick(Ref<SceneObject> sender) { Flip(Event, sender); }
    void NotifyGunRepairedClick(Ref<SceneObject> sender) { Flip(GunRepaired, sender); }

    /// Closes the panel, and the pending reminders follow. The changes are stored with the next save.
    void Save();
    /// Closes it and takes the changes back.
    void Back();

    static void Describe(ClassList<NotificationGuiEvent>& it);

private:
    enum Kind { Daily, DailyQuest, Event, GunRepaired, KindCount };
    struct Row {
        bool& isOn;  ///< in the profile
        Ref<Label> state;
        Ref<Sprite> mark;
    };

    std::array<Row, KindCount> Rows() const;
    void Flip(Kind kind, Ref<SceneObject> sender);
    void ShowState(const Row& row, Ref<SceneObject> sender) const;

    Ref<Label> lbDaily, lbDailyQuest, lbEvent, lbGunRepaired;
    Ref<Sprite> spDaily, spDailyQuest, spEvent, spGunRepaired;
    Colour blue;  ///< of a switch that is on
    Colour red;   ///< of one that is off

    std::array<bool, KindCount> atOpening{};  ///< what `Back` restores
};

}  // namespace game
