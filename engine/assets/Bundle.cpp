/*
 * Holds the open bundles and answers requests by name from their shelves. Opening one appends it
 * to the list and notes its shelf under each scene it brings, so `FindScene` still works after
 * `Unload`. Unloading empties the shelf of its assets, which are either kept for good or
 * withdrawn, and then takes the bundle itself off the list.
 */
#include "engine/assets/Bundle.hpp"

#include <algorithm>

#include "engine/assets/BundleShelf.hpp"
#include "engine/core/Retire.hpp"
#include "engine/core/Static.hpp"
#include "engine/core/Text.hpp"
#include "engine/scene/SceneTemplate.hpp"

namespace engine {
namespace {

Static<std::vector<std::unique_ptr<Bundle>>> openBundles;
Static<std::vector<Held<Asset>>> keptAssets;
/// By the scene's name in lower case. It keeps the files of a bundle with scenes beyond the bundle's end.
Static<std::map<std::string, std::shared_ptr<BundleShelf>>> shelfOfScene;

}  // namespace

Ref<Bundle> Bundle::Open(const std::string& name, std::vector<std::uint8_t> bytes) {
    return Open(BundleShelf::Open(name, std::move(bytes)));
}

Ref<Bundle> Bundle::Open(std::shared_ptr<BundleShelf> files) {
    if (!files) return nullptr;
    for (const auto& [file, entry] : files->All()) {
        if (entry.Holds(Class::Of<SceneTemplate>())) (*shelfOfScene)[Lower(entry.Name())] = files;
    }
    // The constructor is private, so `std::make_unique` could not call it.
    return openBundles->emplace_back(new Bundle(std::move(files))).get();
}

std::vector<Ref<Bundle>> Bundle::AllOpen() {
    std::vector<Ref<Bundle>> all;
    for (const std::unique_ptr<Bundle>& bundle : *openBundles) all.emplace_back(*bundle);
    return all;
}

Ref<SceneTemplate> Bundle::FindScene(std::string_view name) {
    const auto found = shelfOfScene->find(Lower(name));
    if (found == shelfOfScene->end()) return nullptr;
    // `Match` cannot give null here, since the name was noted from a scene on this very shelf.
    // After an unload the entry is empty, and `Load` reads the scene anew from the packed bytes.
    return static_cast<SceneTemplate*>(found->second->Match(name, Class::Of<SceneTemplate>())->Load());
}

const std::string& Bundle::Name() const { return shelf->Name(); }

// Looks at names alone and loads nothing, so a damaged file counts as present.
bool Bundle::Has(std::string_view name) const { return shelf->Match(name, Class::Of<Asset>()) != nullptr; }

Asset* Bundle::Find(std::string_view name, const Class& type) const {
    AssetShelf::Entry* entry = shelf->Match(name, type);
    return entry ? entry->Load() : nullptr;
}

std::vector<std::string> Bundle::Names() const {
    std::vector<std::string> names;
    // "UI/Main.template.json" is listed as "ui/main.tpl", a form that `Match` accepts again.
    for (const auto& [file, entry] : shelf->All())
        names.push_back(Lower(entry.Path()).append(".").append(entry.kind->code));
    std::ranges::sort(names);
    return names;
}

void Bundle::Unload(Loaded loaded) {
    // A bundle that is no longer on the list was unloaded before, and a second call does nothing.
    const auto own = std::ranges::find(*openBundles, this, &std::unique_ptr<Bundle>::get);
    if (own == openBundles->end()) return;

    for (auto& [file, entry] : shelf->All()) {
        // The entry must be emptied even when assets are kept, because a shelf with scenes lives
        // on and would otherwise hand out withdrawn assets.
        const Held<Asset> asset = std::exchange(entry.asset, nullptr);
        if (!asset) continue;
        if (loaded == Loaded::Keep) {
            keptAssets->push_back(asset);
        } else {
            asset->Withdraw();
            // The extra holder goes to `Retire`, so the asset is not destroyed in the middle of
            // this loop when the shelf held it last.
            Retire(std::make_unique<Held<Asset>>(asset));
        }
    }
    Expire();
    // Moved out before the slot is erased, as erasing a filled slot would destroy the object whose
    // method is running.
    Retire(std::move(*own));
    openBundles->erase(own);
}

}  // namespace engine
