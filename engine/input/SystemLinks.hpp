#pragma once

#include <string>

namespace engine {

/// For `Device::SetLinkOpener`: starts the machine's own browser or mail program. It checks nothing.
void OpenLinkInSystem(const std::string& address);

}  // namespace engine
