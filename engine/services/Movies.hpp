#pragma once

#include <string_view>

#include "engine/core/Math.hpp"
#include "engine/services/Services.hpp"

namespace engine {

/// The platform's own player of films.
class Movies : public Service {
public:
    using Interface = Movies;
    static std::unique_ptr<Movies> MakeStandIn();

    enum class Controls { Shown, Hidden };

    /// Covers the screen with the film, on `background`, until it ends.
    virtual void PlayFullScreen(std::string_view file, const Colour& background, Controls controls) = 0;
};

}  // namespace engine
