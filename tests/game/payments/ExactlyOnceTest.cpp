// The whole game beside the stand-in servers buys every product, and is killed at each step of the purchases.

#include <filesystem>
#include <fstream>
#include <iterator>

#include "engine/assets/Files.hpp"
#include "engine/assets/Preferences.hpp"
#include "engine/services/local/LocalStore.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/offers/ConfigRecommendPack.hpp"
#include "game/config/offers/ConfigRecommendPackItem.hpp"
#include "game/config/offers/KLootBoxConfig.hpp"
#include "game/config/offers/KLootBoxItemRateConfig.hpp"
#include "game/offers/RecommendPackMng.hpp"
#include "game/payments/Catalogue.hpp"
#include "game/payments/PaymentController.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/mods/ModManager.hpp"
#include "standins/StandIns.hpp"
#include "tests/game/support/Boot.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/TemporaryFolder.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

using Goods = CatalogueProduct::Goods;

/// How much the player has, by the words of a pack's items; "PURCHASES" counts those.
using Holdings = std::map<std::string, int>;

constexpr int PiggyBankSteps = 5;

/// Sells without asking, and lets nothing be confirmed that is not on the disk.
class WatchfulStore : public LocalStore {
public:
    bool hearsConfirmations = true;

    WatchfulStore() { isOpen = true; }

    void Confirm(std::string_view transactionId) override {
        std::string stored;
        for (const Preference& preference : Preferences::Saved())
            if (preference.key == "creditedTransactions") stored = std::get<std::string>(preference.value);
        EXPECT_THAT(stored + "\n", HasSubstr(std::string(transactionId) + "\n"));
        EXPECT_EQ(BytesOf(""), BytesOf(".previous")) << "one damaged file would cost the goods";
        if (hearsConfirmations) LocalStore::Confirm(transactionId);
    }

private:
    static std::string BytesOf(const char* save) {
        std::ifstream file(Files::Folder() + "/preferences.db" + save);
        return {std::istreambuf_iterator(file), {}};
    }
};

/// The test's boxes hold one mod alone, whose copies stack and so can be counted.
constexpr int ModInBoxes = 21;

int BoxRewardsHeld() {
    const ModInventory* stack = ModManager::Instance().GetLimitedTimeModInInventory(ModInBoxes, 1);
    return stack ? stack->amount : 0;
}

Holdings HoldingsOf(const ZSystem& hub) {
    const std::deque<ModSlot>& slots = ModManager::Instance().modSlots;
    return {{"GOLD", hub.payMoney()},
            {"CASH", hub.gameMoney()},
            {"MEDAL", hub.pvpMedal()},
            {"GRENADE", hub.grenadesCount()},
            {"AIDKID", hub.aidKitCount()},
            {"50DAMAGE", hub.GetRemainBoostItemValue(BoostItems::IncreaseDamage50)},
            {"SLOTS", static_cast<int>(std::ranges::count(slots, SlotStatus::Empty, &ModSlot::slotstatus))},
            {"BOX_REWARDS", BoxRewardsHeld()},
            {"SURE_DRONES", static_cast<int>(hub.userData->getDroneFromLootBox.size())},
            {"PIGS", hub.userData->piggyBank_PigLevel},
            {"PURCHASES", hub.userData->lifeIAPCounter}};
}

/// Adds what the product's card in the bank promises.
void AddPromised(Holdings& holdings, const CatalogueProduct& product) {
    ++holdings["PURCHASES"];
    if (product.goods == Goods::PocketOfGold) holdings["GOLD"] += 300;
    if (product.goods == Goods::ModSlot) ++holdings["SLOTS"];
    if (product.goods == Goods::LootBox) {
        const auto box =
            ConfigManager::instance()->configKLootBox()->GetLootBoxByPaymentId(static_cast<int>(product.item));
        ++holdings["SURE_DRONES"];
        holdings["BOX_REWARDS"] += box->numDropMin - 1;
    }
    if (product.offerKind == RecommendPackType::PIGGYBANK) {
        // The first one sold takes all the gold that was saved.
        if (holdings["PIGS"]++ == 1) holdings["GOLD"] += Profile().piggyBank_CurGoldAmount();
        return;
    }

    ConfigManager& tables = *ConfigManager::instance();
    RecommendSet cards = RecommendPackMng::GetConfigRecommendSet(product.offerKind);
    if (product.goods == Goods::Gold) cards = {nullptr, tables.configGoldPack(), tables.configGoldPackItem()};
    if (product.goods == Goods::Cash) cards = {nullptr, tables.configGameMoneyPack(), tables.configGameMoneyPackItem()};
    if (!cards.packs) return;
    const auto items =
        cards.items->GetListItemByPackID(cards.packs->GetPackIndexByPurchaseID(static_cast<int>(product.item)));
    EXPECT_FALSE(items.empty()) << product.name;
    for (const Row<RecommendPackItemRecord> item : items)
        if (const auto held = holdings.find(item->type == "BOOST" ? item->item : item->type); held != holdings.end())
            held->second += item->amount;
}

