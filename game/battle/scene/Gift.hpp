#pragma once

#include <deque>
#include <string>
#include <vector>

#include "engine/core/Static.hpp"
#include "game/config/battle/ConfigGiftReward.hpp"
#include "game/framework/SingletonMono.hpp"

namespace engine {
class Image;
class ObjectPool;
class Template;
}  // namespace engine

namespace game {

/// Shows the rewards that drop in a battle, and books them.
///
/// A drop waits in a queue; then its effect plays and an icon flies off the crosshair; two seconds after that has
/// faded, the amount rises from where it fell and goes into the battle's reward lists.
class Gift : public SingletonMono<Gift> {
public:
    /// The entries of `itemPrefabs`: the second is the icon, the third the rising text.
    enum eGift { GiftPrefab, GiftText, GiftText3D };

    Ref<ObjectPool> giftPool;
    std::vector<Ref<Template>> itemPrefabs;
    std::vector<std::string> strEffects, strEffects_AR;  ///< paths by `eTypeGiftReward`, up to `Event`

    // An event's pictures; each is none until it is loaded.
    Ref<Image> token2dsprite;
    static inline Static<Ref<Image>> frankenstein2dsprite;

    /// Drops a reward on the floor below `pos`; with `forceonground`, at height 0.
    void CreateGift(const ConfigGiftRewardRecord& gift, const Vec3& pos, bool forceonground);
    /// Drops it exactly there.
    void CreateGiftReward(const ConfigGiftRewardRecord& randomReward, const Vec3& pos);
    /// Shows the newest drop of the queue, which must not be empty.
    void CreateGiftText();

    /// Shows that an item of the item-drop event fell, which is booked already.
    void ShowEventItem(const Vec3& pos) { ShowEffectOf({{.typeGiftReward = eTypeGiftReward::Event}, pos}); }

    /// An icon has faded.
    void GetRewardFormGift(Ref<SceneObject> obj, const Vec3& pos) { Run(PickUp(obj, pos)); }
    /// Shows and books a reward at once.
    void GetRewardFormGift(const ConfigGiftRewardRecord& giftReward, const Vec3& pos) { GetGift(giftReward, pos); }
    void GetGift(const ConfigGiftRewardRecord& giftReward, const Vec3& pos);
    /// Books every drop that is still on its way, so that the result screen misses none.
    void BookWaitingDrops();

    /// Each lets "+" and a score float up from a point, and books nothing.
    void ShowTextFrankensteinScore(const Vec3& pos, int score);
    void ShowTextCrossbowScore(const Vec3& pos, int score);
    void ShowTextWorldOpsScore(const Vec3& pos, int score);
    void ShowTextAidKitBonus(const Vec3& pos, int score);
    void ShowTextGrenadesBonus(const Vec3& pos, int score);
    void ShowTextPvPMedalBonus(const Vec3& pos, int score);

    /// Gives a token's effect the event's colours and picture, in a build that shows the event's own art.
    void CustomEventEffect(SceneObject& go);
    static void LoadFrankensteinSprite();

    Ref<SceneObject> SpawnItem(int index, const Vec3& position, const Quat& rotation);
    void Despawn(Ref<SceneObject> obj);

    static void Describe(ClassList<Gift>& it);

private:
    struct Drop {
        ConfigGiftRewardRecord reward;
        Vec3 point;
    };

    void OnStart() override;
    void OnFrame() override;
    void ShowEffectOf(const Drop& drop);
    Routine PickUp(Ref<SceneObject> icon, Vec3 pos);
    void ShowText(std::string_view text, const Vec3& pos, const Colour& colour, int icon);

    std::vector<Drop> listGiftReward;  ///< those that wait to be shown
    float timeStack = 0;               ///< seconds until the next is
    std::deque<Drop> pickedUp;         ///< those whose icon has faded, the oldest first
};

}  // namespace game
