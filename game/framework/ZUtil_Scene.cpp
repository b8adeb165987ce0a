#include "engine/core/Error.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/input/Device.hpp"
#include "engine/tween/Tween.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {

void ZUtil::SetLayerTree(Ref<SceneObject> object, int layer) { object->SetTreeLayer(layer); }

int ZUtil::GetZLayer(Ref<SceneObject> object) { return object->Layer(); }

Vec3 ZUtil::GetPosPixelPerfect(const Vec3& curpos) {
    const Vec2 onGrid(GuiManager::instance()->_UIcamera->ToWorld({10, 10, 0}));
    const float step = 1 / Device::ScreenSize().y;
    return {onGrid + step * glm::trunc((Vec2(curpos) - onGrid) / step), curpos.z};
}

Ref<Tween> ZUtil::Shake(Ref<Component> target, float duration, std::string_view propName, const Value& fromVal,
                        float delayTime) {
    const Field* field = target->GetClass().Field(propName);
    if (!field) Fail("{} lists no field {}", target->GetClass().Name(), propName);
    const Value present = field->Read(target.Get());
    field->Write(target.Get(), fromVal);

    TweenOptions options;
    options.easing = Easing::BackOut;
    options.delay = delayTime;
    return Tween::Field(target, propName, present, duration, options);
}

}  // namespace game
