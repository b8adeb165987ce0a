/*
 * Plays a signed-in player against a test server, first for the cloud copy of the profile and then
 * for invited friends. Command 104 saves the profile, 103 loads it, 102 asks whether it is visible
 * and 106 asks for new friends. Requests of the cloud copy report one result to a handler, and
 * most tests then compare the live profile with what it was before. A failed request must leave
 * that profile as it was.
 */
#include <limits>

#include "engine/net/Net.hpp"
#include "engine/services/Settings.hpp"
#include "engine/services/local/LocalGameServices.hpp"
#include "game/events/EventStatics.hpp"
#include "game/online/ZClient.hpp"
#include "game/profile/UserData.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/game/support/TestServer.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

using namespace SaveLoadResultCode;
using Fault = TestServer::Fault;

struct OnlinePlayer : ::testing::Test {
    OnlinePlayer() {
        // Loading and saving both need this id; being signed in matters for loading alone.
        profile.SetGgid("abc");
        Services::Get<LocalGameServices>().isSignedIn = true;
    }

    TestServer server;
    Ref<ZSystem> hub = NewPlayersHub();
    // Refers into the hub's data, so it must be declared after `hub`.
    UserData& profile = *hub->userData;
};

struct CloudCopy : OnlinePlayer {
    /// The one result, which must come within the time-out.
    int ResultOf(void (ZClient::*request)(Handler<int>)) {
        results.clear();
        ((*client).*request)(Unowned([this](int result) { results.push_back(result); }));
        EXPECT_TRUE(RunUntil([&] { return !results.empty(); }, 16 * 60));
        // Gives a second, unwanted result the time to show up before the count is checked.
        RunFrames();
        EXPECT_EQ(results.size(), 1u);
        return results.at(0);
    }
    int Load() { return ResultOf(&ZClient::LoadUserData); }
    int Save() { return ResultOf(&ZClient::SaveUserData); }

    /// Puts a richer profile on the server, and leaves the live one as it is.
    Bytes PutRichCopy() {
        // The live profile holds 900 only while the record is made, so a copy that is wrongly
        // loaded shows up as a change.
        const int gold = std::exchange(profile.payMoney, 900);
        const Bytes record = profile.ToBinayData();
        profile.payMoney = gold;
        server.PutSave("abc", record);
        return record;
    }

    Ref<ZClient> client = hub->Object().Add<ZClient>();
    std::vector<int> results;
};

TEST_F(CloudCopy, WhatWasSavedIsLoaded) {
    profile.payMoney = 900;
    EXPECT_EQ(Save(), SUCCESS);
    EXPECT_TRUE(profile.isSynchonized);

    profile.payMoney = 1;
    profile.isSynchonized = false;
    hub->IsNewRegisterUser = true;
    EXPECT_EQ(Load(), SUCCESS);
    EXPECT_EQ(profile.payMoney, 900);
    EXPECT_TRUE(profile.isSynchonized);
    EXPECT_FALSE(hub->IsNewRegisterUser);

    EXPECT_EQ(ResultOf(&ZClient::AskUserDataVisible), HttpClient::Success);
    EXPECT_THAT(server.CommandIds(), ElementsAre(104, 103, 102));
    // The first 8 bytes of the body are skipped. The text is split in two because "\x03abc" would
    // take a, b and c as further hex digits.
    EXPECT_EQ(server.Requests().back().body.substr(8),
              "\x08\x01\x03"
              "abc");
}

TEST_F(CloudCopy, ASaveThatDoesNotKnowTheRunningEventKeepsItsProgress) {
    *EventStatics::currentEventCodeNumer = 3;
    profile.lazyEventTokens = 5;
    EXPECT_EQ(Save(), SUCCESS);

    *EventStatics::currentEventCodeNumer = profile.lazyEventTokens = 0;
    // This save knows no event and has no tokens, yet the 5 tokens saved under event 3 must still
    // come back.
    EXPECT_EQ(Save(), SUCCESS);
    *EventStatics::currentEventCodeNumer = 3;
    EXPECT_EQ(Load(), SUCCESS);
    EXPECT_EQ(profile.lazyEventTokens, 5);
}

TEST_F(CloudCopy, ABadReplyFailsAndChangesNothing) {
    const UserData before = profile;
    EXPECT_EQ(Load(), FAILED) << "there is no copy";
    for (const Fault fault : {Fault::Cut, Fault::Garbage, Fault::Empty, Fault::Refusal, Fault::Error, Fault::Late}) {
        SCOPED_TRACE(NameOf(fault));
        // Put back in each round, so that there is something a failing load could wrongly take
        // over.
        PutRichCopy();
        server.Spoil(103, fault);
        server.Spoil(104, fault);
        EXPECT_EQ(Load(), FAILED);
        EXPECT_EQ(Save(), FAILED);
        EXPECT_TRUE(profile == before);
    }
}

