#include "standins/StandIns.hpp"

#include "engine/core/Log.hpp"
#include "engine/input/Device.hpp"
#include "standins/Outages.hpp"
#include "standins/platform/TestAccount.hpp"
#include "standins/platform/TestAds.hpp"
#include "standins/platform/TestOfferWall.hpp"
#include "standins/platform/TestReminders.hpp"
#include "standins/platform/TestSocial.hpp"
#include "standins/platform/TestStore.hpp"
#include "standins/servers/Cdn.hpp"
#include "standins/servers/Hosts.hpp"

namespace standins {

void Install() {
    NameOutagesForScripts();
    NameRemindersForScripts();
    InstallHosts();
    Services::Replace(std::make_unique<TestStore>());
    Services::Replace(std::make_unique<TestAds>());
    Services::Replace(std::make_unique<TestAccount>());
    // The hook keeps a reference to the installed `TestSocial`, which therefore has to live as
    // long as the hook can be called.
    Device::SetLinkStandIn([&network = Services::Replace(std::make_unique<TestSocial>())](const std::string& address) {
        return network.OpenLink(address);
    });
    // Both walls are of one type; the separate state files keep their records apart.
    Services::Replace(std::make_unique<TestOfferWall>(StateFile("local-offers-1.state")), OfferWall::First);
    Services::Replace(std::make_unique<TestOfferWall>(StateFile("local-offers-2.state")), OfferWall::Second);
}

std::vector<std::string> CheckContent() {
    std::vector<std::string> faults;
    for (const std::string& path : Cdn::PathsWithoutFiles()) {
        faults.push_back(fmt::format("content/{}.json: there is nothing at \"{}\"", Cdn::ContentsPath, path));
        Log::Warning("{}", faults.back());
    }
    return faults;
}

}  // namespace standins
