#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "game/framework/SingletonMono.hpp"

namespace engine {
class HttpRequest;
}

namespace game {

/// Looks up the device's country, which gives a new player the language to begin with.
class AutoDetectCountry : public SingletonMono<AutoDetectCountry> {
public:
    /// The setting that holds the service's address. Nothing is asked unless that begins with "https://".
    static constexpr std::string_view getCountryCodeURL = "countryService";
    static constexpr int maximumWait = 5;  ///< seconds

    bool completedGetCountryCode = false;  ///< Nothing reads it.
    std::string ctCodeDebug;               ///< for the developer panel

    void StartGetCountryCode();

private:
    void OnAnswer(HttpRequest& request);
    void Complete();

    std::int64_t timeGet = 0;
    bool resetLang = false;  ///< the profile had no country when it asked
};

}  // namespace game
