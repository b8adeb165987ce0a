// Draws the shipped guns in the player's hands, clip by clip, for people to look at.

#include <algorithm>
#include <fstream>

#include "engine/input/Device.hpp"
#include "engine/view/View.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/player/GunInfos.hpp"
#include "tests/game/battle/player/Armed.hpp"
#include "tests/support/Pictures.hpp"

namespace game {
namespace {

/// Small pictures of the screen side by side, written to build/pictures when it goes.
class Sheet {
public:
    Sheet(std::string sheetName, int rows) : name(std::move(sheetName)), image(Columns * Width, rows * Height) {
        Device::SetScreenSize(Width, Height);
        Hud()->Object().SetLocalScale(0);
    }

    ~Sheet() {
        const std::vector<std::uint8_t> png = image.ToPng();
        std::ofstream("build/pictures/" + name + ".png", std::ios::binary)
            .write(reinterpret_cast<const char*>(png.data()), std::ssize(png));
    }

    /// Takes a picture at each of these frames from now.
    void Film(std::initializer_list<int> frames) {
        for (int now = 0; const int frame : frames) {
            RunFrames(frame - std::exchange(now, frame));
            Paste(*DrawPicture(name));
        }
    }

private:
    static constexpr int Columns = 4, Width = 480, Height = 270;

    void Paste(const Image& picture) {
        constexpr int RowBytes = Width * Image::BytesPerPixel;
        const int left = count % Columns * Width, bottom = image.Height() - (count / Columns + 1) * Height;
        ++count;
        for (int y = 0; y < Height; ++y) {
            const int start = ((bottom + y) * image.Width() + left) * Image::BytesPerPixel;
            std::ranges::copy(picture.Bytes().subspan(y * RowBytes, RowBytes), image.BytesToChange().begin() + start);
        }
    }

    std::string name;
    Image image;
    int count = 0;
};

using HandPictures = Armed;

TEST_F(HandPictures, EachWayOfHoldingFiresAndReloads) {
    Enter({Gun::Rifle});
    for (const auto& [name, gunId] : {std::pair{"Pistol", Gun::Pistol},
                                      {"Rifle", Gun::Rifle},
                                      {"Shotgun", Gun::Shotgun},
                                      {"Flame", Gun::Flame},
                                      {"Lightning", Gun::Lightning},
                                      {"Sonic", Gun::Sonic}}) {
        Sheet sheet(std::string("Hands") + name, 4);
        TakeUp(gunId);
        sheet.Film({8, 40});
        player->Fire(true);
        sheet.Film({1, 3, 7, 12});
        gun->StopShotting();
        sheet.Film({12, 20});
        AwaitIdle();
        gun->DoReload();
        sheet.Film({10, 20, 30, 42, 52, 60, 68, 82});
        AwaitIdle();
        EXPECT_EQ(gun->curBullet(), gun->clipSize);
    }
}

TEST_F(HandPictures, AGrenadeIsThrownAndAScopeRaised) {
    Enter({Gun::Sniper});
    Sheet sheet("HandsGrenadeAndScope", 4);
    player->ThrowGrenades(nullptr);
    sheet.Film({8, 22, 28, 34, 40, 48, 54, 58, 62, 68, 80, 126});
    AwaitIdle();
    player->Fire(true);
    sheet.Film({40});
    AwaitIdle();
    gun->SniperZoom();
    sheet.Film({7, 12, 30});
    EXPECT_TRUE(gun->isZoomIn);
}

TEST_F(HandPictures, EveryGunHasItsModelAndClips) {
    Enter({Gun::Rifle});
    Sheet sheet("HandsArsenal", (static_cast<int>(GunInfos::mapGunIds().size()) + 3) / 4);
    for (const int gunId : GunInfos::mapGunIds()) {
        TakeUp(gunId);
        sheet.Film({30});
        EXPECT_EQ(gun->gunID, gunId);
        EXPECT_TRUE(gun->obFire->IsAtOrBelow(*gun->gunModelChild)) << gunId;
    }
}

}  // namespace
}  // namespace game