enum class Kill { Never, BeforeTheReport, BeforeTheSaveIsOnDisk, BeforeTheConfirmation };

class EveryProduct : public ::testing::TestWithParam<Kill> {
protected:
    EveryProduct() {
        Files::SetFolder(folder.Path());
        InstallStandIns();
    }

    static void InstallStandIns() {
        PutTable<KLootBoxItemRateConfig>("Config/LootBox/LootboxItemRate",
                                         fmt::format("itemid\trate\tmaxlevel\n{}\t1\t1", ModInBoxes));
        standins::Install();
        Services::Replace(std::make_unique<WatchfulStore>());
    }

    static WatchfulStore& TheStore() { return Services::Get<WatchfulStore>(); }

    /// As a link to a full disk it makes every write of a save fail.
    std::filesystem::path SaveBlocker() const { return std::filesystem::path(folder.Path()) / "preferences.db.new"; }

    static void Buy(const CatalogueProduct& product) {
        if (GetParam() == Kill::BeforeTheReport) return TheStore().Buy(Catalogue::IdOf(product.name));
        const Ref<PaymentController> payments = PaymentController::instance();
        payments->purchaseItemClick(product.item);
        EXPECT_TRUE(RunUntil([&] { return !payments->isManualBuyItem; })) << product.name;
    }

    TemporaryFolder folder;
};

TEST_P(EveryProduct, IsCreditedExactlyOnce) {
    Ref<ZSystem> hub = BootToMap();
    hub->userData->piggyBank_CurStep = PiggyBankSteps;
    hub->SaveChange();
    ASSERT_TRUE(Preferences::Flush());

    std::vector<CatalogueProduct> products;
    Holdings promised = HoldingsOf(*hub);
    for (const CatalogueProduct& product : Catalogue::Products()) {
        ASSERT_EQ(PaymentController::RefusalOf(product.item), std::nullopt) << product.name;
        if (product.item == PurchaseItems::PiggyBank2) continue;  // the first one leaves it empty
        products.push_back(product);
        AddPromised(promised, product);
    }

    if (GetParam() == Kill::BeforeTheReport) TheStore().bought.Clear();
    if (GetParam() == Kill::BeforeTheSaveIsOnDisk) std::filesystem::create_symlink("/dev/full", SaveBlocker());
    if (GetParam() == Kill::BeforeTheConfirmation) TheStore().hearsConfirmations = false;
    for (const CatalogueProduct& product : products) Buy(product);
    RunFrames(2);
    EXPECT_EQ(TheStore().Unconfirmed().size(), GetParam() == Kill::Never ? 0 : products.size());
    if (GetParam() == Kill::Never) EXPECT_EQ(HoldingsOf(*hub), promised);

    StartProgramAgain();
    if (GetParam() == Kill::BeforeTheSaveIsOnDisk) {
        std::filesystem::remove(SaveBlocker());
        EXPECT_THAT(TakeLog(), ::testing::Each(HasSubstr("cannot save")));
    }
    InstallStandIns();

    // The store reports at once, long before the map. Until then a cloud copy may still take the profile's place.
    hub = BootToTitleMenu();
    const bool wasSaved = GetParam() == Kill::Never || GetParam() == Kill::BeforeTheConfirmation;
    EXPECT_EQ(hub->userData->lifeIAPCounter, wasSaved ? promised["PURCHASES"] : 0);
    hub->SuperMenuPlay();
    RunUntilSettledIn(GameState::GAME_STATE_MAP);
    EXPECT_TRUE(RunUntil([] { return TheStore().Unconfirmed().empty(); }));

    EXPECT_EQ(HoldingsOf(*hub), promised);
    const SkinData& starterSkins = hub->userData->gunSkinData["P90"];
    EXPECT_TRUE(hub->CheckHaveGun(starterSkins.GunID) && starterSkins.IsEnable(1) && starterSkins.CurrentIndex == 1);
    EXPECT_TRUE(PaymentController::IsSoldOut(PurchaseItems::TinyGoldPack));
    EXPECT_EQ(PaymentController::DaysLeftOfDailyPack(PurchaseItems::DailyCashPack), 7);
}

INSTANTIATE_TEST_SUITE_P(Killed, EveryProduct,
                         ::testing::Values(Kill::Never, Kill::BeforeTheReport, Kill::BeforeTheSaveIsOnDisk,
                                           Kill::BeforeTheConfirmation),
                         [](const auto& run) { return std::string(NameOf(run.param)); });

}  // namespace
}  // namespace game
