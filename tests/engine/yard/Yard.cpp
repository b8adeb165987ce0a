/*
 * Prepares a run of the yard: the classes are listed and the files put in place before the scene
 * that needs them is loaded.
 */
#include "tests/engine/yard/Yard.hpp"

#include <fstream>
#include <sstream>

#include "engine/app/App.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/core/Random.hpp"
#include "engine/scene/Scenes.hpp"
#include "tests/engine/yard/Door.hpp"
#include "tests/engine/yard/Grenade.hpp"
#include "tests/engine/yard/Horde.hpp"
#include "tests/engine/yard/Limp.hpp"
#include "tests/engine/yard/Shooter.hpp"
#include "tests/engine/yard/Walker.hpp"

namespace yard {

void OpenYard(std::uint64_t seed) {
    Class::List<Door, Grenade, Horde, Limp, Shooter, Walker>();
    for (const std::string file : {"Scenes/Yard.scene.json", "Yard/Grenade.template.json", "Yard/Limb.template.json",
                                   "Yard/Walker.template.json", "Yard/Wall.template.json"}) {
        std::ostringstream text;
        text << std::ifstream("tests/engine/yard/content/" + file).rdbuf();
        Resources::Put(file, text.str());
    }
    // Seeded before the load, so that whatever the scene draws from the shared source follows from
    // the seed.
    Random::SeedRun(seed);
    Scenes::Load("Yard");
    App::RunFrame();
}

}  // namespace yard
