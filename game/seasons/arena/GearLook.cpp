#include "game/seasons/arena/GearLook.hpp"

#include "engine/assets/Bundle.hpp"
#include "engine/drawing/SkinnedRenderer.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/seasons/gear/GearRecord.hpp"

namespace game {
namespace {

struct GearSlot {
    GearType type;
    PlayerMaterialEnum material;
};

constexpr GearSlot GearSlots[] = {
    {GearType::Head, PlayerMaterialEnum::Head},           {GearType::Shouder, PlayerMaterialEnum::Shouders},
    {GearType::Shirt, PlayerMaterialEnum::Shirt},         {GearType::Trousers, PlayerMaterialEnum::Trousers},
    {GearType::Trousers, PlayerMaterialEnum::Trousers_2}, {GearType::Arms, PlayerMaterialEnum::Hands},
    {GearType::Legs, PlayerMaterialEnum::Legs},
};

}  // namespace

Ref<Material> MaterialOf(const GearRecord& piece) {
    const Ref<Bundle> bundle = *BundleUtil::pvpBundles;
    return bundle ? bundle->Get<Material>(piece.materialName) : nullptr;
}

void DressInGear(SkinnedRenderer& body, const std::vector<Row<GearRecord>>& gear) {
    Materials materials(body.materials.size());
    for (const Row<GearRecord> piece : gear) {
        const Ref<Material> material = piece ? MaterialOf(*piece) : nullptr;
        if (!material) continue;
        for (const GearSlot& slot : GearSlots)
            if (slot.type == piece->gearType) materials.at(static_cast<std::size_t>(slot.material)) = material->Copy();
    }
    body.materials = std::move(materials);
}

}  // namespace game
