#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "tests/game/support/WireRecord.hpp"
#include "tests/support/LoopbackServer.hpp"

namespace game {

/// The stand-ins' game server over real HTTP, with a clock that stands still, files that the test chooses, and faults.
///
///     TestServer server;                              // the settings point at it, and there is an `HttpClient`
///     server.Spoil(104, TestServer::Fault::Late);
///     hub->client->SaveUserData(...);  RunFrames();   // still waiting
///     server.AnswerLate();             RunFrames();   // answered
///
/// A request is answered within the next frame. A command whose envelope is wrong fails the test.
class TestServer {
public:
    enum class Fault {
        None,
        Late,     ///< nothing until `AnswerLate`; without that call, never
        Cut,      ///< the first half of the right answer, as if that were all
        Garbage,  ///< a web page
        Empty,
        Refusal,  ///< a record that says no; for a file, status 404
        Error,    ///< status 500
    };

    struct Command {
        int id = 0;
        WireRecord payload;
    };

    /// What `Spoil` takes for the files that lie outside the build's folder.
    static constexpr std::string_view StatusFile = "/qmstatus.qmobj";
    static constexpr std::string_view TimeService = "/v2/get-time-zone";

    TestServer();
    ~TestServer();

    /// What the constructor does for the game; needed again after `StartProgramAgain`.
    void Connect();
    /// The same for the season server, which tests that do not call this are without.
    void ConnectSeasons();

    // ---- What it knows

    /// Its clock, which stands still: at rest "2030/01/15 12:00:00". The time service says "2030-01-15 05:00:00".
    void SetTime(std::string text);
    /// What the remote configuration holds besides the time.
    void SetConfiguration(WireRecord entries);

    /// Cloud records by the player's id.
    void PutSave(std::string id, std::span<const std::uint8_t> record);
    std::optional<std::vector<std::uint8_t>> SaveOf(const std::string& id) const;

    /// Any code that it does not know is answered with the amount 0.
    void PutGiftCode(std::string code, int type, int amount, std::string gunName = {});

    /// A path below the build's folder, as `NetworkInfos::CdnAddress` takes it: "5.17.0/BM.data". One that begins with
    /// "/" counts from the host. At rest there is only `StatusFile`, which says "alive".
    void PutFile(std::string_view path, std::string_view bytes);
    void PutFile(std::string_view path, std::span<const std::uint8_t> bytes);

    // ---- How it answers, from now on

    /// A command that is refused or meets an error is not carried out; with any other fault it is.
    void Spoil(int command, Fault fault);
    void Spoil(std::string_view path, Fault fault);
    /// Exactly these bytes; the command is not carried out.
    void Answer(int command, std::string bytes);

    /// Ends every `Late` fault and waits until the answers have arrived; the next frame takes them in.
    void AnswerLate();

    // ---- What it was asked, in order of arrival. A request that is held may not have arrived yet.

    std::vector<Command> Commands() const;
    std::vector<int> CommandIds() const;
    /// Paths as `PutFile` takes them, also of files that are missing.
    std::vector<std::string> Downloads() const;
    std::vector<std::string> Feedback() const;
    std::vector<engine::LoopbackServer::Request> Requests() const { return http.Requests(); }

    /// "http://127.0.0.1:port" and the path.
    std::string Address(std::string_view path = {}) const { return http.Address(path); }

private:
    struct State;
    std::shared_ptr<State> state;
    engine::LoopbackServer http;
};

}  // namespace game
