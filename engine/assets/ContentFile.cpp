/*
 * Holds the bytes of one content file and resolves the references written in it. `Find` and `Open`
 * both make a full path first and then ask the file's own shelf. `Find` loads the asset and marks
 * its entry as referred to, while `Open` hands out the file and leaves that mark alone.
 */
#include "engine/assets/ContentFile.hpp"

#include "engine/assets/AssetShelf.hpp"
#include "engine/assets/ContentNode.hpp"
#include "engine/core/DataText.hpp"
#include "engine/core/Error.hpp"

namespace engine {

ContentFile::ContentFile(AssetShelf& home, std::string filePath, std::vector<std::uint8_t> content)
    : shelf(&home), path(std::move(filePath)), bytes(std::move(content)) {}

std::string_view ContentFile::Text() const {
    constexpr std::string_view ByteOrderMark = "\xEF\xBB\xBF";
    const std::string_view text(reinterpret_cast<const char*>(bytes.data()), bytes.size());
    return text.substr(text.starts_with(ByteOrderMark) ? ByteOrderMark.size() : 0);
}

ContentNode ContentFile::Json() const {
    ParseError error;
    std::optional<Value> whole = ParseJsonWithComments(Text(), &error);
    if (!whole) Fail("{}", error.Text());
    return {*this, std::move(*whole), ""};
}

void ContentFile::Report(std::string_view what) const { shelf->Report(path, what); }

std::string ContentFile::FullPathOf(std::string_view reference) const {
    if (!reference.starts_with("./")) return std::string(reference);
    // In "ui/menu/Main.json", "./Row" means "ui/menu/Row". For a path without a slash `rfind`
    // gives `npos`, and adding 1 wraps it to 0, so the folder part is empty.
    return path.substr(0, path.rfind('/') + 1).append(reference.substr(2));
}

Asset* ContentFile::Find(std::string_view reference, const Class& type) const {
    AssetShelf::Entry* entry = shelf->Resolve(FullPathOf(reference), type);
    if (!entry) return nullptr;
    entry->isReferredTo = true;
    return entry->Load();
}

std::optional<ContentFile> ContentFile::Open(std::string_view reference, const Class& type) const {
    const AssetShelf::Entry* entry = shelf->Resolve(FullPathOf(reference), type);
    return entry ? std::optional(entry->Open()) : std::nullopt;
}

}  // namespace engine
