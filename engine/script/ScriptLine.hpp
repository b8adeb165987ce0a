#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// The words of one line of a script, taken from the left. Whatever does not fit throws.
///
/// Blanks part the words; in double quotes a word may hold blanks, \" and \n. A word that begins with # ends the line.
class ScriptLine {
public:
    explicit ScriptLine(std::string_view text);

    bool IsAtEnd() const { return next == words.size(); }
    void ExpectEnd() const;

    /// `what` says what should stand here, for the message when it does not.
    std::string Take(std::string_view what);
    float TakeNumber(std::string_view what);
    /// A whole number, 0 or more.
    int TakeCount(std::string_view what);
    /// Takes the next word only if it is this one.
    bool TakeIf(std::string_view word);

private:
    std::vector<std::string> words;
    std::size_t next = 0;
};

}  // namespace engine
