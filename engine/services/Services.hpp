#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/core/Ref.hpp"
#include "engine/core/Static.hpp"

namespace engine {

/// The base of every outside service. No call of one throws, and none answers inside the call: callers open their
/// waiting box after it has returned.
class Service : public Tracked {
protected:
    /// Runs `answer` at the start of the next frame. Answers come in the order in which they were given.
    void Later(std::function<void()> answer);
};

/// Who serves each interface. `provider` tells several of one interface apart, such as the two offer walls.
class Services {
public:
    /// The service in use: at rest the interface's local stand-in. `T` is an interface or, to script it, the class in
    /// use; asking for another class throws.
    template <class T>
    static T& Get(std::size_t provider = 0) {
        using Interface = typename T::Interface;
        Service*& service = Slot<Interface>(provider);
        if (!service) service = Keep(Interface::MakeStandIn());
        return dynamic_cast<T&>(*service);
    }

    /// Puts another in its place, before the game subscribes. The old one still gives the answers that it owes.
    template <class T>
    static T& Replace(std::unique_ptr<T> service, std::size_t provider = 0) {
        Slot<typename T::Interface>(provider) = Keep(std::move(service));
        return Get<T>(provider);
    }

    /// The first step of the frame: gives the answers that are due.
    static void Answer();

private:
    template <class Interface>
    static Service*& Slot(std::size_t provider) {
        static Static<std::vector<Service*>> providers;
        if (provider >= providers->size()) providers->resize(provider + 1);
        return (*providers)[provider];
    }

    static Service* Keep(std::unique_ptr<Service> service);
};

}  // namespace engine
