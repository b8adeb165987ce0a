#include "engine/script/DoorOpener.hpp"

#include <atomic>
#include <csignal>
#include <map>
#include <thread>

#include <semaphore.h>
#include <sys/mman.h>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

#include "engine/core/Error.hpp"
#include "engine/core/Log.hpp"
#include "engine/core/Text.hpp"
#include "engine/input/Device.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/ui/TouchArea.hpp"

namespace engine {
namespace {

constexpr unsigned LongestSeconds = 300;  ///< of real time, on a busy machine; a press that takes longer hangs

/// What can be done now: a line of a script for each, by its name. The drags move most lists.
std::map<std::string, std::string> Doors() {
    std::map<std::string, std::string> doors{
        {"back", "key back"}, {"across", "drag 400 -220 -300 -220"}, {"up", "drag -200 -150 -200 200"}};
    for (const Ref<TouchArea> area : Scenes::All<TouchArea>(Which::Active)) {
        if (!area->CanBePressed()) continue;
        const std::string path = area->Object().Path();
        const Vec2 place = *area->MiddleOnScreen();
        doors[path] = fmt::format("touch {:.0f} {:.0f} # {}", place.x, place.y, path);
    }
    return doors;
}

}  // namespace

/// What all copies of the program have in common.
struct DoorOpener::Shared {
    sem_t cores;  ///< copies wait here in the order in which they were made
    std::atomic<int> presses, faults;
    std::atomic<bool> isOpen[1 << 22];  ///< by the hash of a state and a door
};

void DoorOpener::Explore() {
    void* const memory = mmap(nullptr, sizeof(Shared), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    if (memory == MAP_FAILED) Fail("there is no memory to share");
    shared = new (memory) Shared;
    sem_init(&shared->cores, 1, std::thread::hardware_concurrency());
    // There is nothing to save, and a program that waits for its copies would not notice that it is told to end.
    for (const int stop : {SIGINT, SIGTERM, SIGHUP}) std::signal(stop, SIG_DFL);
    OpenDoors();
    const int presses = shared->presses, faults = shared->faults;
    munmap(memory, sizeof(Shared));
    if (faults > 0) Fail("{} of {} presses went wrong", faults, presses);
    Log::Info("explored by {} presses", presses);
}

void DoorOpener::OpenDoors() {
    const std::string state = readState();
    std::map<pid_t, std::string> copies;
    for (const auto& [name, line] : Doors()) {
        if (shared->isOpen[std::hash<std::string>()(state + name) % std::size(shared->isOpen)].exchange(true)) continue;
        const pid_t copy = fork();
        if (copy < 0) Fail("the program cannot be copied");
        if (copy == 0) Open(line);
        copies[copy] = line;
    }
    int status = 0;
    for (pid_t copy = wait(&status); copy > 0; copy = wait(&status)) {
        if (!WIFSIGNALED(status)) continue;
        sem_post(&shared->cores);
        way.push_back(copies[copy]);
        Tell(WTERMSIG(status) == SIGALRM ? "it hangs" : fmt::format("it crashes by signal {}", WTERMSIG(status)));
        way.pop_back();
    }
}

void DoorOpener::Open(const std::string& line) noexcept {
    prctl(PR_SET_PDEATHSIG, SIGKILL);  // whoever stops the run stops all copies
    way.push_back(line);
    Log::SetSink([this](Log::Level level, std::string_view text) {
        if (level == Log::Level::Error) Tell(text);
    });
    sem_wait(&shared->cores);
    alarm(LongestSeconds);
    ++shared->presses;
    bool goesOn = false;
    try {
        goesOn = play(line);
    } catch (const std::exception& error) {
        if (!Device::WantsToQuit()) Tell(error.what());
    }
    alarm(0);
    sem_post(&shared->cores);
    if (goesOn) OpenDoors();
    _exit(0);
}

void DoorOpener::Tell(std::string_view fault) const {
    ++shared->faults;
    Log::Print(Log::Level::Error, fmt::format("{}, after: {}", fault, Join(way, "; ")));
}

}  // namespace engine
