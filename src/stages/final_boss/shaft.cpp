#include "stages/final_boss/shaft.h"

#include <algorithm>

#include "bullets/boss_effects.h"
#include "bullets/spell_card.h"
#include "combat/own_blows.h"
#include "combat/spared_health.h"
#include "framework/collections.h"
#include "host/animation/animator.h"
#include "host/physics/collider.h"
#include "host/scene/scene.h"
#include "progress/debug_switches.h"
#include "stages/final_boss/final_stage.h"
#include "tables/scenes/script.h"
#include "ui/chapter/foes_bar.h"

namespace pellorin::final_boss {
namespace {

constexpr const char* kTurrets[] = {"FinalBossStage01_SimmerTurret_0000", "Putrid",
                                    "FinalBossStage01_GrillTurret_0000"};
constexpr const char* kHealthBars[] = {"LeftHealthBar", "CenterHealthBar", "RightHealthBar"};
constexpr const char* kHealthCards[] = {"LeftHealth", "", "RightHealth"};  // panels around the friends' bars
constexpr int kHealth = 15000;                                             // maximum health of each target
constexpr int kSimmerIndex = 0, kGrillIndex = 2;
constexpr float kHealthPerHealingShot = 60;  // what the boss gains in each frame in which a shot arrives

constexpr float kBarFillTime = 0.5f;  // seconds in which the boss's health bar fills when a spell card begins
// In seconds: how long the boss is stunned after a spell card, how long it takes until a spell card begins,
// and how long nobody shoots when the other turret takes over.
constexpr float kBreakTime = 4, kCardDelay = 2, kTurretRestTime = 2;
// in each frame the zoom changes by this fraction of the remaining difference
constexpr float kZoomFraction = 0.01f;
constexpr const char* kCardMusic[] = {"event:/BGM/_Chpt03_FinalBoss_PhaseI_Spellcard",
                                      "event:/BGM/_Chpt03_FinalBoss_PhaseII_Spellcard"};

// Reports each hit on the boss or on one of his turrets to the shaft. The shaft then starts a spell card if
// the target has no health left.
class TurretHitModule : public DefensiveModule {
public:
    TurretHitModule(Shaft& shaft, quastel::Defensive& turret) : _shaft(shaft), _turret(turret) {}
    void HitCallback(const AttackFormulaBelt&) override { _shaft.TurretHit(*_turret); }

private:
    Shaft& _shaft;
    Ref<quastel::Defensive> _turret;
};

}  // namespace

// --- The start ---

void Shaft::Reset() {
    _spellCardDuration = _delayToStart = _spellBreakDelay = 0;
    _barProgress = 1;
    _isTimeUp = false;
    _spellIndex = 0;
    _turretToDefeat = nullptr;
    _healPacks.clear();
    _gunPointSimmer = host::Find("_gunPointSimmer");
    _gunPointGrill = host::Find("_gunPointGrill");
    _figure = _stage.FindOrCache("Putrid").GetBelow<Sprite>(true);
    ReplaceSpells(kWithTurrets);
}

void Shaft::Init() {
    Platforms.Make();
    MakeTurrets();
    _healthBars.assign(std::size(kHealthBars), nullptr);
    std::ranges::transform(kHealthBars, _healthBars.begin(),
                           [](const char* name) { return host::Find(name); });
    _simmerBullets.BulletInit("Bullet03_Small");
    _grillBullets = {};
    _grillBullets.BulletInit("BossGrillBullet");
    _bulletFxs.clear();
    for (const char* shot : {"Bullet03_Small_noHarm", "BossGrillBullet_noHarm"}) {
        _bulletFxs.push_back(std::make_unique<BulletsEffect>(shot));
    }
    _stage.FindOrCache(kTimeLeft).SetActive(false);
}

void Shaft::MakeTurrets() {
    _turrets.clear();
    for (const char* name : kTurrets) {
        Object& figure = *host::Find(name);
        Object& parent = CreateObject("NewParent");
        parent.SetPosition(figure.Position());
        figure.SetParent(&parent);
        auto* sprite = figure.Get<Sprite>();
        auto& area = figure.GetOrAdd<host::BoxCollider>();
        if (sprite && sprite->Image) {
            const Area picture = sprite->Image->WorldArea();
            area.Size = picture.Size();
            area.Offset = picture.Center();
        }
        auto& turret = quastel::Defensive::CreateDefensiveStructure(parent, sprite, area, kHealth, false);
        turret.AddModuleDistinctly(std::make_shared<TurretHitModule>(*this, turret));
        _turrets.emplace_back(turret);
    }
}

void Shaft::ShowTurrets(bool on) {
    for (int turret : {kSimmerIndex, kGrillIndex}) {
        _turrets[static_cast<size_t>(turret)]->Owner().SetActive(on);
        _stage.FindOrCache(kHealthCards[turret]).SetActive(on);
    }
}

void Shaft::SetBossHealth(float max) {
    BossHealth().SetMax(max);
    BossHealth().SetRate(1);
}

float Shaft::HealthOf(int target) const {
    const Ref<quastel::Defensive> turret = GetOrDefault(_turrets, target);
    return turret ? turret->CurrentHealth.rate() : 0;
}

void Shaft::ReplaceSpells(int stage) {
    for (const auto& card : _putridSpell) {
        card->Clear();
    }
    _putridSpell = ToSpells(SceneDataFinalStage::Data().putridStages.at(static_cast<size_t>(stage)).spells);
    _spellIndex = 0;
}

void Shaft::Dismantle() {
    for (const Ref<quastel::Defensive>& turret : _turrets) {
        if (turret) {
            Destroy(&turret->Owner());
        }
    }
    _turrets.clear();
    Platforms.Clear();
}

void Shaft::End() {
    if (const Ref<quastel::Defensive> boss = GetOrDefault(_turrets, kBossIndex)) {
        boss->Deactivate();
        PlayBoss("Stage2Defeat");
    }
    for (const Ref<Object>& pack : _healPacks) {
        if (pack) {
            Destroy(pack.Get());
        }
    }
    _healPacks.clear();
}

BulletList Shaft::Bullets() const {
    BulletList bullets;
    for (const TurretBullets* turret : {&_simmerBullets, &_grillBullets}) {
        if (turret->Bullets()) {
            bullets.push_back(turret->Bullets());
        }
    }
    return bullets;
}

void Shaft::ClearBullets() {
    for (const std::shared_ptr<BulletPool>& pool : Bullets()) {
        pool->ClearBullets();
    }
    for (const auto& stream : _bulletFxs) {
        stream->Bullets()->ClearBullets();
    }
}

// --- A frame ---

void Shaft::UpdateStage0(float dt, float fallingSpeed, bool updatingTurrets) {
    const float rate = BossHealth().rate();
    if (_spellBreakDelay > 0) {
        Recover(dt);
    } else if (_delayToStart > 0) {
        _delayToStart -= dt;
        SpellCardData::UpdateBgm(dt);  // starts the spell card's music while its background appears
    } else {
        _stage.FindOrCache(kTimeLeft).SetActive(IsSpellCardActive());
        if (IsSpellCardActive()) {
            UpdateSpellCArd(dt);
        } else {
            _stage.UpdateActions(dt, _figure && _figure->IsVisible());
            if (updatingTurrets) {
                UpdateTurrets(dt, rate < 0.5f);
            }
        }
    }
    _stage.UpdateAllActions(dt);
    for (int i = 0; i < CountOf(_turrets); ++i) {
        quastel::KeepHealthAbove(*_turrets[static_cast<size_t>(i)], LowestHealth(i), IsSpellCardActive());
    }
    UpdateHealthBars(dt);
    UpdateCamera();
    Platforms.Update(dt, fallingSpeed);
    if (updatingTurrets) {
        UpdateTurretBullets(dt);
    }
}

// After a spell card, fills the boss's health bar to 50 % while he is still stunned.
void Shaft::Recover(float dt) {
    _spellBreakDelay -= dt;
    BossHealth().SetRate(0.5f - 0.5f * Clamp01(_spellBreakDelay / kBreakTime));
    if (_spellBreakDelay > 0) {
        return;
    }
    if (SceneDataFinalStage::PutridStage == kWithTurrets) {
        _stage.ChangePutridPose();
    }
    if (_spellIndex > 2) {
        PlayBoss("Stage2");
    }
}

void Shaft::PlayBoss(std::string_view state) {
    if (auto* animator = _stage.FindOrCache("Putrid").Get<Animator>()) {
        animator->Play(state, 0, 0);
    }
}

// The friend with less health shoots at the hero. The friend with more health heals the boss, if the boss has
// less than half of his health.
void Shaft::UpdateTurrets(float dt, bool isPutridLowerHalf) {
    const quastel::Defensive &simmer = *_turrets[kSimmerIndex], &grill = *_turrets[kGrillIndex];
    const float s = simmer.CurrentHealth.value, g = grill.CurrentHealth.value;
    const Vec2 simmerGun = _gunPointSimmer->LocalPosition().XY(),
               grillGun = _gunPointGrill->LocalPosition().XY();
    const bool simmerFeeds = isPutridLowerHalf && simmer.Active && s >= g;
    const bool grillFeeds = isPutridLowerHalf && grill.Active && g >= s;
    if (s < g && simmer.Active) {
        _simmerBullets.Emit(dt, simmerGun, simmer.CurrentHealth.rate());
    }
    if (s > g && grill.Active) {
        _grillBullets.Emit(dt, grillGun, BossHealth().rate());
    }
    if (simmerFeeds) {
        _bulletFxs[0]->Emit(dt, simmerGun);
    }
    if (grillFeeds) {
        _bulletFxs[1]->Emit(dt, grillGun);
    }
    if ((s < g) != _last) {
        _simmerBullets.Delay = _grillBullets.Delay = kTurretRestTime;
        _stage.ChangePutridPose();
    }
    _last = s < g;
}

void Shaft::UpdateTurretBullets(float dt) {
    _simmerBullets.Update(dt);
    _grillBullets.Update(dt);
    for (const auto& stream : _bulletFxs) {
        if (stream->Update(dt, _stage.PutridPoint())) {
            BossHealth().value += kHealthPerHealingShot;
            BossHealth().clamp();
        }
    }
}

void Shaft::UpdateHealthBars(float dt) {
    _barProgress = std::min(_barProgress + dt / kBarFillTime, 1.0f);
    for (size_t i = 0; i < _turrets.size(); ++i) {
        RedevRadioData& health = _turrets[i]->CurrentHealth;
        health.clamp();
        if (_healthBars[i]) {
            const float shown = VisibleBarFraction(health.rate(), health.value <= 0);
            _healthBars[i]->SetLocalScale(
                {i == kBossIndex ? Lerp(_barBefore, shown, _barProgress) : shown, 1, 1});
        }
    }
}

void Shaft::FindCamera() {
    if (!_camera && Camera::Main()) {
        _camera = *Camera::Main();
    }
}

void Shaft::ZoomIn() {
    FindCamera();
    if (_camera) {
        _camera->OrthographicSize = SceneDataFinalStage::Data().cameraZoomSize;
    }
}

void Shaft::UpdateCamera() {
    FindCamera();
    if (_camera) {
        _camera->OrthographicSize =
            Lerp(_camera->OrthographicSize, SceneDataFinalStage::Data().cameraZoomSize, kZoomFraction);
    }
}

// --- Spell cards ---

bool Shaft::TurretsComeFirst() const {
    return SceneDataFinalStage::PutridStage == kWithTurrets && _spellIndex <= 1;
}

bool Shaft::CanFall(int target) const {
    if (_spellBreakDelay > 0) {
        return false;
    }
    if (IsSpellCardActive()) {
        return target == kBossIndex && _isTimeUp;
    }
    return target != kBossIndex || !TurretsComeFirst();
}

// Returns the lowest health to which hits can bring the target, or nullopt if it can be beaten now. For a
// while after a spell card, this is the boss's full health, so that hits don't hurt him.
std::optional<float> Shaft::LowestHealth(int target) const {
    if (CanFall(target)) {
        return {};
    }
    return target == kBossIndex && _spellBreakDelay > 0 ? BossHealth().max : quastel::kSparedHealth;
}

// Returns a description of the fight for the display. Before each spell card the boss's health bar fills up
// again, and a new round begins. There is only a glass lid while hits can't harm him: when he recovers from a
// spell card, and when he has lost his health before the time of the spell card is over.
BossFight Shaft::Fight() const {
    if (!GetOrDefault(_turrets, kBossIndex)) {
        return {.Left = 0};  // the stage is still loading, or the boss is beaten
    }
    const int cards = CountOf(_putridSpell), begun = _spellIndex + (IsSpellCardActive() ? 1 : 0);
    BossFight fight{.HitBox = _turrets[kBossIndex]->Collider,
                    .Body = _turrets[kBossIndex]->Bounds(),
                    .Left = BossHealth().rate(),
                    .Round = {cards + 1, cards - begun},
                    .HeroHits = quastel::CountHeroHitsOn(*_turrets[kBossIndex])};
    const bool isWorn = IsSpellCardActive() && !_isTimeUp && quastel::IsLastBlow(BossHealth().value);
    if (_spellBreakDelay > 0 || isWorn) {
        fight.Lid = isWorn ? _spellCardDuration / _putridSpell.at(static_cast<size_t>(_spellIndex))->Duration
                           : _spellBreakDelay / kBreakTime;
        fight.AdviceWhileProtected = "罩子碎掉之前，誰也打不倒！";
    } else if (IsSpellCardActive() && _isTimeUp) {
        // The time of the spell card is over, but the boss still has health. The text means: "waiting alone
        // isn't enough, hit him".
        fight.Opening = "光等不夠，去打他！";
    } else if (!IsSpellCardActive() && TurretsComeFirst()) {
        fight.AdviceWhileProtected = "罐頭在餵他！先打破罐頭！";
    }
    return fight;
}

const quastel::Defensive* Shaft::NextTarget() const {
    if (!TurretsComeFirst() || _spellBreakDelay > 0) {
        return nullptr;
    }
    if (IsSpellCardActive()) {
        return Fight().AdviceWhileProtected ? nullptr : GetOrDefault(_turrets, kBossIndex).Get();
    }
    const quastel::Defensive* next = nullptr;
    for (int i : {kSimmerIndex, kGrillIndex}) {
        const Ref<quastel::Defensive> turret = GetOrDefault(_turrets, i);  // null while the stage is loading
        if (turret && turret->Active && turret->Owner().IsActive() &&
            (!next || turret->CurrentHealth.value < next->CurrentHealth.value)) {
            next = turret.Get();
        }
    }
    return next;
}

void Shaft::TurretHit(quastel::Defensive& turret) {
    const int target = _turrets[kBossIndex].Get() == &turret ? kBossIndex : kSimmerIndex;
    if (!IsSpellCardActive() && CanFall(target) && turret.IsDead() && _spellIndex < CountOf(_putridSpell)) {
        EnterSpellCard(_spellIndex, turret);
    }
}

void Shaft::EnterSpellCard(int sceneSpellIndex, quastel::Defensive& turretToDefeat) {
    const PutridSpellCard& card = *_putridSpell.at(static_cast<size_t>(sceneSpellIndex));
    _stage.ClearBullets();
    if (SpellCardFx* picture = SpellCardFx::Instance.Get()) {
        picture->Launch("CancerMonsters_3");
    }
    _turretToDefeat = turretToDefeat;
    if (&turretToDefeat != _turrets[kBossIndex].Get()) {
        turretToDefeat.Deactivate();
        PlayTurret(turretToDefeat, "Beaten");
    }
    _spellCardDuration = card.Duration;
    _isTimeUp = false;
    _barProgress = 0;
    _barBefore = VisibleBarFraction(BossHealth().rate(), BossHealth().value <= 0);
    SetBossHealth(static_cast<float>(card.Health));
    _delayToStart = kCardDelay;
    SpellCardData::StartSpellCardBgm(kCardMusic[std::min<int>(SceneDataFinalStage::PutridStage, kAlone)]);
}

float Shaft::SpellCardProgress() {
    BossHealth().clamp();
    const PutridSpellCard& card = *_putridSpell.at(static_cast<size_t>(_spellIndex));
    return (_spellCardDuration / card.Duration + BossHealth().rate()) * 0.5f;
}

// Updates the current spell card. Its time stops shortly before the end until the boss has no health left.
void Shaft::UpdateSpellCArd(float dt) {
    SpellCardData::UpdateBgm(dt);
    const float progress = SpellCardProgress();
    _putridSpell[static_cast<size_t>(_spellIndex)]->Update(dt, _stage);
    UpdateGrayBar(progress);
    _isTimeUp = dt >= _spellCardDuration;
    if (!_isTimeUp || BossHealth().rate() <= 0) {
        _spellCardDuration -= dt;
    }
    if (DebugSwitches::CanSkip()) {
        _spellCardDuration = 0;
    }
    if (!IsSpellCardActive()) {
        SpellBreak();
    }
}

void Shaft::UpdateGrayBar(float cardDuration) {
    _stage.FindOrCache("SpellDurationBar").SetLocalScale({cardDuration, 1, 1});
}

void Shaft::SpellBreak() {
    SpellCardData::StopBgm();
    _stage.BGMFadeIn();
    if (SpellCardFx* picture = SpellCardFx::Instance.Get()) {
        picture->SpellBreakWithSfx(_stage.PutridPoint());
    }
    _putridSpell[static_cast<size_t>(_spellIndex)]->Clear();
    _stage.FindOrCache(kTimeLeft).SetActive(false);
    ++_spellIndex;
    quastel::Defensive* fallen = _turretToDefeat.Get();
    const bool isTurret = fallen && fallen != _turrets[kBossIndex].Get();
    if (_spellIndex >= static_cast<int>(_putridSpell.size())) {
        SceneDataFinalStage::PutridStage == kWithTurrets ? _stage.EnterStage2() : _stage.EnterStage3();
    } else {
        BossHealth().SetMax(_putridSpell[static_cast<size_t>(_spellIndex)]->normalHealth);
        _spellBreakDelay = kBreakTime;
        if (SceneDataFinalStage::PutridStage == kWithTurrets) {
            PlayBoss("PutridBreak");
        }
        _stage.ClearBullets();
        if (isTurret) {
            _stage
                .FindOrCache(kHealthCards[fallen == _turrets[kGrillIndex].Get() ? kGrillIndex : kSimmerIndex])
                .SetActive(false);  // hides the friend's health bar, because he will stand there himself
            SceneDataFinalStage::StartTimeline(TowerDown(*fallen), &fallen->Owner());
        }
    }
    _stage.SetBulletsToHero();
}

void Shaft::PlayTurret(const quastel::Defensive& turret, std::string_view state) {
    if (auto* animator = turret.Owner().GetAbove<Animator>()) {
        animator->Play(state, 0, 0);
    }
}

// Returns the script that plays when a friend is freed. The friend leaves food for the hero and talks to him.
std::vector<TimelineNode2> Shaft::TowerDown(quastel::Defensive& turret) {
    const auto play = [&turret](const char* state) {
        return [tin = Ref<quastel::Defensive>(turret), state] {
            if (tin) {
                PlayTurret(*tin, state);
            }
        };
    };
    const auto leavesFood = [this, place = turret.Owner().Position()] {
        Object& pack = Copy(_stage.FindOrCache("HealPack"));
        pack.SetPosition(place);
        _healPacks.emplace_back(pack);
    };
    Script script;
    script.Pause().Do(Platforms.LiftHero(turret.Bounds(), 2)).Watch(turret.Owner()).Wait(2);
    script.Call(play("Explode")).Wait(3).Call(leavesFood).Wait(2);
    script.Talk(&turret == _turrets[kGrillIndex].Get() ? "GrillTowerDown" : "SimmerTowerDown");
    script.Call(play("SimmerSaved")).Unpause().WatchHero();
    return script.Steps();
}

}  // namespace pellorin::final_boss
