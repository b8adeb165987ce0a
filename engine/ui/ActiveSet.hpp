#pragma once

#include <cstddef>
#include <vector>

#include "engine/core/Static.hpp"

namespace engine {

/// All active components of a class, in no order. Joining and leaving take constant time and nothing is done per
/// frame, which suits thousands of widgets that only the view ever walks.
template <class T>
class ActiveSet {
public:
    /// A member's place in the set. It joins in `OnEnable` and leaves in `OnDisable`.
    class Seat {
    public:
        void Join(T& component) {
            member = &component;
            index = seats->size();
            seats->push_back(this);
        }

        void Leave() {
            Seat* last = seats->back();
            last->index = index;
            (*seats)[index] = last;
            seats->pop_back();
        }

    private:
        T* member = nullptr;
        std::size_t index = 0;

        friend class ActiveSet;
    };

    /// `visit` must not switch anything on or off.
    template <class Visit>
    static void ForEach(Visit visit) {
        for (const Seat* seat : *seats) visit(*seat->member);
    }

private:
    static inline Static<std::vector<Seat*>> seats;
};

}  // namespace engine
