#include <cstdlib>

#include "app/Options.hpp"
#include "app/Program.hpp"
#include "engine/app/App.hpp"
#include "engine/assets/ContentCheck.hpp"
#include "engine/core/Error.hpp"
#include "game/CheckContent.hpp"
#include "game/Game.hpp"
#include "standins/StandIns.hpp"

#ifdef VEXHOLLOW_SANITIZE
#include "engine/app/SanitizerOptions.hpp"

// Once the graphics driver is unloaded, the leak check would count what its statics held.
extern "C" int dlclose(void* /*library*/) { return 0; }
#endif

namespace {

constexpr int WrongCommandLine = 2;

bool ContentIsSound() {
    std::size_t faultCount = game::CheckContent().size();
    faultCount += standins::CheckContent().size();
    for (const std::string& file : engine::ContentCheck::Scaffolding()) {
        fmt::print("{}: still scaffolding: it shows the name of a field as text\n", file);
    }
    fmt::print("{} faults in the content\n", faultCount);
    return faultCount == 0;
}

}  // namespace

int main(int argumentCount, char** arguments) {
    app::Options options;
    try {
        options = app::Options::Parse({arguments + 1, arguments + argumentCount});
    } catch (const engine::Error& error) {
        fmt::print(stderr, "{}; ./play --help lists the options\n", error.what());
        return WrongCommandLine;
    }
    if (options.help) {
        fmt::print("{}", app::Options::Help());
        return EXIT_SUCCESS;
    }

    engine::ListEngineClasses();
    game::ListGameClasses();
    const bool succeeded = options.checkContent ? ContentIsSound() : app::Program(options).Run();
    engine::App::Reset();
    return succeeded ? EXIT_SUCCESS : EXIT_FAILURE;
}
