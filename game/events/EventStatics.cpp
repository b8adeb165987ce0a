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

const EventBundleIAPInfo* EventStatics::GetIAPProduct(std::string_view askIap) {
    for (const auto* products : {&*iapInfos, &*monkeyEvtIapInfos})
        for (const EventBundleIAPInfo& product : *products)
            if (product.iap == askIap) return &product;
    return nullptr;
}

const EventBundleIAPInfoLite* EventStatics::GetIAPDynamicProduct(std::string_view askIap) {
    for (const EventBundleIAPInfoLite& product : *dynamicIapInfos)
        if (product.iap == askIap) return &product;
    return nullptr;
}

}  // namespace game
