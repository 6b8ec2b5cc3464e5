#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "combat/defensive.h"
#include "host/drawing/camera.h"
#include "scene/timeline.h"
#include "stages/final_boss/actions.h"
#include "stages/final_boss/platforms.h"
#include "stages/final_boss/turret_bullets.h"
#include "ui/chapter/boss_fight.h"

namespace pellorin::final_boss {

// The first two states of the last fight, in which the hero falls past platforms. He can hit the boss and, in
// the first state, two turrets. When one of these targets has no health left, a spell card begins. After the
// last spell card comes the next state. SceneDataFinalStage owns this object and updates it. The boss's other
// actions belong to SceneDataFinalStage.
class Shaft {
public:
    FallingPlatforms Platforms;

    explicit Shaft(SceneDataFinalStage& stage) : _stage(stage) {}

    // --- The start ---
    void Reset();  // resets the fight to its beginning; call this before `SceneData::Init`
    void Init();
    void ShowTurrets(bool on);
    void SetBossHealth(float max);  // sets the boss's maximum health, and heals him completely
    void ReplaceSpells(int stage);
    void ZoomIn();  // zooms to `cameraZoomSize` at once; UpdateCamera does this slowly
    void Leave() { _putridSpell.clear(); }
    void End();                  // shows the boss's defeat, and removes the food for the hero
    void Dismantle();            // removes the targets and the platforms when the arena begins
    void ClearBullets();         // removes the bullets of the turrets, and the shots that heal the boss
    BulletList Bullets() const;  // returns all bullets that can hurt the hero

    void UpdateStage0(float dt, float fallingSpeed, bool updatingTurrets);  // called until the arena begins

    // --- Spell cards ---
    static constexpr int kBossIndex = 1;  // index of the boss among the three targets
    // Call this when one of the targets was hit.
    void TurretHit(quastel::Defensive& turret);
    void EnterSpellCard(int sceneSpellIndex, quastel::Defensive& turretToDefeat);
    float SpellCardProgress();
    void UpdateGrayBar(float cardDuration);
    int SpellIndex() const { return _spellIndex; }  // of the current or the next spell card
    bool IsSpellCardActive() const { return _spellCardDuration > 0; }
    float HealthOf(int target) const;  // returns 0 to 1
    // Returns the target that the hero should attack next, while there are turrets: usually the turret with
    // less health, but during a spell card the boss. Returns null if there are no turrets left, and while the
    // boss is stunned after a spell card.
    const quastel::Defensive* NextTarget() const;
    // Returns how far the boss's health bar has filled up for the current spell card, from 0 to 1.
    float Filled() const { return _barProgress; }
    BossFight Fight() const;

private:
    bool TurretsComeFirst() const;
    bool CanFall(int target) const;
    // Hits can't lower this target's health below the returned value. Returns null if they can destroy the
    // target now.
    std::optional<float> LowestHealth(int target) const;
    static void PlayTurret(const quastel::Defensive& turret, std::string_view state);
    void MakeTurrets();
    void UpdateSpellCArd(float dt);
    void SpellBreak();
    std::vector<TimelineNode2> TowerDown(quastel::Defensive& turret);
    void Recover(float dt);
    void PlayBoss(std::string_view state);
    void UpdateTurrets(float dt, bool isPutridLowerHalf);
    void UpdateTurretBullets(float dt);
    void UpdateHealthBars(float dt);
    void UpdateCamera();
    void FindCamera();
    RedevRadioData& BossHealth() const { return _turrets[kBossIndex]->CurrentHealth; }

    SceneDataFinalStage& _stage;

    std::vector<Ref<quastel::Defensive>> _turrets;  // Simmer's turret, the boss, and Grill's turret
    std::vector<Ref<Object>> _healthBars;           // in the same order as `_turrets`
    // When a spell card begins, the boss's health bar changes gradually to the new health. `_barProgress`
    // says how far this change is, from 0 to 1, and `_barBefore` how full the bar was before.
    float _barProgress = 1, _barBefore = 1;
    Ref<Sprite> _figure;  // the boss's sprite; he only starts an action while it is in view
    TurretBullets _simmerBullets, _grillBullets;
    // Shots that heal the boss: those of Simmer, and those of Grill.
    std::vector<std::unique_ptr<BulletsEffect>> _bulletFxs;
    Ref<Object> _gunPointSimmer, _gunPointGrill;
    bool _last = false;  // whether Simmer's turret had less health than the other one in the last frame

    std::vector<std::unique_ptr<PutridSpellCard>> _putridSpell;
    int _spellIndex = 0;
    float _spellCardDuration = 0;  // how long the current spell card lasts, in seconds; 0 if there is none
    bool _isTimeUp = false;        // the card's time is over; it ends when the boss has no health left
    float _delayToStart = 0, _spellBreakDelay = 0;
    Ref<quastel::Defensive> _turretToDefeat;
    std::vector<Ref<Object>> _healPacks;

    Ref<Camera> _camera;
};

}  // namespace pellorin::final_boss
