#include <climits>

#include "engine/assets/Preferences.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/core/Text.hpp"
#include "game/events/EventStatics.hpp"
#include "game/profile/FBDecode.hpp"
#include "tests/fuzz/Targets.hpp"
#include "tests/game/support/FullProfile.hpp"
#include "tests/game/support/Shell.hpp"

namespace game {
namespace {

/// A new player's hub while an event is running.
class ProfileTarget : public FuzzTarget {
protected:
    ProfileTarget() {
        *EventStatics::Form = 1;
        *EventStatics::EVENT_BOSS_CHALLENGE = true;
        *EventStatics::currentEventCodeNumer = 49;
        PutUpShell();
        hub = ZSystem::instance();
        hub->InitDataPlayerDefault();
        hub->isDataLoadOK = true;
        newPlayer = profile();
    }

    UserData& profile() { return *hub->userData; }

    void ForgetProfile() {
        profile() = newPlayer;
        ModManager::Instance() = ModManager();
    }

    /// A profile that is taken but does not survive its own save would lock the player out at the next start.
    void RequireThatItCanBeKept() {
        const Bytes record = profile().ToBinayData();
        Require(hub->SaveGameLocal(), "what was loaded can be saved");
        ForgetProfile();
        isDamageExpected = false;
        Require(hub->LoadGameLocal(), "what was loaded and saved can be loaded again");
        Require(profile().ToThisByBinaryData(record), "what was loaded and sent to the cloud can be loaded again");
    }

    bool IsRefusal(std::string_view line) const override { return isDamageExpected && line.starts_with("Load error"); }

    Ref<ZSystem> hub;
    UserData newPlayer;
    bool isDamageExpected = false;
};

/// The input is a cloud record.
class CloudProfile : public ProfileTarget {
    // Besides whole profiles each range of keys alone, in which a change is far likelier to meet one field.
    std::vector<std::string> Seeds() override {
        constexpr std::size_t KeysInSeed = 12;
        std::vector<std::string> seeds{TextOf(profile().ToBinayData())};
        ProfileFiller(1).FillLive(*hub);
        const Bytes full = profile().ToBinayData();
        seeds.push_back(TextOf(full));

        FBDecode record;
        record.decode(full);
        const std::vector<int> keys = record.keysBetween(0, INT_MAX);
        for (std::size_t first = 0; first < keys.size(); first += KeysInSeed) {
            const std::size_t last = std::min(first + KeysInSeed, keys.size() - 1);
            seeds.push_back(TextOf(record.entriesBetween(keys[first], keys[last])));
        }
        return seeds;
    }

    void Take(std::string_view input) override {
        Preferences::StartFrom({});
        ForgetProfile();
        const std::string mods = ModTexts();
        if (profile().ToThisByBinaryData(BytesOf(input))) return RequireThatItCanBeKept();

        Require(profile() == newPlayer && ModTexts() == mods, "a refused record changes nothing in the profile");
        Preferences::Flush();
        Require(Preferences::Saved().empty(), "a refused record stores nothing");
    }

    static std::string ModTexts() {
        return ModManager::Instance().SlotToString() + ModManager::Instance().ModInventoryToString();
    }
};

/// The input is the preferences, one a line: a letter for the type, the key, "=" and the value.
class SavedTexts : public ProfileTarget {
    static std::string LineOf(const Preference& entry) {
        if (const int* number = std::get_if<int>(&entry.value)) return fmt::format("i{}={}\n", entry.key, *number);
        if (const float* real = std::get_if<float>(&entry.value)) return fmt::format("f{}={}\n", entry.key, *real);
        return fmt::format("t{}={}\n", entry.key, std::get<std::string>(entry.value));
    }

    static void Store(std::string_view line) {
        const std::size_t sign = line.find('=', 1);
        if (sign == line.npos) return;
        const std::string_view key = line.substr(1, sign - 1);
        const std::string value(line.substr(sign + 1));
        if (line.front() == 'i') return Preferences::Set(key, Wrap<int>(std::strtoll(value.c_str(), nullptr, 10)));
        if (line.front() == 'f') return Preferences::Set(key, std::strtof(value.c_str(), nullptr));
        Preferences::Set(key, value);
    }

    // Besides the whole save a few entries at a time, in which a change is far likelier to meet one text.
    std::vector<std::string> Seeds() override {
        constexpr int LinesInSeed = 5;
        ProfileFiller(1).FillLive(*hub);
        hub->SaveGameLocal();
        Preferences::Flush();

        std::vector<std::string> seeds(1);
        int count = 0;
        for (const Preference& entry : Preferences::Saved()) {
            if (count++ % LinesInSeed == 0) seeds.emplace_back();
            seeds.front() += LineOf(entry);
            seeds.back() += LineOf(entry);
        }
        return seeds;
    }

    void Take(std::string_view input) override {
        Preferences::StartFrom({});
        ForgetProfile();
        for (const std::string& line : Split(input, '\n')) Store(line);
        isDamageExpected = true;
        if (hub->LoadGameLocal()) RequireThatItCanBeKept();
    }
};

}  // namespace

std::unique_ptr<FuzzTarget> FuzzCloudProfile() { return std::make_unique<CloudProfile>(); }
std::unique_ptr<FuzzTarget> FuzzSavedTexts() { return std::make_unique<SavedTexts>(); }

}  // namespace game
