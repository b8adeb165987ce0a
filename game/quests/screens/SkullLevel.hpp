#pragma once

#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// One skull of a `SkullLevel`. A picture that is hidden is turned edge-on.
class SkullLevelItem : public Component {
public:
    bool isShowBackGround = false;  ///< Nothing reads it.
    int index = 0;

    void Init(int place, bool showBackground);
    void Show(bool showBackground);
    void Hide(bool showBackground);
    /// Hides both pictures.
    void DestroyMe();

    Ref<SceneObject> foreGround, backGround;

    static void Describe(ClassList<SkullLevelItem>& it);
};

/// A row of skulls, of which the first ones are lit.
class SkullLevel : public Component {
public:
    float distance = 0;             ///< from one skull to the next
    bool isShowBackground = false;  ///< those that are not lit leave their grounds
    int maxLevel = 0;               ///< skulls in the row
    bool ManualSort = true;         ///< else `Init` centres the row

    /// Makes the row, once.
    void Init();
    void Reset() { isInitialized = false; }
    void DestroyMe();

    /// Lights so many.
    void Show(int level);
    /// Where the next skull would be lit; may be none.
    Ref<SceneObject> GetNextSkull() const;

    static void Describe(ClassList<SkullLevel>& it);

private:
    void DestroySkulls();

    int currLevel = 0;
    bool isInitialized = false;
    std::vector<Ref<SkullLevelItem>> listItem;
};

}  // namespace game
