/*
 * Keeps a table of preferences on disk as one checksummed file, with the save before it as a
 * spare, so that a damaged file or a write cut short can still leave a whole table to read. `Read`
 * tries the newest save, an unfinished one if that is missing, then the spare. `Write` puts the
 * new bytes under the unfinished name and only then shifts the files by two renames. `Read` must
 * come before the first `Write`: it sets `isNewestDamaged`, without which a broken newest file
 * would be moved over the good spare.
 */
#include "engine/assets/PreferencesFile.hpp"

#include <cerrno>
#include <chrono>
#include <cstdio>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <thread>

#include <fcntl.h>
#include <nlohmann/json.hpp>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>
#include <zlib.h>

#include "engine/assets/Files.hpp"
#include "engine/core/Error.hpp"

namespace engine {
namespace {

constexpr std::string_view PreviousEnding = ".previous";
constexpr std::string_view UnfinishedEnding = ".new";
constexpr std::size_t ChecksumDigits = 8;

// ---- A save's bytes: the table as a CBOR map, then the checksum of that as hexadecimal digits

std::string ChecksumOf(std::string_view bytes) {
    // The width is fixed so that `DecodeSave` can cut the checksum off by length: 0x1a2b becomes
    // `00001a2b`.
    return fmt::format("{:0{}x}", crc32_z(0, reinterpret_cast<const Bytef*>(bytes.data()), bytes.size()),
                       ChecksumDigits);
}

std::string EncodeSave(const PreferenceTable& table) {
    // Starts as an object, not null, so that an empty table also decodes to a map. A deleted key
    // matches none of the three cases below and is left out.
    nlohmann::json map = nlohmann::json::object();
    for (const auto& [key, value] : table) {
        if (const int* whole = std::get_if<int>(&value)) map[key] = *whole;
        if (const float* real = std::get_if<float>(&value)) map[key] = *real;
        if (const auto* text = std::get_if<std::string>(&value)) map[key] = *text;
    }
    std::string bytes;
    nlohmann::json::to_cbor(map, bytes);
    return bytes + ChecksumOf(bytes);
}

std::optional<PreferenceTable> DecodeSave(std::string_view bytes) {
    // Without this the length of the body, size minus 8, would wrap around.
    if (bytes.size() < ChecksumDigits) return std::nullopt;
    const std::string_view body = bytes.substr(0, bytes.size() - ChecksumDigits);
    if (!bytes.ends_with(ChecksumOf(body))) return std::nullopt;

    const nlohmann::json map = nlohmann::json::from_cbor(body, /*strict=*/true, /*allow_exceptions=*/false);
    if (!map.is_object()) return std::nullopt;
    PreferenceTable table;
    for (const auto& [key, value] : map.items()) {
        if (value.is_number_integer()) table[key] = value.get<int>();
        if (value.is_number_float()) table[key] = value.get<float>();
        if (value.is_string()) table[key] = value.get<std::string>();
    }
    return table;
}

// ---- The disk

/// None when the file is missing, unreadable or not whole.
std::optional<PreferenceTable> ReadSave(const std::string& path) {
    std::error_code error;
    const std::uintmax_t size = std::filesystem::file_size(path, error);
    if (error || size > Files::LargestFile) return std::nullopt;
    std::string bytes(size, '\0');
    if (!std::ifstream(path, std::ios::binary).read(bytes.data(), std::ssize(bytes))) return std::nullopt;
    return DecodeSave(bytes);
}

bool IsOnDisk(const std::string& path) { return access(path.c_str(), F_OK) == 0; }

[[noreturn]] void FailOnDisk() { Fail("{}", std::strerror(errno)); }

void MoveOnDisk(const std::string& from, const std::string& to) {
    if (std::rename(from.c_str(), to.c_str()) != 0) FailOnDisk();
}

void MoveIfThere(const std::string& from, const std::string& to) {
    if (IsOnDisk(from)) MoveOnDisk(from, to);
}

/// Answers false only when another process holds the lock. It waits a moment for a game that is just quitting.
bool LockAgainstOthers(int descriptor) {
    constexpr int Tries = 25;
    constexpr std::chrono::milliseconds Pause{20};
    for (int tried = 0; tried < Tries; ++tried) {
        // An error other than a held lock, as for a folder that could not be opened, does not
        // count as another game.
        if (flock(descriptor, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK) return true;
        std::this_thread::sleep_for(Pause);
    }
    return false;
}

}  // namespace

PreferencesFile::PreferencesFile(const std::string& folder) : folderPath(folder) { Claim(); }

PreferencesFile::~PreferencesFile() {
    if (folderDescriptor >= 0) close(folderDescriptor);
}

void PreferencesFile::Claim() {
    if (folderDescriptor >= 0) close(folderDescriptor);
    // A missing folder gives -1 here, and `Write` then finds it not in place and creates it.
    // `O_CLOEXEC` keeps a program started from this one from inheriting the descriptor and with it
    // the lock.
    folderDescriptor = open(folderPath.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    isClaimedByAnother = !LockAgainstOthers(folderDescriptor);
}

/// The player may delete or move the folder while the game runs.
bool PreferencesFile::IsClaimedFolderInPlace() const {
    struct stat claimed {
    }, found{};
    // The descriptor follows the folder when it is moved, while the path may by now lead to
    // another or to none, so device and inode are compared.
    return fstat(folderDescriptor, &claimed) == 0 && stat(folderPath.c_str(), &found) == 0 &&
           claimed.st_dev == found.st_dev && claimed.st_ino == found.st_ino;
}

std::string PreferencesFile::PathOf(std::string_view ending) const {
    return fmt::format("{}/{}{}", folderPath, Files::PreferencesName, ending);
}

std::string PreferencesFile::PathOfDamaged(int number) const {
    return PathOf(number == 1 ? ".damaged" : fmt::format(".damaged{}", number));
}

PreferencesFile::Found PreferencesFile::Read() {
    using enum Preferences::Damage;
    std::optional<PreferenceTable> previous = ReadSave(PathOf(PreviousEnding));
    std::optional<PreferenceTable> newest = ReadSave(PathOf());
    isNewestDamaged = !newest && IsOnDisk(PathOf());
    // A process that died between the two moves of `Write` has left its whole save under the unfinished name.
    if (!newest && !isNewestDamaged) newest = ReadSave(PathOf(UnfinishedEnding));

    if (newest) return {std::move(*newest), None, previous.has_value()};
    if (previous) return {std::move(*previous), EarlierSaveRead};
    // With no file at all, as on a first start, nothing was lost.
    return {{}, isNewestDamaged || IsOnDisk(PathOf(PreviousEnding)) ? AllLost : None};
}

void PreferencesFile::Write(const PreferenceTable& table) {
    if (!isClaimedByAnother && !IsClaimedFolderInPlace()) {
        std::filesystem::create_directories(folderPath);
        Claim();
    }
    if (isClaimedByAnother) Fail("another game is using the folder");
    const std::string unfinished = PathOf(UnfinishedEnding);
    // Completes the moves of a process that died between them, as the write below would otherwise
    // replace the only copy of its last save.
    if (!IsOnDisk(PathOf()) && ReadSave(unfinished)) MoveOnDisk(unfinished, PathOf());
    for (const std::string& path : {unfinished, PathOf(PreviousEnding)})
        if (std::filesystem::is_directory(path)) SetAside(path);

    if (!Files::WriteToDisk(unfinished, EncodeSave(table))) FailOnDisk();
    // Once the broken file is out of the way, the next move finds nothing and the spare stays.
    if (isNewestDamaged) SetAsideDamaged();
    // With A newest and B the spare, saving C first makes A the spare, then C the newest. In the
    // other order C would replace A, and the spare would be a copy of nothing newer than B.
    MoveIfThere(PathOf(), PathOf(PreviousEnding));
    MoveOnDisk(unfinished, PathOf());
    // Makes the renames themselves last through a power cut.
    fsync(folderDescriptor);
}

bool PreferencesFile::DeleteSaves() {
    if (isClaimedByAnother) return false;
    std::vector<std::string> paths;
    for (int number = 1; IsOnDisk(PathOfDamaged(number)); ++number) paths.push_back(PathOfDamaged(number));
    for (const std::string_view ending : {UnfinishedEnding, PreviousEnding, std::string_view()})
        paths.push_back(PathOf(ending));

    bool areGone = true;
    for (const std::string& path : paths) areGone &= std::remove(path.c_str()) == 0 || errno == ENOENT;
    fsync(folderDescriptor);
    return areGone;
}

void PreferencesFile::SetAside(const std::string& path) {
    // Takes the first free name, so that nothing set aside before is overwritten: beside
    // `.damaged` and `.damaged2` it is `.damaged3`.
    int number = 1;
    while (IsOnDisk(PathOfDamaged(number))) ++number;
    MoveIfThere(path, PathOfDamaged(number));
}

/// A spare that is damaged too is kept as well, since the next saves would replace it.
void PreferencesFile::SetAsideDamaged() {
    SetAside(PathOf());
    if (!ReadSave(PathOf(PreviousEnding))) SetAside(PathOf(PreviousEnding));
    // Reached only when the moves went through; after a throw the next `Write` tries them again.
    isNewestDamaged = false;
}

}  // namespace engine
