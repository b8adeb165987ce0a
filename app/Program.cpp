#include "app/Program.hpp"

#include <chrono>
#include <csignal>
#include <cstdlib>
#include <fstream>
#include <thread>

#include "engine/app/App.hpp"
#include "engine/assets/Files.hpp"
#include "engine/assets/PictureCache.hpp"
#include "engine/assets/Preferences.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/audio/Speaker.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Error.hpp"
#include "engine/core/Log.hpp"
#include "engine/core/Random.hpp"
#include "engine/input/Device.hpp"
#include "engine/input/SystemBox.hpp"
#include "engine/input/SystemLinks.hpp"
#include "engine/net/Net.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/script/Snapshot.hpp"
#include "engine/services/Settings.hpp"
#include "engine/view/ContactSheet.hpp"
#include "engine/view/View.hpp"
#include "game/Game.hpp"
#include "game/hub/SaveWarnings.hpp"
#include "standins/StandIns.hpp"
#include "standins/servers/Hosts.hpp"

namespace app {
namespace {

using namespace engine;
using TimeSpan = std::chrono::duration<double>;

constexpr const char* Title = "Vexhollow";
constexpr int FramesBeforeLonePicture = 60;
constexpr double NetPatienceSeconds = 10;
constexpr TimeSpan NapWhileHidden{0.05};

volatile std::sig_atomic_t isToldToEnd = 0;

/// A second signal ends the process at once, in case the game hangs.
void EndOnSignals() {
    struct sigaction action {};
    action.sa_handler = [](int) { isToldToEnd = 1; };
    action.sa_flags = static_cast<int>(SA_RESETHAND | SA_RESTART);
    sigaction(SIGINT, &action, nullptr);
    sigaction(SIGTERM, &action, nullptr);
    // A terminal that is closed may send this one twice.
    action.sa_flags = SA_RESTART;
    sigaction(SIGHUP, &action, nullptr);
    // Whoever read the log may have left, and files may have a size limit. The write then fails, and no more.
    std::signal(SIGPIPE, SIG_IGN);
    std::signal(SIGXFSZ, SIG_IGN);
}

std::string PlayersDataFolder() {
    if (const char* base = std::getenv("XDG_DATA_HOME"); base && *base) return fmt::format("{}/vexhollow", base);
    if (const char* home = std::getenv("HOME"); home && *home) return fmt::format("{}/.local/share/vexhollow", home);
    Fail("There is no home folder for the saves: name one with --data DIR");
}

/// Empty where the machine has no place for such things.
std::string PictureCacheFolder() {
    if (const char* base = std::getenv("XDG_CACHE_HOME"); base && *base)
        return fmt::format("{}/vexhollow/pictures", base);
    const char* home = std::getenv("HOME");
    return home && *home ? fmt::format("{}/.cache/vexhollow/pictures", home) : "";
}

/// Leads from the start to a battle's first frame.
ScriptPlayer WayIntoBattle(int battleId) {
    constexpr std::string_view Way = R"(include to-the-map.steps
                                        do battle {}
                                        wait pressable TouchToPlay
                                        press TouchToPlay
                                        wait wave > 0)";
    return {Resources::Folder() + "/Scripts/--battle", fmt::format(Way, battleId)};
}

}  // namespace

bool Program::Run() {
    EndOnSignals();
    CountErrorsInLog();
    bool hasFailed = false;
    std::string trouble;  ///< what the player must know once the window is closed
    try {
        ReadScript();
        OpenDigest();
        SetUpStorage();
        OpenView();
        SetUpMachine();
        SetUpOutside();
        options.sheet.empty() ? Play() : DrawSheet();
    } catch (const std::exception& error) {
        Log::Error("{}", error.what());
        hasFailed = true;
        trouble = error.what();
    }
    const std::string lastSaveFailed = game::LastSaveFailedText();
    App::Close();
    Speaker::Close();
    View::Close();

    if (!hasFailed && script && errorCount > 0) {
        Log::Error("{}: it played to its end, but the game logged errors", options.script);
        hasFailed = true;
    }
    if (Preferences::IsSavingFailing()) {
        hasFailed = true;
        trouble = lastSaveFailed;
    }
    if (!trouble.empty() && !options.IsAutomatic()) ShowSystemBox(Title, trouble);
    Log::SetSink({});
    return !hasFailed;
}

