#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Component.hpp"

namespace engine {

/// Reads all of the built-in content and gathers what does not resolve: files, fields, methods, sprites, sounds,
/// scenes. The game goes on from there with checks of its own. Each fault is also a line in the log.
class ContentCheck {
public:
    /// Makes the engine's own checks.
    ContentCheck();

    /// Adds a fault: "<file>: <what>".
    void Report(std::string_view file, std::string_view what);

    /// Shows `check` every component of a class in every template and scene. It answers with what is wrong, which is
    /// reported with file and object, or with the empty text.
    template <class T>
    void CheckEach(const std::function<std::string(const T&)>& check) {
        CheckEach(Class::Of<T>(), [&](const Component& found) { return check(static_cast<const T&>(found)); });
    }

    const std::vector<std::string>& Faults() const;

    /// The templates and scenes in which "fill" shows a field's name as text. That is no fault, but no finished screen.
    static std::vector<std::string> Scaffolding();

private:
    using Check = std::function<std::string(const Component&)>;

    void CheckEach(const Class& type, const Check& check);
    void CheckSprites();
    void CheckFileEndings();
    void CheckSceneList();
};

}  // namespace engine
