#pragma once

#include <memory>

namespace engine {

/// The things that are gone but whose memory stays until the frame ends.
class Retired {
public:
    static void Add(void* thing, void (*release)(void*));
    /// Frees them all; the last act of a frame.
    static void Release();
};

/// Frees a heap object when the frame ends, so that it may be replaced from inside one of its own methods.
template <class T>
void Retire(std::unique_ptr<T> thing) {
    if (thing) Retired::Add(thing.release(), [](void* pointer) { delete static_cast<T*>(pointer); });
}

}  // namespace engine
