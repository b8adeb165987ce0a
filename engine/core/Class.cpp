#include "engine/core/Class.hpp"

#include <algorithm>
#include <typeindex>
#include <unordered_map>

#include <cxxabi.h>

#include "engine/core/Error.hpp"

namespace engine {
namespace {

/// What classes there are is a fact of the program, not state: it outlives every reset.
struct Registry {
    std::unordered_map<std::type_index, const Class*> byType;
    std::unordered_map<std::string_view, const Class*> byName;
};

Registry& TheRegistry() {
    static Registry registry;
    return registry;
}

/// The compiler's own record of the first base, so that no class has to repeat it and none can get it wrong.
const std::type_info* FirstBaseOf(const std::type_info& type) {
    if (const auto* single = dynamic_cast<const abi::__si_class_type_info*>(&type)) return single->__base_type;
    if (const auto* many = dynamic_cast<const abi::__vmi_class_type_info*>(&type)) {
        return many->__base_info[0].__base_type;
    }
    return nullptr;
}

/// The mangled name of a template in a namespace ends with its arguments' "E" and the name's own.
bool IsTemplate(const std::type_info& type) { return std::string_view(type.name()).ends_with("EE"); }

const Class* ListedBaseOf(const std::type_info& type, std::string_view name) {
    for (auto* base = FirstBaseOf(type); base && *base != typeid(Tracked); base = FirstBaseOf(*base)) {
        if (IsTemplate(*base)) continue;
        const auto found = TheRegistry().byType.find(*base);
        if (found == TheRegistry().byType.end()) Fail("the base class of {} is not listed", name);
        return found->second;
    }
    return nullptr;
}

/// From the end, so that a class's own member hides its base's.
template <class Member>
Member* LastNamed(std::span<Member> members, std::string_view name) {
    const auto found = std::ranges::find(members.rbegin(), members.rend(), name, &Member::name);
    return found != members.rend() ? &*found : nullptr;
}

}  // namespace

Class::Class(std::string_view plainName, const std::type_info& typeInfo, Describer describer, Test test)
    : name(plainName), type(typeInfo), describe(describer), holds(test) {
    TheRegistry().byType.emplace(type, this);
}

const Class* Class::Named(std::string_view name) {
    const auto found = TheRegistry().byName.find(name);
    return found != TheRegistry().byName.end() ? found->second : nullptr;
}

bool Class::IsA(const Class& other) const {
    const Class* step = this;
    while (step && step != &other) step = step->Base();
    return step != nullptr;
}

const Field* Class::Field(std::string_view fieldName) const { return LastNamed(Fields(), fieldName); }

const Method* Class::Method(std::string_view methodName) const { return LastNamed(Methods(), methodName); }

std::unique_ptr<Tracked> Class::Make() const {
    if (!make) Fail("a {} cannot be made by name", name);
    return std::unique_ptr<Tracked>(make());
}

void Class::CopyFields(void* to, const void* from, const Type::Relink& relink) const {
    for (const engine::Field& field : Fields()) field.type->Copy(field.In(to), field.In(from), relink);
}

void Class::MakeKnown(Maker maker) {
    make = maker;
    if (TheRegistry().byName.emplace(name, this).first->second != this) Fail("two classes are listed as {}", name);
}

const Class& Class::Complete() const {
    base = ListedBaseOf(type, name);
    members = base ? base->Completed().members : Members();
    if (describe) describe(members);
    isComplete = true;
    return *this;
}

Field& FieldToChange(std::vector<Field>& fields, std::string_view name) {
    Field* field = LastNamed(std::span(fields), name);
    if (!field) Fail("no listed field is named {}", name);
    return *field;
}

}  // namespace engine
