/*
 * Fetches packs of pictures from a server into the data folder, and separately puts the stored
 * files in place of pictures that the scene's materials show. A pack's routine loads the server's
 * list of names and times if there is none yet, keeps the names that the table gives the pack, and
 * fetches one picture after another. The two halves meet only in the stored files, so a texture
 * update shows what was written before it reaches a material.
 */
#include "game/online/bundles/CDNController.hpp"

#include <algorithm>

#include "engine/assets/Files.hpp"
#include "engine/assets/Image.hpp"
#include "engine/assets/Preferences.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/assets/TextAsset.hpp"
#include "engine/core/DataText.hpp"
#include "engine/core/Text.hpp"
#include "engine/drawing/Drawable.hpp"
#include "engine/services/Settings.hpp"
#include "game/online/AwaitRequest.hpp"

namespace game {
namespace {

constexpr float RequestSeconds = 60;
constexpr std::string_view BumpMap = "_BumpMap";

/// The first two cells of each line that has them and is no comment.
std::vector<std::pair<std::string, std::string>> PairsIn(std::string_view text) {
    std::vector<std::pair<std::string, std::string>> pairs;
    for (const std::string& line : Split(text, '\n')) {
        const std::vector<std::string> cells = Split(line, '\t');
        if (cells.size() >= 2 && !line.starts_with("//")) pairs.emplace_back(cells[0], Trim(cells[1]));
    }
    return pairs;
}

std::vector<std::string> PicturesOfPack(std::string_view pack) {
    const Ref<TextAsset> table = Resources::Get<TextAsset>("Config/CDN");
    if (!table) return {};
    std::vector<std::string> names;
    // Without a line break `find` gives `npos`, and `npos + 1` wraps to 0, so the whole text is
    // read instead of `substr` throwing.
    const std::string_view belowHeader = std::string_view(table->text).substr(table->text.find('\n') + 1);
    for (const auto& [name, itsPack] : PairsIn(belowHeader)) {
        if (itsPack == pack) names.push_back(name);
    }
    return names;
}

/// Also the key of the preference that holds the file's time.
std::string CacheFileOf(const std::string& pictureName) { return pictureName + "@qm1.png"; }

/// None for a picture that is not to be replaced or was not fetched.
Held<Image> NewerCopyOf(const Held<Image>& picture) {
    if (!picture || !picture->name.starts_with("CDN@")) return nullptr;
    const auto bytes = Files::Read(CacheFileOf(picture->name));
    const Held<Image> copy = bytes ? Image::Decode(*bytes) : nullptr;
    // A later update goes by the name, both for the prefix and for the file, so the copy must
    // carry it to be replaceable again.
    if (copy) copy->name = picture->name;
    if (!bytes) Log::Info("file doens't cached =>{}", picture->name);
    if (bytes && !copy) Log::Warning("cached error :{} is no picture", picture->name);
    return copy;
}

}  // namespace

void CDNController::Describe(ClassList<CDNController>& it) { FIELDS(buildInfo); }

void CDNController::OnCreate() {
    Scenes::Keep(&Object());
    serverUrl = Settings::Get("textureServer");
}

void CDNController::LoadInfos() {
    if (buildInfo) jsonInfo = ParseJson(buildInfo->text).value_or(Value());
}

void CDNController::downloadPack(std::string pack) {
    if (packDownloading.Has(pack)) return;
    // Set before the routine runs, which adds to this entry and finally removes it; until then a
    // second call for the pack returns at once.
    packDownloading.Set(pack, 0);
    Run(CDNDownloadPack(std::move(pack)));
}

float CDNController::getDownloadingProgress(std::string_view pack) const {
    const float* progress = packDownloading.Find(pack);
    return progress ? *progress : 1;
}

Routine CDNController::CDNDownloadPack(std::string pack) {
    // A failed fetch leaves `data` unset, so the next pack asks for the list again.
    if (!data) co_await DownloadData();
    const std::vector<std::string> names = PicturesOfPack(pack);
    // A copy, because another pack's routine may refill `data` while this loop is suspended.
    const std::vector<CDNData> published = data.value_or(std::vector<CDNData>());
    for (const CDNData& picture : published) {
        if (std::ranges::count(names, picture.name) == 0) continue;
        co_await DownloadPicture(picture);
        // With 4 names each published picture adds 0.25, even if its download failed. A name that
        // the server does not list adds nothing, so 3 of 4 end at 0.75 until the entry is removed.
        packDownloading.At(pack) += 1 / static_cast<float>(names.size());
    }
    packDownloading.Remove(pack);
}

Routine CDNController::DownloadData() {
    const auto request = HttpRequest::Get(serverUrl + "data.txt");
    co_await AwaitRequest(request, RequestSeconds);
    if (!Succeeded(*request)) co_return Log::Warning("version file error :{}", request->Error());
    data.emplace();
    for (const auto& [name, time] : PairsIn(request->Text())) data->push_back({name, time});
}

Routine CDNController::DownloadPicture(CDNData picture) {
    const std::string file = CacheFileOf(picture.name);
    Log::Debug("We will cached file {}", file);
    // Both tests are needed, as the preference can outlast a deleted file. Times are compared for
    // equality, not for order.
    if (Files::Exists(file) && Preferences::Get(file, "") == picture.time) co_return;

    const auto request = HttpRequest::Get(serverUrl + picture.name + ".png");
    co_await AwaitRequest(request, RequestSeconds);
    if (!Succeeded(*request)) co_return Log::Warning("Download error :{}", request->Error());
    if (!Files::Write(file, request->Bytes())) co_return;
    Log::Info("Downloaded new file {}", picture.name);
    // Stored only after the file is written: a failed download or write keeps the old time, and
    // the next run tries again.
    Preferences::Set(file, picture.time);
    Preferences::Save();
}

void CDNController::updateTextures() {
    if (!textureUpdating) textureUpdating = Run(CDNUpdateTextures());
}

Routine CDNController::CDNUpdateTextures() {
    std::vector<Held<Material>> materials;
    // The materials are gathered without a pause, each once however many drawables share it; the
    // slow part below then works on this list.
    for (const Ref<Drawable> drawable : Scenes::All<Drawable>(Which::Any)) {
        for (const Held<Material>& material : drawable->materials) {
            if (material && std::ranges::count(materials, material) == 0) materials.push_back(material);
        }
    }
    for (const Held<Material>& material : materials) {
        if (const Held<Image> copy = NewerCopyOf(material->picture)) material->picture = copy;
        if (const Held<Image> copy = NewerCopyOf(material->values.GetPicture(BumpMap)))
            material->values.SetPicture(BumpMap, copy);
        co_await NextFrame();
    }
}

std::string CDNController::GetResourceName(std::string_view path, std::string_view root) {
    path.remove_prefix(std::min(root.size(), path.size()));
    // Without a dot `npos` passes the test and the path stays whole; a dot at the very start is
    // kept too. "Guns/Big Gun.png" has its dot at 12 and becomes "Guns/Big Gun".
    if (const std::size_t dot = path.rfind('.'); dot > 0) path = path.substr(0, dot);
    return Replace(Replace(path, "/", "_"), " ", "_");
}

}  // namespace game
