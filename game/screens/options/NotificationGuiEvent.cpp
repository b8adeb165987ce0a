/*
 * Edits four reminder flags directly in the profile, with a snapshot to undo them. `Show` paints
 * the rows and takes the snapshot, a click flips one flag, and then either `Save` keeps the result
 * or `Back` writes the snapshot over it.
 */
#include "game/screens/options/NotificationGuiEvent.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/notifications/LocalNotificationManager.hpp"

namespace game {

void NotificationGuiEvent::Describe(ClassList<NotificationGuiEvent>& it) {
    FIELDS(lbDaily, lbDailyQuest, lbEvent, lbGunRepaired);
    FIELDS(spDaily, spDailyQuest, spEvent, spGunRepaired, blue, red);
    METHODS(Show, NotifyDailyClick, NotifyDailyQuestClick, NotifyEventClick, NotifyGunRepairedClick, Save, Back);
}

// The order has to follow `Kind`, since `Flip` uses it as an index. The snapshot is filled and
// read in the same order.
std::array<NotificationGuiEvent::Row, NotificationGuiEvent::KindCount> NotificationGuiEvent::Rows() const {
    UserData& profile = Profile();
    return {{{profile.isNotifyDaily, lbDaily, spDaily},
             {profile.isNotifyDailyQuest, lbDailyQuest, spDailyQuest},
             {profile.isNotifyEvent, lbEvent, spEvent},
             {profile.isNotifyGunRepaired, lbGunRepaired, spGunRepaired}}};
}

void NotificationGuiEvent::Show() {
    bool* before = atOpening.data();
    for (const Row& row : Rows()) {
        ShowState(row, &row.mark->Object());
        *before++ = row.isOn;
    }
    Object().SetOn(true);
}

void NotificationGuiEvent::Flip(Kind kind, Ref<SceneObject> sender) {
    const Row row = Rows()[kind];
    // The row is const, but its `isOn` is a reference, so this writes to the profile.
    row.isOn = !row.isOn;
    ShowState(row, sender);
}

void NotificationGuiEvent::ShowState(const Row& row, Ref<SceneObject> sender) const {
    row.state->SetText(row.isOn ? "ON" : "OFF");
    // With no sender, or one without a sprite, only the text tells the state.
    if (const Ref<Sprite> mark = sender ? sender->Get<Sprite>() : nullptr) mark->SetColour(row.isOn ? blue : red);
}

void NotificationGuiEvent::Save() {
    const Ref<ZSystem> hub = ZSystem::instance();
    hub->MarkChanged();
    // The manager may be absent; the changes are marked for saving all the same.
    if (hub->notificationManager) hub->notificationManager->FollowSwitches();
    Object().SetOn(false);
}

void NotificationGuiEvent::Back() {
    const bool* before = atOpening.data();
    // Texts and colours are left alone, because the next `Show` paints them anew.
    for (const Row& row : Rows()) row.isOn = *before++;
    Object().SetOn(false);
}

}  // namespace game
