/*
 * Fills the static settings of the live event from a text in a bundle, remembers in the
 * preferences which events the player came to last, and requests reward pictures that the device
 * lacks. `LoadConfig` is the main path: it parses first, has the profile written while the old
 * identity still stands, and only then replaces the fields. The preference methods share four keys
 * and the same static fields.
 */
#include "game/events/EventStatics.hpp"

#include "engine/assets/Bundle.hpp"
#include "engine/assets/Preferences.hpp"
#include "engine/assets/TextAsset.hpp"
#include "engine/core/DataText.hpp"
#include "engine/core/Text.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigHandSkin.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/events/ConfigValues.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/LocalStore.hpp"

namespace game {

namespace {

constexpr std::string_view SettingsName = "eventConfigs";

// Loading, saving and comparing share these keys; under a renamed key, what a device already holds
// would no longer be found.
constexpr const char* StoredForm = "crtEvtForm";
constexpr const char* StoredCodeNumber = "crtEvtCodeNumber";
constexpr const char* StoredCodeName = "crtEvtCodeName";
constexpr const char* StoredMonkeyCodeNumber = "crtMonkeyEvtCodeNumber";

/// The old date stays when the new one does not read.
void TakeDate(Static<Date>& date, const Value& content, const char* member) {
    constexpr std::string_view Pattern = "dd/MM/yyyy hh:mm:ss";
    const std::string text = ConfigValues::TextOf(content[member]);
    // The length is checked first, so a date needs its leading zeros: "01/06/2017 00:00:00" has
    // the 19 characters, "1/6/2017 00:00:00" has 17 and is refused.
    const std::optional<Date> read = text.size() == Pattern.size() ? ParseDate(text, Pattern) : std::nullopt;
    if (read)
        *date = *read;
    else
        Log::Warning("{}: {} is no date: \"{}\"", SettingsName, member, text);
}

// The form, names and number are overwritten with whatever the readers return, while an unusable
// date or a blank folder leaves the earlier value.
void TakeIdentity(const Value& content) {
    using namespace ConfigValues;
    *EventStatics::Form = WholeOf(content["FORM"]);
    TakeDate(EventStatics::s_mStartEventTime, content, "TIME_START");
    TakeDate(EventStatics::s_mEndEventTime, content, "TIME_END");
    *EventStatics::currentEventCodeName = TextOf(content["CRT_EVT_CODENAME"]);
    *EventStatics::currentEventLogName = TextOf(content["CRT_EVT_LOGNAME"]);
    *EventStatics::currentEventCodeNumer = WholeOf(content["CRT_EVT_CODENUMBER"]);
    if (const std::string folder = TextOf(content["FOLDER_DATAEVENT"]); !Trimmed(folder).empty())
        *EventStatics::dynamicEventDataRootFolder = folder;
}

/// The picture of a skin or glove that must still be fetched; the empty text for none.
std::string ExtraPicture(int rewardId) {
    const auto reward = LazyEventController::GetRewardDetail(rewardId);
    if (!reward) return "";
    if (reward->rewardtype == LazyEventRewardEnum::GLOVE) {
        const auto glove = ConfigManager::instance()->configHandSkin()->GetIDSkinRecords(reward->itemid);
        return glove ? glove->picName : "";
    }
    if (reward->rewardtype != LazyEventRewardEnum::FARM_SKIN && reward->rewardtype != LazyEventRewardEnum::PAY_SKIN)
        return "";

    const auto gun = ConfigManager::instance()->configItem()->GetConfigByID(reward->itemid);
    if (!gun) return "";
    const auto isSkin = [&](const std::string& ofGun, int skin) {
        return gun->picName == ofGun && reward->skinid == skin;
    };
    // With the built-in values, skin 4 of the XM1014 gives the empty text here, whereas skin 5
    // gives "XM1014_5".
    const bool comesWithEvent = isSkin(*EventStatics::eventPayGun, *EventStatics::eventPaySkinId) ||
                                isSkin(*EventStatics::eventFarmGun, *EventStatics::eventFarmSkinId);
    return comesWithEvent ? "" : fmt::format("{}_{}", gun->picName, reward->skinid);
}

}  // namespace

void EventStatics::LoadConfig(Ref<Bundle> bundle) {
    const Ref<TextAsset> settings = bundle ? bundle->Get<TextAsset>(SettingsName) : nullptr;
    if (!settings) return;

    ParseError error;
    const std::optional<Value> content = ParseJson(settings->text, &error);
    // Valid JSON can still be a list or a number, which has no members to take; `error` explains
    // only a failed parse.
    if (!content || !content->Is<ValueMap>()) {
        Log::Warning("{} is damaged, so there is no event: {}", SettingsName,
                     content ? "it is no object" : error.Text());
        return;
    }

    // What the player gained in the old event is still only in the profile, which will hold the new event's values.
    if (const Ref<ZSystem> hub = ZSystem::instance(); hub && hub->isDataLoadOK) LocalStore::WriteEvent(*hub);
    TakeIdentity(*content);
    // Without this member the crossbow event keeps its earlier settings; the presence decides, not
    // the number.
    if (content->Map().Has("MONKEY_EVENT_CODE_NUMBER")) LoadMonkeyEventConfig(*content);
    LazyEventController::ReInitAllStaticVariables();
}

// The present value serves as the default, so a key that was not stored leaves its field alone.
void EventStatics::LoadDefaultConfigFromDB() {
    *Form = Preferences::Get(StoredForm, *Form);
    *currentEventCodeNumer = Preferences::Get(StoredCodeNumber, *currentEventCodeNumer);
    *currentEventCodeName = Preferences::Get(StoredCodeName, *currentEventCodeName);
    *currentMonkeyEventCodeNumer = Preferences::Get(StoredMonkeyCodeNumber, *currentMonkeyEventCodeNumer);
}

void EventStatics::SaveEventStaticInfoDB() {
    Preferences::Set(StoredForm, *Form);
    Preferences::Set(StoredCodeNumber, *currentEventCodeNumer);
    Preferences::Set(StoredCodeName, *currentEventCodeName);
    Preferences::Set(StoredMonkeyCodeNumber, *currentMonkeyEventCodeNumer);
}

// The form and the main event's code number are stored but not compared. With nothing stored, the
// built-in "memorialday2017" is compared with the empty text and so counts as another event.
bool EventStatics::AreEventsOfDB() {
    return Preferences::Get(StoredCodeName, "") == *currentEventCodeName &&
           Preferences::Get(StoredMonkeyCodeNumber, 0) == *currentMonkeyEventCodeNumer;
}

void EventStatics::CheckDownloadExtraSkin() {
    for (const int rewardId : *extra_skin_list) {
        const std::string picture = ExtraPicture(rewardId);
        if (picture.empty() || ZSystem::IsSkinInCache(picture)) continue;
        ZSystem::instance()->RequestDownloadSkinFromCDN(picture, {}, {}, true);
    }
}

std::string EventStatics::StringReplace(std::string_view text) { return Replace(text, "\"", ""); }

// "128/255" gives about 0.502. Without a slash, or with a divisor that is zero or unreadable, the
// result is 0 and nothing is divided.
float EventStatics::GetFloat(std::string_view fraction) {
    const std::vector<std::string> parts = Split(StringReplace(fraction), '/');
    const float divisor = parts.size() > 1 ? ParseReal(parts[1]).value_or(0.f) : 0.f;
    return divisor == 0 ? 0 : ParseReal(parts[0]).value_or(0.f) / divisor;
}

Colour EventStatics::GetColorFromComplexStr(std::string_view r, std::string_view g, std::string_view b) {
    return {GetFloat(r), GetFloat(g), GetFloat(b)};
}

}  // namespace game
