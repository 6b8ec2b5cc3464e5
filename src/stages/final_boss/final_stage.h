#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "scene/scene_data.h"
#include "stages/final_boss/actions.h"
#include "stages/final_boss/arena.h"
#include "stages/final_boss/bullets.h"
#include "stages/final_boss/shaft.h"
#include "ui/framework/scene_loader.h"

namespace pellorin {

// The last fight. The hero falls down a shaft and fights against Putrid. At first Putrid has two turrets
// beside him, then he is alone. The fight ends in an arena, where the hero loses his dishes and weapons. This
// class controls the whole fight, and exists until the program ends. The boss's actions are created again
// each time the hero enters the stage. The fight pauses while a script runs.
class SceneDataFinalStage : public SceneData {
public:
    // The state of the fight. If the hero dies in `kAlone`, or in `kArena` before the arena has begun, he
    // continues in `kAlone`.
    static inline int PutridStage = final_boss::kWithTurrets;
    static inline bool CloseErrorLogs = false;  // true after the hero has hit a window; no code reads it

    std::shared_ptr<final_boss::BulletPool> MatterReshaperBullets;  // the pool of bullets for most patterns

    SceneDataFinalStage();

    Routine Init(BattleManager2Component& runtime) override;
    void Update(float dt) override;
    void Destroy() override;
    std::vector<const MonsterData2*> CustomMonsterData() const override;  // monsters that the boss summons
    std::vector<const Dialogues2*> CustomeDias() const override;
    StageNeeds Needs() const override;

    static const final_boss::Root& Data() { return final_boss::FinalStageRecord(); }
    static bool IsArena();  // whether the fight in the current stage has reached the arena
    static void ResetForOtherGame();

    // --- For the boss's actions and cards ---
    Object& FindOrCache(std::string_view name);  // throws if there is no active object with this name
    Vec2 PutridPoint() const;                    // returns the boss's position in the shaft
    Vec2 PutridPointStage2();  // returns the centre of the rings of hands and bullets around the boss
    static Vec2 HeroPosition();
    bool DoesHeroFloat() const { return _doesHeroFloat; }  // at the lower edge of the view
    void ChangePutridPose();  // turns the boss towards the hero, and gives him a pose other than the last one
    // Returns how much of the current spell card is left, from 1 to 0. This is the mean of two fractions: the
    // remaining time and the boss's remaining health.
    float SpellCardProgress() { return _shaft.SpellCardProgress(); }

    // --- The arena ---
    float& CounterStage3() { return _arena.CounterStage3; }  // seconds that the hero must still survive
    float CounterStage3() const { return _arena.CounterStage3; }
    float Stage3Progress() const { return _arena.Stage3Progress(); }
    bool StatusUiOpened() const { return _arena.StatusUiOpened(); }
    void OpenCurrptStatsUi() { _arena.OpenCurrptStatsUi(); }

    const final_boss::Shaft& Shaft() const { return _shaft; }

    // --- From one state to the next ---
    void EnterStage2(bool again = false);  // starts `kAlone`; `again`: skips what the player has already seen
    void EnterStage3();                    // starts the state `kArena`
    void Win();

    // --- The boss's actions and bullets ---
    // Replaces the boss's actions by those of the state `stage`.
    void ReplaceActions(int stage);
    void DestroyActions();
    // `visible`: whether the boss is in view. While he isn't, he doesn't start a new action.
    void UpdateActions(float dt, bool visible);
    void UpdateAllActions(float dt);  // called in each frame while the hero fights in the shaft
    int GetNextActionIndex() const;
    void ClearBullets();
    void SetBulletsToHero();
    // Removes the first bullet within the radius. If `instanceDefensive` isn't null, the bullet also hurts
    // it.
    static bool TriggerBullets(Vec2 worldPosition, const final_boss::BulletList& bullets,
                               quastel::Defensive* instanceDefensive, float radius);

    void DismantleShaft() { _shaft.Dismantle(); }
    void UpdateGrayBar(float part) { _shaft.UpdateGrayBar(part); }  // shows how much time is left

    // Runs a script of the stage. The fight pauses until the script ends.
    static void StartTimeline(std::vector<TimelineNode2> steps, Object* root);
    // Keeps the camera inside the area that the object `room` covers.
    void HoldCamera(std::string_view room);

private:
    std::vector<TimelineNode2> Opening();
    void ClampHeroInRange(float dt);
    void SlowTheFall();
    void Tremble();
    void DebugKeys();

    final_boss::Shaft _shaft{*this};
    final_boss::Arena _arena{*this};
    std::vector<std::unique_ptr<final_boss::PutridAction>> _putridActions;
    int _currentActionindex = 0;
    std::vector<SceneLoader> _sceneLoaders;
    std::map<std::string, Ref<Object>, std::less<>> _findOrCache;
    Ref<Object> _putridPoint;
    bool _doesHeroFloat = false;
    bool _bool = false;  // whether `SetBulletsToHero` has been called for the current hero
    Ref<Object> _cameraToShake;
    Vec3 _cameraLocalPosition;  // the camera's position when the ending began

    static inline int _slot = -1;  // slot of the saved game to which the state in `PutridStage` belongs
    static inline Ref<quastel::Offensive> _offensive;  // the attacker of all bullets that hit the hero
};

}  // namespace pellorin
