#include "engine/script/ScriptLine.hpp"

#include <algorithm>

#include "engine/core/Error.hpp"
#include "engine/core/Text.hpp"

namespace engine {
namespace {

std::string TakeQuoted(std::string_view& text) {
    std::string word;
    for (std::size_t index = 1; index < text.size(); ++index) {
        if (text[index] == '"') {
            text.remove_prefix(index + 1);
            return word;
        }
        const bool isEscaped = text[index] == '\\' && index + 1 < text.size();
        index += isEscaped;
        word += isEscaped && text[index] == 'n' ? '\n' : text[index];
    }
    Fail("a quote is not closed");
}

std::string TakePlain(std::string_view& text) {
    const std::string_view word = text.substr(0, text.find_first_of(" \t"));
    text.remove_prefix(word.size());
    return std::string(word);
}

}  // namespace

ScriptLine::ScriptLine(std::string_view text) {
    for (text = Trimmed(text); !text.empty() && text.front() != '#'; text = Trimmed(text)) {
        words.push_back(text.front() == '"' ? TakeQuoted(text) : TakePlain(text));
    }
}

void ScriptLine::ExpectEnd() const {
    if (!IsAtEnd()) Fail("\"{}\" is one word too many", words[next]);
}

std::string ScriptLine::Take(std::string_view what) {
    if (IsAtEnd()) Fail("{} is missing", what);
    return words[next++];
}

float ScriptLine::TakeNumber(std::string_view what) {
    const std::string word = Take(what);
    const std::optional<float> number = ParseReal(word);
    if (!number) Fail("{} must be a number, not \"{}\"", what, word);
    return *number;
}

int ScriptLine::TakeCount(std::string_view what) {
    const std::string word = Take(what);
    const std::optional<int> count = ParseWhole(word);
    if (!count || *count < 0) Fail("{} must be a whole number, not \"{}\"", what, word);
    return *count;
}

bool ScriptLine::TakeIf(std::string_view word) {
    if (IsAtEnd() || words[next] != word) return false;
    ++next;
    return true;
}

}  // namespace engine
