#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Date.hpp"
#include "engine/services/Services.hpp"

namespace engine {

class Image;

/// Notices that the device itself shows later, also while the game is not running.
class Notifications : public Service {
public:
    using Interface = Notifications;
    static std::unique_ptr<Notifications> MakeStandIn();

    enum class Style { BigText = 0, BigPicture = 1, Inbox = 2 };

    /// Pixels as devices take them: the top row first, each 0xAARRGGBB.
    struct Picture {
        int width = 0;
        int height = 0;
        std::vector<std::uint32_t> pixels;

        static Picture Of(const Image& image);
    };

    struct Notice {
        std::string smallIcon;  ///< the name of a picture that the device has for this game
        std::string title;
        std::string text;
        std::string byLine;
        Style style = Style::BigText;
        std::shared_ptr<const Picture> largeIcon;   ///< may be none
        std::shared_ptr<const Picture> bigPicture;  ///< may be none
        bool hasSound = true;
        bool isSticky = false;          ///< stays when the player wipes the others away
        std::vector<int> vibrationMs;   ///< in turn still and shaking
        std::uint32_t lightColour = 0;  ///< 0xAARRGGBB
        int lightOnMs = 0;
        int lightOffMs = 0;
    };

    /// When a notice shows.
    struct Plan {
        static constexpr std::int64_t Never = -1;

        Date utc;
        std::int64_t intervalMs = Never;  ///< from one showing to the next
        std::int64_t rangeMs = Never;     ///< how long it goes on showing again
    };

    /// The group under which the device's settings list this game's notices.
    virtual void CreateNotificationChannel(std::string id, std::string name, std::string description) = 0;
    /// Takes the count off the game's icon.
    virtual void RemoveAllBadger() = 0;

    /// Replaces the notice of the same id.
    virtual void Schedule(int id, Notice notice, Plan plan) = 0;
    /// An unknown id is no error.
    virtual void Cancel(int id) = 0;
    virtual void CancelAll() = 0;
};

}  // namespace engine
