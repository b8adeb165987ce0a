#pragma once

#include "engine/assets/Files.hpp"
#include "engine/assets/Image.hpp"
#include "engine/core/Text.hpp"
#include "engine/net/Net.hpp"
#include "game/online/bundles/DownloadManager.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/game/support/PublishedBundles.hpp"
#include "tests/support/TemporaryFolder.hpp"
#include "tests/support/Testing.hpp"

namespace game {

using Fault = TestServer::Fault;

/// A picture that is told from others by its width.
inline TestFile PictureFile(const std::string& name, int width = 1) {
    const std::vector<std::uint8_t> png = Image(width, 1).ToPng();
    return {name + ".png", {png.begin(), png.end()}};
}

inline TestFile AtlasFile(const std::string& name) {
    return {name + ".atlas.json", R"({"sprites": {")" + name + R"(": {"size": [8, 8]}}})"};
}

/// A hub that is online, a content server, and a data folder that outlives the program.
class Downloading : public ::testing::Test {
protected:
    Downloading() { SetUpProgram(); }

    void StartAgain() {
        RunFrames();
        StartProgramAgain();
        SetUpProgram();
    }

    static Ref<DownloadManager> Downloads() { return DownloadManager::Instance(); }

    /// Runs frames until the routine has ended.
    void Finish(Routine routine) {
        const RoutineHandle running = hub->Run(std::move(routine));
        ASSERT_TRUE(RunUntil([&] { return !running; }));
    }
    void LoadList() { Finish(Downloads()->FirstInit()); }
    Ref<Bundle> Fetch(const std::string& file) {
        Finish(Downloads()->WaitDownload(file));
        return Downloads()->GetFinishedBundle(file);
    }

    /// The bundles that the server was asked for, by name.
    std::vector<std::string> AskedBundles() const {
        std::vector<std::string> names;
        for (const std::string& path : server.Downloads()) {
            if (path.ends_with(".qmobj")) names.push_back(Replace(path.substr(path.rfind('/') + 1), ".qmobj", ""));
        }
        return names;
    }

    TemporaryFolder folder;
    TestServer server;
    Ref<ZSystem> hub;

private:
    void SetUpProgram() {
        Files::SetFolder(folder.Path());
        server.Connect();
        hub = BareHub();
        hub->SetIsNetworkAvailable(true);
    }
};

}  // namespace game
