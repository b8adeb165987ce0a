/*
 * Finds assets in the downloaded bundles and, for most kinds, falls back on the built-in content.
 * Small functions at the top yield a source bundle or none, the templates below them search it,
 * and the public loaders combine the two. The order of the sources and the rule for a missing
 * asset differ between loaders, so a change to a shared helper reaches several of them. The shared
 * slots are read afresh at each call, and the results of most look-ups are not kept.
 */
#include "game/online/bundles/BundleUtil.hpp"

#include <algorithm>

#include "engine/assets/Bundle.hpp"
#include "engine/assets/Image.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/core/Text.hpp"
#include "engine/drawing/Material.hpp"
#include "engine/drawing/Mesh.hpp"
#include "engine/scene/Template.hpp"
#include "engine/ui/Atlas.hpp"
#include "game/events/EventStatics.hpp"
#include "game/events/crossbow/EventGunTrial.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/online/bundles/BundleNames.hpp"
#include "game/online/bundles/DownloadManager.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

// Without a slash `rfind` gives `npos`, and adding 1 wraps to 0, so the whole path is returned.
std::string_view LastPart(std::string_view path) { return path.substr(path.rfind('/') + 1); }

bool IsEventPath(std::string_view path) { return path.starts_with("DataEvents"); }

// ---- The sources; each may be none ----------------------------------------------------------------------------------

Ref<Bundle> MainEvent() { return *BundleUtil::requestLoadFromBundles ? *BundleUtil::abBundles : nullptr; }

Ref<Bundle> MultiEvent() {
    // The switch counts as much as the bundle: while it is off, a bundle that is there is treated
    // as none.
    return *BundleUtil::requestLoadFromMultiEventBundles ? *BundleUtil::multiEventBundles : nullptr;
}

Ref<Bundle> SkinEffectBundle(std::string_view path) {
    // The table gives the skin for an effect's name, and the skin's name is in turn the name of
    // the bundle.
    const std::string* skin = EventStatics::skinEffectDataInfo->Find(LastPart(path));
    return skin ? DownloadManager::Instance()->GetFinishedBundle(BundleFile(*skin)) : nullptr;
}

/// Only one that came in this run and is on the disk.
Ref<Bundle> CachedBundle(std::string_view bundleName) {
    const Ref<DownloadManager> downloads = DownloadManager::Instance();
    const std::string file = BundleFile(bundleName);
    return downloads->IsBundleCached(file) ? downloads->GetFinishedBundle(file) : nullptr;
}

Ref<Bundle> RegionBundle(int regionID) {
    const std::string name = RegionPicturesBundle(regionID);
    // The region must be noted as loaded and its bundle must also pass the checks of
    // `CachedBundle`; otherwise the built-in pictures are used.
    return std::ranges::count(*BundleUtil::regionBGLoaded, name) > 0 ? CachedBundle(name) : nullptr;
}

Ref<Bundle> GunBundle(std::string_view animName) {
    // The cache is asked only whether it has an entry; the templates in it are not used here.
    return BundleUtil::gunAnimDataCache->Has(animName) ? CachedBundle(GunAnimDataBundle(animName)) : nullptr;
}

// ---- Ways to search them --------------------------------------------------------------------------------------------

template <class T>
Ref<T> From(Ref<Bundle> bundle, std::string_view path) {
    return bundle ? bundle->Get<T>(LastPart(path)) : nullptr;
}

/// A bundle that is there has the last word, also when it lacks the asset.
template <class T>
Ref<T> FromOrBuiltIn(Ref<Bundle> bundle, std::string_view path) {
    return bundle ? From<T>(bundle, path) : Resources::Get<T>(path);
}

// Picks by content: a bundle that lacks the asset is passed over for the next. The order of the
// list therefore decides when both have it.
Ref<Bundle> FirstThatHas(std::initializer_list<Ref<Bundle>> bundles, std::string_view path) {
    for (const Ref<Bundle> bundle : bundles) {
        if (bundle && bundle->Has(LastPart(path))) return bundle;
    }
    return nullptr;
}

