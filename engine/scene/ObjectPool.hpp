#pragma once

#include <string>
#include <unordered_map>
#include <vector>

#include "engine/scene/Component.hpp"
#include "engine/scene/Template.hpp"

namespace engine {

/// Hands out copies of templates and takes them back, so that a battle makes no new ones.
///
/// Copies stay under the pool's object, whose scale counts, until somebody moves them. A copy keeps its fields between
/// lives: only its `Init` and `OnEnable` reset them. Copies that are destroyed while out are forgotten.
class ObjectPool : public Component {
public:
    /// Whether a copy that is taken back is switched off or keeps its frame calls and routines.
    enum class Rest { Off, KeepOn };

    std::string poolName;  ///< when empty, the name of its object

    /// The pool of this name, once it has been active; none and a warning when there is no such pool.
    static Ref<ObjectPool> Named(std::string_view name);

    /// Sets the world place of an idle or new copy, then activates it.
    Ref<SceneObject> Spawn(Ref<Template> original, const Vec3& position = {}, const Quat& rotation = {});
    /// Takes a copy back under the pool. One that is idle already, or not from this pool, stays as it is.
    void Return(Ref<SceneObject> copy, Rest rest = Rest::Off);
    /// `Return` after this much game time; void when the copy was handed out anew meanwhile.
    void ReturnAfter(Ref<SceneObject> copy, float seconds);
    void ReturnAll();

    bool IsOut(Ref<SceneObject> copy) const;
    /// The copies that are out, in order of spawning.
    RecycledVector<Ref<SceneObject>> Out() const;
    /// The same without a list; `visit` must not spawn or return any.
    template <class Visit>
    void ForEachOut(Visit visit) const {
        for (const Loan& loan : loans) {
            if (loan.copy) visit(*loan.copy);
        }
    }

    /// Makes idle copies until `count` of them wait. They get their `OnCreate` now, if the template is on.
    void Prepare(Ref<Template> original, int count);
    /// Destroys all copies, idle and out.
    void Clear();

    static void Describe(ClassList<ObjectPool>& it);

private:
    struct Loan {
        Ref<SceneObject> copy;
        Ref<Template> original;
        std::optional<double> dueTime;  ///< game time at which it comes back by itself
    };

    void OnCreate() override;
    void OnFrame() override;

    Ref<SceneObject> TakeIdle(Ref<Template> original);

    RecycledVector<Loan> loans;
    std::unordered_map<Ref<Template>, RecycledVector<Ref<SceneObject>>> idle;
};

}  // namespace engine
