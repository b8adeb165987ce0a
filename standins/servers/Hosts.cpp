#include "standins/servers/Hosts.hpp"

#include "engine/core/Clock.hpp"
#include "engine/core/DataText.hpp"
#include "engine/core/Text.hpp"
#include "engine/input/Device.hpp"
#include "engine/net/HttpRequest.hpp"
#include "engine/net/Net.hpp"
#include "engine/services/Settings.hpp"
#include "engine/services/local/StateFile.hpp"
#include "game/hub/AutoDetectCountry.hpp"
#include "game/online/GiftCodeEvent.hpp"
#include "standins/Outages.hpp"
#include "standins/platform/TestSocial.hpp"
#include "standins/servers/Cdn.hpp"
#include "standins/servers/GameServer.hpp"
#include "standins/servers/LiveEvents.hpp"
#include "standins/servers/SeasonServer.hpp"

namespace standins {
namespace {

using Reply = Net::Reply;

constexpr int BadRequest = 400;
constexpr int NotFound = 404;
constexpr int ServerError = 500;

/// The game asks who has joined without naming the player.
constexpr std::string_view NameOfEveryInviter;

constexpr StateFile GameRecordsFile("local-game-server.state");
constexpr StateFile SeasonRecordsFile("local-season-server.state");

GameServer::Gift GiftFrom(const Value& json) {
    using Type = GiftCodeEvent::GiftCodeType;
    constexpr std::pair<std::string_view, Type> Kinds[] = {{"gold", Type::PAYMONEY},
                                                           {"cash", Type::GAMEMONEY},
                                                           {"tokens", Type::EVENT_HALLOWEEN16_TOKEN},
                                                           {"skin", Type::GUN_SKIN}};
    for (const auto& [name, type] : Kinds) {
        if (!json[name].IsNone()) return {static_cast<int>(type), json[name].ToInt(), json["gun"].ToText()};
    }
    return {};
}

GameServer StartGameServer() {
    GameServer server;
    server.records = GameRecords::FromJson(GameRecordsFile.Read());
    for (const auto& [code, gift] : ReadContent("StandIns/GiftCodes")) server.gifts[code] = GiftFrom(gift);
    server.keep = [](const GameRecords& records) { return GameRecordsFile.Write(records.ToJson()); };
    server.addOffers = LiveEvents::AddWindows;
    return server;
}

SeasonServer StartSeasonServer() {
    SeasonServer server;
    server.records = SeasonRecords::FromJson(SeasonRecordsFile.Read());
    server.rivals = Rivals::FromJson(ReadContent("StandIns/Rivals"));
    server.keep = [](const SeasonRecords& records) { return SeasonRecordsFile.Write(records.ToJson()); };
    return server;
}

Static<GameServer> gameServer{StartGameServer};
Static<SeasonServer> seasonServer{StartSeasonServer};
Static<Cdn> cdn;

template <class Server>
Reply AnswerCommand(Server& server, const HttpRequest& request) {
    const std::optional<Command> command = Command::Open(request.SentBytes());
    if (!command) return {.status = BadRequest};
    const Bytes reply = server.Answer(*command, Clock::Utc()).toByteArray();
    std::optional<std::string> arriving = WhatArrives(command->id, {reply.begin(), reply.end()});
    return arriving ? Reply{.body = std::move(*arriving)} : Reply{.status = 0};
}

Reply AsGameServer(const HttpRequest& request) { return AnswerCommand(*gameServer, request); }

Reply AsSeasonServer(const HttpRequest& request) { return AnswerCommand(*seasonServer, request); }

Reply AsFeedbackServer(const HttpRequest& request) {
    const bool isKept = gameServer->TakeFeedback({request.SentBytes().begin(), request.SentBytes().end()});
    return isKept ? Reply{.body = R"({"result":1})"} : Reply{.status = ServerError};
}

Reply AsCdn(const HttpRequest& request) {
    const std::string path = Split(request.Address(), '?')[0];
    std::optional<std::string> file = cdn->File(Split(path, '/').back(), Clock::Utc());
    return file ? Reply{.body = std::move(*file)} : Reply{.status = NotFound};
}

// The game asks for London's time; UTC is that in winter.
Reply AsTimeService(const HttpRequest&) {
    const ValueMap reply{{"status", "OK"}, {"formatted", FormatDate(Clock::Utc(), "yyyy-MM-dd HH:mm:ss")}};
    return {.body = WriteJson(reply)};
}

// The player is where the device's locale says.
Reply AsCountryService(const HttpRequest&) {
    return {.body = WriteJson(ValueMap{{"countryCode", Device::Info().country}})};
}

Reply AsSocialNetwork(const HttpRequest& request) {
    std::optional<std::string> picture = TestSocial::PictureAt(request.Address());
    return picture ? Reply{.body = std::move(*picture)} : Reply{.status = NotFound};
}

struct Host {
    std::string_view setting;  ///< names the real one
    std::string_view address;  ///< as the setting takes it; no machine anywhere has a name in ".invalid"
    Reply (*answer)(const HttpRequest&);
};

constexpr Host AllHosts[] = {
    {Settings::GameServer, "game.invalid:8001", AsGameServer},
    // The game sends its feedback to the game server's host, unless a setting names another.
    {"", "game.invalid:8002", AsFeedbackServer},
    {Settings::SeasonServer, "seasons.invalid:8003", AsSeasonServer},
    {Settings::TestSeasonServer, "test-seasons.invalid:8086", AsSeasonServer},
    {Settings::Cdn, "http://cdn.invalid", AsCdn},
    {"socialWebPageLink", "http://social.invalid/", AsSocialNetwork},
    {"timeService", "http://time.invalid", AsTimeService},
    {AutoDetectCountry::getCountryCodeURL, "https://country.invalid", AsCountryService},
};

/// The name and the port in an address, which need not have a scheme.
std::string_view MachineIn(std::string_view address) {
    constexpr std::string_view SchemeEnd = "://";
    if (Contains(address, SchemeEnd)) address.remove_prefix(address.find(SchemeEnd) + SchemeEnd.size());
    return address.substr(0, address.find_first_of("/?"));
}

/// Null for a request to anybody else.
const Host* HostOf(const HttpRequest& request) {
    for (const Host& host : AllHosts) {
        if (MachineIn(host.address) == MachineIn(request.Address())) return &host;
    }
    return nullptr;
}

Reply AnswerOrFail(const HttpRequest& request) {
    if (HasOutage()) return {.status = 0};
    const Host& host = *HostOf(request);
    try {
        return host.answer(request);
    } catch (const std::exception& error) {
        Log::Error("the stand-in at {} fails: {}", host.address, error.what());
        return {.status = ServerError};
    }
}

}  // namespace

void WelcomeInvitedFriend() { gameServer->AddInvitee(std::string(NameOfEveryInviter)); }

void NameHosts() {
    for (const Host& host : AllHosts) {
        if (!host.setting.empty() && !Settings::Has(host.setting)) Settings::Set(host.setting, host.address);
    }
}

void InstallHosts() {
    NameHosts();
    Net::SetStandIn(AnswerOrFail, [](const HttpRequest& request) { return HostOf(request) != nullptr; });
}

}  // namespace standins
