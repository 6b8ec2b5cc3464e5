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

// The last fight. The hero falls down a shaft against Putrid, first with two turrets beside him, then
// without; then both meet in an arena, which takes the hero's dishes and weapons away. This class runs the
// whole fight, and exists until the program ends. The boss's actions are created anew whenever the hero
// enters. The fight pauses while a script runs.
class SceneDataFinalStage : public SceneData {
public:
    // The fight's state. A hero who dies in `kAlone`, or before he reaches `kArena`, continues in `kAlone`.
    static inline int PutridStage = final_boss::kWithTurrets;
    static inline bool CloseErrorLogs = false;  // set when the hero has hit one of the arena's pop-up windows

    std::shared_ptr<final_boss::BulletPool> MatterReshaperBullets;  // the pool of most patterns

    SceneDataFinalStage();

    Routine Init(BattleManager2Component& runtime) override;
    void Update(float dt) override;
    void Destroy() override;
    std::vector<const MonsterData2*> CustomMonsterData() const override;  // monsters that the boss summons
    std::vector<const Dialogues2*> CustomeDias() const override;
    StageNeeds Needs() const override;

    static const final_boss::Root& Data() { return final_boss::FinalStageRecord(); }
    static bool IsArena();  // whether the running stage has reached the arena
    static void ForgetOtherGames();

    // --- For the boss's actions and cards ---
    Object& FindOrCache(std::string_view name);  // throws if no active object has the name
    Vec2 PutridPoint() const;                    // the boss's position in the shaft
    Vec2 PutridPointStage2();                    // the centre of the boss's rings of hands and bullets
    static Vec2 HeroPosition();
    bool DoesHeroFloat() const { return _doesHeroFloat; }  // at the lower edge of the view
    void ChangePutridPose();  // turns the boss to the hero, never twice in the same pose
    // The progress of the current spell card: 1 at its start, 0 when its time and the boss's health are used
    // up.
    float SpellCardProgress() { return _shaft.SpellCardProgress(); }

    // --- The arena ---
    float& CounterStage3() { return _arena.CounterStage3; }  // seconds until the boss is beaten
    float CounterStage3() const { return _arena.CounterStage3; }
    float Stage3Progress() const { return _arena.Stage3Progress(); }
    bool StatusUiOpened() const { return _arena.StatusUiOpened(); }
    void OpenCurrptStatsUi() { _arena.OpenCurrptStatsUi(); }

    const final_boss::Shaft& Shaft() const { return _shaft; }

    // --- From one state to the next ---
    void EnterStage2(bool again = false);  // begins `kAlone`; `again`: after a death
    void EnterStage3();                    // begins `kArena`
    void Win();

    // --- The boss's actions and bullets ---
    // Replaces the boss's actions by those of the state `stage`.
    void ReplaceActions(int stage);
    void DestroyActions();
    // `visible`: whether the boss is in view. Otherwise he doesn't begin the next action.
    void UpdateActions(float dt, bool visible);
    void UpdateAllActions(float dt);  // called in each frame of the fight in the shaft
    int GetNextActionIndex() const;
    void ClearBullets();
    void SetBulletsToHero();
    // Removes the first bullet within the radius, and lets it hurt the defender, if that isn't null.
    static bool TriggerBullets(Vec2 worldPosition, const final_boss::BulletList& bullets,
                               quastel::Defensive* instanceDefensive, float radius);

    void DismantleShaft() { _shaft.Dismantle(); }
    void UpdateGrayBar(float part) { _shaft.UpdateGrayBar(part); }  // shows the time that is left

    // Runs a script of the stage; the fight waits meanwhile.
    static void StartTimeline(std::vector<TimelineNode2> steps, Object* root);
    // Keeps the camera within the area of the object `room`.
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
    bool _bool = false;  // whether `SetBulletsToHero` was called for the current hero
    Ref<Object> _cameraToShake;
    Vec3 _cameraLocalPosition;  // when the ending began

    static inline int _slot = -1;                      // the saved game to which PutridStage belongs
    static inline Ref<quastel::Offensive> _offensive;  // the attacker for all bullets that hit the hero
};

}  // namespace pellorin
