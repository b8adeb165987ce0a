/*
 * Reads which gun skins have special effects, and derives from that which skin's bundle holds each
 * effect file. The tables come as JSON lists of rows with a gun as key; `ByGun` turns each list
 * into a map and throws at a fault. `DoLoadAffectResourceConfig` gathers the new tables aside,
 * replaces the static ones together, and then has `NoteEffectFiles` fill `skinEffectDataInfo` from
 * them. The two loaders differ in where the text comes from and in how they treat the sonic gun's
 * lights.
 */
#include <tuple>

#include "engine/assets/Bundle.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/assets/TextAsset.hpp"
#include "engine/core/DataText.hpp"
#include "engine/core/Error.hpp"
#include "engine/core/Text.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/events/ConfigValues.hpp"
#include "game/events/EventStatics.hpp"
#include "game/online/bundles/BundleUtil.hpp"

namespace game {

namespace {

constexpr std::string_view EffectsName = "eventAffectResource";
constexpr std::string_view SonicGun = "Zuruz Uzuzodu";

using SkinsOfGuns = EventStatics::SkinsOfGuns;
using PathsOfGuns = EventStatics::PathsOfGuns;

/// A map with an entry for each row of a list. Every row needs a key of its own.
template <class T>
OrderedMap<std::string, std::vector<T>> ByGun(std::string_view text, T (*read)(const Value&)) {
    OrderedMap<std::string, std::vector<T>> map;
    for (const Value& row : ConfigValues::ListIn(text)) {
        if (!row["key"].Is<std::string>()) Fail("a row has no key");
        const std::string gun = row["key"].ToText();
        // A second row would otherwise add its entries behind the first one's, and in the lists of
        // paths the position is the skin's number.
        if (map.Has(gun)) Fail("\"{}\" comes twice", gun);
        const Value& entries = row["value"];
        if (!entries.IsNone() && !entries.Is<Values>()) Fail("the value of \"{}\" is no list", gun);
        // The entry is made before the loop, so a gun without a value still appears in the map,
        // with an empty list.
        std::vector<T>& filled = map[gun];
        for (const Value& entry : entries.List()) filled.push_back(read(entry));
    }
    return map;
}

int SkinFrom(const Value& entry) {
    const std::optional<int> skin = ParseWhole(ConfigValues::TextOf(entry));
    if (!skin) Fail("\"{}\" is no skin", ConfigValues::TextOf(entry));
    return *skin;
}

std::string PathFrom(const Value& entry) { return EventStatics::FilterStringByMyRule(entry.ToText()); }

std::string InFolderOf(std::string_view format, std::string_view gun) {
    const std::string_view folder = GunController::PicNameToFolderName(gun);
    if (folder.empty()) Fail("there is no gun \"{}\"", gun);
    return Replace(format, "{0}", folder);
}

// Without a slash `rfind` gives `npos`, and adding 1 wraps round to 0, so the whole text is the
// file's name.
std::string_view FileOf(std::string_view path) { return path.substr(path.rfind('/') + 1); }

/// Notes the file of each skin's effect. The later skin with that file holds.
class EffectFiles {
public:
    void Add(std::string_view file, std::string_view gun, auto skin) {
        // An empty name means that the skin has no effect. For skin 2 of the MGL the noted value
        // is "MGL_2".
        if (!file.empty()) EventStatics::skinEffectDataInfo->Set(std::string(file), fmt::format("{}_{}", gun, skin));
    }
    /// The pattern takes the skin's number.
    void AddEach(const SkinsOfGuns& guns, std::string_view pattern) {
        for (const auto& [gun, skins] : guns) AddEach(gun, skins, pattern);
    }
    void AddEach(std::string_view gun, const std::vector<int>& skins, std::string_view pattern) {
        for (const int skin : skins) Add(Fill(pattern, skin), gun, skin);
    }
    /// A path may go on behind the file's name, from that letter on.
    void AddEach(const PathsOfGuns& guns, char endOfName = '\0') {
        // Counting starts at 1 because place 0 is the gun without a skin, which has no skin bundle
        // to name.
        for (const auto& [gun, paths] : guns)
            for (std::size_t skin = 1; skin < paths.size(); ++skin) {
                const std::string_view file = FileOf(paths[skin]);
                // With ';' as the end, "Guns/A/EF_X;1" is noted as "EF_X". If the letter does not
                // occur, `find` gives `npos` and the whole name is taken.
                Add(file.substr(0, file.find(endOfName)), gun, skin);
            }
    }
};

// Entries are added or overwritten but not cleared, so files noted from earlier tables remain.
// Where two tables yield the same file, the order of the calls here decides which skin holds.
void NoteEffectFiles() {
    EffectFiles files;
    // Guns other than these two note no file from this table.
    for (const auto& [gun, skins] : *EventStatics::FlameBulletInfo) {
        if (gun == "FlameThrower") files.AddEach(gun, skins, "EF_Flame_{0}");
        if (gun == SonicGun) files.AddEach(gun, skins, "EF_ShockWave_{0}");
    }
    files.AddEach(*EventStatics::SonicGunLightInfo, ';');
    for (const auto& [gun, skins] : *EventStatics::TrailBulletInfo)
        for (const int skin : skins) {
            // Skin 6 uses "MyTrail_AS50_6" and the two further files below. The names do not
            // contain the gun, so if two guns list the same skin, the later one holds.
            constexpr int SkinOfThreeTrails = 6;
            files.Add(fmt::format("MyTrail_AS50_{}", skin), gun, skin);
            if (skin != SkinOfThreeTrails) continue;
            files.Add("MyTrail_AS50_6b", gun, skin);
            files.Add("MyTrail_AS50_6c", gun, skin);
        }
    files.AddEach(*EventStatics::CubeBulletInfo, "Mat_EF_AC13_{0}");
    files.AddEach(*EventStatics::CifiEffectInfo, "{0}");
    files.AddEach(*EventStatics::RingMaterialInfo, "IceFog 2_{0}");
    files.AddEach(*EventStatics::BodyEffectInfo);
    files.AddEach(*EventStatics::BulletEffectInfo);
}

}  // namespace

Static<PathsOfGuns> EventStatics::BodyEffectInfo{[] {
    constexpr std::pair<std::string_view, std::string_view> Glows[] = {
        {"MGL", "Guns/{0}/Skins/BodyEffects/EF_Noel_MGL"},
        {"AC12", "Guns/{0}/Skins/BodyEffects/EF_AS50_Halloween"},
        {SonicGun, "Guns/{0}/Skins/BodyEffects/EF_Noel_SonicGun"},
    };
    PathsOfGuns guns;
    // The empty text fills place 0, so the glow belongs to skin 1.
    for (const auto& [gun, glow] : Glows) guns[gun] = {"", InFolderOf(glow, gun)};
    return guns;
}};

Static<PathsOfGuns> EventStatics::BulletEffectInfo{[] {
    // Two empty places put the effect at skin 2; the bare gun and skin 1 have none.
    PathsOfGuns guns;
    guns["MGL"] = {"", "", "Effects/EF_Bullet_MGL_Skin_2"};
    guns[SonicGun] = {"", "", "Effects/EF_Bullet_SonicGun_Skin_2"};
    return guns;
}};

bool EventStatics::DoLoadAffectResourceConfig(std::string_view rawJson) {
    // Follows the reading, so that the warning can name the table that failed; "text" stands for a
    // failure to parse.
    const char* member = "text";
    try {
        ParseError error;
        const std::optional<Value> content = ParseJson(rawJson, &error);
        if (!content) Fail("it does not parse at {}", error.Text());
        const auto skinsIn = [&](const char* name) {
            member = name;
            return ConvertStringToDictionaryStringListInt(WriteJson((*content)[name]));
        };
        const auto pathsIn = [&](const char* name) {
            member = name;
            return ConvertStringToDictionaryStringArrayString(WriteJson((*content)[name]));
        };

        // All are read before the first is replaced.
        constexpr const char* Lights = "SONICGUN_LIGHT";
        // The lights are the one table that may be missing, and then the present one is carried
        // over. Another absent member goes to its converter like any other value.
        std::tuple read{skinsIn("MATERIAL_PATHINFOS"),
                        skinsIn("FLAME_BULLET_INFOS"),
                        content->Map().Has(Lights) ? pathsIn(Lights) : *SonicGunLightInfo,
                        skinsIn("TRAIL_BULLET_INFOS"),
                        skinsIn("CUBE_BULLET_INFOS"),
                        skinsIn("CIFI_EFFECT_INFOS"),
                        skinsIn("RING_MATERIAL_INFOS"),
                        pathsIn("BODY_EFFECT_INFOS"),
                        pathsIn("BULLET_EFFECT_INFOS")};
        std::tie(*MaterialPathInfo, *FlameBulletInfo, *SonicGunLightInfo, *TrailBulletInfo, *CubeBulletInfo,
                 *CifiEffectInfo, *RingMaterialInfo, *BodyEffectInfo, *BulletEffectInfo) = std::move(read);
    } catch (const std::exception& error) {
        Log::Warning("{} is refused for its {}: {}", EffectsName, member, error.what());
        return false;
    }
    // This reads the static tables, so it must follow their replacement. After a refusal it is not
    // reached, and the noted files stay as they were.
    NoteEffectFiles();
    return true;
}

void EventStatics::LoadConfigResourceAffects(Ref<Bundle> bundle) {
    const Ref<TextAsset> effects = bundle ? bundle->Get<TextAsset>(EffectsName) : nullptr;
    if (!effects) return;
    // The one table that a text may leave out does not outlast its event.
    PathsOfGuns lights = std::exchange(*SonicGunLightInfo, {});
    // A refused text must change nothing, so the lights that were set aside above are put back.
    if (!DoLoadAffectResourceConfig(effects->text)) *SonicGunLightInfo = std::move(lights);
}

void EventStatics::LoadSomethingPrerequisites() {
    const Ref<Bundle> bundle = *BundleUtil::firstBundle;
    Ref<TextAsset> effects = bundle ? bundle->Get<TextAsset>(EffectsName) : nullptr;
    if (!effects) effects = Resources::Get<TextAsset>(fmt::format("DataEvents/{}", EffectsName));
    // The answer is not needed: after a refusal the tables keep their earlier values, and the skin
    // tables and texts below are loaded in either case.
    if (effects && !effects->text.empty()) DoLoadAffectResourceConfig(effects->text);
    BundleUtil::LoadSkinConfig(true);
    BundleUtil::LoadResourceString();
}

SkinsOfGuns EventStatics::ConvertStringToDictionaryStringListInt(std::string_view text) {
    return ByGun(text, SkinFrom);
}

PathsOfGuns EventStatics::ConvertStringToDictionaryStringArrayString(std::string_view text) {
    return ByGun(text, PathFrom);
}

std::string EventStatics::FilterStringByMyRule(const std::string& text) {
    if (text == "empty") return "";
    // Only exactly two parts make a pattern and its gun. A path without '&', or with more than
    // one, is returned unchanged.
    const std::vector<std::string> parts = Split(text, '&');
    return parts.size() == 2 ? InFolderOf(parts[0], parts[1]) : text;
}

}  // namespace game
