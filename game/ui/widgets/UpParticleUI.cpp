/*
 * Sets an effect's draw order once, at its start, through its material's queue and its particles'
 * sort order.
 */
#include "game/ui/widgets/UpParticleUI.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/drawing/Renderer.hpp"

namespace game {

void UpParticleUI::Describe(ClassList<UpParticleUI>& it) { FIELDS(renderQueue, sortingOther); }

void UpParticleUI::OnStart() {
    const Ref<Particles> particles = Get<Particles>();
    Ref<Drawable> drawn = Get<Renderer>();
    // The particles stand in as the drawable only where the object has no Renderer; their sort
    // order is set either way.
    if (!drawn) drawn = particles;
    if (drawn && drawn->SharedMaterial()) drawn->OwnMaterial()->queue = renderQueue;
    if (particles) particles->sortOrder = sortingOther;
}

}  // namespace game
