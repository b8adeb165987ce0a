#include "engine/ui/LineBreaks.hpp"

#include <algorithm>
#include <memory>
#include <string_view>
#include <utility>

#include <unicode/brkiter.h>

#include "engine/core/Static.hpp"

namespace engine {
namespace {

constexpr std::u32string_view Blanks = U" \u200B\u3000";
constexpr std::u32string_view NeverFirst =
    U"!%),.:;?]}…’”、。々〉》」』】〕・ー！％），．：；？～ぁぃぅぇぉっゃゅょァィゥェォッャュョๆฯะาำ";
constexpr std::u32string_view NeverLast = U"([{‘“〈《「『【〔（เแโใไ";
constexpr std::u32string_view ThaiSyllableStarts = U"เแโใไ";
constexpr std::u32string_view ThaiSyllableEnds = U"ะๆฯ";

bool IsAmong(std::u32string_view set, char32_t character) { return set.find(character) != set.npos; }

/// Ideographs, kana and their punctuation. Korean is written with blanks and is left out.
bool IsChineseOrJapanese(char32_t character) {
    const auto isIn = [character](char32_t first, char32_t last) { return character >= first && character <= last; };
    return isIn(0x2E80, 0x312F) || isIn(0x3190, 0x9FFF) || isIn(0xF900, 0xFAFF) || isIn(0xFF00, 0xFF9F) ||
           isIn(0x20000, 0x3FFFF);
}

bool IsDigit(char32_t character) { return character >= '0' && character <= '9'; }

bool IsThai(char32_t character) { return character >= 0x0E00 && character <= 0x0E7F; }

Static<std::unique_ptr<icu::BreakIterator>> thaiWords{[] {
    UErrorCode error = U_ZERO_ERROR;
    return std::unique_ptr<icu::BreakIterator>(icu::BreakIterator::createLineInstance("th", error));
}};

}  // namespace

bool IsBlank(char32_t character) { return IsAmong(Blanks, character); }

bool MayBreakBetween(char32_t before, char32_t after) {
    // French puts a blank before "!", and Thai one before "ๆ".
    if (IsBlank(after) || IsAmong(NeverFirst, after)) return false;
    if (IsBlank(before)) return true;
    const bool isOffered = (before == '-' && !IsDigit(after)) || IsChineseOrJapanese(before) ||
                           IsChineseOrJapanese(after) || IsAmong(ThaiSyllableStarts, after) ||
                           IsAmong(ThaiSyllableEnds, before);
    return isOffered && !IsAmong(NeverLast, before);
}

std::vector<bool> ThaiLineStarts(std::span<const char32_t> text) {
    if (std::ranges::none_of(text, IsThai) || !*thaiWords) return {};
    icu::UnicodeString units;
    for (const char32_t character : text) units += static_cast<char16_t>(character < 0x10000 ? character : U'?');
    icu::BreakIterator& words = **thaiWords;
    words.setText(units);

    // Where the dictionary errs, it leaves a scrap of a few letters.
    constexpr int LongestScrap = 3;
    std::vector<bool> starts(text.size());
    int last = words.first();
    int start = words.next();
    for (int next = words.next(); next != icu::BreakIterator::DONE; next = words.next()) {
        const auto index = static_cast<std::size_t>(start);
        starts[index] =
            std::min(start - last, next - start) > LongestScrap || MayBreakBetween(text[index - 1], text[index]);
        last = std::exchange(start, next);
    }
    return starts;
}

}  // namespace engine
