#pragma once

#include "engine/services/Push.hpp"

namespace engine {

/// A push service that nobody sends to.
class LocalPush : public Push {
public:
    Ids ids{"local", ""};

    /// Plays the player's tap on a notice.
    void Open(std::string text);

    void Begin(std::string_view /*appId*/) override {}
    void AskIds(Handler<const Ids&> done) override;
};

}  // namespace engine
