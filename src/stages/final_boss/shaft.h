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

// The first two states of the last fight: platforms fall past the hero, and his targets are the boss and, in
// the first one, two turrets. A target without health begins a spell card; the card's end leads to the next
// one, or on. The stage owns the shaft and updates it; the boss's other actions belong to the stage.
class Shaft {
public:
    FallingPlatforms Platforms;

    explicit Shaft(SceneDataFinalStage& stage) : _stage(stage) {}

    // --- The start ---
    void Reset();  // call it before `SceneData::Init`
    void Init();
    void ShowTurrets(bool on);
    void SetBossHealth(float max);  // and refills it
    void ReplaceSpells(int stage);
    void ZoomIn();  // zooms in at once
    void Leave() { _putridSpell.clear(); }
    void End();                  // called when the boss is beaten in the shaft
    void Dismantle();            // removes targets and platforms for the arena
    void ClearBullets();         // of turrets and healing streams
    BulletList Bullets() const;  // all bullets that can hurt the hero

    void UpdateStage0(float dt, float fallingSpeed, bool updatingTurrets);  // in each frame of both states

    // --- Spell cards ---
    static constexpr int kBoss = 1;  // the boss's index among the three targets
    // Call it when a target was hit.
    void TurretHit(quastel::Defensive& turret);
    void EnterSpellCard(int sceneSpellIndex, quastel::Defensive& turretToDefeat);
    float SpellCardProgress();
    void UpdateGrayBar(float cardDuration);
    int SpellIndex() const { return _spellIndex; }  // of the running card, or the next one
    bool SpellCardRuns() const { return _spellCardDuration > 0; }
    float HealthOf(int target) const;  // 0 to 1
    // Returns the target that the hero should strike, as long as the turrets come first: the weaker turret
    // that stands, or the boss in the card that a turret's fall begins. Afterwards there is only the boss,
    // and this returns null.
    const quastel::Defensive* NextTarget() const;
    // How far the boss's bar has filled up for the card that began last, 0 to 1.
    float Filled() const { return _filled; }
    BossFight Fight() const;

private:
    bool TurretsComeFirst() const;
    bool CanFall(int target) const;
    std::optional<float> Least(int target) const;  // the health that no blow takes now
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
    RedevRadioData& BossHealth() const { return _turrets[kBoss]->CurrentHealth; }

    SceneDataFinalStage& _stage;

    std::vector<Ref<quastel::Defensive>> _turrets;  // Simmer's, the boss, Grill's
    std::vector<Ref<Object>> _healthBars;           // in the same order
    float _filled = 1, _barBefore = 1;  // the part of the boss's bar that was seen as that card began
    Ref<Sprite> _figure;                // of the boss, who acts only while it is in the picture
    TurretBullets _simmerBullets, _grillBullets;
    std::vector<std::unique_ptr<BulletsEffect>> _bulletFxs;  // heal the boss: Simmer's, Grill's
    Ref<Object> _gunPointSimmer, _gunPointGrill;
    bool _last = false;  // Simmer's turret was the weaker one

    std::vector<std::unique_ptr<PutridSpellCard>> _putridSpell;
    int _spellIndex = 0;
    float _spellCardDuration = 0;  // seconds; above 0 a card runs
    bool _isTimeUp = false;        // the card ends as soon as the boss has no health left
    float _delayToStart = 0, _spellBreakDelay = 0;
    Ref<quastel::Defensive> _turretToDefeat;
    std::vector<Ref<Object>> _healPacks;

    Ref<Camera> _camera;
};

}  // namespace pellorin::final_boss
