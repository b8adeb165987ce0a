#include "game/events/Classes.hpp"

#include "game/events/EventController.hpp"
#include "game/events/EventDialog.hpp"
#include "game/events/FeatureEventModel.hpp"
#include "game/events/FrankensteinEvent.hpp"
#include "game/events/HalloweenEvent.hpp"
#include "game/events/HalloweenEventButton.hpp"
#include "game/events/HalloweenEventContent.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/events/OpenBoxScreen.hpp"
#include "game/events/StPatrickEvent.hpp"
#include "game/events/challenge/FrankensteinRewardItem.hpp"
#include "game/events/ranks/EventGloveInfo.hpp"
#include "game/events/ranks/EventRankItem.hpp"
#include "game/events/ranks/EventSkinInfo.hpp"
#include "game/events/screens/GuiChallengeCheatPiecePopup.hpp"
#include "game/events/screens/GuiChallengeEventController.hpp"
#include "game/events/screens/GuiChallengePopupEventController.hpp"
#include "game/events/screens/GuiChallengeSkinItem.hpp"

namespace game {

void ListEventsClasses() {
    Class::List<FeatureEventModel, HalloweenEventButton, LazyEventController, BoxOpening, BoxMarks, OpenBoxScreen,
                OpenBoxAnimEvent, HalloweenEvent, HalloweenBox>();
    Class::List<EventController, EventDialog>();
    Class::List<GuiChallengeCheatPiecePopup, GuiChallengeEvent, GuiChallengeEventController, GuiChallengePopupEvent,
                GuiChallengePopupEventController, GuiChallengeSkinItem>();
    Class::List<StPatrickEvent, StPatrickEventContent, HalloweenEventContent, EventRankItem, EventSkinInfo,
                EventGloveInfo>();
    Class::List<FrankensteinEvent, FrankensteinRewardItem>();
}

}  // namespace game
