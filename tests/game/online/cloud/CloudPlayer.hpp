#pragma once

#include "engine/assets/Preferences.hpp"
#include "engine/core/Text.hpp"
#include "engine/services/local/LocalGameServices.hpp"
#include "game/online/ZClient.hpp"
#include "game/online/cloud/SyncDataController.hpp"
#include "game/profile/UserData.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/game/support/TestServer.hpp"
#include "tests/support/Testing.hpp"

namespace game {

using Fault = TestServer::Fault;

inline constexpr int AskCommand = 102;
inline constexpr int LoadCommand = 103;
inline constexpr int SaveCommand = 104;

/// The platform, where "ann" can sign in.
inline LocalGameServices& PlatformWithAnn() {
    auto& platform = Services::Get<LocalGameServices>();
    platform.accountId = "ann";
    platform.accountName = "Ann";
    return platform;
}

/// An online hub with the screen shell. The player has rank 3 and 30 gold, and is not signed in yet.
class CloudPlayer : public ::testing::Test {
protected:
    CloudPlayer() {
        hub->client = hub->Object().Add<ZClient>();
        hub->SetIsNetworkAvailable(true);
        profile.level = 3;
        profile.payMoney = 30;
        profile.gameMoney = 3000;
    }

    void SignIn() {
        platform.isSignedIn = true;
        profile.SetGgid("ann");
    }

    /// Ann's game from another device: rank 12, 500 gold, 70,000 cash.
    void PutCloudCopy() {
        const UserData local = profile;
        profile.SetGgid("ann");
        profile.level = 12;
        profile.payMoney = 500;
        profile.gameMoney = 70'000;
        server.PutSave(profile.ggid(), profile.ToBinayData());
        profile = local;
    }

    /// Runs until the message box says this, for longer than any time-out.
    static bool BoxComesToSay(std::string_view text) {
        return RunUntil([text] { return Contains(MessageBoxText(), text); }, 70 * 60);
    }

    bool IsSyncScreenShowing() const {
        const Ref<SceneObject> screen = gui->guiSyncDataController->guiObject;
        return screen && screen->IsActive();
    }

    TestServer server;
    LocalGameServices& platform = PlatformWithAnn();
    Ref<ZSystem> hub = NewPlayersHub();
    Ref<GuiManager> gui = PutUpShell();
    UserData& profile = *hub->userData;
};

}  // namespace game
