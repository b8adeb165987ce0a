#include "game/quests/event_screens/GuiRecommendPackEvent.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/scene/Template.hpp"
#include "game/config/offers/ConfigRecommendPack.hpp"
#include "game/config/offers/ConfigRecommendPackItem.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/offers/RecommendPackMng.hpp"
#include "game/offers/cards/PromoPackObject.hpp"
#include "game/quests/event_screens/GuiRecommendPackController.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/SpanScreen.hpp"

namespace game {
namespace {

using enum RecommendPackType;

constexpr std::array ListedKinds{
    STARTER,         PERMANENT, EVENT_TOKEN,        EVENT_SKIN, SPECIALOFFERS, SPECIALOFFERSFORM2,
    EVENT_EQUIPMENT, CHALLENGE, MONKEY_EVENT_TOKEN,
};
constexpr std::array KindsWithCountdown{STARTER, EVENT_SKIN};

constexpr float Gap = 12;

}  // namespace

void GuiRecommendPackEvent::Describe(ClassList<GuiRecommendPackEvent>& it) {
    FIELDS(Container, rowFrame, view, PromoPackTemplate);
    METHODS(OnBtnExitClick);
}

void GuiRecommendPackEvent::Show() {
    ZSystem& hub = *ZSystem::instance();
    if (hub.subMapState() == SubMapState::MAP_STATE_NONE) hub.SetSubMapState(SubMapState::MAP_STATE_RECOMMENDPACK);
    GuiManager::instance()->ShowShow(Object());
    Init();
    SpanScreen(*view);
    view->Reset();
}

void GuiRecommendPackEvent::Hide() {
    ZSystem& hub = *ZSystem::instance();
    if (hub.subMapState() == SubMapState::MAP_STATE_RECOMMENDPACK) hub.SetSubMapState(SubMapState::MAP_STATE_NONE);
    GuiManager::instance()->HideHide(Object());
}

void GuiRecommendPackEvent::OnBtnExitClick() {
    ZSystem::instance()->SaveGame();
    Hide();
}

void GuiRecommendPackEvent::OnFrame() { SpanScreen(*view); }

void GuiRecommendPackEvent::InitIfOpen() {
    if (ZSystem::instance()->subMapState() != SubMapState::MAP_STATE_RECOMMENDPACK) return;
    if (const auto screen = GuiManager::instance()->guiRecommendPackController->guiRecommendPackEvent) screen->Init();
}

void GuiRecommendPackEvent::Init() {
    const bool isTester = ZSystem::instance()->isAccountAllowCheat;
    const RecommendPackMng::Offers offers =
        isTester ? RecommendPackMng::GetRecommendPackFullForCheat() : RecommendPackMng::GetRecommendPack();
    RemoveCards();
    for (const RecommendPackID& offer : offers) {
        const bool hasCountdown = IsAmong(offer.type, KindsWithCountdown) && !isTester;
        const std::int64_t ticksLeft = hasCountdown ? RecommendPackMng::TicksLeftOf(offer) : 0;
        if (isTester) {
            AddCards(offer, RecommendPackMng::TablesForTesters(offer.type), ticksLeft);
        } else if (IsAmong(offer.type, ListedKinds)) {
            AddCards(offer, RecommendPackMng::GetConfigRecommendSet(offer.type), ticksLeft);
        }
    }
    if (rowLength == 0) return Hide();
    FrameRow(*rowFrame, 0, rowLength - Gap);
    view->KeepWithinEnds();
}

void GuiRecommendPackEvent::RemoveCards() {
    for (const Ref<SceneObject> card : Container->Children()) card->DestroyNow();
    rowLength = 0;
}

void GuiRecommendPackEvent::AddCards(const RecommendPackID& offer, const RecommendSet& tables, std::int64_t ticksLeft) {
    if (!tables.packs) return;
    for (const Row<RecommendPackRecord> pack : tables.packs->GetListConfigByType(offer.packID)) {
        const float width = PromoPackObject::WidthOf(*pack);
        const Ref<PromoPackObject> card =
            PromoPackObject::Make(PromoPackTemplate, Container, {rowLength + width / 2, 0});
        card->InitInfo(pack, tables.items->GetListItemByPackID(pack->index), offer.type, ticksLeft,
                       RecommendPackMng::ProductOfFormerPrice(*pack, offer.type));
        rowLength += width + Gap;
    }
}

}  // namespace game
