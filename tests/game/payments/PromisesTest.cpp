// All that is sold, won or earned gives what its row in "Promises.hpp" says: in the profile, of which nothing else may
// change, and in a battle.

#include <functional>
#include <set>

#include "engine/assets/Resources.hpp"
#include "engine/core/Enum.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/core/Random.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/scene/Template.hpp"
#include "game/battle/hits/ArmorController.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigLuckyMissionGift.hpp"
#include "game/config/events/ConfigEventGunTrialItemRequired.hpp"
#include "game/config/events/ConfigEventGunTrialReward.hpp"
#include "game/config/events/ConfigForm3GachaBox.hpp"
#include "game/config/events/ConfigForm3GachaReward.hpp"
#include "game/config/events/ConfigLazyEvent2ItemRequired.hpp"
#include "game/config/offers/ConfigRecommendPack.hpp"
#include "game/config/offers/ConfigRecommendPackItem.hpp"
#include "game/config/offers/ConfigTimingGiftItem.hpp"
#include "game/config/offers/KLootBoxItemRateConfig.hpp"
#include "game/events/HalloweenEvent.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/missions/equip/InventoryBoostControl.hpp"
#include "game/missions/result/Settlement.hpp"
#include "game/offers/DialogLoginRewardController.hpp"
#include "game/offers/RecommendPackMng.hpp"
#include "game/offers/cards/PromoPackObject.hpp"
#include "game/offers/daily/DialogLoginReward.hpp"
#include "game/offers/luck/SpinPrizes.hpp"
#include "game/payments/Catalogue.hpp"
#include "game/payments/PaymentController.hpp"
#include "game/quests/EventQuestManager.hpp"
#include "standins/StandIns.hpp"
#include "standins/platform/TestStore.hpp"
#include "tests/game/events/crossbow/Crossbow.hpp"
#include "tests/game/missions/Missions.hpp"
#include "tests/game/payments/Belongings.hpp"
#include "tests/game/payments/Promises.hpp"
#include "tests/game/support/Battle.hpp"
#include "tests/game/support/Tables.hpp"

namespace game {
namespace {

using enum RecommendPackType;

const Promise* PromiseOf(std::string_view thing) {
    const auto row = std::ranges::find(Promises, thing, &Promise::thing);
    return row == std::end(Promises) ? nullptr : row;
}

/// Buys a pack as its card's button does, and says yes to a price in gold.
void TapCard(const RecommendSet& tables, Row<RecommendPackRecord> pack, RecommendPackType type) {
    const auto card = PromoPackObject::Make(Resources::Get<Template>("Prefab/UI/Offers/Card"),
                                            GuiManager::instance()->_UIcamera->Object(), {0, 0});
    card->InitInfo(pack, tables.items->GetListItemByPackID(pack->index), type, 0);
    card->BtnBuyPack();
    if (pack->purchaseId < 0 && Contains(MessageBoxText(), "YES")) AnswerMessageBox("YES");
    EXPECT_TRUE(RunUntil([] { return !PaymentController::instance()->isManualBuyItem; }));
    RunFrames(2);
    card->Object().Destroy();
}

/// The stand-in store, with a player who agrees to every price.
class WillingStore : public standins::TestStore {
public:
    void Buy(std::string productId) override { LocalStore::Buy(std::move(productId)); }
};

class Promised : public ::testing::Test {
protected:
    Promised() {
        // The boxes hold one mod alone, whose copies stack and so can be counted.
        PutTable<KLootBoxItemRateConfig>("Config/LootBox/LootboxItemRate", "itemid\trate\tmaxlevel\n21\t1\t1");
        standins::Install();
        Services::Replace(std::make_unique<WillingStore>());
        hub = BootToMap();
        hub->SetPayMoney(5000);
        hub->SetLazyEventTokens(2000);
        hub->userData->piggyBank_CurStep = 5;
        RunCrossbowEvent(1);
        EventGunTrial::initMiniEventUserData();
        start = Belongings::OfThePlayer();
    }

    using Ways = std::vector<std::function<void()>>;

    /// Closes what the last one has left open.
    static std::string GainsOf(const std::function<void()>& take) {
        const Belongings before = Belongings::OfThePlayer();
        ZMessageBox::instance()->Hide();
        take();
        return Belongings::OfThePlayer().GainsSince(before);
    }

