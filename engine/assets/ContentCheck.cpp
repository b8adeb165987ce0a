/*
 * Loads the assets on the shared resource shelf and reports what in them does not resolve. The
 * constructor runs its checks in turn: JSON and XML texts first, then sprite names, file endings
 * and the scene list. For the sprites, `CheckEach` walks the component trees of templates and
 * turns each non-empty answer of a check into a fault with the object's path. The object has no
 * state of its own: faults are added to the shelf and read back from there.
 */
#include "engine/assets/ContentCheck.hpp"

#include <algorithm>

#include "engine/assets/AssetShelf.hpp"
#include "engine/assets/PlainLooks.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/assets/TextAsset.hpp"
#include "engine/core/DataText.hpp"
#include "engine/scene/SceneList.hpp"
#include "engine/scene/SceneTemplate.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"

namespace engine {
namespace {

/// What is wrong with a text whose ending promises JSON or XML, or the empty text.
std::string FlawInDataText(std::string_view file, const std::string& text) {
    ParseError error;
    // A file with neither ending skips both parsers and counts as sound, so `error` is read only
    // after a parser has failed.
    const bool isSound =
        (!file.ends_with(".json") || ParseJson(text, &error)) && (!file.ends_with(".xml") || ParseXml(text, &error));
    return isSound ? "" : error.Text();
}

std::string FlawInSpriteName(const Sprite& sprite, const std::string& name) {
    const Ref<Atlas> atlas = sprite.GetAtlas();
    // A missing atlas or an empty name is no fault; only a name that the atlas lacks is.
    if (!atlas || name.empty() || atlas->Has(name)) return "";
    return "the atlas " + atlas->name + " has no sprite \"" + name + "\"";
}

/// The file may have given a filled label a text of its own.
bool ShowsFieldName(Ref<Label> label) {
    const SceneObject& object = label->Object();
    // The caption may sit on the filled object itself or on a child of it, so its text is compared
    // with both names.
    return object.HasTag(FieldNameTag) &&
           (label->GivenText() == object.name || label->GivenText() == object.Parent()->name);
}

}  // namespace

ContentCheck::ContentCheck() {
    if (Resources::Shelf().All().empty()) Report("", "there are no files");
    for (auto& [file, entry] : Resources::Shelf().All()) {
        // An asset that did not load, or is no text, casts to null and adds no flaw here.
        const auto* text = dynamic_cast<TextAsset*>(entry.Load());
        if (const std::string flaw = text ? FlawInDataText(file, text->text) : ""; !flaw.empty()) Report(file, flaw);
    }
    CheckSprites();
    CheckFileEndings();
    CheckSceneList();
}

void ContentCheck::Report(std::string_view file, std::string_view what) { Resources::Shelf().Report(file, what); }

const std::vector<std::string>& ContentCheck::Faults() const { return Resources::Shelf().Faults(); }

std::vector<std::string> ContentCheck::Scaffolding() {
    std::vector<std::string> files;
    for (auto& [file, entry] : Resources::Shelf().All()) {
        const auto* tree = dynamic_cast<Template*>(entry.Load());
        if (tree && std::ranges::any_of(tree->Root().AllBelow<Label>(Which::Any), ShowsFieldName))
            files.push_back(file);
    }
    return files;
}

void ContentCheck::CheckEach(const Class& type, const Check& check) {
    for (auto& [file, entry] : Resources::Shelf().All()) {
        const auto* tree = dynamic_cast<Template*>(entry.Load());
        if (!tree) continue;
        for (const Ref<Component> component : tree->Root().AllBelow<Component>(Which::Any)) {
            // The class is tested before `check` runs, because the public `CheckEach` casts to `T`
            // without a test of its own.
            const std::string fault = component->GetClass().IsA(type) ? check(*component) : "";
            if (!fault.empty()) Report(file, component->Object().Path() + ": " + fault);
        }
    }
}

void ContentCheck::CheckSprites() {
    CheckEach<Sprite>([](const Sprite& sprite) { return FlawInSpriteName(sprite, sprite.SpriteName()); });
    for (const auto state :
         {&Button::normalSprite, &Button::hoverSprite, &Button::pressedSprite, &Button::disabledSprite}) {
        CheckEach<Button>([state](const Button& button) {
            // A button without a target is judged by a widget below it; a target that is no sprite
            // is passed over.
            const Ref<Widget> target = button.target ? button.target : button.Object().Below<Widget>(Which::Any);
            const Ref<Sprite> sprite = target.As<Sprite>();
            return sprite ? FlawInSpriteName(*sprite, button.*state) : "";
        });
    }
}

void ContentCheck::CheckFileEndings() {
    for (const std::string& file : Resources::Shelf().PassedOver()) {
        if (!file.ends_with(".md")) Report(file, "no kind of asset has this ending");
    }
}

void ContentCheck::CheckSceneList() {
    for (const SceneList::Entry& scene : SceneList::Read()) {
        if (scene.isDownloaded || Resources::Get<SceneTemplate>(SceneList::PathOf(scene.name))) continue;
        // The fault is laid to the list that names the scene, since the scene has no file to
        // blame.
        Report(SceneList::PathOf("List.txt"), "there is no scene \"" + scene.name + "\"");
    }
}

}  // namespace engine
