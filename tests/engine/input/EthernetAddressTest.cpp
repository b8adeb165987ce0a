/*
 * Builds a folder of made-up network interfaces, laid out as Linux does it with a `type` and an
 * `address` file in each, and checks which one gives its address.
 */
#include <filesystem>
#include <fstream>

#include "engine/input/EthernetAddress.hpp"
#include "tests/support/TemporaryFolder.hpp"
#include "tests/support/Testing.hpp"

namespace engine {
namespace {

TEST(EthernetAddress, OnlyAWiredInterfaceCounts) {
    const TemporaryFolder interfaces;
    const auto add = [&](const char* name, const char* type, const char* address) {
        const auto folder = std::filesystem::path(interfaces.Path()) / name;
        std::filesystem::create_directory(folder);
        // Both streams are temporaries that close at the end of their statement, so the files are
        // complete before they are read.
        std::ofstream(folder / "type") << type << '\n';
        std::ofstream(folder / "address") << address << '\n';
        return folder;
    };
    add("lo", "772", "00:00:00:00:00:00");
    // Its type is the same as that of wire0 below; only the folder `wireless` rules it out.
    std::filesystem::create_directory(add("air0", "1", "01:02:03:04:05:06") / "wireless");
    EXPECT_THAT(EthernetAddress(interfaces.Path()), IsEmpty());
    EXPECT_THAT(EthernetAddress(interfaces.Path() + "/missing"), IsEmpty());

    add("wire0", "1", "02:42:ac:11:00:ff");
    EXPECT_THAT(EthernetAddress(interfaces.Path()), ElementsAre(0x02, 0x42, 0xac, 0x11, 0x00, 0xff));
}

}  // namespace
}  // namespace engine