    /// Takes each of the thing's prizes from the same start.
    void Take(std::string thing, const Ways& prizes) {
        std::vector<std::string> gains;
        for (const auto& takePrize : prizes) {
            start.Restore();
            gains.push_back(GainsOf(takePrize));
        }
        Compare(std::move(thing), Join(gains, "; "));
    }

    /// Buys it, and tries to buy it again.
    void Buy(std::string thing, const std::function<void()>& tap) {
        start.Restore();
        std::string gains = GainsOf(tap);
        if (!gains.empty() && GainsOf(tap).empty()) gains += ", once";
        Compare(std::move(thing), gains);
    }

    void Compare(std::string thing, const std::string& gains) {
        if (const Promise* promise = PromiseOf(thing))
            EXPECT_EQ(gains, promise->gives) << thing;
        else
            ADD_FAILURE() << fmt::format("no row for {{\"{}\", \"{}\"}}", thing, gains);
        taken.insert(std::move(thing));
    }

    // ---- What is sold

    /// A pack that several offers have is bought once.
    void BuyCards(const RecommendSet& tables, RecommendPackType type = OTHER) {
        if (!tables.packs) return;
        for (const Row<RecommendPackRecord> pack : *tables.packs) {
            if (pack->purchaseId >= 0) productsOnCards.insert(pack->purchaseId);
            if (taken.contains(pack->name)) continue;
            if (type == MONKEY_EVENT_TOKEN) RunCrossbowEvent(WeekThatSells(pack->promoType));
            Buy(pack->name, [&] {
                if (type == PIGGYBANK) hub->userData->piggyBank_PigLevel = pack->index + 1;
                TapCard(tables, pack, type);
            });
        }
    }

    /// Offers 1 to 3 belong to the weeks 1, 3 and 4.
    static int WeekThatSells(int offer) { return offer == 1 ? 1 : offer + 1; }

    void BuyWhatHasNoCard() {
        const std::vector<std::string>& products = PaymentController::items();
        const std::vector<std::string> prices = PaymentController::listTemplatePrices();
        for (int index = 0; index < std::ssize(products); ++index) {
            const std::string& id = products[static_cast<std::size_t>(index)];
            if (id.empty() || IsAmong(id, prices) || productsOnCards.contains(index)) continue;
            Buy(id.substr(Catalogue::Prefix.size()), [&] {
                const Ref<PaymentController> payments = PaymentController::instance();
                payments->purchaseItemClick(index);
                EXPECT_TRUE(RunUntil([&] { return !payments->isManualBuyItem; }));
                RunFrames(2);
            });
        }
    }

    // ---- What is won

    /// Every chance of the crate comes true.
    static void OpenCrate(void (HalloweenEvent::*buy)()) {
        constexpr int MoreDrawsThanAny = 40;
        Random& chance = Random::Shared();
        for (int draw = 0; draw < MoreDrawsThanAny; ++draw) chance.Script({0});
        HalloweenEvent& screen = *GuiManager::instance()->halloweenEvent();
        screen.ShowEvent();
        (screen.*buy)();
        while (chance.ScriptLeft() > 0) chance.Below(1);
        GuiManager::instance()->HideHide(screen.Object());
    }

    /// An ordinary opening, and the one that ends a run.
    void OpenCrates(LazyEventCrate crate, int UserData::*opened, void (HalloweenEvent::*buy)()) {
        LazyEventController& event = *hub->lazyEventController;
        Take(event.GetCrateName(crate), {[&] { OpenCrate(buy); },
                                         [&] {
                                             (*hub->userData).*opened = event.GetMaxTimeOpenToGetBigWin(crate) - 1;
                                             OpenCrate(buy);
                                         }});
    }

    /// Each of them, and then the reward for them all.
    void ClaimEventQuests() {
        EventQuestManager& manager = *hub->eventQuestManager;
        const auto finish = [this, &manager] {
            manager.Init(true);
            for (EventQuestData& quest : hub->userData->eventQuestData) quest.status = decltype(quest.status)::DONE;
        };
        manager.Init(true);
        Ways claims;
        for (int quest = 0; quest < std::ssize(hub->userData->eventQuestData); ++quest)
            claims.emplace_back([=, &manager] {
                finish();
                manager.Claim(quest);
            });
        claims.emplace_back([=, &manager] {
            finish();
            manager.ClaimBigReward();
        });
        Take("live event, quests", claims);
    }

