/*
 * Offers each input to four readers: the two loaders of event settings, which take it from a
 * bundle, and the two tables of a crate, which take it as text. The crate is then rolled with
 * whatever tables could be read. One target object serves the whole run, so the player's hub and
 * the static settings outlive an input.
 */
#include "engine/assets/Bundle.hpp"
#include "engine/core/Error.hpp"
#include "engine/core/Retire.hpp"
#include "game/config/events/ConfigLazyEventRewardTypePct.hpp"
#include "game/config/events/ConfigLazyEventRewardValuePct.hpp"
#include "game/events/EventStatics.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/profile/UserData.hpp"
#include "tests/fuzz/Targets.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Content.hpp"

namespace game {
namespace {

constexpr const char* Settings = R"({"FORM": 1, "TIME_START": "01/01/2030 12:00:00", "TIME_END": "08/01/2030 12:00:00",
"CRT_EVT_CODENAME": "a", "CRT_EVT_LOGNAME": "b", "CRT_EVT_CODENUMBER": 5, "FOLDER_DATAEVENT": "c",
"MONKEY_EVENT_CODE_NUMBER": 3, "MONKEY_EVENT_GUN_NAME": "MGL", "MONKEY_EVENT_SKIN_SCALE": [1, 2, 3],
"MONKEY_EVENT_IAP_PRODUCTS": [{"index": 4, "iap": "d", "price": 1.5, "type": "TOKEN", "value": 10}],
"MINI_EVENT_INFO": [{"week": 1, "form": 1, "gameplay": 1, "ticketperday": 5, "price": 2}]})";

constexpr const char* Effects =
    R"({"MATERIAL_PATHINFOS": [], "FLAME_BULLET_INFOS": [{"key": "FlameThrower", "value": [2]}],
"SONICGUN_LIGHT": [{"key": "K", "value": ["empty", "a/b;c"]}], "TRAIL_BULLET_INFOS": [{"key": "AC12", "value": [6]}],
"CUBE_BULLET_INFOS": [], "CIFI_EFFECT_INFOS": [], "RING_MATERIAL_INFOS": [], "BULLET_EFFECT_INFOS": [],
"BODY_EFFECT_INFOS": [{"key": "MGL", "value": ["empty", "Guns/{0}/E&MGL"]}]})";

/// The input is each text that events download: both kinds of settings, and the tables of a crate.
class EventTexts : public FuzzTarget {
    std::vector<std::string> Seeds() override {
        return {Settings, Effects,
                TableText<ConfigLazyEventRewardTypePct>(
                    "index\trewardId\tpercentDrop_freeUser\tpercentDrop_freeUser_plus\n0\t1\t100\t100\n1\t5\t50\t50"),
                TableText<ConfigLazyEventRewardValuePct>(
                    "index\trewardId\tpctDropNormal4FreeUser\tvalueDropNormal\n0\t1\t60\t5\n1\t1\t40\t9")};
    }

    void Take(std::string_view input) override {
        // The same text goes in under both names, because an input does not say which kind it is.
        // The loader that it was not meant for has to cope with it too.
        const Ref<Bundle> bundle =
            OpenBundle({{"eventConfigs.json", std::string(input)}, {"eventAffectResource.json", std::string(input)}});
        EventStatics::LoadConfig(bundle);
        EventStatics::LoadConfigResourceAffects(bundle);
        bundle->Unload();
        // This table is static, and the next input must not find entries from this one.
        EventStatics::skinEffectDataInfo->Clear();
        // Nothing here sets the tokens back, so a gift from one input would show in all that
        // follow.
        Require(hub->userData->lazyEventTokens == 0, "no settings give tokens");

        RollCrate(input);
        Retired::Release();
    }

    // Turns the reader's `Error` into false, as a refusal is a proper answer to a bad text. Other
    // exceptions pass through and end the run.
    static bool TryLoad(IConfigDataTable& table, std::string_view text) {
        try {
            table.LoadFromString(text);
            return true;
        } catch (const Error&) {
            return false;
        }
    }

    void RollCrate(std::string_view input) {
        ConfigLazyEventRewardTypePct kinds;
        ConfigLazyEventRewardValuePct amounts;
        // One text seldom fits both tables. With the stand-by row, which gives reward 1 the full
        // 100 percent, an input that is only a table of amounts still gets as far as the roll.
        if (!TryLoad(kinds, input)) kinds.LoadFromString(anyKind);
        // The result is ignored on purpose: the roll must also cope with amounts that were
        // refused.
        TryLoad(amounts, input);
        LazyEventController::GetRewardsByCrate(kinds, amounts, 0, true, false, false);
    }

    const std::string anyKind = TableText<ConfigLazyEventRewardTypePct>(
        "index\trewardId\tpercentDrop_freeUser\tpercentDrop_freeUser_plus\n0\t1\t100\t100");

    // Four times the default, as each byte may be read by two loaders and two tables: 1000 bytes
    // of input may cost 1,024,000.
    int MemoryFactor() const override { return 1024; }

    Ref<ZSystem> hub = NewPlayersHub();
};

}  // namespace

std::unique_ptr<FuzzTarget> FuzzEventTexts() { return std::make_unique<EventTexts>(); }

}  // namespace game
