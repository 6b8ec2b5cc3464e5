#pragma once

#include <array>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "combat/defensive.h"
#include "components/camera_prisoner.h"
#include "dialogue/talk_triggers.h"
#include "framework/game_side.h"
#include "monsters/health_bar.h"
#include "monsters/monster.h"
#include "scene/scene_data.h"
#include "stages/escort_car.h"
#include "stages/escort_sections.h"

namespace pellorin::Stage_Chpt02_mountain_C04 {

// The stage in which a car takes a sick friend up a mountain while monsters attack. A clip for each section
// moves the car. If the car is destroyed or the hero dies, the section starts again, at most three times.
// After the friend has arrived, this is an ordinary stage.
class _Chpt02_mountain_C04 : public SceneData {
public:
    static constexpr const char* CarDriving = "CarDriving";
    static constexpr int kMaxRollbacks = 3;  // how often each section can start again after a defeat

    // --- Read and changed by the car and the sections ---
    Ref<Animator> ToStop;  // moves the car along the road
    Ref<Animator> CarAnimator;
    Ref<Object> Turret;
    Ref<Object> Locator;  // the sprite of the car
    bool dead = false;    // true: the car was destroyed, and its explosion is visible

    _Chpt02_mountain_C04();

    Routine Init(BattleManager2Component& runtime) override;
    void Update(float dt) override;
    void Destroy() override;
    StageNeeds Needs() const override;

    void StartEscort();
    void StopEscort();
    void Pause();
    void UnPause();
    void FetchHero();  // moves the hero to the roof of the car, unless he is near it
    void PlayEscortBgm();
    void MonsterActivated(IMonster& monster);

    // --- After a death ---
    static bool CanRollback() { return sectionIndex >= 1 && escorting && _rollingBackCount < kMaxRollbacks; }
    void Fail();

    // --- The escort's state ---
    static bool Escorting() { return escorting; }
    static int SectionIndex() { return sectionIndex; }
    float CarHealth() const { return defensive ? defensive->CurrentHealth.rate() : 0; }
    static int RollbacksLeft() { return kMaxRollbacks - _rollingBackCount; }
    bool Won() const { return _won; }

private:
    // --- The start ---
    void ShowAfterWin();
    void FindParts();
    void ArmCar();
    void ShowWhereCarWaits() const;

    // --- A frame ---
    void FreeCameraOffRoof();
    void UpdateCar(float dt);
    void UpdateChase(float dt);
    void UpdateSection(float dt);
    void FetchWhoIsLeftBehind(float dt);
    void AddChasingMonster();
    void CameraClamp();
    void Bound(Vec2 bottomLeft, Vec2 topRight);
    void UpdateDebugKeys();
    void debugJump(std::string_view name, int index);
    void EnterSection(int index);

    // --- After a death ---
    Routine DefeatingPerformance();
    void RollbackAnimation();
    void Rollback();
    void RollbackMonsters();
    void PutHeroOnCar();

    static inline bool escorting = false;
    static inline int sectionIndex = 0;
    static inline int _rollingBackCount = 0;  // how often the present section was started again
    static inline float normalizedRote = 0;   // progress of the drive at the last save, from 0 to 1
    static inline std::string savePoint;      // the hero's last save point during the escort

    bool _won = false;               // true: the escort was won before the stage was loaded
    bool Full = false;               // true: the car's health bar has filled up, and monsters can hit the car
    float chasingEnemyCounter = 30;  // seconds until monsters appear behind the car
    float _leftBehind = 0;           // seconds for which the hero couldn't reach the car
    std::vector<std::pair<Ref<IMonster>, Vec2>>
        monsterSpawningDatas;  // monsters that woke up in this section, and where they start again
    std::array<std::shared_ptr<Monster>, 5> chasingMonsters;
    size_t chsingMonsterIndex = 0;
    std::vector<std::unique_ptr<Section>> sections;
    Section* _current = nullptr;

    Ref<quastel::TalkingTrigger_SavingGrillStart> talkingTrigger_SavingGrillStart;
    Ref<CameraPrisoner> _cameraRoom;  // the limits of the camera around the car
    std::unique_ptr<pellorin::Stage_Chpt02_mountain_C04::HealthUI> HealthUI;
    std::shared_ptr<HealthBarUpdater> healthBar;
    std::shared_ptr<GrillCar> grillCar;
    std::shared_ptr<TurretControl> turretHitPipelineNode;
    Ref<quastel::Defensive> defensive;
    Ref<Object> carFlying;
};

}  // namespace pellorin::Stage_Chpt02_mountain_C04
