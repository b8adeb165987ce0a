#include "game/shop/skins/EffectLines.hpp"

#include "engine/core/Numbers.hpp"
#include "engine/core/Text.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/shop/skins/HandSkinRecord.hpp"
#include "game/shop/skins/WeaponSkinRecord.hpp"

namespace game {
namespace {

/// The text of a glove's bonus, with the code by which its effect list asks for it.
struct GloveBonusText {
    std::string_view code;
    std::string (*amount)(const HandSkinRecord&);
    std::string_view unit;
};

template <auto Column>
std::string AsItIs(const HandSkinRecord& glove) {
    return ToText(int{glove.*Column});
}

template <auto Column>
std::string TimesHundred(const HandSkinRecord& glove) {
    if constexpr (std::is_same_v<decltype(Column), float HandSkinRecord::*>)
        return fmt::format("{:.7g}", glove.*Column * 100);
    else
        return ToText(std::int64_t{glove.*Column} * 100);
}

constexpr GloveBonusText GloveBonusTexts[] = {
    {"FR", TimesHundred<&HandSkinRecord::fireRateBonus>, "%"},
    {"AR", TimesHundred<&HandSkinRecord::accuracyRateBonus>, "%"},
    {"IB", TimesHundred<&HandSkinRecord::iceBulletRate>, "%"},
    {"FT", AsItIs<&HandSkinRecord::freezeTime>, "s"},
    {"HC", TimesHundred<&HandSkinRecord::headshotCashBonus>, "%"},
    {"BS", TimesHundred<&HandSkinRecord::buffStarLevel>, "%"},
    {"PB", TimesHundred<&HandSkinRecord::penetrateBonus>, "%"},
    {"DB", TimesHundred<&HandSkinRecord::damageBonus>, "%"},
    {"HR", AsItIs<&HandSkinRecord::headShotRate>, "%"},
    {"CE", AsItIs<&HandSkinRecord::clipSizeExt>, ""},
    {"CR", TimesHundred<&HandSkinRecord::criticalRateBonus>, "%"},
};

std::string BonusText(const HandSkinRecord& glove, std::string_view code) {
    for (const GloveBonusText& bonus : GloveBonusTexts)
        if (bonus.code == code) return Fill(" +{0}{1}", bonus.amount(glove), bonus.unit);
    return {};
}

/// Only with a glove may an entry name a bonus, as its third field. Entries of any other form are left out.
std::string EffectLines(std::string_view detailID, const HandSkinRecord* glove) {
    std::string lines;
    for (const std::string& entry : SplitNonEmpty(detailID, ';')) {
        const std::vector<std::string> fields = Split(entry, ':');
        const bool namesBonus = glove && fields.size() == 3;
        const std::optional<int> textId = fields.size() == 2 || namesBonus ? ParseWhole(fields[1]) : std::nullopt;
        if (!textId) continue;
        if (!lines.empty()) lines += '\n';
        lines += Fill("[{0}]{1}{2}[-]", fields[0], ZUtil::GetString(*textId),
                      namesBonus ? BonusText(*glove, fields[2]) : "");
    }
    return lines;
}

}  // namespace

std::string EffectLinesOf(const WeaponSkinRecord& skin) { return EffectLines(skin.detailID, nullptr); }

std::string HandSkinRecord::GetDetailString() const { return EffectLines(detailID, this); }

}  // namespace game
