#pragma once

#include <array>

#include "engine/core/Value.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
}

namespace game {

/// The base of a screen that sets the local profile beside a cloud copy, in five lines: quest level, cash, gold,
/// grenades and aid kits. The copy is a JSON object whose members are named like the profile's fields.
class ProfileComparison : public Component {
public:
    using Column = std::array<Ref<Label>, 5>;

    Ref<SceneObject> btnGroup;
    Ref<SceneObject> dataLines;
    Ref<Label> labelSaveLoad;
    Column dataLocal;
    Column dataCloud;

    static void Describe(ClassList<ProfileComparison>& it);

protected:
    /// The side that would replace the other: it is green where it holds more, and red where it holds less.
    enum class Source { None, Local, Cloud };

    /// Writes both columns; what the copy lacks reads 0.
    void FillLines(const Value& cloudCopy, Source source);
    void NameButton(bool isLoad);
    /// Shows the lines and the buttons only when there is data.
    void RefreshVisibility();
    /// Forgets the data and switches the screen off.
    void Close();

    bool isInitialData = false;  ///< data was set since the screen was last hidden
    Value cloudDataNode;
};

}  // namespace game
