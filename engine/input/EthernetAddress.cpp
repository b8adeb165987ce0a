#include "engine/input/EthernetAddress.hpp"

#include <filesystem>
#include <fstream>
#include <set>

#include <net/if_arp.h>

namespace engine {
namespace {

namespace fs = std::filesystem;

// Wireless interfaces report the same type as wired ones.
bool IsWired(const fs::path& interface) {
    int type = 0;
    std::ifstream(interface / "type") >> type;
    std::error_code unreadable;
    return type == ARPHRD_ETHER && !fs::exists(interface / "wireless", unreadable);
}

/// From "02:42:ac:11:00:02".
std::vector<std::uint8_t> AddressOf(const fs::path& interface) {
    std::ifstream text(interface / "address");
    std::vector<std::uint8_t> bytes;
    for (unsigned byte = 0; text >> std::hex >> byte; text.ignore()) bytes.push_back(static_cast<std::uint8_t>(byte));
    return bytes;
}

}  // namespace

std::vector<std::uint8_t> EthernetAddress(const std::string& interfacesFolder) {
    std::error_code noSuchFolder;
    const fs::directory_iterator entries(interfacesFolder, noSuchFolder);
    for (const fs::path& interface : std::set<fs::path>(begin(entries), end(entries))) {
        if (IsWired(interface)) return AddressOf(interface);
    }
    return {};
}

}  // namespace engine
