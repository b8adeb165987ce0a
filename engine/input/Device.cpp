#include "engine/input/Device.hpp"

#include <algorithm>
#include <array>
#include <cstdlib>

#include <sys/utsname.h>
#include <unistd.h>

#include "engine/assets/Files.hpp"
#include "engine/core/Log.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/core/Random.hpp"
#include "engine/core/Static.hpp"
#include "engine/core/Text.hpp"

namespace engine {
namespace {

constexpr std::size_t LongestLink = 8192;
constexpr std::string_view UniqueIdFile = "device-id";
constexpr std::size_t UniqueIdBytes = 16;

struct DeviceState {
    DeviceFacts info;
    std::vector<std::string> linkSchemes{"http", "https", "mailto", "market", "itms-apps"};
    std::vector<std::string> openedLinks;
    std::function<void(const std::string&)> linkOpener;
    std::function<bool(const std::string&)> linkStandIn;
    bool wantsToQuit = false;
};
Static<DeviceState> device;

bool Has(const std::vector<std::string>& list, std::string_view wanted) {
    return std::find(list.begin(), list.end(), wanted) != list.end();
}

bool IsAcceptableLink(std::string_view address) {
    const auto isControl = [](unsigned char byte) { return byte < ' ' || byte == 0x7F; };
    if (address.size() > LongestLink || std::any_of(address.begin(), address.end(), isControl)) return false;
    const std::size_t colon = address.find(':');
    return colon != address.npos && Has(device->linkSchemes, Lower(address.substr(0, colon)));
}

/// Takes language and country from a locale name such as "pt_BR.UTF-8". "C" and "POSIX" name neither.
void ReadLocale(DeviceFacts& info) {
    for (const char* variable : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
        const char* value = std::getenv(variable);
        if (!value || !*value) continue;
        const std::string_view name = value;
        const std::vector<std::string> parts = Split(name.substr(0, name.find_first_of(".@")), '_');
        if (parts[0].size() != 2) return;
        info.language = Lower(parts[0]);
        info.country = parts.size() > 1 ? parts[1] : "";
        return;
    }
}

std::string KeptUniqueId() {
    const auto kept = Files::Read(UniqueIdFile);
    if (kept && kept->size() == 2 * UniqueIdBytes) return {kept->begin(), kept->end()};

    std::array<std::uint8_t, UniqueIdBytes> bytes{};
    Random::SecureBytes(bytes);
    std::string id;
    for (const std::uint8_t byte : bytes) id += fmt::format("{:02x}", byte);
    Files::Write(UniqueIdFile, id);
    return id;
}

}  // namespace

DeviceFacts& Device::Info() { return device->info; }

Vec2 Device::ScreenSize() { return Vec2(device->info.screenWidth, device->info.screenHeight); }

void Device::SetScreenSize(int width, int height) {
    device->info.screenWidth = std::max(1, width);
    device->info.screenHeight = std::max(1, height);
}

bool Device::IsInstalled(std::string_view package) { return Has(device->info.installedPackages, package); }

bool Device::OpenLink(std::string_view address) {
    if (!IsAcceptableLink(address)) {
        // The address stays out of the log: a feedback mail holds the player's id.
        Log::Warning("A link was not opened: it is no web, mail or store address");
        return false;
    }
    device->openedLinks.emplace_back(address);
    const std::string link = device->openedLinks.back();
    if (device->linkStandIn && device->linkStandIn(link)) return true;
    if (device->linkOpener) device->linkOpener(link);
    return true;
}

void Device::AllowLinkScheme(std::string scheme) { device->linkSchemes.push_back(Lower(scheme)); }

const std::vector<std::string>& Device::OpenedLinks() { return device->openedLinks; }

void Device::Quit() { device->wantsToQuit = true; }
bool Device::WantsToQuit() { return device->wantsToQuit; }

void Device::ReadMachine() {
    DeviceFacts& info = device->info;
    if (utsname system{}; uname(&system) == 0) {
        info.operatingSystem = fmt::format("{} {}", system.sysname, system.release);
        info.model = fmt::format("{} computer", system.sysname);
        info.processor = system.machine;
    }
    info.cores = Saturated<int>(std::max(1L, sysconf(_SC_NPROCESSORS_ONLN)));
    info.memoryMegabytes = Saturated<int>(sysconf(_SC_PHYS_PAGES) * sysconf(_SC_PAGESIZE) >> 20);
    ReadLocale(info);
    info.uniqueId = KeptUniqueId();
}

void Device::SetLinkOpener(std::function<void(const std::string&)> opener) { device->linkOpener = std::move(opener); }
void Device::SetLinkStandIn(std::function<bool(const std::string&)> standIn) {
    device->linkStandIn = std::move(standIn);
}

}  // namespace engine
