#pragma once

#include "engine/core/Text.hpp"
#include "engine/services/Settings.hpp"
#include "engine/services/local/LocalSocial.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/social/FacebookEventManager.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/support/Testing.hpp"

namespace game {

/// A new player with the screen shell, who can log in to the social network as "ann".
class SocialPlayer : public ::testing::Test {
protected:
    SocialPlayer() {
        Settings::Set("socialPageId", "page");
        Settings::Set("socialWebPageLink", "https://network.example/");
        network.accountId = "ann";
        profile.AP = {ActionPoint()};
        RunFrames(3);
    }

    void LogIn() {
        network.LogIn({}, {});
        RunFrames(4);
        network.requests.clear();
    }

    /// The paths asked for since the last call.
    std::vector<std::string> TakeRequests() {
        std::vector<std::string> paths;
        for (const LocalSocial::Asked& asked : std::exchange(network.requests, {})) paths.push_back(asked.path);
        return paths;
    }

    /// What the dialog or request asked for last was given.
    Value LastForm() const { return network.requests.back().form; }

    LocalSocial& network = Services::Get<LocalSocial>();
    Ref<ZSystem> hub = NewPlayersHub();
    Ref<GuiManager> gui = PutUpShell();
    UserData& profile = *hub->userData;
    FacebookEventManager& social = *(hub->facebookEventManager = hub->Object().Add<FacebookEventManager>());
    FacebookManager& wrapper = social.facebookManager;
};

}  // namespace game
