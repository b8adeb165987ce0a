#include "engine/assets/PreferencesFile.hpp"

#include <cmath>
#include <cstdio>
#include <utility>

#include <sqlite3.h>
#include <sys/stat.h>
#include <unistd.h>

#include "engine/assets/Files.hpp"
#include "engine/core/Error.hpp"
#include "engine/core/Log.hpp"

namespace engine {
namespace {

/// With a write-ahead log a save is one append and one flush. The value column has no type, so each value keeps its
/// own.
constexpr const char* SetUp = R"(
    PRAGMA locking_mode = EXCLUSIVE;
    PRAGMA journal_mode = WAL;
    PRAGMA synchronous = FULL;
    PRAGMA fullfsync = ON;
    CREATE TABLE IF NOT EXISTS preferences (key TEXT PRIMARY KEY, value) WITHOUT ROWID;
)";

/// Lets a game that is just quitting finish its last write.
constexpr int LockWaitMs = 500;

/// The file's content is at fault, not the disk, the rights or another process.
class Damaged : public Error {
public:
    using Error::Error;
};

int Check(sqlite3* database, int result) {
    if (result == SQLITE_OK || result == SQLITE_ROW || result == SQLITE_DONE) return result;
    if (result == SQLITE_CORRUPT || result == SQLITE_NOTADB || result == SQLITE_ERROR)
        throw Damaged(sqlite3_errmsg(database));
    throw Error(sqlite3_errmsg(database));
}

class Statement {
public:
    Statement(sqlite3* owner, const char* command) : database(owner) {
        Check(database, sqlite3_prepare_v2(database, command, -1, &statement, nullptr));
    }
    Statement(const Statement&) = delete;
    ~Statement() { sqlite3_finalize(statement); }

    template <class... Values>
    void RunWith(const Values&... values) {
        int place = 0;
        (Check(database, Bind(++place, values)), ...);
        NextRow();
        sqlite3_reset(statement);
    }

    bool NextRow() { return Check(database, sqlite3_step(statement)) == SQLITE_ROW; }

    std::string Text(int column) const {
        const auto* bytes = static_cast<const char*>(sqlite3_column_blob(statement, column));
        return {bytes, bytes + sqlite3_column_bytes(statement, column)};
    }

    Preference::Content Content(int column) const {
        switch (sqlite3_column_type(statement, column)) {
        case SQLITE_INTEGER: return sqlite3_column_int(statement, column);
        case SQLITE_FLOAT: return static_cast<float>(sqlite3_column_double(statement, column));
        case SQLITE_NULL: return NAN;  // the library stores not-a-number so
        default: return Text(column);
        }
    }

private:
    int Bind(int place, const std::string& text) {
        return sqlite3_bind_text64(statement, place, text.data(), text.size(), SQLITE_STATIC, SQLITE_UTF8);
    }

    int Bind(int place, const Preference::Content& value) {
        if (const int* whole = std::get_if<int>(&value)) return sqlite3_bind_int(statement, place, *whole);
        if (const float* real = std::get_if<float>(&value)) return sqlite3_bind_double(statement, place, *real);
        return Bind(place, std::get<std::string>(value));
    }

    sqlite3* database;
    sqlite3_stmt* statement = nullptr;
};

/// Moves the file and its log to a name that no earlier damaged file has, and gives that name.
std::string SetAside(const std::string& path) {
    std::string aside = path + ".damaged";
    for (int number = 2; access(aside.c_str(), F_OK) == 0; ++number) aside = fmt::format("{}.damaged{}", path, number);
    if (std::rename(path.c_str(), aside.c_str()) != 0) Fail("it is damaged and cannot be moved");
    std::rename((path + "-wal").c_str(), (aside + "-wal").c_str());
    return aside;
}

}  // namespace

std::unique_ptr<PreferencesFile> PreferencesFile::Open(const std::string& path, PreferenceTable& found) {
    try {
        try {
            return OpenOrThrow(path, found);
        } catch (const Damaged& damage) {
            Log::Error("{} is damaged ({}); it is kept as {}", path, damage.what(), SetAside(path));
            return OpenOrThrow(path, found);
        }
    } catch (const Error& error) {
        Log::Error("cannot open {}: {}; nothing of this run will be saved", path, error.what());
        return nullptr;
    }
}

std::unique_ptr<PreferencesFile> PreferencesFile::OpenOrThrow(const std::string& path, PreferenceTable& found) {
    struct stat status {};
    if (stat(path.c_str(), &status) == 0 && std::cmp_greater(status.st_size, Files::LargestFile))
        throw Damaged("far too large");

    std::unique_ptr<PreferencesFile> file(new PreferencesFile(path));
    // Closing folds the log into the file, which must not happen to a damaged one.
    sqlite3_db_config(file->database.get(), SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 1, nullptr);
    file->Run(SetUp);
    file->CheckPages();
    found = file->Read();
    sqlite3_db_config(file->database.get(), SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 0, nullptr);
    return file;
}

PreferencesFile::PreferencesFile(const std::string& path) : database(nullptr, sqlite3_close) {
    sqlite3* opened = nullptr;
    const int result = sqlite3_open_v2(path.c_str(), &opened,
                                       SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE | SQLITE_OPEN_NOMUTEX, nullptr);
    database.reset(opened);
    Check(opened, result);
    sqlite3_busy_timeout(opened, LockWaitMs);
}

void PreferencesFile::Write(const PreferenceTable& changes) {
    Statement put(database.get(), "INSERT OR REPLACE INTO preferences VALUES (?, ?)");
    Statement remove(database.get(), "DELETE FROM preferences WHERE key = ?");
    try {
        Run("BEGIN IMMEDIATE");
        for (const auto& [key, value] : changes) {
            if (std::holds_alternative<std::monostate>(value))
                remove.RunWith(key);
            else
                put.RunWith(key, value);
        }
        Run("COMMIT");
    } catch (...) {
        sqlite3_exec(database.get(), "ROLLBACK", nullptr, nullptr, nullptr);
        throw;
    }
}

PreferenceTable PreferencesFile::Read() {
    PreferenceTable table;
    for (Statement all(database.get(), "SELECT key, value FROM preferences"); all.NextRow();)
        table[all.Text(0)] = all.Content(1);
    return table;
}

void PreferencesFile::Run(const char* commands) {
    Check(database.get(), sqlite3_exec(database.get(), commands, nullptr, nullptr, nullptr));
}

void PreferencesFile::CheckPages() {
    Statement check(database.get(), "PRAGMA quick_check(1)");
    if (check.NextRow() && check.Text(0) != "ok") throw Damaged(check.Text(0));
}

}  // namespace engine