    void UseEventOfForm(int form) {
        *EventStatics::Form = form;
        hub->lazyEventController->UnLoad();
    }

    Ref<ZSystem> hub;
    Belongings start;
    std::set<std::string, std::less<>> taken;
    std::set<int> productsOnCards;
};

TEST_F(Promised, IsWhatThePlayerGetsAndNothingElseChanges) {
    ConfigManager& tables = *ConfigManager::instance();
    LazyEventController& event = *hub->lazyEventController;

    BuyCards({nullptr, tables.configGoldPack(), tables.configGoldPackItem()});
    BuyCards({nullptr, tables.configGameMoneyPack(), tables.configGameMoneyPackItem()});
    BuyCards({nullptr, tables.configPvPMedalPack(), tables.configPvPMedalPackItem()});
    BuyCards({nullptr, tables.configSupportItemPack(), tables.configSupportItemPackItem()});
    BuyCards({nullptr, tables.configSupportBoostPack(), tables.configSupportBoostPackItem()});
    for (const EnumNames::Member& kind : EnumNames::Of<RecommendPackType>().Members()) {
        const RecommendPackType type{static_cast<int>(kind.value)};
        BuyCards(RecommendPackMng::GetConfigRecommendSet(type), type);
    }
    BuyWhatHasNoCard();

    for (std::uint8_t reel = 0; reel < 3; ++reel) {
        Ways prizes;
        for (const Row<ConfigTGItemData> prize : tables.configTGItem()->GetAllItemOfSpin(reel))
            prizes.emplace_back([=] { GiveSpinPrize(*prize, TGSpinType::Free, reel); });
        Take(fmt::format("lucky spin, reel {}", reel + 1), prizes);
    }

    Take("live event, welcome", {[] {
             const Ref<GuiManager> screens = GuiManager::instance();
             screens->Show(screens->dialogLoginRewardController);
             screens->dialogLoginRewardController->dialog->BtnOKClick();
         }});
    UseEventOfForm(EventStatics::FormOfCrates);
    OpenCrates(LazyEventCrate::CHEAP, &UserData::SilverBoxOpened, &HalloweenEvent::BuySilverBox);
    OpenCrates(LazyEventCrate::EPIC, &UserData::GoldenBoxOpened, &HalloweenEvent::BuyGoldenBox);
    ClaimEventQuests();
    UseEventOfForm(EventStatics::FormOfRanks);
    for (const Row<ConfigLazyEvent2ItemRequiredRecord> rank : event.GetListRank())
        Take("live event, rank " + rank->RandName,
             {[&] { event.GiveRewardEvent(event.GetRewardRank(rank->RandId), rank->RandId); }});

    // The same event again, two weeks later.
    start.Restore();
    for (const Row<ConfigLazyEvent2ItemRequiredRecord> rank : event.GetListRank())
        event.GiveRewardEvent(event.GetRewardRank(rank->RandId), rank->RandId);
    for (const Row<ConfigLazyEvent2ItemRequiredRecord> rank : event.GetListRank())
        EXPECT_NE(GainsOf([&] { event.GiveRewardEvent(event.GetRewardRank(rank->RandId), rank->RandId); }), "")
            << "rank " << rank->RandName;

    for (const auto milestone : tables.configEventGunTrialItemRequired()->GetListRank()) {
        Ways prizes;
        for (const auto prize : tables.configEventGunTrialReward()->GetRecordByRank(milestone->RandId))
            prizes.emplace_back([=] { EventGunTrial::GiveRewardEventElem(*prize); });
        Take("crossbow event, " + milestone->RandName, prizes);
    }
    for (const Row<ConfigForm3GachaBoxRecord> box : *tables.configForm3GachaBox()) {
        Ways prizes;
        for (const Row<ConfigForm3GachaRewardRecord> prize : *tables.configForm3GachaReward())
            if (prize->boxid == box->BoxType)
                prizes.emplace_back([&event, prize] {
                    event.GiveEventReward({{static_cast<LazyEventRewardEnum>(prize->rewardid), prize->max}});
                });
        Take("crossbow event, " + box->boxsprite, prizes);
    }

    for (const Promise& promise : Promises)
        EXPECT_TRUE(taken.contains(promise.thing)) << "nobody sells or gives it: " << promise.thing;
}

// ---- In a battle

struct Fact {
    std::string_view name;
    int value;
};
using Facts = std::vector<Fact>;

/// "damage x1.5" for each fact that is another than before.
std::vector<std::string> ChangesSince(const Facts& before, const Facts& after) {
    std::vector<std::string> changes;
    for (std::size_t place = 0; place < after.size(); ++place) {
        const auto [name, value] = after[place];
        if (value == before[place].value) continue;
        changes.push_back(fmt::format("{} x{:.2g}", name, static_cast<double>(value) / before[place].value));
    }
    return changes;
}

class PromisedInBattle : public OnWorldMap {
protected:
    /// Empties a clip, takes a hit and wins.
    Facts Fight() {
        PlayLoadedBattle();
        const Ref<PlayerController> player = hub->player;
        GunController& gun = *player->gun;
        EXPECT_TRUE(RunUntil([&] { return gun.handStatus == TwoHandStatus::Idle; }));
        gun.SetCurBullet(1);
        player->Fire(true);
        const int reloads = gun.curBullet() == 0 ? 1 : 0;
        const int armour = player->armor->currentArmor;
        player->BeHit(20, ZombieModel::None);

        hub->SetIsWin(true);
        int cash = 0, experience = 0;
        for (const Reward& reward : SettleBattle().paid) {
            if (reward.typeGift == eTypeLuckyGift::GameMoney) cash += reward.number;
            if (reward.typeGift == eTypeLuckyGift::EXP) experience += reward.number;
        }
        const Facts facts{{"damage", gun.damage},
                          {"fire rate", 60'000 / gun.fireRate},
                          {"critical hits", Whole(gun.fatalPercent)},
                          {"reloads", reloads},
                          {"armour wear", armour - player->armor->currentArmor},
                          {"cash", cash},
                          {"experience", experience}};
        hub->SwitchState(GameState::GAME_STATE_LOADING_MAP);
        RunUntilSettledIn(GameState::GAME_STATE_MAP);
        return facts;
    }

    Facts FightInRegion() {
        hub->regionManager().StartMission(1, RegionMissionType::Main);
        return Fight();
    }

    /// With every boost that the player has.
    Facts FightOnMap() {
        const Ref<BattleEquip> screen = OpenPreBattleScreen();
        for (const Ref<InventoryBoostControl> boost : screen->arrIBoostCtrl)
            if (hub->CheckHaveBoostItems(boost->boostItem)) boost->InventoryClick();
        BattleEquip::EnterBattle();
        return Fight();
    }
};

TEST_F(PromisedInBattle, EachBoostDoesWhatItsCardSays) {
    PutTable<ConfigLuckyMissionGift>("Config/Map/ConfigLuckyMissionGift", "ID\tnumber\tpercent\n1\t0\t100");
    Boot();
    hub->SetPayMoney(5000);
    hub->userData->curArmor = 1;
    hub->userData->armor.Set(1, {.level = 1, .durability = 50});
    const Belongings start = Belongings::OfThePlayer();
    const Facts plainInRegion = FightInRegion(), plainOnMap = FightOnMap();
    start.Restore();

    ConfigManager& tables = *ConfigManager::instance();
    std::vector<std::string> inRegion, onMap;
    for (const Row<RecommendPackRecord> pack : *tables.configSupportBoostPack()) {
        TapCard({nullptr, tables.configSupportBoostPack(), tables.configSupportBoostPackItem()}, pack, OTHER);
        const Promise* promise = PromiseOf(pack->name);
        ASSERT_TRUE(promise && !(promise->inRegion.empty() && promise->onMap.empty())) << pack->name;
        if (!promise->inRegion.empty()) inRegion.emplace_back(promise->inRegion);
        if (!promise->onMap.empty()) onMap.emplace_back(promise->onMap);
    }
    EXPECT_THAT(ChangesSince(plainInRegion, FightInRegion()), ::testing::UnorderedElementsAreArray(inRegion));
    EXPECT_THAT(ChangesSince(plainOnMap, FightOnMap()), ::testing::UnorderedElementsAreArray(onMap));
}

}  // namespace
}  // namespace game
