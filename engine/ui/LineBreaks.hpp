#pragma once

#include <span>
#include <vector>

namespace engine {

/// Whether a character takes no room at the end of a wrapped line.
bool IsBlank(char32_t character);

/// Whether a line may end between two letters; accents and tone marks are not asked about.
///
/// Chinese and Japanese break almost anywhere. Thai has no blanks between words: it breaks where the spelling shows
/// the edge of a syllable, or at a zero-width space.
bool MayBreakBetween(char32_t before, char32_t after);

/// Whether a line may begin with each character of a text that holds Thai, by a dictionary: the edge of a syllable often
/// lies inside a word. Empty for any other text.
std::vector<bool> ThaiLineStarts(std::span<const char32_t> text);

}  // namespace engine
