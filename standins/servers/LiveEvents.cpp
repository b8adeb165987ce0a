#include "standins/servers/LiveEvents.hpp"

#include "engine/core/DataText.hpp"
#include "game/online/ServerTimeText.hpp"
#include "game/profile/QMKeys.hpp"
#include "standins/servers/Week.hpp"

namespace standins {
namespace {

using namespace QMKeys;

constexpr std::string_view Everybody = "ALL";

/// The cloud record has room for so many numbered events; the next one with the same number comes a year later.
constexpr int LiveEventNumbers = 49;
constexpr int CrossbowEventNumbers = 400;

constexpr int WeeksOfCrossbowEvent = 4;
/// By the week: which of the crossbow event's packs are on sale; 0 for none.
constexpr int PacksOnSale[WeeksOfCrossbowEvent] = {1, 0, 2, 3};

Week FirstOfCrossbowEvent(const Week& week) { return week.After(-(week.index % WeeksOfCrossbowEvent)); }

int LiveEventOf(const Week& week) { return 1 + week.index % LiveEventNumbers; }
int CrossbowEventOf(const Week& week) { return 1 + week.index / WeeksOfCrossbowEvent % CrossbowEventNumbers; }

void AddWindow(FBEncode& event, const Week& first, const Week& last, int beginKey, int endKey) {
    event.addString(beginKey, FormatDate(first.begin, ServerTimeFormat));
    event.addString(endKey, FormatDate(last.End(), ServerTimeFormat));
}

}  // namespace

void LiveEvents::AddSettings(std::vector<PackedFile>& files, Date utc) {
    constexpr std::string_view DayPattern = "dd/MM/yyyy hh:mm:ss";  // 12 is midnight
    const Week week = Week::At(utc);
    const std::string name = fmt::format("week{}", week.index);
    ValueMap settings = ReadContent("StandIns/CrossbowEvent");
    settings["FORM"] = 1 + week.index % 2;
    settings["TIME_START"] = FormatDate(week.begin, DayPattern);
    settings["TIME_END"] = FormatDate(week.End(), DayPattern);
    settings["CRT_EVT_CODENAME"] = name;
    settings["CRT_EVT_LOGNAME"] = name;
    settings["CRT_EVT_CODENUMBER"] = LiveEventOf(week);
    settings["MONKEY_EVENT_CODE_NUMBER"] = CrossbowEventOf(week);
    files.push_back({"eventConfigs.json", WriteJson(settings)});
}

void LiveEvents::AddWindows(FBEncode& configuration, Date utc) {
    const Week week = Week::At(utc);

    configuration.addRecord(QM_RESP_KEY_SPEC_EVENT_ID_ROOT + LiveEventOf(week), [&] {
        AddWindow(configuration, week, week, QM_RESP_KEY_START_SPEC_EVENT, QM_RESP_KEY_END_SPEC_EVENT);
        configuration.addString(QM_RESP_KEY_EVENT_PLATFORM, Everybody);
        configuration.addString(QM_RESP_KEY_EVENT_COUNTRIES, Everybody);
    });
    configuration.addRecord(QM_RESP_KEY_SPECIAL_POPUP, [&] {
        configuration.addString(QM_CHILD_RESP_PLATFORM, Everybody);
        configuration.addString(QM_CHILD_RESP_COUNTRIES, Everybody);
        configuration.addLong(QM_CHILD_RESP_REMAINTIME, week.LeftAt(utc).WholeMs());
        configuration.addString(QM_CHILD_RESP_IMGNAME, PictureName);
    });
    configuration.addRecord(QM_RESP_KEY_EVENT_BUNDLE_ID_ROOT + CrossbowEventOf(week), [&] {
        const Week first = FirstOfCrossbowEvent(week);
        AddWindow(configuration, first, first.After(WeeksOfCrossbowEvent - 1), QM_RESP_KEY_START_SPEC_EVENT,
                  QM_RESP_KEY_END_SPEC_EVENT);
        for (int game = 0; game < WeeksOfCrossbowEvent; ++game) {
            AddWindow(configuration, first.After(game), first.After(game),
                      QM_RESP_KEY_MONKEY_EVENT_MINI_GAME_1_START + game,
                      QM_RESP_KEY_MONKEY_EVENT_MINI_GAME_1_END + game);
            configuration.addInt(QM_RESP_KEY_MONKEY_EVENT_MINI_GAME_1_SELLINGTYPE + game, PacksOnSale[game]);
        }
    });
}

}  // namespace standins
