#pragma once

#include <string>
#include <vector>

#include "engine/services/Movies.hpp"

namespace engine {

/// A platform that has no films: each ends at once.
class LocalMovies : public Movies {
public:
    std::vector<std::string> played;

    void PlayFullScreen(std::string_view file, const Colour& /*background*/, Controls /*controls*/) override {
        played.emplace_back(file);
    }
};

}  // namespace engine
