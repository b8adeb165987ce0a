#include "game/hub/ScriptValues.hpp"

#include "engine/audio/SoundSource.hpp"
#include "engine/core/Clock.hpp"
#include "engine/input/Device.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/script/NamedValues.hpp"
#include "engine/services/GameServices.hpp"
#include "game/battle/player/UpgradeWeaponRecord.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/sound/SoundManager.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/profile/TextPieces.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/mods/ModManager.hpp"

namespace game {
namespace {

/// With its parts, as a battle takes it.
int DamageOfFirstGun(ZSystem& hub) {
    const Row<UpgradeWeaponRecord> gun = hub.GetCurEquipedGun(0);
    return gun ? gun->damage : 0;
}

/// The durability that is left; 0 without armour.
int DurabilityOfArmour(ZSystem& hub) {
    const InfoArmor* worn = hub.userData->armor.Find(hub.userData->curArmor);
    return worn ? worn->durability : 0;
}

/// "gun:part.part.": each owned gun with the levels of its parts.
std::string TextOfGuns(ZSystem& hub) {
    std::string text;
    for (const auto& [id, gun] : hub.userData->guns()) {
        AppendEach(text, ':', id);
        for (const int level : gun.part_levels) AppendEach(text, '.', level);
    }
    return text;
}

struct HubValue {
    std::string_view name;
    Value (*read)(ZSystem&);
};

/// The address that was opened last in another program; empty before the first.
std::string LastLink() { return Device::OpenedLinks().empty() ? "" : Device::OpenedLinks().back(); }

/// Empty until a server has told the time.
std::string LastServerTime() {
    const Ref<ServerConfigManager> server = Scenes::Existing<ServerConfigManager>();
    return server ? server->servertime : "";
}

bool IsMusicHeard() {
    const Ref<SoundSource> music = SoundManager::instance()->Music();
    return music && music->IsPlaying() && music->volume > 0;
}

constexpr HubValue HubValues[] = {
    {"state", [](ZSystem& hub) -> Value { return std::string(NameOf(hub.gameCurState())); }},
    {"mapState", [](ZSystem& hub) -> Value { return std::string(NameOf(hub.subMapState())); }},
    {"language", [](ZSystem& hub) -> Value { return std::string(NameOf(hub.langUseByCountry())); }},
    {"cash", [](ZSystem& hub) -> Value { return hub.gameMoney(); }},
    {"gold", [](ZSystem& hub) -> Value { return hub.payMoney(); }},
    {"medals", [](ZSystem& hub) -> Value { return hub.pvpMedal(); }},
    {"gunDamage", [](ZSystem& hub) -> Value { return DamageOfFirstGun(hub); }},
    {"armour", [](ZSystem& hub) -> Value { return DurabilityOfArmour(hub); }},
    {"level", [](ZSystem& hub) -> Value { return hub.level(); }},
    {"xp", [](ZSystem& hub) -> Value { return hub.XP(); }},
    {"energy", [](ZSystem& hub) -> Value { return hub.GetCurAP(ActionPointType::MAIN); }},
    {"grenades", [](ZSystem& hub) -> Value { return hub.grenadesCount(); }},
    {"aidKits", [](ZSystem& hub) -> Value { return hub.aidKitCount(); }},
    {"guns", [](ZSystem& hub) -> Value { return TextOfGuns(hub); }},
    {"mods", [](ZSystem&) -> Value { return ModManager::Instance().ModInventoryToString(); }},
    {"missions", [](ZSystem& hub) -> Value { return UserData::RegionDataToString(hub.userData->regionStoreDatas); }},
    {"skulls", [](ZSystem& hub) -> Value { return hub.currSkull(); }},
    {"questLevel", [](ZSystem& hub) -> Value { return hub.levelQuestMission(); }},
    {"saved", [](ZSystem& hub) -> Value { return !hub.isGameResourceChanged; }},
    {"sensitivity", [](ZSystem& hub) -> Value { return hub.GetSensitivity(); }},
    {"music", [](ZSystem&) -> Value { return IsMusicHeard(); }},
    {"link", [](ZSystem&) -> Value { return LastLink(); }},
    {"sessions", [](ZSystem& hub) -> Value { return hub.playingSession; }},
    {"online", [](ZSystem& hub) -> Value { return hub.isNetworkAvailable(); }},
    {"signedIn", [](ZSystem&) -> Value { return Services::Get<GameServices>().IsSignedIn(); }},
    {"serverTime", [](ZSystem&) -> Value { return LastServerTime(); }},
    {"hasFirstBundle", [](ZSystem&) -> Value { return static_cast<bool>(*BundleUtil::firstBundle); }},
};

}  // namespace

void NameHubValuesForScripts() {
    for (const HubValue& value : HubValues) {
        NamedValues::Add(std::string(value.name), [read = value.read] {
            const Ref<ZSystem> hub = ZSystem::instance();
            return hub ? read(*hub) : Value();
        });
    }
    NamedValues::Add("timeScale", [] { return Value(Clock::Scale()); });
}

}  // namespace game
