#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/core/Row.hpp"
#include "game/battle/luckygift/LuckyGiftController.hpp"
#include "game/battle/scene/RouteManagers.hpp"

namespace engine {
class ObjectPool;
class Template;
}  // namespace engine

namespace game {

class ConfigGiftRoute;
class ConfigGiftRouteReward;
struct ConfigGiftRouteRecord;

/// Sends lucky gifts along the routes below its object, each route at its own rhythm, and pays for those shot open.
class GiftRouteManager : public RouteManager<GiftRouteManager> {
public:
    /// Gifts fly, stand still, or are about to fly on.
    enum class eState { Nomal, Stop, Start };

    // Set by its template.
    Ref<ObjectPool> giftPool;
    std::vector<Ref<Template>> itemPrefabs;  ///< by `eLuckyGift`
    std::vector<std::string> strEffects;     ///< what a reward shows, by `eTypeGiftReward`
    float timeStop = 0;                      ///< seconds of a pause

    eState currentState = eState::Nomal;

    /// Every route with a row sends its first gift in the next frame. No file feeds the two tables: the caller brings
    /// them.
    void Init(const ConfigGiftRoute& rhythms, Row<ConfigGiftRouteReward> rewardTable);
    /// Does nothing for an index that has no route.
    void CreateGift(int index, float speed, eLuckyGift holds, const Vec3& pos);
    Ref<SceneObject> SpawnItem(int index, const Vec3& position, const Quat& rotation);
    void Despawn(Ref<SceneObject> gift);
    /// Opens a gift, and takes it back. A reward goes straight to the profile.
    void DestroyEnvironment(SceneObject& environment, eLuckyGift luckyGift);
    /// Holds all gifts, and the HUD's gift time, for `timeStop` from now.
    void Stop();

    static void Describe(ClassList<GiftRouteManager>& it);

private:
    /// The rhythm of one route.
    struct RouteInfo {
        Row<ConfigGiftRouteRecord> config;
        float speed = 0;             ///< of the next gift
        float timeSpawn = 0;         ///< seconds before that leaves
        float currentTimeSpawn = 0;  ///< seconds waited so far

        void UpdateTime();
        bool canSpawn() const { return currentTimeSpawn >= timeSpawn; }
        void UpdateSpawn();
    };

    void OnFrame() override;
    void SendDueGifts();
    void WaitOutPause();
    void StopAll();
    void StartAll();
    void GrantReward(const Vec3& position) const;

    std::map<int, RouteInfo> routeInfo;  ///< by the route's index
    Row<ConfigGiftRouteReward> rewards;
    float currentTimeStop = 0;  ///< seconds of this pause so far
};

}  // namespace game
