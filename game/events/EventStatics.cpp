#include "game/events/EventStatics.hpp"

#include "game/online/bundles/BundleUtil.hpp"

namespace game {

void EventStatics::LoadConfig(Ref<Bundle> /*bundle*/) { PENDING("reads the running event's settings"); }

void EventStatics::LoadConfigResourceAffects(Ref<Bundle> /*bundle*/) { PENDING("reads what the event changes"); }

void EventStatics::LoadSomethingPrerequisites() {
    PENDING("reads what the event changes, from the first bundle or built in");
    BundleUtil::LoadSkinConfig(true);
    BundleUtil::LoadResourceString();
}

}  // namespace game