template <class T>
Ref<T> FromEventsOrBuiltIn(std::string_view path) {
    // When neither bundle has the asset, none goes on to `FromOrBuiltIn`, which then searches the
    // built-in content with the full path.
    return FromOrBuiltIn<T>(IsEventPath(path) ? FirstThatHas({MainEvent(), MultiEvent()}, path) : nullptr, path);
}

/// Two guns name their skins' materials otherwise than the game asks for them.
std::string SkinMaterialName(std::string_view name) {
    const std::vector<std::string> pieces = Split(name, '_');
    // "P90_Gold" becomes "P90_Diff_Gold", while "P90_Diff_Gold" has three pieces and stays as it
    // is.
    const bool isRenamed = pieces.size() == 2 && (pieces[0] == "P90" || pieces[0] == "AK47");
    return isRenamed ? pieces[0] + "_Diff_" + pieces[1] : std::string(name);
}

OrderedMap<std::string, std::string> MaterialsOfGuns() {
    return {
        {"M1911", "Guns_M1911_Tex00"}, {"AC12", "AS50_Diff;Mat_EF_AC13"}, {"AK47", "AK47_Diff"},
        {"FlameThrower", "Texture"},   {"Laser", "M73A2_Diff"},           {"M249", "Guns_009_Tex00"},
        {"M3S90", "Guns_012_Tex00"},   {"Magnum", "Guns_002_Tex00"},      {"McMilanCS5", "McMilanCS5_Diff"},
        {"MGL", "MGL_Diff"},           {"Minigun", "MiniGuns_0001"},      {"MP5", "MP5_Diff"},
        {"P90", "P90_Diff"},           {"SonicGun", "SonicGun_Diff"},     {"XM1014", "Guns_011_Tex00"},
    };
}

}  // namespace

Static<OrderedMap<std::string, std::string>> BundleUtil::gunMaterialDefine{MaterialsOfGuns};

// Goes through `MainEvent`, so it is false while the switch is off, even with the bundle in its
// slot.
bool BundleUtil::IsLoadFromBundle() { return static_cast<bool>(MainEvent()); }

bool BundleUtil::IsLoadFromMonkeyEventBundle() { return static_cast<bool>(MultiEvent()); }

bool BundleUtil::IsLoadPVPBundle() { return static_cast<bool>(*pvpBundles); }

bool BundleUtil::IsLoadPVPMap() { return static_cast<bool>(*pvpScene); }

void BundleUtil::UnloadAllCacheData() {
    *requestLoadFromBundles = false;
    *requestLoadFromMultiEventBundles = false;
    // The switches are off by now, and the slots and maps let go of their assets before the
    // download manager unloads the bundles that these came from.
    allSkinFromCDN->Clear();
    allMaterialSkins->Clear();
    gunImageCache->Clear();
    gunAnimDataCache->Clear();
    regionBGLoaded->clear();
    droneDataCache->Clear();
    abRegionZombie->Clear();
    // The list holds pointers to the static holders: the first star reaches the holder, the second
    // the reference inside it.
    for (auto* slot : {&abBundles, &firstBundle, &masterConfigs, &multiEventBundles, &soundBundle}) **slot = nullptr;
    DownloadManager::Instance()->UnloadAllAssetBundle();
}

Ref<Template> BundleUtil::LoadTemplate(std::string_view path) {
    // Here the mini-games' bundle goes first, the other way round from images and meshes, so a
    // template that is in both comes from there.
    Ref<Template> found = From<Template>(FirstThatHas({MultiEvent(), MainEvent()}, path), path);
    if (!found) found = From<Template>(SkinEffectBundle(path), path);
    // Reached for event paths too, so a template may be built in where `LoadTexture` would give
    // none.
    return found ? found : Resources::Get<Template>(path);
}

Ref<Image> BundleUtil::LoadTexture(std::string_view path) {
    if (!IsEventPath(path)) return Resources::Get<Image>(path);
    Ref<Image> found = From<Image>(MainEvent(), path);
    if (!found) found = From<Image>(MultiEvent(), path);
    return found ? found : From<Image>(SkinEffectBundle(path), path);
}

Ref<Image> BundleUtil::LoadTexture2D(std::string_view path) { return FromEventsOrBuiltIn<Image>(path); }

