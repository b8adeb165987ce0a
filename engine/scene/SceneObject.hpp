#pragma once

#include <functional>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Class.hpp"
#include "engine/scene/Layer.hpp"
#include "engine/scene/Transform.hpp"

namespace engine {

class Component;

/// Which objects a search looks at. There is no default: hit shapes want `Active`, labels and tweens want `Any`.
enum class Which { Active, Any };

/// What an object keeps when it gets another parent.
enum class Keep { World, Local };

/// A thing in the scene: a name, a place, children and components. `Scenes` makes and finds them.
///
/// *On* is its own flag; *active* means on, and every parent on too. A *dying* object, one that will go at the end of
/// the frame, keeps its calls and its references work, but it counts in no child list, count or search.
class SceneObject final : public Transform, public Recycled {
public:
    std::string name;
    std::vector<std::string> tags;

    ~SceneObject() override;

    /// The names from its root down to it, joined by "/".
    std::string Path() const;
    std::string LogName() const override { return Path(); }
    bool HasTag(std::string_view tag) const;

    int Layer() const { return layer; }
    void SetLayer(int newLayer);
    /// Sets the layer of every descendant too.
    void SetTreeLayer(int newLayer);

    bool IsOn() const { return isOn; }
    bool IsActive() const { return isActive; }
    bool IsDying() const { return isDying; }
    /// Life-cycle calls come inside this call. Activating an active object calls nothing.
    void SetOn(bool on);
    /// Sets the flag of every descendant too, also of those that were off on purpose.
    void SetTreeOn(bool on);

    /// It goes, with all below it, at the end of the frame.
    void Destroy();
    /// It goes at once: references read none, but the memory stays until the frame ends, so a method can finish.
    void DestroyNow();
    /// `Destroy` after this much game time.
    void DestroyAfter(float seconds);

    // The tree

    /// None for a root.
    Ref<SceneObject> Parent() const { return ParentPointer(); }
    Ref<SceneObject> Root();
    /// Whether `other` is this object or stands above it.
    bool IsAtOrBelow(const SceneObject& other) const;
    /// Makes it the last child of `parent`; none detaches it. Throws for a parent that stands below it.
    void PutUnder(Ref<SceneObject> parent, Keep keep = Keep::World);

    /// By a path such as "A/B/C" or by index, inactive ones included; none when missing.
    Ref<SceneObject> Child(std::string_view path) const;
    Ref<SceneObject> Child(int index) const;
    int ChildCount() const;
    /// A copy of the list, so the children may be changed while it is walked.
    RecycledVector<Ref<SceneObject>> Children() const;
    /// Walks the children without a copy; `visit` must not change the list.
    template <class Visit>
    void ForEachChild(Visit visit) const {
        for (Transform* child : below) {
            if (auto& object = static_cast<SceneObject&>(*child); !object.isDoomed) visit(object);
        }
    }
    /// The first object of this name at or below it, each child with its subtree in child order.
    Ref<SceneObject> Descendant(std::string_view wanted);

    /// Its place among its parent's children, from 0. An index past the end means last.
    int Index() const;
    void SetIndex(int index);

    // Components. `T` may be a base class.

    /// On an active object, `OnCreate` and `OnEnable` come inside this call.
    template <class T>
    Ref<T> Add() {
        Class::Entry<T>().make = Class::MakerOf<T>();
        return static_cast<T*>(Add(Class::Of<T>()).Target());
    }
    Ref<Component> Add(const Class& type);

    /// The first one on this object, or none.
    template <class T>
    Ref<T> Get() const {
        return static_cast<T*>(Find(Class::Of<T>()));
    }
    template <class T>
    Ref<T> GetOrAdd() {
        const Ref<T> found = Get<T>();
        return found ? found : Add<T>();
    }
    /// All on this object, in the order in which they were added.
    template <class T>
    std::vector<Ref<T>> GetAll() const {
        std::vector<Ref<T>> all;
        VisitOwn(Class::Of<T>(), Collector(all));
        return all;
    }
    /// The first from this object upwards.
    template <class T>
    Ref<T> InParents() const {
        return static_cast<T*>(FindInParents(Class::Of<T>()));
    }
    /// The first from this object downwards: itself first, then each child with its subtree.
    template <class T>
    Ref<T> Below(Which which) const {
        return static_cast<T*>(VisitBelow(Class::Of<T>(), which, [](Tracked&) { return true; }));
    }
    template <class T>
    std::vector<Ref<T>> AllBelow(Which which) const {
        std::vector<Ref<T>> all;
        VisitBelow(Class::Of<T>(), which, Collector(all));
        return all;
    }

    /// The first component of a class that is known only at run time, or null.
    Tracked* Find(const Class& type) const;
    /// Its components, dying ones too. The span is void after a call into the game.
    std::span<const std::unique_ptr<Component>> Components() const { return components; }

private:
    /// Sees components one after the other, and ends the search by answering true.
    using Visitor = std::function<bool(Tracked&)>;

    template <class T>
    static Visitor Collector(std::vector<Ref<T>>& all) {
        return [&all](Tracked& found) {
            all.emplace_back(static_cast<T*>(&found));
            return false;
        };
    }

    explicit SceneObject(std::string objectName);

    SceneObject* ParentPointer() const { return static_cast<SceneObject*>(above); }
    RecycledVector<Transform*>& Siblings() const;
    SceneObject* ChildNamed(std::string_view wanted) const;
    Tracked* FindInParents(const Class& type) const;
    Tracked* VisitOwn(const Class& type, const Visitor& visit) const;
    Tracked* VisitBelow(const Class& type, Which which, const Visitor& visit) const;

    void Attach(SceneObject* parent);
    void Detach();
    void SetFlagsBelow(bool on);

    int layer = engine::Layer::Default;
    bool isOn = true;
    bool isActive = false;
    bool isStored = true;   ///< a root that is not in the scene: a template's, or a copy's in the making
    bool isKept = false;    ///< a root that survives scene loads
    bool isDoomed = false;  ///< itself, not only a parent, is to be destroyed
    bool isDying = false;
    bool isLeaving = false;  ///< its last calls are under way, or over
    RecycledVector<std::unique_ptr<Component>> components;

    friend class Component;
    friend class Lifecycle;
    friend class Scenes;
    friend class Template;
    friend class TreeCopier;
};

/// Calls, at once and in order, every component of an active object that lists the method. No receiver is no error.
void Tell(Ref<SceneObject> object, std::string_view method, std::span<const Value> arguments = {});
void Tell(Ref<SceneObject> object, std::string_view method, const Value& argument);

/// The same, whether the object is active or not. Answers whether there was a receiver.
bool CallByName(SceneObject& object, std::string_view method, std::span<const Value> arguments);

}  // namespace engine
