#include "game/hub/ScriptValues.hpp"

#include "engine/core/Clock.hpp"
#include "engine/script/NamedValues.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

struct HubValue {
    std::string_view name;
    Value (*read)(ZSystem&);
};

constexpr HubValue HubValues[] = {
    {"state", [](ZSystem& hub) -> Value { return std::string(NameOf(hub.gameCurState())); }},
    {"mapState", [](ZSystem& hub) -> Value { return std::string(NameOf(hub.subMapState())); }},
    {"language", [](ZSystem& hub) -> Value { return std::string(NameOf(hub.langUseByCountry())); }},
    {"cash", [](ZSystem& hub) -> Value { return hub.gameMoney(); }},
    {"gold", [](ZSystem& hub) -> Value { return hub.payMoney(); }},
    {"medals", [](ZSystem& hub) -> Value { return hub.pvpMedal(); }},
    {"level", [](ZSystem& hub) -> Value { return hub.level(); }},
    {"xp", [](ZSystem& hub) -> Value { return hub.XP(); }},
    {"energy", [](ZSystem& hub) -> Value { return hub.GetCurAP(ActionPointType::MAIN); }},
    {"grenades", [](ZSystem& hub) -> Value { return hub.grenadesCount(); }},
    {"aidKits", [](ZSystem& hub) -> Value { return hub.aidKitCount(); }},
    {"sessions", [](ZSystem& hub) -> Value { return hub.playingSession; }},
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
