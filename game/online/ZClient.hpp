#pragma once

#include <string_view>

#include "engine/scene/Component.hpp"
#include "game/online/HttpClient.hpp"
#include "game/online/SaveLoadResultCode.hpp"

namespace game {

/// Keeps a copy of the profile on the game server, under the player's game-services id.
class ZClient : public Component {
public:
    /// Both report a `SaveLoadResultCode`: `FAILED` at once without a connection or an id, and a load also while the
    /// player is signed out, a save also after a failed local load. One that fails leaves the profile as it was.
    void LoadUserData(Handler<int> callback);
    void SaveUserData(Handler<int> callback);

    /// Reports the result code of `HttpClient`, and does not read the reply.
    void AskUserDataVisible(Handler<int> callback);

    /// The bare commands.
    static void DoLoadUserData(std::string_view id, ReplyHandler callback);
    static void DoAskUserDataVisible(std::string_view id, ReplyHandler callback);
    static void DoSaveUserData(std::string_view id, ByteView data, ReplyHandler callback);
};

}  // namespace game
