#include "game/online/Utility.hpp"

#include "engine/assets/Resources.hpp"
#include "engine/assets/TextAsset.hpp"
#include "engine/core/DataText.hpp"
#include "engine/core/Text.hpp"
#include "engine/input/Device.hpp"
#include "game/Game.hpp"
#include "game/online/BuildInfo.hpp"
#include "game/online/BuildManifest.hpp"

namespace game {
namespace {

struct Version {
    int major = 1;
    int minor = 0;
    int build = 0;
    std::string commit;
};

Version ReadVersion() {
    if (const auto manifest = BuildManifest::Load())
        return {.build = ParseWhole(manifest->BuildNumber).value_or(0), .commit = manifest->ScmCommitId};

    std::vector<std::string> parts = Split(Device::Info().version, '.');
    parts.resize(2);
    return {ParseWhole(parts[0]).value_or(0), ParseWhole(parts[1]).value_or(0), BuildInfo::BuildNumber};
}

Static<Version> running{ReadVersion};

}  // namespace

std::optional<BuildManifest> BuildManifest::Load() {
    const Ref<TextAsset> file = Resources::Get<TextAsset>("Version/BuildManifest");
    const std::optional<Value> members = file ? ParseJson(file->text) : std::nullopt;
    if (!members) return std::nullopt;
    return BuildManifest{(*members)["ScmCommitId"].ToText(), (*members)["BuildNumber"].ToText()};
}

int Utility::VersionInfo::MajorVersion() { return running->major; }

int Utility::VersionInfo::MinorVersion() { return running->minor; }

int Utility::VersionInfo::BuildNumber() { return running->build; }

const std::string& Utility::VersionInfo::CommitId() { return running->commit; }

std::string Utility::VersionInfo::VersionString() {
    return Fill("{0}.{1}.{2}", MajorVersion(), MinorVersion(), BuildNumber());
}

}  // namespace game
