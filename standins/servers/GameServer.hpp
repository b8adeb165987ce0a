#pragma once

#include <functional>
#include <map>
#include <string>

#include "engine/core/Date.hpp"
#include "standins/servers/Command.hpp"
#include "standins/servers/GameRecords.hpp"
#include "standins/servers/RecordKeeper.hpp"

namespace standins {

/// The game server: time, remote configuration, cloud copies, invites, gift codes, orders and feedback.
/// It uses nothing of the engine's state, so that a test can run it behind real HTTP on a thread of its own.
class GameServer : public RecordKeeper<GameRecords> {
public:
    /// What a gift code pays. For a gun, `amount` is its skin. The server strikes no code off, since its answer may be
    /// lost: the profile notes what it was given, and refuses that itself.
    struct Gift {
        int type = 0;  ///< a `GiftCodeEvent::GiftCodeType`
        int amount = 0;
        std::string gunName;
    };

    /// The server's wall clock is so far ahead of UTC.
    static constexpr Duration Zone{7 * Duration::StepsPerHour};

    std::map<std::string, Gift> gifts;  ///< by code

    /// Adds what is on offer to the remote configuration. May be none.
    std::function<void(FBEncode& configuration, Date utc)> addOffers;

    FBEncode Answer(const Command& command, Date utc);
    /// Answers whether it was kept.
    bool TakeFeedback(std::string text);
    /// Notes a friend who has joined, for when the inviter next asks.
    FBEncode AddInvitee(const std::string& inviter);

    /// A moment as the server writes it.
    static std::string TimeText(Date utc);

private:
    FBEncode Configuration(Date utc) const;
    FBEncode Headline(const std::string& player) const;
    FBEncode Load(const std::string& player) const;
    FBEncode Save(const std::string& player, ByteView profile);
    FBEncode DeleteAccount(const std::string& player);
    FBEncode TakeNewInvitees(const std::string& inviter);
    FBEncode Redeem(const std::string& code) const;
};

}  // namespace standins
