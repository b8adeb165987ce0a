#pragma once

#include <array>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Handler.hpp"
#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/hub/enums/SubMapState.hpp"
#include "game/offers/RecommendPackID.hpp"
#include "game/payments/BankShopTab.hpp"
#include "game/payments/PriceType.hpp"
#include "game/ui/WideLayout.hpp"

namespace engine {
class Button;
class Label;
class ScrollView;
class Sprite;
class Template;
class Widget;
}  // namespace engine

namespace game {

class ConfigRecommend;
class ConfigRecommendPack;
class ConfigRecommendPackItem;
class GuiPaymentItem;
class PromoPackObject;
struct PackConfig;
struct RecommendPackRecord;

/// The bank: six tabs, each a row of offer cards that is listed anew whenever it is shown.
/// Each section is headed by the file that holds its rules.
class GuiPayment : public Component {
public:
    /// In the order of `BankShopTab`.
    enum class TabIndex { Pack, Gold, Cash, Medal, Item, Extra, Total };

    // For the count of an item.
    static constexpr Colour colorEmpty = Colour::FromBytes(151, 163, 176);
    static constexpr Colour colorHaveBoost = Colour::FromBytes(124, 196, 78);

    static inline Static<bool> previousSubStateIsLazyEvent;  ///< it was opened over the live event's screen

    /// None until the bank was first asked for: there is no list to bring up to date then.
    static Ref<GuiPayment> IfMade() { return *made; }

    static void Describe(ClassList<GuiPayment>& it);

    // ---- GuiPayment.cpp: opening, tabs and closing ------------------------------------------------------------------

    static constexpr int OpenAtAidKits = 1;  ///< they are at the end of the row, after the grenades

    /// Opens the bank, or switches the open one to this tab. The parameter can be `OpenAtAidKits` with `Item`. With
    /// `Extra`, it is the shop item that the player came for, which is highlighted and equipped once it is bought.
    static void ShowPayment(BankShopTab tab, std::optional<int> parameter = {});
    void ReadyShowPayment(BankShopTab tab, std::optional<int> parameter = {});
    Routine TryShowPayment(BankShopTab tab, std::optional<int> parameter = {});
    void OnCloseClick();

    TabIndex GetCurrentTabIndex() const { return curTagIndex; }
    /// Shows the current tab and lists it anew; an offset of 0 is the start of its row, 1 the end.
    void RefreshShowTag(float offset);

    void TagPackClick() { ShowTab(TabIndex::Pack); }
    void TagGoldClick() { ShowTab(TabIndex::Gold); }
    void TagCashClick() { ShowTab(TabIndex::Cash); }
    void TagMedalClick() { ShowTab(TabIndex::Medal); }
    void TagItemClick() { ShowTab(TabIndex::Item); }
    void TagGreItemClick() { ShowTab(TabIndex::Item); }
    void TagAidItemClick() { ShowTab(TabIndex::Item, EndOfRow); }
    void TagExtraClick() { ShowTab(TabIndex::Extra); }

    // The same, for buttons outside the tab strip.
    void ShowRecommentPack() { TagPackClick(); }
    void ShowGoldPayment() { TagGoldClick(); }
    void ShowCashPayment() { TagCashClick(); }
    void ShowMedalPayment() { TagMedalClick(); }
    void ShowItem() { TagItemClick(); }
    void ShowGreItem() { TagGreItemClick(); }
    void ShowAidItem() { TagAidItemClick(); }
    void ShowExtra(std::optional<int> id = {});

    // The registry calls these when it makes the screen.
    void Init();
    void UpdateDraggablePanel();
    void AutoScaleIphoneX();
    void AutoScale34();  ///< is also called when a window has become narrow or wide

    // ---- GuiPayment_Lists.cpp: the cards of each tab ----------------------------------------------------------------

    void InitRecommendPack();
    void InitGoldPack();
    void InitCashPack();
    void InitMedalPack();
    void InitItemPack();
    void InitBoostPack();

    /// For an offer whose time has run out. While the flag is set, that list is about to be made anew.
    void StartInitRecommendPackWithDelay();
    void StartInitCashPackWithDelay();
    static inline Static<bool> reinitRecommendPack, reinitCashPack;

    /// After a limited or a daily pack was bought.
    void CheckLimitedPacks();
    void CheckDailyPacks();

    Ref<Label> lbSaleOffCash;  ///< marks the cash tab while the special cash offer runs

    // ---- GuiPayment_Items.cpp: buying for gold or cash, also from cards outside the bank ----------------------------

