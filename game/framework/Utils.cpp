#include "game/framework/Utils.hpp"

#include "engine/core/Text.hpp"
#include "engine/tween/WidgetTween.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

bool Matches(std::string_view name, std::string_view wanted, int options) {
    if (options & Utils::IgnoreCase) return Matches(Lower(name), Lower(wanted), options & ~Utils::IgnoreCase);
    if (options & Utils::StartWith) return name.starts_with(wanted);
    return (options & Utils::EndWith) ? name.ends_with(wanted) : name == wanted;
}

void CollectBelow(const SceneObject& parent, std::vector<Ref<SceneObject>>& found) {
    parent.ForEachChild([&](SceneObject& child) {
        found.emplace_back(&child);
        CollectBelow(child, found);
    });
}

}  // namespace

bool Utils::is_JP_KR() {
    const std::string& country = ZSystem::instance()->countryAutoDetect;
    return country == "JP" || country == "KR";
}

bool Utils::isThailand() { return ZSystem::instance()->countryAutoDetect == "TH"; }

std::vector<Ref<SceneObject>> Utils::GetChildrenRecursive(const SceneObject& parent) {
    std::vector<Ref<SceneObject>> found;
    CollectBelow(parent, found);
    return found;
}

std::vector<Ref<SceneObject>> Utils::FindChildrenByName(const SceneObject& parent, std::string_view name, int options) {
    std::vector<Ref<SceneObject>> found = GetChildrenRecursive(parent);
    std::erase_if(found, [&](Ref<SceneObject> child) { return !Matches(child->name, name, options); });
    return found;
}

Ref<SceneObject> Utils::FindChildByName(const SceneObject& parent, std::string_view name, int options) {
    const std::vector<Ref<SceneObject>> found = FindChildrenByName(parent, name, options);
    return found.empty() ? nullptr : found.front();
}

void Utils::DestroyAllChildren(const SceneObject& parent) {
    for (const Ref<SceneObject> child : parent.Children()) child->Destroy();
}

void Utils::DestroyAllChildrenByName(const SceneObject& parent, std::string_view childName) {
    for (const Ref<SceneObject> child : parent.Children()) {
        if (child->name == childName) child->Destroy();
    }
}

std::string Utils::GetObjectRelativeName(const SceneObject& object, Ref<SceneObject> relativeTo) {
    const bool isBelow = relativeTo && object.Parent() && object.Parent()->IsAtOrBelow(*relativeTo);
    return isBelow ? object.Path().substr(relativeTo->Path().size() + 1) : "/" + object.Path();
}

std::string Utils::GetObjectFullName(Ref<SceneObject> object) { return object ? "/" + object->Path() : ""; }

std::string Utils::GetObjectFullName(Ref<Component> component) {
    return component ? Fill("/{0}|{1}", component->Object().Path(), component->GetClass().Name()) : "";
}

float Utils::UpdateTweenerDelay(Ref<WidgetTween> tween, float currentdelay, float delayoffset, bool updatedelay) {
    if (!tween->Object().IsActive()) return currentdelay;
    tween->delay = currentdelay;
    tween->Restart();
    return updatedelay ? tween->duration + currentdelay + delayoffset : currentdelay;
}

Colour Utils::ColorFromInt(std::uint32_t color) {
    const auto byte = [color](int shift) { return static_cast<int>(color >> shift & 0xFF); };
    return Colour::FromBytes(byte(16), byte(8), byte(0), byte(24));
}

bool Utils::ParseAsBool(std::string_view value) { return Trimmed(value) == "1" || ParseBool(value).value_or(false); }

std::string Utils::BitFieldDisplay(const std::vector<bool>& bits) {
    std::string digits;
    for (const bool isSet : bits) digits += isSet ? '1' : '0';
    return digits;
}

std::string Utils::EscapeLineBreaks(std::string_view text) {
    std::string lines = Replace(Replace(text, "\r\n", "\n"), "\r", "\n");
    if (!lines.empty() && !lines.ends_with('\n')) lines += '\n';
    return Replace(lines, "\n", "\\n");
}

}  // namespace game
