#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/OrderedMap.hpp"
#include "engine/core/Ref.hpp"
#include "game/Game.hpp"

namespace engine {
class Asset;
class Atlas;
class Bundle;
class Image;
class Material;
class Mesh;
class Template;
}  // namespace engine

namespace game {

enum class DownloadStatus { NONE, ONDOWNLOADING, DOWNLOADED, ERROR };

/// What was downloaded in this run, and the look-ups that search it before the built-in content. Nothing here waits
/// or downloads: the hub fills it. Every slot and every result may be none.
class BundleUtil {
public:
    static inline Static<Ref<Bundle>> firstBundle;        ///< tables and texts
    static inline Static<Ref<Bundle>> abBundles;          ///< the main event's content
    static inline Static<Ref<Bundle>> multiEventBundles;  ///< the mini-games' content
    static inline Static<Ref<Bundle>> masterConfigs;      ///< the tables of the mini-games
    static inline Static<Ref<Bundle>> eventBundle;        ///< the event's data, downloaded on demand
    static inline Static<Ref<Bundle>> soundBundle;
    static inline Static<Ref<Bundle>> worldOpsBundle;
    static inline Static<Ref<Bundle>> pvpBundles;
    static inline Static<Ref<Bundle>> pvpScene;

    // Whether `abBundles`, `multiEventBundles`, `pvpBundles` and `pvpScene` are in use.
    static inline Static<bool> requestLoadFromBundles;
    static inline Static<bool> requestLoadFromMultiEventBundles;
    static inline Static<bool> requestLoadFromPvPBundles;
    static inline Static<bool> requestLoadFromPvPScene;
    static inline Static<DownloadStatus> stPvPBundle;
    static inline Static<DownloadStatus> stPvPScene;

    static inline Static<OrderedMap<std::string, Ref<Atlas>>> allSkinFromCDN;       ///< by sprite name
    static inline Static<OrderedMap<std::string, Ref<Material>>> allMaterialSkins;  ///< by material name
    static inline Static<OrderedMap<std::string, Ref<Image>>> gunImageCache;        ///< by the gun's picture name
    /// An entry says that the bundle of that animation came.
    static inline Static<OrderedMap<std::string, OrderedMap<std::string, Ref<Template>>>> gunAnimDataCache;
    static inline Static<OrderedMap<int, Ref<Bundle>>> droneDataCache;
    static inline Static<std::vector<std::string>> regionBGLoaded;  ///< "RegionBG_" and the region's id
    static inline Static<OrderedMap<std::string, Ref<Bundle>>> abRegionZombie;
    static inline Static<Ref<Atlas>> worldOpsAtlas;
    static inline Static<Ref<Atlas>> droneAtlas;
    static inline Static<Ref<Atlas>> eventAtlas;
    static inline Static<Ref<Image>> eventBanner;

    /// By gun: the materials that a skin replaces, with ';' between them.
    static Static<OrderedMap<std::string, std::string>> gunMaterialDefine;

    // Whether the main event's bundle, or the mini-games', is there and in use.
    static bool IsLoadFromBundle();
    static bool IsLoadFromMonkeyEventBundle();
    static bool IsLoadPVPBundle();
    static bool IsLoadPVPMap();

    /// For the game's restart: unloads every bundle.
    static void UnloadAllCacheData();

    // ---- Assets. A bundle is asked for the last part of the path, the built-in content for all of it. ---------------

    /// From the mini-games' bundle, the main event's, the bundle of a skin's effect, or built in.
    static Ref<Template> LoadTemplate(std::string_view path);
    /// Below "DataEvents": from the main event's bundle, the mini-games' or that of a skin's effect, never built in.
    static Ref<Image> LoadTexture(std::string_view path);
    /// Below "DataEvents": from the main event's bundle, the mini-games', or built in.
    static Ref<Image> LoadTexture2D(std::string_view path);
    static Ref<Mesh> LoadMesh(std::string_view path);
    /// Below "DataEvents": from the bundle asked for while it is in use; when neither is asked for, a skin's material.
    static Ref<Material> LoadMaterial(std::string_view path, bool reqLoadFromABBundle,
                                      bool reqLoadFromMultiEventBundles);

    // From the item's own bundle once that came, else built in.
    static Ref<Image> LoadRegionBG(int regionID, std::string_view filePath);
    static Ref<Atlas> LoadRegionSpecOpsAtlas(int regionID, std::string_view filePath);
    static Ref<Template> LoadDroneObject(int droneId, std::string_view filePath);
    static Ref<Template> LoadGunObject(std::string_view animName, std::string_view filePath);
    static Ref<Asset> LoadObjectFromGunData(std::string_view animName, std::string_view filePath);
    static Ref<Material> LoadGunMaterial(std::string_view gunName, std::string_view materialPath);
    /// Never built in.
    static Ref<Template> LoadRegionZombie(std::string_view bundleName, std::string_view filePath);

    // These set atlases of `GuiManager`, for the screens that show them.
    static void LoadUIEventAtlas();
    static void LoadUIMonkeyEventAtlas();
    static void LoadGloveDefault();

    // ---- BundleUtil_Tables.cpp --------------------------------------------------------------------------------------

    // Each drops the tables that a bundle brings, when that bundle is there, so that they are read from it.
    static void LoadEventPackConfig();
    static void LoadEventQuestConfig();
    static void LoadDecorConfig();
    static void LoadDefaultConfig();  ///< those three
    static void LoadSkinConfig(bool isReload);
    static void LoadConfigForMiniEvent();
    static void LoadDataFromEventMasterConfigs() { LoadConfigForMiniEvent(); }
    static void LoadResourceString();

    // Before a battle, these give the hub the looks of the event's zombies.
    static void LoadZombieEventEquipData();
    static void LoadZombieSkinData();
    static void LoadFrankensteinSkinData();
};

}  // namespace game
