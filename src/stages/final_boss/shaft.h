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

// The first two states of the last fight: platforms fall past the hero. His targets are the boss and, in the
// first state, two turrets. When a target has no health left, a spell card begins. After the last spell card
// the next state begins. The stage owns the shaft and updates it. The boss's other actions belong to the
// stage.
class Shaft {
public:
    FallingPlatforms Platforms;

    explicit Shaft(SceneDataFinalStage& stage) : _stage(stage) {}

    // --- The start ---
    void Reset();  // call it before `SceneData::Init`
    void Init();
    void ShowTurrets(bool on);
    void SetBossHealth(float max);  // sets the maximum, and refills the health
    void ReplaceSpells(int stage);
    void ZoomIn();  // zooms in at once
    void Leave() { _putridSpell.clear(); }
    void End();                  // called when the boss is beaten in the shaft
    void Dismantle();            // removes targets and platforms when the arena begins
    void ClearBullets();         // the turrets' bullets, and the shots that heal the boss
    BulletList Bullets() const;  // all bullets that can hurt the hero

    void UpdateStage0(float dt, float fallingSpeed, bool updatingTurrets);  // each frame until the arena

    // --- Spell cards ---
    static constexpr int kBossIndex = 1;  // among the three targets
    // Call it when a target was hit.
    void TurretHit(quastel::Defensive& turret);
    void EnterSpellCard(int sceneSpellIndex, quastel::Defensive& turretToDefeat);
    float SpellCardProgress();
    void UpdateGrayBar(float cardDuration);
    int SpellIndex() const { return _spellIndex; }  // of the current spell card, or of the next one
    bool SpellCardRuns() const { return _spellCardDuration > 0; }
    float HealthOf(int target) const;  // 0 to 1
    // Returns the target that the hero should strike, as long as he has to destroy the turrets first: the
    // weaker turret, or the boss during the spell card that begins when a turret is destroyed. Returns null
    // afterwards, when only the boss is left.
    const quastel::Defensive* NextTarget() const;
    // How far the boss's health bar has filled up for the current spell card, 0 to 1.
    float Filled() const { return _filled; }
    BossFight Fight() const;

private:
    bool TurretsComeFirst() const;
    bool CanFall(int target) const;
    std::optional<float> Least(int target) const;  // the health that hits can't take at the moment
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

    std::vector<Ref<quastel::Defensive>> _turrets;  // Simmer's, the boss, Grill's
    std::vector<Ref<Object>> _healthBars;           // in the same order
    // The bar's animation at the start of a spell card: its progress from 0 to 1, and the fraction of the bar
    // from which it began.
    float _filled = 1, _barBefore = 1;
    Ref<Sprite> _figure;  // the boss's sprite; he acts only while it is in view
    TurretBullets _simmerBullets, _grillBullets;
    std::vector<std::unique_ptr<BulletsEffect>> _bulletFxs;  // shots that heal the boss: Simmer's, Grill's
    Ref<Object> _gunPointSimmer, _gunPointGrill;
    bool _last = false;  // in the last frame, Simmer's turret was the weaker one

    std::vector<std::unique_ptr<PutridSpellCard>> _putridSpell;
    int _spellIndex = 0;
    float _spellCardDuration = 0;  // seconds; above 0 during a spell card
    bool _isTimeUp = false;        // the spell card ends as soon as the boss has no health left
    float _delayToStart = 0, _spellBreakDelay = 0;
    Ref<quastel::Defensive> _turretToDefeat;
    std::vector<Ref<Object>> _healPacks;

    Ref<Camera> _camera;
};

}  // namespace pellorin::final_boss