    /// Asks the player, and buys on a yes. `yesAction` follows a yes, also when the purse was short. A boost that is
    /// owned for good is not sold again.
    static void BuyItemInGame(int itemID, std::string iconName, int amount, int price, PriceType priceType,
                              Handler<> yesAction, std::string nameItem);
    /// Takes the price and gives the item, or does neither. Any currency but cash counts as gold.
    static void BuyItemInGameOK(int itemID, int amount, int price, PriceType priceType);

private:
    static constexpr float StartOfRow = 0, EndOfRow = 1;
    static constexpr std::size_t Slot(TabIndex tab) { return static_cast<std::size_t>(tab); }

    // GuiPayment.cpp
    void OnFrame() override;
    void AddCallback();
    void LoadingSceneStart();
    void ShowTab(TabIndex tab, float offset = StartOfRow);
    void ShowTabStrip();
    void ListCurrentTab();
    Routine UpdateScrollBar(float offset);
    /// Whether the player came for it: a boost, or the tokens of the event that the bank was opened over.
    bool IsWanted(const PromoPackObject& offer) const;
    /// Gives its place along the row, as for `RefreshShowTag`; none when the tab does not have it.
    std::optional<float> HighlightWantedItem();

    // GuiPayment_Counters.cpp
    void AidKitCountChange();
    void GrenadesCountChange();
    void PvPMedalChange();
    void InventoryBoostItemChange();
    void ShowBoostSale();

    // GuiPayment_Lists.cpp
    void InitAllBankingGUI();
    void AddBankPackCard(Row<PackConfig> pack);
    void InitRecommendPackForCheat();
    void InitCashPackFullForCheat();
    void InitPaymentPack(TabIndex tab, Row<ConfigRecommend> config, Row<ConfigRecommendPack> configPack,
                         Row<ConfigRecommendPackItem> configPackItem,
                         std::span<const RecommendPackID> plusPackItems = {});
    void AddSpecialCashCards(TabIndex tab, const RecommendPackID& offer);
    void BeginRow(TabIndex tab);
    Ref<PromoPackObject> AddCard(TabIndex tab, const RecommendPackRecord& pack);
    void EndRow(TabIndex tab);
    void BeginPackTab();
    void EndPackTab();
    Routine ListLater(float seconds, void (GuiPayment::*list)());

    static inline Static<Ref<GuiPayment>> made;

    // One for each tab.
    std::vector<Ref<SceneObject>> posShowItem;  ///< holds its cards
    std::vector<Ref<Button>> Tabs;
    std::vector<Ref<Sprite>> TabIcons;
    std::vector<Ref<Label>> TabNames;
    Ref<SceneObject> goInvenPack, goInvenGold, goInvenCash, goInvenMedal, goInvenItem, goInvenExtra;
    std::array<int, static_cast<std::size_t>(TabIndex::Total)> index{};  ///< how many cards it has

    Ref<ScrollView> draggablePanel;
    Ref<Widget> rowFrame;  ///< lies round the current row, and so keeps its ends off the screen's edges
    Ref<Template> PromoPackTemplate, noOffersNote;
    float rowLength = 0;  ///< of the row that is being listed

    // The grid of bank pack cards: how many stand in a column of each tab, and the steps between columns and rows.
    std::vector<int> row;
    float wItem = 0, hItem = 0;
    std::vector<Ref<GuiPaymentItem>> limitedPacks, dailyPacks;

    Ref<Label> textGrenadesCount, textAidKitCount, textMedalCount, lbSaleOfBoost;
    // The boost strip, in the order of `BoostItems`.
    Ref<Label> textBoost1, textBoost2, textBoost3, textBoost4, textBoost5, textBoost6, textBoost7, textBoost8;
    Ref<Sprite> spBoost1Infi, spBoost2Infi, spBoost5Infi, spBoost8Infi;
    Ref<Label> goXBoost1InfiBullet, goXBoost2NoReload, goXBoost5DoubleCash, goXBoost8NeverRepair;
    Ref<SceneObject> goOverYellow;  ///< its child "IconOver11" highlights shop item 11

    Ref<SceneObject> BigBank_TagGroup, BigBank_Tabs, BigBank_Exit;
    Ref<Sprite> BigBank_TagGroup_BG;
    WideLayout wideLayout;

    bool isInitialised = false;
    TabIndex curTagIndex = TabIndex::Pack;
    float saveSizebackAll = 0;  ///< the width of the screen for which the row was last fitted
    SubMapState saveSubState = SubMapState::MAP_STATE_NONE;
    int idItemBuy = 0;  ///< the shop item that the player came for; 0 for none
};

}  // namespace game
