#include "game/config/TableSource.hpp"

#include "engine/core/Error.hpp"
#include "engine/core/Text.hpp"
#include "game/framework/IConfigDataTable.hpp"
#include "game/services/offerwalls/TapjoyKey.hpp"

namespace game {
namespace {

using Kind = TableSource::Kind;
using enum TableId;

constexpr TableSource Nothing() { return {}; }
constexpr TableSource File(std::string_view path, std::string_view key = {}) { return {Kind::File, {{{path, key}}}}; }
constexpr TableSource Fixed(std::string_view path) { return {Kind::Fixed, File(path).files}; }
constexpr TableSource ByUser(TableId free, TableId paid) { return {Kind::ByUser, {}, {free, paid}}; }

constexpr TableSource ByMission(const TableSource& usual, const TableSource& worldOps, const TableSource& pvp = {}) {
    return {Kind::ByMission, {usual.files[0], worldOps.files[0], pvp.files[0]}};
}

constexpr TableSource BySeason(std::string_view folder, std::string (*currentFile)() = nullptr) {
    return {Kind::BySeason, File(folder).files, {}, currentFile};
}

constexpr TableSource Then(TableSource source, void (*afterLoad)()) {
    source.afterLoad = afterLoad;
    return source;
}

constexpr TableListing Listings[] = {
#define TABLE(property, Class, source) {#property, #Class, source},
#define SETTABLE(property, Setter, Class, source) {#property, #Class, source},
#define INNER(name, Class, source) {#name, #Class, source, false},
#define NO_TABLE(property) {#property, "", Nothing()},
#include "game/config/TableList.inc"
};

}  // namespace

std::string TableFile::Key() const { return Lower(ownKey.empty() ? path.substr(path.rfind('/') + 1) : ownKey); }

std::unique_ptr<IConfigDataTable> TableListing::MakeTable() const {
    const Class* tableClass = Class::Named(className);
    if (!tableClass) Fail("the table class {} is not listed", className);
    return std::unique_ptr<IConfigDataTable>(static_cast<IConfigDataTable*>(tableClass->Make().release()));
}

std::span<const TableListing> TableListing::All() { return Listings; }

}  // namespace game
