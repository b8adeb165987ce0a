#include "game/events/crossbow/EventGunTrialGachaBox.hpp"

#include <algorithm>
#include <limits>

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/TextIds.hpp"
#include "game/config/events/ConfigForm3GachaBox.hpp"
#include "game/config/events/ConfigForm3GachaReward.hpp"
#include "game/events/crossbow/EventGunTrial.hpp"
#include "game/events/crossbow/TextIds.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/offers/DialogNotEnough.hpp"
#include "game/offers/cards/TextIds.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/PlainBoxes.hpp"

namespace game {
namespace {

using enum MiniEventGachaOpenType;

constexpr float GapBeforeIcon = 6;

/// From the cheapest to the dearest.
constexpr MiniEventGachaOpenType Offers[] = {FreeByTime, FreeByKillZombie, PriceGold, PriceTicket};

/// The label and the icon to its right stand in the middle together.
void Centre(Label& label, Sprite& icon) {
    const float text = label.PrintedSize().x, picture = icon.Object().IsOn() ? icon.Width() + GapBeforeIcon : 0;
    label.Object().SetLocalPosition({-picture / 2, label.Object().LocalPosition().y, 0});
    icon.Object().SetLocalPosition({(text + GapBeforeIcon) / 2, icon.Object().LocalPosition().y, 0});
}

void ShowPrice(Label& label, Sprite& icon, std::string_view price, Ref<Atlas> atlas, std::string_view sprite) {
    icon.Object().SetOn(!sprite.empty());
    icon.SetAtlas(atlas);
    icon.SetSpriteName(sprite);
    label.SetText(price);
    Centre(label, icon);
}

}  // namespace

void EventGunTrialGachaBox::Describe(ClassList<EventGunTrialGachaBox>& it) {
    FIELDS(boxicon, btnOpen, lbprice, iconprice, lbboxdes, iconpiece, goTimer, lbtimeremaining, goMission, lbmission,
           missionprogress, goOr);
    METHODS(OpenBoxClick);
}

void EventGunTrialGachaBox::SetUp(Row<ConfigForm3GachaBoxRecord> box) {
    boxrecord = box;
    boxicon->SetAtlas(GuiManager::instance()->uiAtlasMonkeyEventStatics);
    boxicon->SetSpriteName(box->bannersprite);
    UpdateBoxDes();
    Refresh();
}

void EventGunTrialGachaBox::UpdateBoxDes() {
    int fewest = 0, most = 0;
    ConfigManager::instance()->configForm3GachaReward()->GetMinMaxPartReward(boxrecord->BoxType, fewest, most);
    const bool hasPieces = fewest <= most;
    lbboxdes->Object().SetOn(hasPieces);
    iconpiece->Object().SetOn(hasPieces);
    if (!hasPieces) return;
    iconpiece->SetAtlas(GuiManager::instance()->uiAtlasMonkeyEvent);
    lbboxdes->SetText(ZUtil::ParseString(TextId::PiecesInBox, fewest, most));
    Centre(*lbboxdes, *iconpiece);
}

// ---- The ways to open it

bool EventGunTrialGachaBox::HaveOpenType(MiniEventGachaOpenType type) const {
    if (!boxrecord) return false;
    switch (type) {
    case FreeByTime: return boxrecord->freebytime > 0;
    case FreeByKillZombie: return boxrecord->freebykillzombies > 0;
    case PriceGold: return boxrecord->pricegold > 0;
    case PriceTicket: return boxrecord->pricetoken > 0;
    default: return false;
    }
}

bool EventGunTrialGachaBox::CanOpenBoxByType(MiniEventGachaOpenType type) const {
    switch (type) {
    case FreeByTime: return GetTotalFreeOpen() > 0;
    case FreeByKillZombie: return EventGunTrial::instance()->GetTokenData() >= GetRequiredZombies();
    default: return type != None;
    }
}

int EventGunTrialGachaBox::GetTotalFreeOpen() const {
    const std::int64_t since = ServerConfigManager::instance()->lServerTime() -
                               EventGunTrial::instance()->GetNextFreeByBoxId(boxrecord->BoxType);
    if (since < 0 || !HaveOpenType(FreeByTime)) return 0;
    const std::int64_t stored = since / Duration::StepsPerMinute / boxrecord->freebytime + 1;
    return static_cast<int>(std::min<std::int64_t>(stored, boxrecord->maxfree));
}

int EventGunTrialGachaBox::GetRequiredZombies() const {
    const int openedToday = EventGunTrial::instance()->GetTimeOpenInDay(boxrecord->BoxType, FreeByKillZombie);
    return boxrecord->KillsFor(openedToday);
}

MiniEventGachaOpenType EventGunTrialGachaBox::BestOffer() const {
    const auto offer = std::ranges::find_if(
        Offers, [this](MiniEventGachaOpenType type) { return HaveOpenType(type) && CanOpenBoxByType(type); });
    return offer == std::end(Offers) ? None : *offer;
}

void EventGunTrialGachaBox::Refresh() {
    if (!boxrecord) return;
    curopentype = BestOffer();
    totalfree = GetTotalFreeOpen();
    second = {};

    const bool isFree = curopentype == FreeByTime || curopentype == FreeByKillZombie;
    const auto offers = std::ranges::count_if(Offers, [this](auto type) { return HaveOpenType(type); });
    goTimer->SetOn(HaveOpenType(FreeByTime) && !isFree);
    goOr->SetOn(offers > 1 && !isFree);
    btnOpen->SetOn(curopentype != None);
    UpdateBtnOpenStatus();

    goMission->SetOn(HaveOpenType(FreeByKillZombie));
    if (!HaveOpenType(FreeByKillZombie)) return;
    const int kills = EventGunTrial::instance()->GetTokenData(), needed = GetRequiredZombies();
    lbmission->SetText(ZUtil::ParseString(TextId::KillAnyZombies, Fill("{0}/{1}", kills, needed)));
    missionprogress->SetFill(needed > 0 ? static_cast<float>(kills) / static_cast<float>(needed) : 1);
}

void EventGunTrialGachaBox::UpdateBtnOpenStatus() {
    const Ref<GuiManager> gui = GuiManager::instance();
    const auto show = [this](std::string_view price, Ref<Atlas> atlas = nullptr, std::string_view sprite = "") {
        ShowPrice(*lbprice, *iconprice, price, atlas, sprite);
    };
    switch (curopentype) {
    case FreeByTime: show(ZUtil::GetString("FREE") + Fill(" ({0}/{1})", totalfree, boxrecord->maxfree)); break;
    case FreeByKillZombie: show(ZUtil::GetString("OPEN")); break;
    case PriceGold: show(ToText(boxrecord->pricegold), gui->uiAtlas1, "Icon_Gold1"); break;
    case PriceTicket: show(ToText(boxrecord->pricetoken), gui->uiAtlasMonkeyEvent, "GachaTicket"); break;
    case None: break;
    }
}

void EventGunTrialGachaBox::OnFrame() {
    if (!HaveOpenType(FreeByTime) || totalfree >= boxrecord->maxfree) return;
    const Duration left{EventGunTrial::instance()->GetNextFreeByBoxId(boxrecord->BoxType) -
                        ServerConfigManager::instance()->lServerTime()};
    if (GetTotalFreeOpen() > totalfree) return Refresh();
    if (totalfree == 0 && second.HasChanged(left)) lbtimeremaining->SetText(ZUtil::TimeToStringFull(left));
}

// ---- Opening it

void EventGunTrialGachaBox::OpenBoxClick() {
    // What was offered may have been used up elsewhere.
    if (curopentype != BestOffer()) return Refresh();
    EventGunTrial& screen = *EventGunTrial::instance();
    switch (curopentype) {
    case FreeByTime: TakeFreeOpening(); break;
    case FreeByKillZombie: screen.SetTokenData(screen.GetTokenData() - GetRequiredZombies()); break;
    case PriceGold: return AskToPayGold();
    case PriceTicket: {
        if (screen.GetTicketData() < boxrecord->pricetoken)
            return GuiManager::instance()->Open(ScreenId::dialogNotEnoughController,
                                                {DialogNotEnough::eTypeMoney::Ticket, 0});
        screen.SetTicketData(screen.GetTicketData() - boxrecord->pricetoken);
        break;
    }
    case None: return;
    }
    screen.OpenGacha(boxrecord->BoxType, curopentype);
}

/// The button stands where the box before it was claimed, press by press.
void EventGunTrialGachaBox::AskToPayGold() {
    if (ZSystem::instance()->payMoney() < boxrecord->pricegold) return PayGold();
    ShowPriceBox("", TextId::OpenChestQuestion, PriceType::PriceTypePay, boxrecord->pricegold,
                 On(this, &EventGunTrialGachaBox::PayGold));
}

/// A purse that is too short leads to the store.
void EventGunTrialGachaBox::PayGold() {
    if (ZSystem::instance()->AddPayMoney(-boxrecord->pricegold))
        EventGunTrial::instance()->OpenGacha(boxrecord->BoxType, PriceGold);
}

/// From a full store, the next opening takes a whole interval from now; else the oldest is used up.
void EventGunTrialGachaBox::TakeFreeOpening() {
    const std::int64_t interval = boxrecord->freebytime * Duration::StepsPerMinute;
    EventGunTrial& screen = *EventGunTrial::instance();
    const std::int64_t time = totalfree == boxrecord->maxfree
                                  ? ServerConfigManager::instance()->lServerTime() - (boxrecord->maxfree - 2) * interval
                                  : screen.GetNextFreeByBoxId(boxrecord->BoxType) + interval;
    screen.SetNextFreeByBoxId(boxrecord->BoxType, time);
}

}  // namespace game
