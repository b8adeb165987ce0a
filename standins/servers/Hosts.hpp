#pragma once

namespace standins {

/// Gives each server setting that is empty an address that exists nowhere, and answers the requests to those
/// addresses. All other requests go out to the network.
void InstallHosts();

}  // namespace standins
