#pragma once

#include <memory>
#include <string>

#include "engine/core/Ref.hpp"

namespace engine {

/// A piece of content: a text, template, picture, sound, clip, mesh. Loaded assets are shared and never changed.
/// Game code holds them by `Ref`; whatever shows one, or made it at run time, holds it by `Held`.
class Asset : public Tracked, public std::enable_shared_from_this<Asset> {
public:
    std::string name;  ///< the last part of its path, without ending

    /// Makes every `Ref` to it read none. Whoever holds it keeps it.
    void Withdraw() { Expire(); }

    std::string LogName() const override { return name; }
};

/// Keeps an asset in memory, also after its bundle was unloaded. May be none; using an empty one throws.
template <class T>
class Held {
public:
    using Pointee = T;

    Held() = default;
    Held(std::nullptr_t) {}
    Held(T* target) : asset(target ? target->shared_from_this() : nullptr) {}
    Held(Ref<T> target) : Held(target.Get()) {}

    /// Makes a new asset, which lives as long as somebody holds it.
    template <class... Args>
    static Held Make(Args&&... arguments) {
        return Held(std::make_shared<T>(std::forward<Args>(arguments)...).get());
    }

    T* Get() const { return static_cast<T*>(asset.get()); }
    T* operator->() const { return asset ? Get() : Ref<T>().operator->(); }
    T& operator*() const { return *operator->(); }
    explicit operator bool() const { return asset != nullptr; }
    operator Ref<T>() const { return Get(); }

    /// Whether nobody else holds the asset.
    bool IsOnlyHolder() const { return asset.use_count() == 1; }

    friend bool operator==(const Held& a, const Held& b) { return a.asset == b.asset; }

private:
    std::shared_ptr<Asset> asset;
};

}  // namespace engine
