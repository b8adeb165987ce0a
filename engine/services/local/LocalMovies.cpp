/*
 * Supplies `LocalMovies` as the film player used at rest.
 */
#include "engine/services/local/LocalMovies.hpp"

namespace engine {

std::unique_ptr<Movies> Movies::MakeStandIn() { return std::make_unique<LocalMovies>(); }

}  // namespace engine
