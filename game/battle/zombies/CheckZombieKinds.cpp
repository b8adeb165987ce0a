#include "game/battle/zombies/CheckZombieKinds.hpp"

#include "engine/assets/ContentCheck.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/core/Enum.hpp"
#include "engine/core/Text.hpp"
#include "engine/scene/Template.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/ZombieKinds.hpp"
#include "game/battle/zombies/body/ZombieModelData.hpp"
#include "game/battle/zombies/body/ZombiePartModelData.hpp"
#include "game/screens/preview/UiZombie3D.hpp"
#include "game/screens/preview/ZombiePreviewer.hpp"

namespace game {
namespace {

/// Empty for a sound template.
std::string FlawOfTemplate(const ZombieKind& kind) {
    const Ref<Template> prefab = Resources::Get<Template>(kind.prefab);
    if (!prefab) return "there is no such template";
    const Ref<ZombieBase> zombie = prefab->Get<ZombieBase>();
    if (!zombie || zombie->ZOMBIE_TYPE() != kind.model) return "it needs a component whose ZOMBIE_TYPE is this kind";
    const RecycledText mesh = ZombieModelData::GetMeshName(kind.model, ModelLOD::Hi, ModelStatus::Full);
    return prefab->Root().Child(mesh) ? "" : fmt::format("it has no mesh {}", mesh);
}

std::string FlawOfPieces(const ZombieKind& kind) {
    using enum Zombie5Part;
    for (const Zombie5Part piece : {Head, HandL, HandR, LegL, LegR}) {
        if (kind.LosesLimbs() && !ZombiePartModelData::GetMesh(kind.model, piece))
            return Fill("there is no template of its loose {0}", NameOf(piece));
    }
    return "";
}

std::string FlawOfPreviews(const UiZombie3D& screen) {
    for (const ZombieKind& kind : ZombieKind::All()) {
        const std::string flaw = ZombiePreviewer::FlawOf(kind.model, screen.arrClipAni, screen.arrClipAniAttack);
        if (!flaw.empty()) return Fill("{0}: {1}", NameOf(kind.model), flaw);
    }
    return "";
}

}  // namespace

void CheckZombieKinds(ContentCheck& check) {
    for (const ZombieKind& kind : ZombieKind::All()) {
        if (!kind.bundle.empty()) continue;
        std::string flaw = FlawOfTemplate(kind);
        if (flaw.empty()) flaw = FlawOfPieces(kind);
        if (!flaw.empty()) check.Report(kind.prefab, Fill("{0}: {1}", NameOf(kind.model), flaw));
    }
    check.CheckEach<UiZombie3D>(FlawOfPreviews);
}

}  // namespace game
