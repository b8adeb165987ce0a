#pragma once

#include <functional>
#include <memory>
#include <tuple>
#include <type_traits>
#include <utility>

#include "engine/core/Guard.hpp"
#include "engine/core/Ref.hpp"

namespace engine {

/// Calls `function` with as many of the leading arguments as it takes.
template <class Function, class... Args>
void CallWithLeading(Function& function, Args&... arguments) {
    if constexpr (std::is_invocable_v<Function&, Args&...>) {
        std::invoke(function, arguments...);
    } else {
        static_assert(sizeof...(Args) > 0, "the handler's parameters do not fit what it is given");
        const std::tuple<Args&...> all(arguments...);
        [&]<std::size_t... Index>(std::index_sequence<Index...>) { CallWithLeading(function, std::get<Index>(all)...); }
        (std::make_index_sequence<sizeof...(Args) - 1>());
    }
}

/// The reference to the owner of a handler, who may be given as `this` or as a `Ref`.
template <class Owner>
Ref<Owner> OwnerRef(Owner* owner) {
    return owner;
}
template <class Owner>
Ref<Owner> OwnerRef(Ref<Owner> owner) {
    return owner;
}

/// What `On` and `Unowned` give: it becomes whichever `Handler` the receiver asks for.
template <class Function>
struct Callback {
    AnyRef owner;
    bool isOwned;
    Function function;
};

/// A callback to a method or a lambda, made only while `owner` lives: `On(this, &Shop::OnBought)`,
/// `On(this, [this, id] { Buy(id); })`. It may take fewer arguments than it is given.
template <class Owner, class Function>
auto On(Owner owner, Function function) {
    const auto ref = OwnerRef(owner);
    if constexpr (std::is_member_function_pointer_v<Function>) {
        auto call = [ref, function](auto&... arguments) {
            auto* self = ref.Get();
            CallWithLeading(function, self, arguments...);
        };
        return Callback<decltype(call)>{ref, true, call};
    } else {
        return Callback<Function>{ref, true, std::move(function)};
    }
}

/// A callback that needs nobody alive: a static function, or a lambda that captures only values and `Ref`s.
template <class Function>
Callback<Function> Unowned(Function function) {
    return {{}, false, std::move(function)};
}

/// One callback, for a download, a reply or the end of a tween; may be none. An exception ends the call only.
template <class... Args>
class Handler {
public:
    Handler() = default;
    Handler(std::nullptr_t) {}

    template <class Function>
    Handler(Callback<Function> callback)
        : owner(callback.owner),
          isOwned(callback.isOwned),
          function(std::make_shared<Call>([inner = std::move(callback.function)](Args&... arguments) mutable {
              CallWithLeading(inner, arguments...);
          })) {}

    /// Whether there is somebody to call: false when none was given or its owner is gone.
    explicit operator bool() const { return function && (!isOwned || owner); }

    /// Calls it, if there is somebody to call. The handler may be replaced from inside its own run.
    void operator()(Args... arguments) const {
        if (!*this) return;
        Guarded(owner, "handler", [&, running = function] { (*running)(arguments...); });
    }

private:
    using Call = std::function<void(Args&...)>;

    AnyRef owner;
    bool isOwned = false;
    std::shared_ptr<Call> function;  ///< shared, so that a run can keep it alive without allocating
};

}  // namespace engine
