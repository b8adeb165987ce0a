#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Static.hpp"
#include "engine/scene/Component.hpp"
#include "engine/scene/Template.hpp"

namespace engine {

class SceneLoad;

/// What a copy's name has after its original's.
inline constexpr std::string_view CopySuffix = "(Copy)";

/// Makes, copies and finds the objects of the scene, and changes the scene.
class Scenes {
public:
    /// An empty object, at its parent's place.
    static Ref<SceneObject> Make(std::string name, Ref<SceneObject> parent = nullptr);

    /// Copies a template, or a live object as it stands, keeping its local place. The copy takes over children and
    /// listed fields; references inside the original point to the copy's own objects. Copying none throws.
    static Ref<SceneObject> Copy(Ref<Template> original, Ref<SceneObject> parent = nullptr);
    static Ref<SceneObject> Copy(Ref<SceneObject> original, Ref<SceneObject> parent = nullptr);
    /// The same, with a world place set before the copy's first call.
    static Ref<SceneObject> CopyAt(Ref<Template> original, const Vec3& position, const Quat& rotation,
                                   Ref<SceneObject> parent = nullptr);
    static Ref<SceneObject> CopyAt(Ref<SceneObject> original, const Vec3& position, const Quat& rotation,
                                   Ref<SceneObject> parent = nullptr);
    /// A copy whose root is off, whatever the template says: its fields can be set before its first call.
    static Ref<SceneObject> CopySwitchedOff(Ref<Template> original, Ref<SceneObject> parent = nullptr);

    /// Takes an object out of the scene for good, to be copied. The template lives until it is dropped.
    static Ref<Template> MakeTemplate(Ref<SceneObject> object);
    static void DropTemplate(Ref<Template> made);

    // Searches cover the scene and the kept objects, never templates.

    /// The first active object of this name; "A/B" is a B whose parent is an A.
    static Ref<SceneObject> Find(std::string_view name);
    static Ref<SceneObject> WithTag(std::string_view tag);
    static std::vector<Ref<SceneObject>> Roots();

    /// The first component of this class, or a derived one, on an active object.
    template <class T>
    static Ref<T> First() {
        return static_cast<T*>(Visit(Class::Of<T>(), Which::Active, [](Tracked&) { return true; }));
    }
    template <class T>
    static std::vector<Ref<T>> All(Which which) {
        std::vector<Ref<T>> all;
        Visit(Class::Of<T>(), which, SceneObject::Collector(all));
        return all;
    }

    /// The one of its class that was found before, else the first that is found now; may be none.
    template <class T>
    static Ref<T> Existing() {
        if (!*single<T>) *single<T> = First<T>();
        return *single<T>;
    }
    /// The same, else made on a new object "[@ClassName]"; none only while a scene or the program is closing.
    template <class T>
    static Ref<T> Single() {
        if (!Existing<T>() && !IsClosing()) *single<T> = Make("[@" + std::string(TypeName<T>()) + "]")->Add<T>();
        return *single<T>;
    }

    /// Keeps a root, and all below it, across scene loads. On an object with a parent it does nothing.
    static void Keep(Ref<SceneObject> object);
    /// Whether the objects of a scene, or of the whole program, are being destroyed.
    static bool IsClosing();

    // A scene is the file "Scenes/<name>" of the content, or one of that name in a bundle that was opened.
    // Indexes count the lines of the content's "Scenes/List", from 0.

    /// The scene asked for last in a frame replaces the present one at that frame's end. For an unknown or damaged
    /// scene the answer is false, with a log line, and nothing changes.
    static bool Load(std::string_view name);
    static bool Load(int index);
    /// Makes a scene ready, to come when its load is activated. Null where `Load` answers false.
    static std::shared_ptr<SceneLoad> LoadBehind(std::string_view name);
    static std::shared_ptr<SceneLoad> LoadBehind(int index);

    /// Empty before the first load. Both change between the old scene's last call and the new one's first.
    static const std::string& CurrentName();
    /// -1 before the first load and for a scene that is not in the list.
    static int CurrentIndex();

    // For the engine.

    /// The frame's step for a change of scene.
    static void RunLoad();

    /// Destroys all that is not kept. Then copies of the children of the template's root become the new roots: all
    /// exist and are linked before the first `OnCreate`.
    static void Replace(const Template& scene);
    /// Destroys everything, kept objects too.
    static void Close();

private:
    enum class Sparing { Kept, Nothing };

    /// A copy in its place in the tree that has had no call yet; `Release` makes them.
    static SceneObject& SilentCopy(const SceneObject& original, Ref<SceneObject> parent);
    static Ref<SceneObject> Release(SceneObject& made);
    static Tracked* Visit(const Class& type, Which which, const SceneObject::Visitor& visit);
    static void DestroyRoots(Sparing sparing);
    static void SetCurrentName(std::string name);

    template <class T>
    static inline Static<Ref<T>> single;
};

}  // namespace engine
