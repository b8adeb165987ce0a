#pragma once

#include "engine/services/local/LocalPermissions.hpp"
#include "game/Game.hpp"

namespace game {

/// Asks the player in the box of the notices' plug-in, which must be in place. The plug-in does not tell the answer, so
/// what the game hears is what it hears at rest: leave is given.
class PluginPermissions : public LocalPermissions {
public:
    void Ask(Kind kind, std::vector<std::string> texts, Handler<bool> done) override;
};

}  // namespace game
