#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "engine/assets/Asset.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/map/region/RegionMissionType.hpp"
#include "game/seasons/KRankingData.hpp"
#include "game/seasons/ranking/RankingLine.hpp"

namespace engine {
class Label;
class Panel;
class ScrollView;
class Template;
class Widget;
}  // namespace engine

namespace game {

class ConfigGlobalRankingReward;

/// The leaderboard of a season, with the reward of each rank. The replies of the season server fill it.
class GlobalRankingUI : public Component {
public:
    RegionMissionType regionMissionType = RegionMissionType::None;  ///< the season that it shows
    std::int64_t TotalUser = 100'000;                               ///< players in the season
    std::optional<KRankingData> RankingData_User;                   ///< the player's own entry
    std::vector<KRankingData> RankingData_Top;
    std::vector<KRankingData> RankingData_Group;  ///< the players around the player's own rank

    /// Asks the server for the present ranking, or shows what is there if it was asked just now.
    void Refresh();
    /// Builds the rows, unless they show the present data already.
    void Init();
    /// The next `Init` builds the rows anew.
    void RequestReInit() { InitSuccess = false; }

    static void Describe(ClassList<GlobalRankingUI>& it);

private:
    /// A row's place in the list. There may be hundreds, so each is made when it first comes into view.
    struct Place {
        RankingLine line;
        float top = 0;  ///< below 0, from the list's own height
        float height = 0;
        Ref<SceneObject> row;  ///< none until then
    };

    void OnEnable() override;
    void OnFrame() override;

    void ShowConnecting(bool isConnecting);
    void RemoveRows();
    void ListLines(const ConfigGlobalRankingReward& rewards);
    void AddPlayers(const std::vector<KRankingData>& players, const ConfigGlobalRankingReward& rewards, bool hideScore);
    void AddPlace(RankingLine line, float height);
    void ShowOwnRow(const ConfigGlobalRankingReward& rewards);
    Ref<SceneObject> MakeRow(SceneObject& parent, const RankingLine& line) const;
    void ShowRowsInView();
    void ShowTimeLeft();

    Ref<SceneObject> UserRankItem;       ///< holds the player's own row
    Ref<ScrollView> RankingItemList;     ///< the other rows are its children
    Ref<Widget> listArea;                ///< as large as all rows, so that the view scrolls through them
    Held<Template> RankingItemTemplate;  ///< a `KRankingItemUI`
    Ref<SceneObject> Connecting;         ///< on while the server is asked
    Ref<Label> Timer;

    std::vector<Place> places;
    bool InitSuccess = false;          ///< the rows show the present data
    int enableCounter = 0;             ///< how often the PvP list was switched on
    std::optional<float> shownDownTo;  ///< the lower end of the view when rows were last shown
    float shownScale = 1;              ///< of the rows
    std::int64_t shownSeconds = -1;
};

}  // namespace game
