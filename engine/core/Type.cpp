/*
 * Reads, writes and copies values in untyped memory, choosing the C++ type by the kind in Type.
 * Read makes a Value from the memory, Write converts a Value into what the memory holds, and Copy
 * goes from memory to memory, passing references through a relink function. Records are handled
 * field by field and lists entry by entry, so nested types are followed down. The caller must pass
 * memory that holds a live object of that very type, as nothing here can check it.
 */
#include "engine/core/Type.hpp"

#include <algorithm>
#include <cstring>
#include <limits>

#include "engine/core/Class.hpp"

namespace engine {
namespace {

using Kind = Type::Kind;

template <class T>
T& At(void* at) {
    return *static_cast<T*>(at);
}

template <class T>
const T& At(const void* at) {
    return *static_cast<const T*>(at);
}

/// Calls `use` with a zero of the whole type that has this size and sign.
template <class Use>
void WithWholeType(const Type& type, Use use) {
    // The zero serves only to pass on its type, so reading and writing share this one choice.
    switch (type.size) {
    case 1: return type.isSigned ? use(std::int8_t{}) : use(std::uint8_t{});
    case 2: return type.isSigned ? use(std::int16_t{}) : use(std::uint16_t{});
    case 4: return type.isSigned ? use(std::int32_t{}) : use(std::uint32_t{});
    default: return use(std::int64_t{});
    }
}

Value ReadWhole(const Type& type, const void* at) {
    std::int64_t number = 0;
    WithWholeType(type, [&](auto stored) {
        // Copying bytes also suits enums, which may not be read through a pointer to another whole
        // type.
        std::memcpy(&stored, at, sizeof stored);
        number = stored;
    });
    // Unsigned 16 bits fit an int, but unsigned 32 bits may hold 3000000000, so they stay a 64-bit
    // number.
    const bool fitsInt = type.size < sizeof(int) || (type.size == sizeof(int) && type.isSigned);
    return fitsInt ? Value(static_cast<int>(number)) : Value(number);
}

void WriteWhole(const Type& type, void* at, std::int64_t number) {
    WithWholeType(type, [&]<class Stored>(Stored) {
        using Limits = std::numeric_limits<Stored>;
        // Clamped rather than cut off: 300 written to an unsigned byte gives 255, and -5 gives 0.
        const auto stored = static_cast<Stored>(std::clamp<std::int64_t>(number, Limits::min(), Limits::max()));
        std::memcpy(at, &stored, sizeof stored);
    });
}

std::int64_t EnumeratorIn(const Type& type, const Value& value) {
    // Only a text is looked up by name; a number, or a name that is not found, goes by ToInt64.
    const auto named = value.Is<std::string>() ? type.names().ValueOf(value.ToText()) : std::nullopt;
    return named.value_or(value.ToInt64());
}

Vec4 VectorIn(const Value& value) {
    if (value.Is<Vec2>()) return {value.As<Vec2>(), 0, 0};
    if (value.Is<Vec3>()) return {value.As<Vec3>(), 0};
    // Anything else is taken as a list of parts in the order x, y, z, w.
    return {value[0].ToFloat(), value[1].ToFloat(), value[2].ToFloat(), value[3].ToFloat()};
}

Colour ColourIn(const Value& value) {
    if (value.Is<Colour>()) return value.As<Colour>();
    const Vec4 parts = VectorIn(value);
    // Without a fourth part alpha is 1, so three parts give an opaque colour.
    return {parts.r, parts.g, parts.b, value[3].IsNone() ? 1 : parts.a};
}

Quat RotationIn(const Value& value) {
    const Vec4 parts = VectorIn(value);
    // Three parts are Euler angles, four are a quaternion. Those are stored as x, y, z, w while
    // the constructor takes w first, and they are normalised because given numbers need not have
    // length 1.
    return value[3].IsNone() ? FromEuler(parts) : Normalised(Quat(parts.w, parts.x, parts.y, parts.z));
}

template <class Four>
Value ListOfFour(const Four& parts) {
    // The same order that VectorIn and RotationIn expect, so what was read can be written back.
    return Values{parts.x, parts.y, parts.z, parts.w};
}

Value ReadRecord(const Class& record, const void* at) {
    ValueMap members;
    for (const Field& field : record.Fields()) members.Set(std::string(field.name), field.Read(at));
    return members;
}

void WriteRecord(const Class& record, void* at, const Value& members) {
    for (const Field& field : record.Fields()) {
        // A field the map lacks keeps its present value, so a partial map changes only what it
        // names.
        if (members.Map().Has(field.name)) field.Write(at, members[field.name]);
    }
}

const void* EntryOf(const Type& list, const void* at, std::size_t index) {
    // The entry function takes a pointer that is not const; callers of this helper only read
    // through the result.
    return list.entry(const_cast<void*>(at), index);
}

Value ReadList(const Type& list, const void* at) {
    Values entries;
    for (std::size_t index = 0; index < list.count(at); ++index) {
        entries.push_back(list.element->Read(EntryOf(list, at, index)));
    }
    return entries;
}

void WriteList(const Type& list, void* at, const Value& entries) {
    list.resize(at, entries.List().size());
    // Goes by the list's own count after the resize, so the writes stay inside the list.
    for (std::size_t index = 0; index < list.count(at); ++index) {
        list.element->Write(list.entry(at, index), entries[index]);
    }
}

void CopyList(const Type& list, void* to, const void* from, const Type::Relink& relink) {
    // Sized first, so that each entry exists before it is copied into.
    list.resize(to, list.count(from));
    for (std::size_t index = 0; index < list.count(from); ++index) {
        list.element->Copy(list.entry(to, index), EntryOf(list, from, index), relink);
    }
}

void CopyValue(Value& to, const Value& from, const Type::Relink& relink) {
    const Ref<Tracked> ref = from.ToRef();
    // A value that refers to an object gets whatever relink gives for it; others, empty references
    // included, are copied as they are.
    to = ref ? Value(relink(ref.Get())) : from;
}

}  // namespace

Value Type::Read(const void* at) const {
    switch (kind) {
    case Kind::Bool: return At<bool>(at);
    case Kind::Whole:
    case Kind::Enum: return ReadWhole(*this, at);
    case Kind::Float: return At<float>(at);
    case Kind::Double: return At<double>(at);
    case Kind::Text: return At<std::string>(at);
    case Kind::Vec2: return At<Vec2>(at);
    case Kind::Vec3: return At<Vec3>(at);
    case Kind::Vec4: return ListOfFour(At<Vec4>(at));
    case Kind::Colour: return At<Colour>(at);
    case Kind::Rotation: return ListOfFour(At<Quat>(at));
    case Kind::Value: return At<Value>(at);
    case Kind::Ref: return get(at);
    case Kind::Record: return ReadRecord(target(), at);
    case Kind::List: return ReadList(*this, at);
    }
    // The switch has no default, so a compiler can warn when a kind is left out.
    return {};
}

void Type::Write(void* at, const Value& value) const {
    switch (kind) {
    case Kind::Bool: At<bool>(at) = value.ToBool(); break;
    case Kind::Whole: WriteWhole(*this, at, value.ToInt64()); break;
    case Kind::Enum: WriteWhole(*this, at, EnumeratorIn(*this, value)); break;
    case Kind::Float: At<float>(at) = value.ToFloat(); break;
    case Kind::Double: At<double>(at) = value.ToDouble(); break;
    case Kind::Text: At<std::string>(at) = value.ToText(); break;
    // VectorIn gives four parts, of which the shorter vectors keep the leading ones.
    case Kind::Vec2: At<Vec2>(at) = VectorIn(value); break;
    case Kind::Vec3: At<Vec3>(at) = VectorIn(value); break;
    case Kind::Vec4: At<Vec4>(at) = VectorIn(value); break;
    case Kind::Colour: At<Colour>(at) = ColourIn(value); break;
    case Kind::Rotation: At<Quat>(at) = RotationIn(value); break;
    case Kind::Value: At<Value>(at) = value; break;
    case Kind::Ref: set(at, value.ToRef().Get()); break;
    case Kind::Record: WriteRecord(target(), at, value); break;
    case Kind::List: WriteList(*this, at, value); break;
    }
}

void Type::Copy(void* to, const void* from, const Relink& relink) const {
    switch (kind) {
    case Kind::Text: At<std::string>(to) = At<std::string>(from); break;
    case Kind::Value: CopyValue(At<Value>(to), At<Value>(from), relink); break;
    // Relink is called untested here, so it must accept whatever get returns for an empty
    // reference.
    case Kind::Ref: set(to, relink(get(from))); break;
    case Kind::Record: target().CopyFields(to, from, relink); break;
    case Kind::List: CopyList(*this, to, from, relink); break;
    // The remaining kinds are plain numbers and vectors, for which the bytes are enough. Texts,
    // values and lists manage memory of their own, so sharing their bytes would leave two owners.
    default: std::memcpy(to, from, size);
    }
}

}  // namespace engine
