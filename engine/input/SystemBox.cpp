#include "engine/input/SystemBox.hpp"

#include <SDL_messagebox.h>

#include "engine/core/Log.hpp"

namespace engine {

void ShowSystemBox(const std::string& title, const std::string& text) {
    if (SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, title.c_str(), text.c_str(), nullptr) != 0)
        Log::Info("The system has no message box to show \"{}\"", text);
}

}  // namespace engine
