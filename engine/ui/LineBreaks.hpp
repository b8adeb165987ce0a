#pragma once

namespace engine {

/// Whether a character takes no room at the end of a wrapped line.
bool IsBlank(char32_t character);

/// Whether a line may end between two letters; accents and tone marks are not asked about.
///
/// Chinese and Japanese break almost anywhere. Thai has no blanks between words: it breaks where the spelling shows
/// the edge of a syllable, or at a zero-width space.
bool MayBreakBetween(char32_t before, char32_t after);

}  // namespace engine
