#pragma once

#include "engine/core/Log.hpp"
#include "engine/core/Static.hpp"

/// The body, or the missing step, of an operation whose subsystem is still to come. It logs once when it runs; the
/// function then returns its value at rest. `tools/pending` lists them all.
#define PENDING(what)                                       \
    do {                                                    \
        static ::engine::Static<bool> said;                 \
        if (!*said) ::engine::Log::Pending(__func__, what); \
        *said = true;                                       \
    } while (false)

namespace game {

using namespace engine;

/// Makes the classes of every folder known to templates and scenes.
void ListGameClasses();

/// Hands the engine the game's hooks. Call it before the first scene loads, and again after `App::Reset`.
void Start();

}  // namespace game
