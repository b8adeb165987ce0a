#include "game/battle/player/HandAnimEvent.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Text.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/Shading.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigHandSkin.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/skins/SkinBundles.hpp"

namespace game {

void HandAnimEvent::Describe(ClassList<HandAnimEvent>& it) {
    FIELDS(handMesh, ortherMeshs);
    METHODS(EndHandAnimationEvt, StartHandAnimationEvt);
}

void HandAnimEvent::OnCreate() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (hub && hub->userData->curHandSkin > 0) LoadHandSkin(hub->userData->curHandSkin);
}

void HandAnimEvent::LoadHandSkin(int gloveId) {
    const Row<HandSkinRecord> glove = ConfigManager::instance()->configHandSkin()->GetIDSkinRecords(gloveId);
    if (!glove) return;
    const auto putOn = [this, material = "DataEvents/" + glove->matName] {
        Dress(handMesh, ortherMeshs, BundleUtil::LoadMaterial(material, false, false));
    };
    FetchSkin(glove->picName, On(this, putOn));
}

void HandAnimEvent::EndHandAnimationEvt(int clip) {
    if (const Ref<GunController> gun = Object().InParents<GunController>()) gun->EndHandAnimationEvt(GunAnimIdx{clip});
}

void HandAnimEvent::StartHandAnimationEvt(std::string_view clipAndSeconds) {
    const std::vector<std::string> values = Split(clipAndSeconds, ':');
    const std::optional<int> clip = ParseWhole(values.front());
    const std::optional<float> seconds = ParseReal(values.back());
    const Ref<GunController> gun = Object().InParents<GunController>();
    if (gun && clip && seconds) gun->StartHandAnimationEvt(GunAnimIdx{*clip}, *seconds);
}

}  // namespace game
