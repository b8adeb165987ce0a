#include "tests/game/support/TestServer.hpp"

#include <condition_variable>
#include <map>
#include <mutex>
#include <utility>

#include <gtest/gtest.h>

#include "engine/core/Text.hpp"
#include "engine/net/Net.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/services/Settings.hpp"
#include "game/online/HttpClient.hpp"
#include "game/online/ServerTimeText.hpp"
#include "standins/servers/GameServer.hpp"
#include "standins/servers/SeasonServer.hpp"

// Envelope, hash and record are checked here by code that shares nothing with the game's, so that a fault in the game's
// cannot cancel itself out.

namespace game {
namespace {

using Fault = TestServer::Fault;
using Reply = LoopbackServer::Reply;
using Request = LoopbackServer::Request;

constexpr std::string_view BuildFolder = "/VH/live/Android/";
constexpr std::size_t EnvelopeSize = 8;
constexpr std::int32_t HashKey = -123456789;
constexpr double PatienceSeconds = 30;

std::string FullPath(std::string_view path) {
    return std::string(path.starts_with('/') ? "" : BuildFolder).append(path);
}

std::int32_t BigEndianAt(std::string_view bytes, std::size_t at) {
    std::uint32_t number = 0;
    for (const char byte : bytes.substr(at, 4)) number = number << 8 | static_cast<unsigned char>(byte);
    return static_cast<std::int32_t>(number);
}

std::int32_t HashOf(std::string_view payload) {
    std::int32_t sum = HashKey;
    const auto add = [&](std::int64_t number) { sum = static_cast<std::int32_t>(sum + number); };
    const auto byte = [&](std::size_t at) -> std::int32_t { return static_cast<unsigned char>(payload[at]); };
    const auto mix = [&](int left, std::int32_t more, int right) {
        sum ^= sum << left ^ more;
        add(sum >> right);
    };

    add(std::ssize(payload));
    for (; payload.size() >= 4; payload.remove_prefix(4)) {
        add(byte(0) + byte(1) * 256);
        mix(16, (byte(2) + byte(3) * 256) << 11, 11);
    }
    if (!payload.empty()) add(byte(0) + (payload.size() > 1 ? byte(1) * 256 : 0));
    if (payload.size() == 3) mix(16, byte(2) << 18, 11);
    if (payload.size() == 2) mix(11, 0, 17);
    if (payload.size() == 1) mix(10, 0, 1);
    mix(3, 0, 5);
    mix(4, 0, 17);
    mix(25, 0, 6);
    return sum;
}

std::optional<TestServer::Command> OpenEnvelope(std::string_view body) {
    if (body.size() < EnvelopeSize) return std::nullopt;
    const std::string_view payload = body.substr(EnvelopeSize);
    const std::int32_t hash = BigEndianAt(body, 4);
    const std::optional<WireRecord> record = WireRecord::Parse(payload);
    if (!record || (hash != HashOf(payload) && !(payload.empty() && hash == 0))) return std::nullopt;
    return TestServer::Command{BigEndianAt(body, 0), *record};
}

Bytes BytesOf(std::string_view text) { return {text.begin(), text.end()}; }

std::string Encoded(const FBEncode& record) { return {record.bytes().begin(), record.bytes().end()}; }

Reply Spoilt(std::string body, Fault fault) {
    if (fault == Fault::Error) return {.status = 500};
    if (fault == Fault::Garbage) body = "<html>Sign in to use this network</html>";
    if (fault == Fault::Cut) body.resize(body.size() / 2);
    if (fault == Fault::Empty) body.clear();
    return {.body = std::move(body)};
}

}  // namespace

struct TestServer::State {
    using Lock = std::unique_lock<std::mutex>;

    Reply ReplyToPost(const Request& request) {
        Lock lock(mutex);
        if (std::ranges::count(request.headers,
                               LoopbackServer::Headers::value_type("ContentType", "application/json"))) {
            server.TakeFeedback(request.body);
            return {.body = R"({"result":1})"};
        }
        const std::optional<Command> command = OpenEnvelope(request.body);
        if (!command) {
            ADD_FAILURE() << "a command with a wrong envelope, hash or record";
            return {.status = 400};
        }
        commands.push_back(*command);
        const Fault fault = AfterAnyDelay(lock, commandFaults[command->id]);
        if (fault == Fault::Refusal || fault == Fault::Error) return Spoilt(Encoded(standins::Outcome(false)), fault);
        return Spoilt(answers.contains(command->id) ? answers[command->id] : CarryOut(*command), fault);
    }

    Reply ReplyToGet(const Request& request) {
        Lock lock(mutex);
        const Fault fault = AfterAnyDelay(lock, fileFaults[request.path]);
        if (fault == Fault::Refusal || !files.contains(request.path)) return {.status = 404};
        return Spoilt(files[request.path], fault);
    }

    Fault AfterAnyDelay(Lock& lock, const Fault& fault) {
        faultsChanged.wait(lock, [&] { return fault != Fault::Late; });
        return fault;
    }

    std::string CarryOut(const Command& command) {
        const Bytes payload = BytesOf(command.payload.Encoded());
        standins::Command passedOn{.id = command.id};
        passedOn.payload.decode(payload);

        const std::optional<Date> wallClock = ParseDate(time, ServerTimeFormat);
        // No sound server writes such a time.
        if (!wallClock && command.id == 100) return WireRecord().Text(3, time).Encoded();
        if (!wallClock && command.id == 101) return WireRecord(configuration).Text(4, time).Encoded();
        const Date utc = wallClock.value_or(Date::None) - standins::GameServer::Zone;
        return Encoded(command.id < 200 ? server.Answer(passedOn, utc) : seasons.Answer(passedOn, utc));
    }

