#pragma once

#include <string>

#include "engine/core/Event.hpp"
#include "engine/services/Services.hpp"

namespace engine {

/// Notices that the device itself shows later, also while the game is not running.
class Notifications : public Service {
public:
    using Interface = Notifications;
    static std::unique_ptr<Notifications> MakeStandIn();

    struct Notice {
        int id = 0;
        double seconds = 0;        ///< from now until it shows
        double repeatSeconds = 0;  ///< 0: it shows once
        std::string title;
        std::string text;
        std::string picture;  ///< the name of its large icon; may be empty
    };

    Event<const Notice&> opened;  ///< the player came to the game by it

    /// Replaces the notice of the same id.
    virtual void Schedule(Notice notice) = 0;
    /// An unknown id is no error.
    virtual void Cancel(int id) = 0;
    virtual void CancelAll() = 0;
};

}  // namespace engine
