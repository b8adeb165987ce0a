#include "game/quests/screens/SkullLevel.hpp"

#include <algorithm>

#include "engine/assets/Resources.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/scene/Template.hpp"

namespace game {
namespace {

constexpr const char* SkullTemplate = "Prefab/UI/Quest/Skull";

void Face(SceneObject& picture, bool isShown) { picture.SetLocalEuler({0, isShown ? 0 : 90, 0}); }

}  // namespace

// ---- One skull

void SkullLevelItem::Describe(ClassList<SkullLevelItem>& it) { FIELDS(foreGround, backGround); }

void SkullLevelItem::Init(int place, bool showBackground) {
    index = place;
    Object().name = "Skull" + ToText(place);
    isShowBackGround = showBackground;
    DestroyMe();
}

void SkullLevelItem::Show(bool showBackground) {
    Face(*foreGround, true);
    Face(*backGround, showBackground);
}

void SkullLevelItem::Hide(bool showBackground) {
    Face(*foreGround, false);
    Face(*backGround, showBackground);
}

void SkullLevelItem::DestroyMe() { Hide(false); }

// ---- The row

void SkullLevel::Describe(ClassList<SkullLevel>& it) {
    FIELDS(distance, isShowBackground, maxLevel, ManualSort);
    METHODS(Init);
}

void SkullLevel::Init() {
    if (isInitialized) return;
    currLevel = 0;
    DestroySkulls();
    isInitialized = true;
    const Ref<Template> original = Resources::Get<Template>(SkullTemplate);
    for (int i = 0; i < maxLevel; ++i) {
        const Ref<SceneObject> skull = Scenes::Copy(original, &Object());
        skull->SetLocalScale(1);
        skull->SetLocalPosition({static_cast<float>(i) * distance, 0, 0});
        listItem.push_back(skull->Get<SkullLevelItem>());
        listItem.back()->Init(i, isShowBackground);
    }
    if (ManualSort || listItem.empty()) return;
    const Vec3 place = Object().LocalPosition();
    Object().SetLocalPosition({-static_cast<float>(maxLevel - 1) * distance / 2, place.y, place.z});
}

void SkullLevel::DestroyMe() {
    isInitialized = false;
    DestroySkulls();
}

void SkullLevel::DestroySkulls() {
    for (const Ref<SkullLevelItem> skull : listItem)
        if (skull) skull->Object().DestroyNow();
    listItem.clear();
}

void SkullLevel::Show(int level) {
    if (level > maxLevel) return Log::Error("current level > maxlevel");
    currLevel = level;
    for (int i = 0; const Ref<SkullLevelItem> skull : listItem)
        i++ < level ? skull->Show(isShowBackground) : skull->Hide(isShowBackground);
}

Ref<SceneObject> SkullLevel::GetNextSkull() const {
    if (listItem.empty()) return nullptr;
    const auto next = std::min(static_cast<std::size_t>(currLevel), listItem.size() - 1);
    return listItem[next]->backGround;
}

}  // namespace game
