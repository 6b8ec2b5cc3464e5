#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "scene/scene_data.h"
#include "stages/final_boss/actions.h"
#include "stages/final_boss/bullets.h"

namespace pellorin {

// The last fight. The hero falls down a shaft against Putrid, first with two turrets beside him, then
// without; then both meet in an arena, which takes his dishes and weapons away. The description drives all
// of it and lives as long as the game; what the boss does is made anew at each entry.
class SceneDataFinalStage : public SceneData {
public:
    // 0 and 1 are the shaft, 2 is the arena, 3 the end. Who dies in 1 begins there when he comes back.
    static inline int PutridStage = 0;
    static inline bool CloseErrorLogs = false;  // a window of the arena was struck away

    std::shared_ptr<final_boss::BulletPool> MatterReshaperBullets;  // from which most patterns shoot

    static const final_boss::Root& Data() { return final_boss::FinalStageRecord(); }

    // --- For his actions and cards ---
    Object& FindOrCache(std::string_view name);  // throws where no active object has the name
    Vec2 PutridPoint() const;                    // where he is, in the shaft
    Vec2 PutridPointStage2();                    // his second anchor
    static Vec2 HeroPosition();
    void ChangePutridPose();
    // The running card's: 1 as it starts, 0 when its time and his health are spent.
    float SpellCardProgress();

    // --- The arena ---
    float& CounterStage3() { return _counterStage3; }  // seconds until he is beaten
    float Stage3Progress() const;
    bool StatusUiOpened() const { return _statusUiOpened; }
    void OpenCurrptStatsUi();

    // The first bullet of the list within the radius ends, and hurts the defender if there is one.
    static bool TriggerBullets(Vec2 worldPosition, const final_boss::BulletList& bullets,
                               quastel::Defensive* instanceDefensive, float radius);

private:
    std::unordered_map<std::string, Ref<Object>> _findOrCache;
    bool _statusUiOpened = false;
    float _counterStage3 = 0;
};

}  // namespace pellorin
