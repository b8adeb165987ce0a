#include "game/shop/guns/GunPicture.hpp"

#include "engine/assets/Resources.hpp"
#include "engine/drawing/Mesh.hpp"
#include "engine/drawing/ScreenModel.hpp"
#include "engine/ui/Widget.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"

namespace game {

void GunPicture::Show(int gunId, int skinIndex) {
    const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByID(gunId);
    Get<ScreenModel>()->mesh = gun ? Resources::Get<Mesh>(gun->prefabName) : nullptr;
    if (skinIndex > 0) PENDING("fetches the skin and dresses the model in it");
}

void GunPicture::OnLateFrame() {
    const Ref<Widget> frame = Get<Widget>();
    if (!frame) return;
    const Ref<ScreenModel> model = Get<ScreenModel>();
    model->width = frame->Width();
    model->height = frame->Height();
}

}  // namespace game
