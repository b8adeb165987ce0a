#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/assets/ContentNode.hpp"
#include "engine/scene/Component.hpp"

namespace engine {

class Button;
class TreeReader;

/// Does what `"fill"` asks for in one template or scene file: gives an object to each field that the file leaves out.
class Filler {
public:
    explicit Filler(TreeReader& treeReader) : reader(treeReader) {}

    /// Makes the missing objects of a component, if its `fields` ask for that. Answers with the members of `fields`
    /// that it has dealt with.
    std::vector<std::string> Fill(const ContentNode& fields, Component& component);

    /// Gives what was made its looks and places.
    void LayOut();

    /// Gives the buttons their methods, once the file's own bindings are read.
    void BindButtons() const;

private:
    /// The component being filled.
    struct Job {
        SceneObject& owner;
        SceneObject& sheet;  ///< around which its widgets are laid out: its own object, or that of whoever made it
        ContentNode buttons;
    };
    /// An object that is to get a plain look.
    struct Cell {
        SceneObject* object;
        const Class* type;
        ContentNode source;
        bool needsPlace;
    };
    struct UnboundButton {
        Button* button;
        ContentNode source;
        bool isNamedByFile;  ///< `source` is its binding; else that follows from its object's name
    };

    void FillValue(const Job& job, const ContentNode& given, const std::string& name, const Type& type, void* at);
    void FillList(const Job& job, const ContentNode& given, const std::string& name, const Type& type, void* at);
    Tracked* Provide(const Job& job, const ContentNode& given, const std::string& name, const Class& type);
    Component* ProvideComponent(const Job& job, const ContentNode& given, const std::string& name, const Class& type);
    SceneObject& ProvideObject(const Job& job, const ContentNode& given, const std::string& name);
    void LayOutSheet(const std::vector<Cell>& cells);

    TreeReader& reader;
    std::map<Ref<SceneObject>, std::vector<Cell>> sheets;
    std::map<const Component*, SceneObject*> sheetOfPart;  ///< for the game's components that were made here
    std::vector<UnboundButton> unbound;
};

}  // namespace engine
