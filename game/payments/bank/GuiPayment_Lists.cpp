#include <array>

#include "engine/assets/Resources.hpp"
#include "engine/core/Clock.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/scene/Template.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/ScrollView.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/offers/ConfigBasicGamePack.hpp"
#include "game/config/offers/ConfigRecommend.hpp"
#include "game/config/offers/ConfigRecommendPack.hpp"
#include "game/config/offers/ConfigRecommendPackItem.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/framework/Utils.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/offers/RecommendPackMng.hpp"
#include "game/offers/cards/PromoPackObject.hpp"
#include "game/payments/PaymentController.hpp"
#include "game/payments/bank/GuiPayment.hpp"
#include "game/payments/bank/GuiPaymentItem.hpp"
#include "game/payments/bank/ShopItems.hpp"
#include "game/payments/bank/TextIds.hpp"
#include "game/profile/UserData.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/ManualScale.hpp"

namespace game {
namespace {

using enum RecommendPackType;

constexpr float RowMargin = 12;
constexpr float SecondsToRelistOffers = 1, SecondsToRelistCash = 0.5f;
constexpr float NoteWidth = 780;
constexpr int NoteFontSize = 30, NoteFontSizeOnNarrowScreen = 25;

/// The `typeA` of bank packs that get no card.
constexpr int FirstRetiredPackType = 3, LastRetiredPackType = 5;

constexpr std::array KindsOfThePackTab{
    STARTER,   PERMANENT,          EVENT_TOKEN, EVENT_SKIN,  SPECIALOFFERS,     SPECIALOFFERSFORM2, EVENT_EQUIPMENT,
    CHALLENGE, MONKEY_EVENT_TOKEN, PIGGYBANK,   BATTLECHEST, BATTLECHEST_EVENT, PVP_MEDAL,
};

Rows<RecommendPackRecord> PacksOnSale(const RecommendPackID& offer) {
    if (!IsAmong(offer.type, KindsOfThePackTab)) return {};
    if (offer.type == STARTER) return ZSystem::instance()->GetPromoRecommend(offer.packID, STARTER);
    return RecommendPackMng::GetConfigRecommendSet(offer.type).packs->GetListConfigByType(offer.packID);
}

bool IsBoughtUp(const RecommendPackRecord& pack) {
    const int* bought = Profile().boughtLimitedPacks.Find(pack.purchaseId);
    return bought && *bought >= pack.buyTimes;
}

/// Of the boosts that are used up, a player may always buy more.
bool SellsOwnedBoost(const RecommendPackRecord& pack) {
    const BoostItems boost = ShopItems::BoostOf(-pack.purchaseId);
    return IsLasting(boost) && ZSystem::instance()->GetRemainBoostItemValue(boost) >= 1;
}

bool GetsBankPackCard(const PackConfig& pack) {
    const bool isRetired = pack.typeA >= FirstRetiredPackType && pack.typeA <= LastRetiredPackType;
    const bool needsTheStore = pack.paymentType == PackConfig::LimitedPack || pack.paymentType == PackConfig::DailyPack;
    const bool isOfPackTab = GuiPayment::TabIndex{pack.tagIndex} == GuiPayment::TabIndex::Pack;
    return isOfPackTab && !isRetired && (!needsTheStore || PaymentController::IsInitialized());
}

}  // namespace

// ---- A row of cards

void GuiPayment::BeginRow(TabIndex tab) {
    Utils::DestroyAllChildren(*posShowItem[Slot(tab)]);
    index[Slot(tab)] = 0;
    rowLength = 0;
}

Ref<PromoPackObject> GuiPayment::AddCard(TabIndex tab, const RecommendPackRecord& pack) {
    // The row begins half a narrow card before its container.
    const float width = PromoPackObject::WidthOf(pack);
    const float x = rowLength + (width - PromoPackObject::NarrowWidth) / 2;
    rowLength += width;
    return PromoPackObject::Make(PromoPackTemplate, posShowItem[Slot(tab)], {x, 0});
}

void GuiPayment::EndRow(TabIndex tab) {
    if (tab != curTagIndex) return;
    rowFrame->SetWidth(rowLength + 2 * RowMargin);
    rowFrame->Object().SetLocalPosition({(rowLength - PromoPackObject::NarrowWidth) / 2, 0, 0});
    draggablePanel->KeepWithinEnds();
}

// ---- The pack tab

void GuiPayment::BeginPackTab() {
    BeginRow(TabIndex::Pack);
    Utils::DestroyAllChildren(*goInvenPack);
}

void GuiPayment::EndPackTab() {
    EndRow(TabIndex::Pack);
    *reinitRecommendPack = false;
    if (index[Slot(TabIndex::Pack)] > 0) return;
    const int fontSize = GuiManager::instance()->manualScale->isScale ? NoteFontSizeOnNarrowScreen : NoteFontSize;
    Label& note = *Scenes::Copy(noOffersNote, goInvenPack)->Get<Label>();
    note.SetFontSize(fontSize);
    note.SetSize({NoteWidth, fontSize + 1});
    note.SetText(ZUtil::GetString(TextId::NoOffers));
}

void GuiPayment::InitRecommendPack() {
    const ZSystem& hub = *ZSystem::instance();
    if (hub.isAccountAllowCheat) return InitRecommendPackForCheat();
    lbSaleOffCash->SetText(hub.IsSpecialCashPackVisible() ? "Sale" : "");
    BeginPackTab();
    for (const RecommendPackID& offer : RecommendPackMng::GetRecommendPack()) {
        for (const Row<RecommendPackRecord> pack : PacksOnSale(offer)) {
            AddCard(TabIndex::Pack, *pack)
                ->InitInfo(pack, offer.type, RecommendPackMng::TicksLeftOf(offer),
                           RecommendPackMng::ProductOfFormerPrice(*pack, offer.type));
            ++index[Slot(TabIndex::Pack)];
        }
    }
    EndPackTab();
}

void GuiPayment::InitRecommendPackForCheat() {
    BeginPackTab();
    for (const RecommendPackID& offer : RecommendPackMng::GetRecommendPackFullForCheat()) {
        const RecommendSet tables = RecommendPackMng::TablesForTesters(offer.type);
        if (!tables.packs) continue;
        for (const Row<RecommendPackRecord> pack : tables.packs->GetListConfigByType(offer.packID)) {
            AddCard(TabIndex::Pack, *pack)
                ->InitInfo(pack, tables.items->GetListItemByPackID(pack->index), offer.type, 0);
            ++index[Slot(TabIndex::Pack)];
        }
    }
    EndPackTab();
}

// ---- The tabs that list a table

void GuiPayment::InitPaymentPack(TabIndex tab, Row<ConfigRecommend> config, Row<ConfigRecommendPack> configPack,
                                 Row<ConfigRecommendPackItem> configPackItem,
                                 std::span<const RecommendPackID> plusPackItems) {
    BeginRow(tab);
    for (const RecommendPackID& offer : plusPackItems)
        if (offer.type == SPEICAL_CASH) AddSpecialCashCards(tab, offer);

    for (const Row<RecommendRecord> offer : *config) {
        const Rows<RecommendPackRecord> group = configPack->GetListConfigByType(offer->id);
        if (group.empty() || IsBoughtUp(*group.front()) || SellsOwnedBoost(*group.front())) continue;
        for (const Row<RecommendPackRecord> pack : group) {
            const int saleSeconds = PromoPackObject::IsSaleOffNoreload(*pack) ? NoReloadSale::SecondsLeft() : 0;
            AddCard(tab, *pack)
                ->InitInfo(pack, configPackItem->GetListItemByPackID(pack->index), OTHER,
                           saleSeconds * Duration::StepsPerSecond);
            ++index[Slot(tab)];
        }
    }
    EndRow(tab);
}

void GuiPayment::AddSpecialCashCards(TabIndex tab, const RecommendPackID& offer) {
    const RecommendSet tables = RecommendPackMng::GetConfigRecommendSet(SPEICAL_CASH);
    const std::int64_t start = Profile().lastTimeOpenSpecialCashPack;
    for (const Row<RecommendPackRecord> pack : tables.packs->GetListConfigByType(offer.packID))
        AddCard(tab, *pack)
            ->InitInfo(pack, SPEICAL_CASH,
                       RecommendPackMng::TicksLeftOf(tables.promotions->GetConfigById(pack->index), start));
}

void GuiPayment::InitGoldPack() {
    ConfigManager& tables = *ConfigManager::instance();
    InitPaymentPack(TabIndex::Gold, tables.configGold(), tables.configGoldPack(), tables.configGoldPackItem());
}

void GuiPayment::InitCashPack() {
    *reinitCashPack = false;
    const ZSystem& hub = *ZSystem::instance();
    if (hub.isAccountAllowCheat) return InitCashPackFullForCheat();
    ConfigManager& tables = *ConfigManager::instance();
    InitPaymentPack(TabIndex::Cash, tables.configGameMoney(), tables.configGameMoneyPack(),
                    tables.configGameMoneyPackItem(), hub.GetSpecialCashPackFromUserData());
}

void GuiPayment::InitCashPackFullForCheat() {
    ConfigManager& tables = *ConfigManager::instance();
    InitPaymentPack(TabIndex::Cash, tables.configGameMoney(), tables.configGameMoneyPack(),
                    tables.configGameMoneyPackItem(), ZSystem::GetSpecialCashPackFullForCheat());
}

void GuiPayment::InitMedalPack() {
    ConfigManager& tables = *ConfigManager::instance();
    InitPaymentPack(TabIndex::Medal, tables.configPvPMedal(), tables.configPvPMedalPack(),
                    tables.configPvPMedalPackItem());
}

void GuiPayment::InitItemPack() {
    ConfigManager& tables = *ConfigManager::instance();
    InitPaymentPack(TabIndex::Item, tables.configSupportItem(), tables.configSupportItemPack(),
                    tables.configSupportItemPackItem());
}

void GuiPayment::InitBoostPack() {
    ConfigManager& tables = *ConfigManager::instance();
    InitPaymentPack(TabIndex::Extra, tables.configSupportBoost(), tables.configSupportBoostPack(),
                    tables.configSupportBoostPackItem());
}

// ---- After an offer has run out

void GuiPayment::StartInitRecommendPackWithDelay() {
    *reinitRecommendPack = true;
    Run(ListLater(SecondsToRelistOffers, &GuiPayment::InitRecommendPack));
}

void GuiPayment::StartInitCashPackWithDelay() {
    *reinitCashPack = true;
    Run(ListLater(SecondsToRelistCash, &GuiPayment::InitCashPack));
}

Routine GuiPayment::ListLater(float seconds, void (GuiPayment::*list)()) {
    co_await Seconds(seconds);
    (this->*list)();
}

// ---- Bank pack cards, which are made once and go when the pack tab is listed

void GuiPayment::InitAllBankingGUI() {
    limitedPacks.clear();
    dailyPacks.clear();
    const Row<ConfigBasicGamePack> packs = ConfigManager::instance()->configBasicGamePack();
    for (int number = 1; number <= packs->count(); ++number) {
        const Row<PackConfig> pack = packs->GetConfigByIndex(number);
        if (pack && GetsBankPackCard(*pack)) AddBankPackCard(pack);
    }
    AddCallback();
    CheckLimitedPacks();
    CheckDailyPacks();
    isInitialised = true;
}

void GuiPayment::AddBankPackCard(Row<PackConfig> pack) {
    const std::size_t tab = Slot(TabIndex{pack->tagIndex});
    const int position = index[tab]++;
    const Ref<SceneObject> copy = Scenes::Copy(Resources::Get<Template>("Prefab/UI/PaymentGuiItem"), posShowItem[tab]);
    copy->SetLocalPosition(Vec3(position / row[tab], position % row[tab], 0) * Vec3{wItem, hItem, 0});
    const Ref<GuiPaymentItem> card = copy->Get<GuiPaymentItem>();
    card->SetUp(pack, draggablePanel);
    if (pack->paymentType == PackConfig::LimitedPack) limitedPacks.push_back(card);
    if (pack->paymentType == PackConfig::DailyPack) dailyPacks.push_back(card);
}

void GuiPayment::CheckLimitedPacks() {
    for (const Ref<GuiPaymentItem> card : limitedPacks)
        if (card) card->CheckSoldOut();
    if (!isInitialised) return;
    if (curTagIndex == TabIndex::Cash) InitCashPack();
    if (curTagIndex == TabIndex::Gold) InitGoldPack();
}

void GuiPayment::CheckDailyPacks() {
    for (const Ref<GuiPaymentItem> card : dailyPacks)
        if (card) card->CheckInUse();
}

}  // namespace game
