#include "tests/game/payments/Belongings.hpp"

#include <algorithm>
#include <array>

#include "engine/core/Enum.hpp"
#include "engine/core/Text.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigHandSkin.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/shop/skins/GunSkinManager.hpp"
#include "tests/game/support/FullProfile.hpp"

namespace game {
namespace {

/// The books, which follow from the rest: a gun's parts and bullets, and the marks of what was bought, opened or
/// claimed.
constexpr std::array<std::string_view, 23> Books{
    "_guns",
    "ammoInventory",
    "unlockinventory",
    "purchasedMoney",
    "isFirstPurchase",
    "lifeIAPCounter",
    "boughtMoneyCount",
    "boughtRecommendPack",
    "boughtLimitedPacks",
    "serverTimeStartDailyPacks",
    "localTimeLastDailyPacks",
    "skinPackListPurchased",
    "boughtPocketOfGold",
    "hadGetLoginReward",
    "skipEventPopupToday",
    "eventQuestData",
    "eventQuestClaimedBigReward",
    "SilverBoxOpened",
    "GoldenBoxOpened",
    "getGunFromLootBox",
    "piggyBank_PigLevel",
    "piggyBank_CurStep",
    "piggyBank_BuyingTime",
};

/// The player's words for a number, or for each of what a list or a map holds.
constexpr std::pair<std::string_view, std::string_view> Words[] = {
    {"payMoney", "gold"},
    {"gameMoney", "cash"},
    {"pvpMedal", "medals"},
    {"grenadesCount", "grenades"},
    {"aidKitCount", "aid kits"},
    {"lazyEventTokens", "tokens"},
    {"getDroneFromLootBox", "drone"},
    {"localTimeStartDailyPacks", "days of wages"},
    {"isLazyEventPaidUser", "the best ranks"},
};

std::string WordFor(std::string_view field) {
    const auto found = std::ranges::find(Words, field, &std::pair<std::string_view, std::string_view>::first);
    return std::string(found == std::end(Words) ? field : found->second);
}

std::string GunName(int gun) {
    return ZUtil::GetString(ConfigManager::instance()->configItem()->GetConfigByID(gun)->idName);
}

class Gains {
public:
    template <class T>
    void Compare(std::string_view field, const T& before, const T& after) {
        if (before == after || IsAmong(field, Books)) return;
        const std::size_t told = lines.size();
        Tell(field, before, after);
        if (lines.size() == told) lines.push_back(WordFor(field));
    }

    std::vector<std::string> lines;

private:
    void TellAmount(std::int64_t gained, std::string_view what) {
        if (gained != 0) lines.push_back(fmt::format("{:+} {}", gained, what));
    }

    template <class T>
    void Tell(std::string_view /*field*/, const T& /*before*/, const T& /*after*/) {}

    void Tell(std::string_view field, int before, int after) { TellAmount(after - before, WordFor(field)); }

    void Tell(std::string_view field, const OrderedMap<int, int>& before, const OrderedMap<int, int>& after) {
        if (field != "inventory") return;
        for (const auto& [gun, level] : after)
            if (!before.Has(gun)) lines.push_back("gun " + GunName(gun));
    }

    void Tell(std::string_view field, const OrderedMap<int, std::int64_t>& before,
              const OrderedMap<int, std::int64_t>& after) {
        for (const auto& [pack, days] : after) {
            const std::int64_t* had = before.Find(pack);
            TellAmount(days - (had ? *had : 0), WordFor(field));
        }
    }

    void Tell(std::string_view /*field*/, const OrderedMap<BoostItems, int>& before,
              const OrderedMap<BoostItems, int>& after) {
        for (const auto& [boost, stock] : after) TellAmount(stock - before.At(boost), NameOf(boost));
    }

    void Tell(std::string_view /*field*/, const OrderedMap<std::string, SkinData>& before,
              const OrderedMap<std::string, SkinData>& after) {
        for (const auto& [picture, skins] : after) {
            const SkinData* had = before.Find(picture);
            for (const auto& [skin, parts] : skins.PartInfo) {
                if (skin != 0 && skins.IsEnable(skin) && !(had && had->IsEnable(skin)))
                    lines.push_back("skin " + ZUtil::GetString(GunSkinManager::GetNameID(skins.GunID, skin)));
                else
                    TellAmount(parts - (had ? had->GetPart(skin) : 0), "pieces of " + GunName(skins.GunID));
            }
        }
    }

    void Tell(std::string_view /*field*/, const std::deque<MiniEventStoreData>& before,
              const std::deque<MiniEventStoreData>& after) {
        for (std::size_t week = 0; week < after.size(); ++week) {
            TellAmount(after[week].token - before.at(week).token, fmt::format("points of week {}", week + 1));
            TellAmount(after[week].ticket - before.at(week).ticket, fmt::format("tickets of week {}", week + 1));
        }
    }

    void Tell(std::string_view field, const std::vector<int>& before, const std::vector<int>& after) {
        if (field != "listHandSkin") return;
        const Row<ConfigHandSkin> gloves = ConfigManager::instance()->configHandSkin();
        for (const int glove : after)
            if (!IsAmong(glove, before)) lines.push_back(ZUtil::GetString(gloves->GetIDSkinRecords(glove)->nameID));
    }
};

int CountOf(const std::deque<ModInventory>& mods) {
    int count = 0;
    for (const ModInventory& mod : mods) count += mod.amount;
    return count;
}

int OpenOnes(const std::deque<ModSlot>& slots) {
    return static_cast<int>(std::ranges::count(slots, SlotStatus::Empty, &ModSlot::slotstatus));
}

}  // namespace

Belongings Belongings::OfThePlayer() {
    const ModManager& mods = ModManager::Instance();
    return {Profile(), mods.modSlots, mods.modInventoryData};
}

void Belongings::Restore() const {
    Profile() = profile;
    ModManager::Instance().modSlots = modSlots;
    ModManager::Instance().modInventoryData = mods;
}

std::string Belongings::GainsSince(const Belongings& before) const {
    Gains gains;
#define COMPARE(field) gains.Compare(#field, before.profile.field, profile.field);
    EVERY_PROFILE_FIELD(COMPARE)
#undef COMPARE
    gains.Compare("mods", CountOf(before.mods), CountOf(mods));
    gains.Compare("mod slots", OpenOnes(before.modSlots), OpenOnes(modSlots));
    return Join(gains.lines, ", ");
}

}  // namespace game