    bool IsLate(const HttpRequest& request, std::string_view root) {
        const Lock lock(mutex);
        const std::string body(request.SentBytes().begin(), request.SentBytes().end());
        if (request.IsPost()) return commandFaults[BigEndianAt(body, 0)] == Fault::Late;
        return fileFaults[Replace(Split(request.Address(), '?')[0], root, "")] == Fault::Late;
    }

    void EndDelays() {
        const Lock lock(mutex);
        const auto end = [](auto& faults) {
            for (auto& [subject, fault] : faults)
                if (fault == Fault::Late) fault = Fault::None;
        };
        end(commandFaults);
        end(fileFaults);
        faultsChanged.notify_all();
    }

    std::mutex mutex;
    std::condition_variable faultsChanged;
    std::map<int, Fault> commandFaults;
    std::map<std::string, Fault> fileFaults;
    std::map<int, std::string> answers;

    std::string time = "2030/01/15 12:00:00";
    WireRecord configuration;
    standins::GameServer server;
    standins::SeasonServer seasons;
    std::map<std::string, std::string> files;

    std::vector<Command> commands;
};

TestServer::TestServer() : state(std::make_shared<State>()) {
    state->server.addOffers = [this](FBEncode& reply, Date) {
        reply.addEntries(BytesOf(state->configuration.Encoded()));
    };
    http.Serve("/", [this](const Request& request) { return state->ReplyToPost(request); });
    PutFile(StatusFile, "alive");
    PutFile(TimeService, R"({"status":"OK","formatted":"2030-01-15 05:00:00"})");
    Connect();
}

TestServer::~TestServer() { state->EndDelays(); }

void TestServer::Connect() {
    const std::string root = Address();
    for (const auto name : {Settings::GameServer, Settings::FeedbackServer})
        Settings::Set(name, Replace(root, "http://", ""));
    Settings::Set(Settings::Cdn, root);
    Settings::Set("timeService", root);
    Settings::Set("commandHashKey", ToText(HashKey));

    Net::SetStandIn({});
    Net::SetReach(NetReach::LocalNetwork);
    Net::SetPatience(PatienceSeconds,
                     [kept = state, root](const HttpRequest& request) { return kept->IsLate(request, root); });
    if (HttpClient::instance()) return;
    const Ref<SceneObject> holder = Scenes::Make("HttpClient");
    holder->Add<HttpClient>();
    Scenes::Keep(holder);
}

void TestServer::ConnectSeasons() {
    Settings::Set(Settings::SeasonServer, Replace(Address(), "http://", ""));
    const State::Lock lock(state->mutex);
    state->seasons.rivals = standins::Rivals::FromJson(standins::ReadContent("StandIns/Rivals"));
}

void TestServer::SetTime(std::string text) {
    const State::Lock lock(state->mutex);
    state->time = std::move(text);
}

void TestServer::SetConfiguration(WireRecord entries) {
    const State::Lock lock(state->mutex);
    state->configuration = std::move(entries);
}

void TestServer::PutSave(std::string id, std::span<const std::uint8_t> record) {
    const State::Lock lock(state->mutex);
    state->server.records.cloudCopies[std::move(id)].assign(record.begin(), record.end());
}

std::optional<std::vector<std::uint8_t>> TestServer::SaveOf(const std::string& id) const {
    const State::Lock lock(state->mutex);
    const auto& copies = state->server.records.cloudCopies;
    return copies.contains(id) ? std::optional(copies.at(id)) : std::nullopt;
}

void TestServer::PutGiftCode(std::string code, int type, int amount, std::string gunName) {
    const State::Lock lock(state->mutex);
    state->server.gifts[std::move(code)] = {type, amount, std::move(gunName)};
}

void TestServer::PutFile(std::string_view path, std::string_view bytes) {
    http.Serve(FullPath(path), [this](const Request& request) { return state->ReplyToGet(request); });
    const State::Lock lock(state->mutex);
    state->files[FullPath(path)] = bytes;
}

void TestServer::PutFile(std::string_view path, std::span<const std::uint8_t> bytes) {
    PutFile(path, std::string(bytes.begin(), bytes.end()));
}

void TestServer::Spoil(int command, Fault fault) {
    const State::Lock lock(state->mutex);
    state->commandFaults[command] = fault;
    state->faultsChanged.notify_all();
}

void TestServer::Spoil(std::string_view path, Fault fault) {
    http.Serve(FullPath(path), [this](const Request& request) { return state->ReplyToGet(request); });
    const State::Lock lock(state->mutex);
    state->fileFaults[FullPath(path)] = fault;
    state->faultsChanged.notify_all();
}

void TestServer::Answer(int command, std::string bytes) {
    const State::Lock lock(state->mutex);
    state->answers[command] = std::move(bytes);
}

void TestServer::AnswerLate() {
    state->EndDelays();
    Net::WaitForAll();
}

std::vector<TestServer::Command> TestServer::Commands() const {
    const State::Lock lock(state->mutex);
    return state->commands;
}

std::vector<int> TestServer::CommandIds() const {
    std::vector<int> ids;
    for (const Command& command : Commands()) ids.push_back(command.id);
    return ids;
}

std::vector<std::string> TestServer::Downloads() const {
    std::vector<std::string> paths;
    for (const Request& request : Requests())
        if (request.method == "GET") paths.push_back(Replace(request.path, BuildFolder, ""));
    return paths;
}

std::vector<std::string> TestServer::Feedback() const {
    const State::Lock lock(state->mutex);
    return state->server.records.feedback;
}

}  // namespace game
