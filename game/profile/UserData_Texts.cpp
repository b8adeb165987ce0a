#include "engine/core/Error.hpp"
#include "game/profile/TextPieces.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {

/// Stands for an empty list.
constexpr std::string_view Nothing = "null";

void AppendWeek(std::string& text, const MiniEventStoreData& week) {
    AppendEach(text, ';', week.token, week.ticket, week.buytime, int{week.haveplayminievent});
    if (week.rankclaimed.empty()) text += Nothing;
    for (const int rank : week.rankclaimed) AppendEach(text, ':', rank);
    text += ';';
    if (week.timenextfree.IsEmpty()) text += Nothing;
    for (const auto& [box, time] : week.timenextfree) AppendEach(text, ':', box, time);
    text += '|';
}

OrderedMap<int, std::int64_t> FreeTimesFrom(const TextPieces& pieces) {
    OrderedMap<int, std::int64_t> times;
    for (std::size_t first = 0; first < pieces.Count(); first += 2) {
        if (pieces[first].empty()) continue;
        const int box = pieces.As<int>(first);
        if (times.Has(box)) Fail("a mini-event text names the box {} twice", box);
        pieces.Read(first + 1, times[box]);
    }
    return times;
}

MiniEventStoreData WeekFrom(const TextPieces& fields) {
    MiniEventStoreData week;
    fields.Read(0, week.token, week.ticket, week.buytime);
    week.haveplayminievent = fields[3] == "1";
    if (fields[4] != Nothing)
        for (const std::string_view rank : TextPieces::NotEmpty(fields[4], ':'))
            ReadPiece(rank, week.rankclaimed.emplace_back());
    if (fields.Count() > 5 && fields[5] != Nothing) week.timenextfree = FreeTimesFrom(TextPieces::All(fields[5], ':'));
    return week;
}

}  // namespace

std::string UserData::RegionDataToString(const std::deque<RegionStoreData>& regions) {
    std::string text;
    for (const RegionStoreData& it : regions) {
        if (it.isJustStarted()) continue;
        AppendEach(text, ':', it.region, int{it.done}, it.curmainmisson, it.curspecialmission);
        AppendEach(text, '|', it.curfarmmission);
    }
    return text;
}

std::deque<RegionStoreData> UserData::RegionDataFromString(std::string_view text) {
    std::deque<RegionStoreData> regions;
    for (const std::string_view entry : TextPieces::NotEmpty(text, '|')) {
        RegionStoreData& it = regions.emplace_back();
        int done = 0;
        TextPieces::All(entry, ':').Read(0, it.region, done, it.curmainmisson, it.curspecialmission, it.curfarmmission);
        it.done = done == 1;
    }
    return regions;
}

std::string UserData::MiniEventsToText(const std::deque<MiniEventStoreData>& weeks) {
    std::string text;
    for (const MiniEventStoreData& week : weeks) AppendWeek(text, week);
    return text;
}

std::deque<MiniEventStoreData> UserData::MiniEventsFromText(std::string_view text) {
    std::deque<MiniEventStoreData> weeks;
    for (const std::string_view entry : TextPieces::NotEmpty(text, '|'))
        weeks.push_back(WeekFrom(TextPieces::All(entry, ';')));
    return weeks;
}

std::string UserData::MiniEventDataToString() const {
    return crossbowminieventdata.empty() ? std::string(Nothing) : MiniEventsToText(crossbowminieventdata);
}

void UserData::MiniEventDataFromString(std::string_view text) {
    crossbowminieventdata = text == Nothing ? std::deque<MiniEventStoreData>() : MiniEventsFromText(text);
}

}  // namespace game
