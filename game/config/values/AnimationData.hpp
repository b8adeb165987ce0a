#pragma once

#include <string>
#include <string_view>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct AnimationDataRecord {
    int id = 0;
    std::string name;      ///< as the state machine calls it
    std::string fileName;  ///< below "Zombies/Animation/"
    std::string wrapMode;  ///< "Loop" or "Once"; anything else keeps the clip's own
    int layer = 0;

    static void Describe(ClassList<AnimationDataRecord>& it);
};

/// The clips of one family of zombies.
class AnimationData : public KConfigDataTable<AnimationDataRecord> {
public:
    AnimationData();

    Row<AnimationDataRecord> GetConfigGunByID(int ID) const;
    Row<AnimationDataRecord> GetConfigGunByName(std::string_view clipName) const;
    /// A list of the caller's own.
    Rows<AnimationDataRecord> GetListRecord() const { return records; }

private:
    void OnDataLoaded() override;
};

}  // namespace game
