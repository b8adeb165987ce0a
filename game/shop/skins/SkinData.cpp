#include "game/shop/skins/SkinData.hpp"

#include "engine/core/Numbers.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/guns/ConfigWeaponSkin.hpp"
#include "game/profile/TextPieces.hpp"

namespace game {

bool SkinData::IsEnable(int skinIndex) const {
    const Ref<ConfigManager> tables = ConfigManager::instance();
    const Row<ItemConfig> gun = tables->configItem()->GetConfigByID(GunID);
    const Row<WeaponSkinRecord> skin = gun ? tables->configItemSkin()->GetSkinRecord(gun->picName, skinIndex) : nullptr;
    return skin && PartInfo.Has(skinIndex) ? GetPart(skinIndex) >= skin->numOfPart : skinIndex == 0;
}

int SkinData::GetPart(int skinIndex) const {
    const int* parts = PartInfo.Find(skinIndex);
    return parts ? *parts : 0;
}

void SkinData::SetPart(int skinIndex, int amount) { PartInfo.Set(skinIndex, amount); }

void SkinData::AddPart(int skinIndex, int amount) { SetPart(skinIndex, Add(GetPart(skinIndex), amount)); }

std::string SkinData::ToString() const {
    std::string text;
    AppendEach(text, ';', GunID, CurrentIndex);
    for (const auto& [skin, parts] : PartInfo) AppendEach(text, ':', skin, parts);
    return text;
}

SkinData SkinData::Parse(std::string_view text) {
    const TextPieces fields = TextPieces::All(text, ';');
    SkinData skins;
    fields.Read(0, skins.GunID, skins.CurrentIndex);
    const TextPieces counters = TextPieces::All(fields[2], ':');
    for (std::size_t first = 0; first + 1 < counters.Count(); first += 2)
        skins.SetPart(counters.As<int>(first), counters.As<int>(first + 1));
    return skins;
}

}  // namespace game