void Program::CountErrorsInLog() {
    Log::SetSink([this](Log::Level level, std::string_view line) {
        errorCount += level == Log::Level::Error;
        Log::Print(level, line);
    });
}

void Program::ReadScript() {
    if (options.script.empty()) return;
    std::ifstream file(options.script);
    if (!file) Fail("The script {} cannot be read", options.script);
    script.emplace(options.script, std::string(std::istreambuf_iterator<char>(file), {}));
}

void Program::OpenDigest() {
    if (options.digest.empty()) return;
    digest.reset(std::fopen(options.digest.c_str(), "w"));
    if (!digest) Fail("The digest {} cannot be written", options.digest);
}

void Program::OpenView() const {
    if (options.size) Device::SetScreenSize(options.size->first, options.size->second);
    if (options.HasWindow()) {
        if (!View::Open(View::Mode::Window, Title)) {
            Fail("No window can be opened. Without a display, try: ./play --frames 600 --picture shot.png");
        }
        Speaker::Open();
    } else if (!options.picture.empty() || (script && script->TakesPictures())) {
        if (!View::Open(View::Mode::OffScreen)) Fail("No picture can be drawn on this machine");
    }
}

void Program::SetUpStorage() const {
    // A scripted or counted run must never play with the player's own progress by accident.
    if (!options.data.empty()) {
        Files::SetFolder(options.data);
    } else if (!options.IsAutomatic()) {
        Files::SetFolder(PlayersDataFolder());
    }
    PictureCache::SetFolder(PictureCacheFolder());
    if (Preferences::AreInUseElsewhere()) Fail("Vexhollow is running already with the saves in {}", Files::Folder());
    // A new player's id comes from the system whatever the seed, and screens show it: two runs would never compare.
    if (digest && !Preferences::Has("udid")) Preferences::Set("udid", "compared-run");
    Settings::ReadFile();
    for (const auto& [name, value] : options.settings) Settings::Set(name, value);
}

void Program::SetUpMachine() const {
    Device::Info().version = VEXHOLLOW_VERSION;
    if (!options.IsAutomatic()) {
        Device::ReadMachine();
        Device::SetLinkOpener(OpenLinkInSystem);
    }

    if (options.IsAutomatic() || options.fast) {
        Net::SetPatience(NetPatienceSeconds);
    } else {
        Clock::FollowDevice();
    }
    if (options.date) Clock::SetUtc(*options.date);
    if (options.seed) Random::SeedRun(*options.seed);
}

void Program::SetUpOutside() const {
    if (options.offline) {
        standins::NameHosts();
        Net::SetReach(NetReach::None);
    } else {
        standins::Install();
    }
}

void Program::Play() {
    game::Start();
    if (!Scenes::Load(0)) Fail("The first scene is missing: is the folder \"content\" there?");
    // Its objects are there before the first frame and the script's first line.
    Scenes::RunLoad();

    if (options.battle) WayIntoBattle(*options.battle).Play([this] { return RunFrame(); });
    if (script) script->Play([this] { return RunFrame(); });
    if (options.frames || options.HasWindow()) {
        while (RunFrame()) continue;
    } else if (!script) {
        for (int frame = 0; frame < FramesBeforeLonePicture; ++frame) RunFrame();
    }
    if (!options.picture.empty()) Snapshot::WritePicture(options.picture);
}

void Program::DrawSheet() const { Snapshot::WritePicture(options.picture, *DrawContactSheet(options.sheet)); }

bool Program::RunFrame() {
    if (options.HasWindow()) WaitForTurn();
    if (HasToEnd()) return false;
    App::RunFrame();
    if (digest) fmt::print(digest.get(), "{} {:016x}\n", Clock::FrameNumber(), Snapshot::Digest());
    return true;
}

bool Program::HasToEnd() const {
    return isToldToEnd || Device::WantsToQuit() || (options.frames && Clock::FrameNumber() >= *options.frames);
}

void Program::WaitForTurn() {
    const double now = TimeSpan(std::chrono::steady_clock::now().time_since_epoch()).count();
    const FramePacer::Turn turn = options.fast ? pacer.NextAtOnce(now) : pacer.Next(now);
    std::this_thread::sleep_for(TimeSpan(turn.wait));
    if (!turn.draws) View::SkipNextDrawing();

    View::ReadEvents();
    while (View::IsHidden() && !HasToEnd()) {
        std::this_thread::sleep_for(NapWhileHidden);
        View::ReadEvents();
    }
}

}  // namespace app
