#include "engine/input/SystemLinks.hpp"

#include <SDL_misc.h>

#include "engine/core/Log.hpp"

namespace engine {

void OpenLinkInSystem(const std::string& address) {
    if (SDL_OpenURL(address.c_str()) != 0) Log::Warning("No program on this machine opens the link");
}

}  // namespace engine
