/*
 * Fills two columns of labels from one table, reading the local side from the profile and the
 * other from a JSON value. `FillLines` stores the copy and marks the data as present;
 * `RefreshVisibility` then shows the lines, and `Close` undoes both.
 */
#include "game/online/cloud/ProfileComparison.hpp"

#include "engine/ui/Label.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {

struct Line {
    std::string_view member;
    int UserData::*field;
    bool isMoney;
};

// A row's position is also its index in `dataLocal` and `dataCloud`, so reordering rows means
// reordering the labels. The size is taken from `Column`, which must grow with the table.
constexpr std::array<Line, std::tuple_size_v<ProfileComparison::Column>> Lines{{
    {"levelQuestMission", &UserData::levelQuestMission, false},
    {"gameMoney", &UserData::gameMoney, true},
    {"payMoney", &UserData::payMoney, true},
    {"grenadesCount", &UserData::grenadesCount, false},
    {"aidKitCount", &UserData::aidKitCount, false},
}};

constexpr Colour Plain = Colour::FromBytes(255, 255, 255);
constexpr Colour Gain = Colour::FromBytes(0, 255, 0);
constexpr Colour Loss = Colour::FromBytes(255, 0, 0);

Colour ColourOfChange(int from, int to) {
    if (to == from) return Plain;
    return to > from ? Gain : Loss;
}

void Write(Label& label, const Line& line, int value, const Colour& colour) {
    label.SetText(line.isMoney ? ZUtil::GetStringFormatNum(value) : ToText(value));
    label.SetColour(colour);
}

}  // namespace

void ProfileComparison::Describe(ClassList<ProfileComparison>& it) {
    FIELDS(btnGroup, dataLines, labelSaveLoad, dataLocal, dataCloud);
}

void ProfileComparison::FillLines(const Value& cloudCopy, Source source) {
    cloudDataNode = cloudCopy;
    isInitialData = true;

    const UserData& profile = Profile();
    for (std::size_t index = 0; index < Lines.size(); ++index) {
        const Line& line = Lines[index];
        const int local = profile.*line.field;
        const int cloud = cloudDataNode[line.member].ToInt();
        // Only the side that would replace the other is coloured. With 50 here and 80 in the copy,
        // `Source::Local` paints the 50 red, while `Source::Cloud` paints the 80 green.
        Write(*dataLocal[index], line, local, source == Source::Local ? ColourOfChange(cloud, local) : Plain);
        Write(*dataCloud[index], line, cloud, source == Source::Cloud ? ColourOfChange(local, cloud) : Plain);
    }
}

void ProfileComparison::NameButton(bool isLoad) { labelSaveLoad->SetText(isLoad ? "Load" : "Save"); }

void ProfileComparison::RefreshVisibility() {
    btnGroup->SetOn(isInitialData);
    dataLines->SetOn(isInitialData);
}

void ProfileComparison::Close() {
    isInitialData = false;
    cloudDataNode = {};
    Object().SetOn(false);
}

}  // namespace game
