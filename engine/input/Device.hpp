#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Math.hpp"

namespace engine {

enum class Platform { Desktop, Android, Ios };

/// What the machine says about itself. At rest the values are the same everywhere, so that tests repeat.
struct DeviceFacts {
    int screenWidth = 1280;  ///< pixels; whoever owns the window keeps both up to date
    int screenHeight = 720;
    float dotsPerInch = 160;  ///< 0 when the machine does not know

    Platform platform = Platform::Desktop;
    std::string operatingSystem = "Simulated 1.0";
    std::string model = "Simulated device";
    std::string processor = "Simulated processor";
    int cores = 4;
    int memoryMegabytes = 4096;
    int freeMemoryMegabytes = -1;  ///< -1 when the machine does not tell
    int graphicsMemoryMegabytes = 1024;

    std::string language = "en";                                ///< ISO 639-1, in lower case
    std::string country = "US";                                 ///< ISO 3166, in capitals; empty when unknown
    std::string uniqueId = "00000000000000000000000000000001";  ///< never logged
    std::string version = "0.1.0";                              ///< of the program
    std::vector<std::string> installedPackages;                 ///< of other programs; only phones tell them

    // The game's wishes, for a platform that can follow them.
    bool showsSystemBars = true;
    bool maySleep = true;
    bool wantsFullScreen = false;
    bool wantsLowestQuality = false;
    int textureLimit = 0;  ///< how often the size of every texture is halved
};

/// The machine beneath the game, and the few things that the game asks of it. Its data folder is `Files::Folder()`.
class Device {
public:
    /// Each value may be set, by the program or by a test.
    static DeviceFacts& Info();
    /// In pixels.
    static Vec2 ScreenSize();
    static void SetScreenSize(int width, int height);
    static bool IsInstalled(std::string_view package);

    /// Hands a web, mail or store address to the platform. Links come from servers, so anything else is refused with
    /// a log line and the answer false.
    static bool OpenLink(std::string_view address);
    /// Lets `OpenLink` take one more kind of address, such as another program's: "name" for "name://...".
    static void AllowLinkScheme(std::string scheme);
    /// Every address that was accepted, oldest first.
    static const std::vector<std::string>& OpenedLinks();

    /// Asks the program to end after this frame.
    static void Quit();
    static bool WantsToQuit();

    // For the program.

    /// Replaces the values at rest by the machine's own, but for the screen's. The unique id is drawn once and kept
    /// in the data folder.
    static void ReadMachine();
    /// Who shows the links that were accepted; at rest nobody does.
    static void SetLinkOpener(std::function<void(const std::string& address)> opener);
    /// Who is asked first, and answers whether the link is shown already.
    static void SetLinkStandIn(std::function<bool(const std::string& address)> standIn);
};

}  // namespace engine
