#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/OrderedMap.hpp"
#include "engine/core/Value.hpp"
#include "game/framework/SingletonMono.hpp"

namespace engine {
class TextAsset;
}

namespace game {

/// Replaces pictures whose names begin with "CDN@" by newer ones, which come in packs from the server of the setting
/// "textureServer" (an address that ends in "/"). Nothing in the game starts it.
class CDNController : public SingletonMono<CDNController> {
public:
    Ref<TextAsset> buildInfo;  ///< may be none
    Value jsonInfo;

    /// Reads `buildInfo` into `jsonInfo`, which is none after a text that is no JSON.
    void LoadInfos();

    /// Fetches the pack's pictures that the data folder lacks or has in an older state.
    void downloadPack(std::string pack);
    /// 1 for a pack that is not being fetched.
    float getDownloadingProgress(std::string_view pack) const;
    bool isDownloading() const { return !packDownloading.IsEmpty(); }

    /// Gives the scene's materials the fetched pictures, one material a frame.
    void updateTextures();
    bool isUpdating() const { return static_cast<bool>(textureUpdating); }

    /// "Assets/Guns/Big Gun.png" below "Assets/" is "Guns_Big_Gun".
    static std::string GetResourceName(std::string_view path, std::string_view root);

    static void Describe(ClassList<CDNController>& it);

private:
    /// A line of the server's "data.txt".
    struct CDNData {
        std::string name;
        std::string time;  ///< of the picture's last change; only compared
    };

    void OnCreate() override;
    Routine CDNDownloadPack(std::string pack);
    Routine DownloadData();
    Routine DownloadPicture(CDNData picture);
    Routine CDNUpdateTextures();

    std::string serverUrl;
    std::optional<std::vector<CDNData>> data;
    OrderedMap<std::string, float> packDownloading;
    RoutineHandle textureUpdating;
};

}  // namespace game
