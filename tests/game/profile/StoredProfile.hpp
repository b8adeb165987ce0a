#pragma once

#include <set>
#include <string>

#include "engine/assets/Preferences.hpp"
#include "game/events/EventStatics.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/game/support/FullProfile.hpp"
#include "tests/support/Testing.hpp"

namespace game {

/// A hub with a new player's profile that may be saved.
class StoredProfile : public ::testing::Test {
protected:
    StoredProfile() { Restart(); }

    /// A new hub over the same preferences, before its load.
    void Restart() {
        if (hub) hub->Object().DestroyNow();
        ModManager::Instance() = ModManager();
        hub = NewPlayersHub();
    }

    UserData& profile() { return *hub->userData; }

    /// An event of this form with its boss challenge, and both special offers.
    static void RunEverything(int form) {
        *EventStatics::Form = form;
        *EventStatics::EVENT_BOSS_CHALLENGE = true;
        *EventStatics::currentEventCodeNumer = 49;
        *EventStatics::currentMonkeyEventCodeNumer = 3;
        ServerConfigManager::instance()->hasSpecialOfferFromServer = true;
        ServerConfigManager::instance()->hasSpecialOfferForm2FromServer = true;
    }

    /// The names of the fields in which the live profile differs from `other`.
    std::set<std::string> FieldsOtherThanIn(const UserData& other) {
        std::set<std::string> names;
        UserData listed = other;
#define COMPARE_FIELD(name)                                   \
    if (!(profile().name == other.name)) names.insert(#name); \
    listed.name = profile().name;
        EVERY_PROFILE_FIELD(COMPARE_FIELD)
#undef COMPARE_FIELD
        if (!(listed == profile())) names.insert("one that EVERY_PROFILE_FIELD lacks");
        return names;
    }

    /// The fields that only events of the other form store.
    static std::set<std::string> FieldsOfOtherForm(int form) {
        if (form == 1) return {"claimRankRewardEvent2"};
        return {"SilverBoxOpened", "GoldenBoxOpened",      "skinPackListPurchased",
                "eventQuestData",  "eventQuestNewFeature", "eventQuestClaimedBigReward"};
    }

    static std::string ModTexts() {
        return ModManager::Instance().SlotToString() + ModManager::Instance().ModInventoryToString();
    }

    Ref<ZSystem> hub;
};

}  // namespace game
