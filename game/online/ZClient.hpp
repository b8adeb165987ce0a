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

    /// Saves a synchronised profile, unless another device has saved since: then the player is asked.
    void UpdateCopy();

    /// Whether a copy may be about to replace the profile. What is given to the player now would be lost.
    static bool IsLoading();
    /// Has a load that is under way fail, even if its copy still comes: the player has gone on playing.
    void GiveUpLoad() { ++latestLoad; }

    enum class Deletion { NoAnswer, Refused, Done };

    /// Deletes the copy, once a save that is under way has ended. From then on no save brings it back, until the player
    /// keeps the game after all: without an answer that is at once.
    void DeleteUserData(Handler<Deletion> callback);
    void SaveAgain();

    /// Reports the result code of `HttpClient`, and does not read the reply.
    void AskUserDataVisible(Handler<int> callback);

    /// The bare commands.
    static void DoLoadUserData(std::string_view id, ReplyHandler callback);
    static void DoAskUserDataVisible(std::string_view id, ReplyHandler callback);
    static void DoSaveUserData(std::string_view id, ByteView data, ReplyHandler callback);

private:
    Routine DeleteAfterSaves(Handler<Deletion> callback);
    void TakeDeletionReply(int code, ByteView reply, const Handler<Deletion>& callback);

    int latestLoad = 0;
    int loadsUnderWay = 0;
    int savesUnderWay = 0;
    bool isCopyDeleted = false;  ///< or about to be
    bool isUpdating = false;     ///< the copy is being looked at; what is saved then will be up to date
};

}  // namespace game