TEST_F(CloudCopy, AReplyThatBreaksOffAnywhereIsRefused) {
    const Bytes record = PutRichCopy();
    // Entry 0 marks success and entry 1 holds the profile. The loop cuts this reply to lengths of
    // 3 to 59 bytes.
    const std::string reply = WireRecord().Int(0, 1).Binary(1, std::string(record.begin(), record.end())).Encoded();
    const UserData before = profile;
    // Many of these lengths end between two entries of the profile, which then looks sound by itself.
    for (std::size_t length = 3; length < 60; ++length) {
        server.Answer(103, reply.substr(0, length));
        ASSERT_EQ(Load(), FAILED) << length;
    }
    EXPECT_TRUE(profile == before);
}

TEST_F(CloudCopy, ADamagedCopyInASoundReplyIsRefused) {
    Bytes record = PutRichCopy();
    // One stray byte after a sound record: the reply around it is whole, so the profile's own
    // reading has to notice.
    record.push_back(0x08);
    server.PutSave("abc", record);
    const UserData before = profile;
    EXPECT_EQ(Load(), FAILED);
    EXPECT_TRUE(profile == before);
    TakeLog();
}

TEST_F(CloudCopy, NothingIsSentWithoutAnIdOfThePlayersOwn) {
    // With a flavour set, an empty id would become "-beta" if it were checked after the suffix is
    // added. The check must come first.
    Settings::Set("buildFlavor", "beta");
    profile.SetGgid("");
    EXPECT_EQ(Save(), FAILED);
    EXPECT_EQ(Load(), FAILED);
    EXPECT_THAT(server.Requests(), IsEmpty());

    profile.SetGgid("abc");
    EXPECT_EQ(Save(), SUCCESS);
    EXPECT_TRUE(server.SaveOf("abc-beta"));
}

TEST_F(CloudCopy, APlayerWhoIsSignedOutSavesAndDoesNotLoad) {
    Services::Get<LocalGameServices>().isSignedIn = false;
    EXPECT_EQ(Save(), SUCCESS);
    EXPECT_EQ(Load(), FAILED);
    EXPECT_THAT(server.CommandIds(), ElementsAre(104));
}

TEST_F(CloudCopy, AHalfLoadedProfileIsNotSent) {
    // Sending a half-loaded profile would overwrite a good copy on the server.
    hub->isDataLoadOK = false;
    EXPECT_EQ(Save(), FAILED);
    EXPECT_THAT(server.Requests(), IsEmpty());
}

TEST_F(CloudCopy, ALateAnswerDoesNotTieTheProfileToAnotherAccount) {
    client->SaveUserData(Unowned([this](int result) { results.push_back(result); }));
    // The id changes while the save is still under way, so its success belongs to the old account.
    profile.SetGgid("other");
    ASSERT_TRUE(RunUntil([&] { return !results.empty(); }, 60));
    EXPECT_FALSE(profile.isSynchonized);
}

TEST_F(CloudCopy, OfflineBothFailAtOnce) {
    Net::SetReach(NetReach::None);
    client->LoadUserData(Unowned([this](int result) { results.push_back(result); }));
    client->SaveUserData(Unowned([this](int result) { results.push_back(result); }));
    // No frame has run, so both handlers were called within the requests themselves.
    EXPECT_THAT(results, ElementsAre(FAILED, FAILED));
}

struct Invites : OnlinePlayer {
    void Ask() {
        hub->AskSmartInviteUser("me");
        RunFrames();
    }
};

struct Listener : Tracked {
    void Hear() { ++calls; }
    int calls = 0;
};

TEST_F(Invites, EachFriendIsCountedOnceAndSaved) {
    Listener listener;
    hub->NewFriendNotifications.Add(&listener, &Listener::Hear);
    for (const char* inviter : {"me", "me", "somebody", "me"}) hub->RegisterSmartInviteUser(inviter);
    RunFrames();
    Ask();
    // The first question used up the three invites, so the second one adds nobody and does not
    // call the listener.
    Ask();
    EXPECT_EQ(profile.numOfOtherFriend, 3);
    EXPECT_EQ(listener.calls, 1);

    // Cleared in memory only; the 3 that comes back was read from the local save.
    profile.numOfOtherFriend = 0;
    ASSERT_TRUE(hub->LoadGameLocal());
    EXPECT_EQ(profile.numOfOtherFriend, 3);
}

TEST_F(Invites, OnlyAPositiveCountInASuccessCountsAndItNeverWraps) {
    profile.numOfOtherFriend = 5;
    // A success without a count, one with a negative count, and a failure with a good count.
    for (const WireRecord& reply :
         {WireRecord().Int(0, 1), WireRecord().Int(0, 1).Int(2, -4), WireRecord().Int(0, 0).Int(2, 4)}) {
        server.Answer(106, reply.Encoded());
        Ask();
        EXPECT_EQ(profile.numOfOtherFriend, 5);
    }
    constexpr int Most = std::numeric_limits<int>::max();
    // The player has 5 friends already, so the sum would overflow an int; it stops at the largest
    // value.
    server.Answer(106, WireRecord().Int(0, 1).Int(2, Most).Encoded());
    Ask();
    EXPECT_EQ(profile.numOfOtherFriend, Most);
}

}  // namespace
}  // namespace game
