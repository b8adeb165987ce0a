#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <variant>
#include <vector>

namespace game {

/// A class or an object of a library in the device's own language. Its methods are called by name.
class NativeObject {
public:
    /// The types stand for those of the other language, so a number must be passed in the width that it takes.
    using Value = std::variant<bool, std::int32_t, std::int64_t, std::string, std::vector<std::int32_t>,
                               std::vector<std::int64_t>, std::shared_ptr<NativeObject>>;
    using Values = std::vector<Value>;

    virtual ~NativeObject() = default;
    virtual void Call(const std::string& method, Values arguments) = 0;
};

/// The way to such a library, which the program for that device provides.
class NativeLibrary {
public:
    virtual ~NativeLibrary() = default;
    /// For the methods that need no object.
    virtual std::shared_ptr<NativeObject> Class(const std::string& name) = 0;
    virtual std::shared_ptr<NativeObject> Construct(const std::string& className, NativeObject::Values arguments) = 0;
};

}  // namespace game