Ref<Mesh> BundleUtil::LoadMesh(std::string_view path) { return FromEventsOrBuiltIn<Mesh>(path); }

Ref<Material> BundleUtil::LoadMaterial(std::string_view path, bool reqLoadFromABBundle,
                                       bool reqLoadFromMultiEventBundles) {
    if (!IsEventPath(path)) return Resources::Get<Material>(path);
    // The main event goes first if both flags are set. A bundle in use that lacks the material
    // gives none, without a look at the built-in content.
    if (reqLoadFromABBundle) return FromOrBuiltIn<Material>(MainEvent(), path);
    if (reqLoadFromMultiEventBundles) return FromOrBuiltIn<Material>(MultiEvent(), path);
    // Neither flag is set, so the material must have been put in `allMaterialSkins` before, under
    // its renamed form for the two guns concerned.
    const Ref<Material>* skin = allMaterialSkins->Find(SkinMaterialName(LastPart(path)));
    return skin ? *skin : nullptr;
}

Ref<Image> BundleUtil::LoadRegionBG(int regionID, std::string_view filePath) {
    // The folder matters only to the built-in content; the bundle is asked for the last part
    // alone.
    return FromOrBuiltIn<Image>(RegionBundle(regionID), fmt::format("RegionBGs/{}", filePath));
}

Ref<Atlas> BundleUtil::LoadRegionSpecOpsAtlas(int regionID, std::string_view filePath) {
    return FromOrBuiltIn<Atlas>(RegionBundle(regionID), fmt::format("RegionBGs/{}", filePath));
}

Ref<Template> BundleUtil::LoadDroneObject(int droneId, std::string_view filePath) {
    const Ref<Bundle>* bundle = droneDataCache->Find(droneId);
    // A drone without an entry and one whose entry is none are treated alike: both use the
    // built-in object.
    return FromOrBuiltIn<Template>(bundle ? *bundle : nullptr, filePath);
}

Ref<Template> BundleUtil::LoadGunObject(std::string_view animName, std::string_view filePath) {
    return FromOrBuiltIn<Template>(GunBundle(animName), filePath);
}

Ref<Asset> BundleUtil::LoadObjectFromGunData(std::string_view animName, std::string_view filePath) {
    return FromOrBuiltIn<Asset>(GunBundle(animName), filePath);
}

Ref<Material> BundleUtil::LoadGunMaterial(std::string_view gunName, std::string_view materialPath) {
    // Here the gun's name is the name of the bundle, without the prefix that `GunBundle` adds, and
    // `gunAnimDataCache` is not asked.
    return FromOrBuiltIn<Material>(CachedBundle(gunName), materialPath);
}

Ref<Template> BundleUtil::LoadRegionZombie(std::string_view bundleName, std::string_view filePath) {
    // The reference is to the slot in the map, so a bundle found below is kept for later calls. A
    // slot that stays none is tried again at the next call.
    Ref<Bundle>& bundle = (*abRegionZombie)[bundleName];
    if (!bundle) bundle = CachedBundle(bundleName);
    return From<Template>(bundle, filePath);
}

void BundleUtil::LoadUIEventAtlas() {
    // Sets the atlas at each call: one from an earlier event is replaced, by none if the bundle in
    // use lacks it.
    GuiManager::instance()->uiAtlasEventCDN = FromOrBuiltIn<Atlas>(MainEvent(), "DataEvents/UI_Event_CDN");
}

void BundleUtil::LoadUIMonkeyEventAtlas() {
    const Ref<GuiManager> gui = GuiManager::instance();
    gui->uiAtlasMonkeyEvent = FromOrBuiltIn<Atlas>(MultiEvent(), "DataEvents/SpecialWeaponTrial1");
    gui->uiAtlasMonkeyEventStatics = FromOrBuiltIn<Atlas>(MultiEvent(), "DataEvents/SpecialWeaponTrial_NonAlpha");
    // Comes after both atlases are set, and only if the trial screen exists.
    if (*EventGunTrial::HAS_INSTANCE) gui->eventGunTrial()->InitSprite();
}

void BundleUtil::LoadGloveDefault() {
    GuiManager::instance()->uiAtlasGloveDefault = Resources::Get<Atlas>("Hands/HandDefault");
}

}  // namespace game
