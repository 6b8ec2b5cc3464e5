#include "stages/final_boss/final_stage.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numeric>
#include <stdexcept>

#include "bullets/boss_effects.h"
#include "combat/attack_formula.h"
#include "combat/battle_manager.h"
#include "components/camera_prisoner.h"
#include "dialogue/dialogues2.h"
#include "engine/main_engine.h"
#include "framework/collections.h"
#include "hero/hero_manager.h"
#include "host/animation/animator.h"
#include "host/base/random.h"
#include "host/drawing/camera.h"
#include "host/input/input.h"
#include "host/physics/collider.h"
#include "host/scene/scene.h"
#include "monsters/monster_data2.h"
#include "progress/debug_switches.h"
#include "progress/game_manager.h"
#include "progress/save_slots.h"
#include "progress/user_status.h"
#include "scene/battle_runtime.h"
#include "scene/script_nodes.h"
#include "tables/cuisines/cuisine_tables.h"
#include "tables/scenes/script.h"

namespace pellorin {
namespace {

using enum final_boss::State;
using final_boss::BulletList;
using final_boss::kPageHint;
using final_boss::kTimeLeft;

constexpr int kBulletCount = 1000;
// The fraction of the hero's falling speed that remains after each frame, during the fight and after it.
constexpr float kFallSpeedKept = 0.9f, kFallSpeedKeptAtEnd = 0.8f;
constexpr float kHeightAboveEdge = 0.5f;  // in units; the hero floats this far above the view's lower edge
// How much higher he floats on a phone, in units, because the player's thumbs cover the edge.
constexpr float kThumbHeight = 0.7f;
constexpr float kTremblingRadius = 0.01f;  // how far the camera shakes during the ending, in units
constexpr float kPlatformSpeedScale = 1.3f;
constexpr std::string_view kPoint = "_pointPutrid", kBoss = "Putrid", kDebut = "FinalBossStartDebut";
constexpr std::string_view kMusic1 = "event:/BGM/_Chpt03_FinalBoss_PhaseI",
                           kMusic2 = "event:/BGM/_Chpt03_FinalBoss_PhaseII";
constexpr const char* kSummoned[] = {"Ruin_Child", "Ruin_Angel", "Ruin_MatterReshaper"};
constexpr const char* kTalks[] = {"EnterPutridStage3", "SimmerTowerDown", "GrillTowerDown", "DefeatPutrid",
                                  "FinalBossStart",    "FinalBossStart2", "FinalBossStart3"};
constexpr std::array<std::string_view, 4> kPutridStates{"PutridCast", "PutridPoint", "PutridCast1",
                                                        "FinalBossStage2Test 1"};
constexpr std::string_view kBeatenTrigger = "_Chpt03_FinalBoss:Putrid";  // saved when Putrid is beaten

// Returns true if the final boss is beaten, but his last words aren't over yet. If the player quits before
// they are over, the hero hears them again from the beginning, and doesn't have to fight again.
bool AreLastWordsPending() {
    const redev::ISavedGame* game = redev::ISavedGame::Instance;
    return game && game->HasTriggered(kBeatenTrigger) && !Dialogues2::Named("DefeatPutrid").IsTalked();
}

}  // namespace

SceneDataFinalStage::SceneDataFinalStage() {
    RequiredScenes = Data().requiredScenes;
    _sceneLoaders.emplace_back("CuisineIconsScene");
}

std::vector<const MonsterData2*> SceneDataFinalStage::CustomMonsterData() const {
    std::vector<const MonsterData2*> monsters;
    for (const char* key : kSummoned) {
        monsters.push_back(&MonsterData2::FindByString(key));
    }
    return monsters;
}

std::vector<const Dialogues2*> SceneDataFinalStage::CustomeDias() const {
    std::vector<const Dialogues2*> dialogues;
    for (const char* key : kTalks) {
        dialogues.push_back(&Dialogues2::Named(key));
    }
    return dialogues;
}

bool SceneDataFinalStage::IsArena() {
    return PutridStage == kArena && dynamic_cast<const SceneDataFinalStage*>(SceneEvent::Current);
}

// The code for the fight finds these objects by their names, and plays these states of their animators. The
// code that builds the stage creates the objects from this list.
StageNeeds SceneDataFinalStage::Needs() const {
    struct Row {
        std::string_view Path;
        std::vector<std::string_view> States = {};
    };
    const std::string& last = Data().putridSTage3;
    const Row rows[] = {
        {kPoint},
        {Data().putridPointStage2},
        {"_gunPointSimmer"},
        {"_gunPointGrill"},
        {"FallingPlatforms"},
        {"_startingPlatform"},
        {"Top"},
        {"TopRight"},
        {"Bottom"},
        {"HealPack"},
        {"StartingTimeline"},
        {"FinalBossStartDebutHeroTransform"},
        {kDebut, {"FinalBossStartDebut_2", "FinalBossStartDebut_End", "FinalBossStartDebut_End_Absent"}},
        {kBoss,
         {"PutridCast", "PutridPoint", "PutridCast1", "FinalBossStage2Test 1", "PutridBreak", "Stage1Defeat",
          "Stage2", "Stage2Defeat"}},
        {"FinalBossStage01_SimmerTurret_0000", {"Beaten", "Explode", "SimmerSaved"}},
        {"FinalBossStage01_GrillTurret_0000", {"Beaten", "Explode", "SimmerSaved"}},
        {Data().black, {"Stage03BackGround"}},
        {last, {"PutridStage3Defeat"}},
        {"Stage03Core"},
        {Data().startingHand},
        {Data().stage3StartingPoint},
        {Data().handToTapBag},
        {Data().breakUiPaticle},
        {Data().corruptStatusUi},
        {Data().uiCanvasStage3},
        {Data().canvasFinalStage},
        {"LeftHealth"},
        {"RightHealth"},
        {"LeftHealthBar"},
        {"CenterHealthBar"},
        {"RightHealthBar"},
        {kTimeLeft},
        {"SpellDurationBar"},
        {kPageHint},
    };
    StageNeeds needs = SceneData::Needs();
    for (const Row& row : rows) {
        needs.Add(Use::Object, row.Path);
        for (std::string_view state : row.States) {
            needs.Add(Use::Animator, row.Path, state);
        }
    }
    for (const char* room : {"ShaftRoom", "ArenaRoom"}) {
        needs.Add(Use::CameraRange, room);
    }
    for (const std::string& state : Data().curroptUiStates) {
        needs.Add(Use::Object, state);
    }
    for (const final_boss::Data::Stage& stage : Data().putridStages) {
        for (const auto& action : final_boss::ToActions(stage.actions)) {
            action->AddNeeds(needs);
        }
        for (const auto& card : final_boss::ToSpells(stage.spells)) {
            card->AddNeeds(needs);
        }
    }
    needs.AddWay("_Chpt03_10_TheMemory", "");
    return needs;
}

// --- The start ---

// Resets the state of the fight if the player has loaded another saved game, or has started a new game.
void SceneDataFinalStage::ResetForOtherGame() {
    const int slot = SaveSlotsUi::SaveSlotIndex.Value();
    if (std::exchange(_slot, slot) != slot || !Dialogues2::Named("FinalBossStart").IsTalked()) {
        PutridStage = kWithTurrets;
    }
}

Routine SceneDataFinalStage::Init(BattleManager2Component& runtime) {
    ResetForOtherGame();
    _bool = false;
    _cameraToShake = nullptr;
    _offensive = CreateObject("Putrid's bullets").Add<quastel::Offensive>();
    auto hurts = std::make_shared<AttackData2>(Data().bulletDamage);
    hurts->DamageToShield = Data().bulletDamageToShield;
    _offensive->Apply(std::move(hurts));
    MatterReshaperBullets = std::make_shared<final_boss::BulletPool>("MatterReshaper_Bullet", kBulletCount);
    _putridPoint = FindOrCache(kPoint);
    _shaft.Reset();
    ReplaceActions(kWithTurrets);
    _arena.Hide();
    co_await SceneData::Init(runtime);

    _shaft.Init();
    HoldCamera("ShaftRoom");
    if (const auto* view = quastel::ClampHeroInsideCamera::Instance.Get(); view && Porting::IsMobile) {
        Object& corner = *view->LeftBotMarker;
        corner.SetLocalPosition(corner.LocalPosition() + Vec3{0, kThumbHeight});
    }
    if (AreLastWordsPending()) {
        _arena.Return();
        co_return;
    }
    const bool again = PutridStage == kAlone || (PutridStage == kArena && !_arena.HasBegun());
    PutridStage = kWithTurrets;
    if (again) {
        EnterStage2(true);
    }
    if (Dialogues2::Named("FinalBossStart").IsTalked()) {
        CrossFadeBgm(again ? kMusic2 : kMusic1, 0);
        if (auto* door = FindOrCache(kDebut).Get<Animator>()) {
            door->Play("FinalBossStartDebut_End_Absent");
        }
    } else {
        _shaft.ShowTurrets(false);  // hidden until the boss catches the two friends
        StartTimeline(Opening(), &FindOrCache("StartingTimeline"));
    }
}

std::vector<TimelineNode2> SceneDataFinalStage::Opening() {
    Script script;
    script.Do(std::make_shared<HideHero>()).Pause().Watch(FindOrCache(kBoss));
    script.Call([this] { _shaft.ShowTurrets(false); }).Wait(4).Talk("FinalBossStart").Wait(2);
    script.Watch(FindOrCache("FinalBossStartDebutHeroTransform")).Talk("FinalBossStart2").Wait(1);
    script.PlayOn(kDebut, "FinalBossStartDebut_2").Wait(1).Do(std::make_shared<ShowHero>());
    script.WatchHero().Wait(1).Talk("FinalBossStart3").Music(kMusic1);
    script.PlayOn(kDebut, "FinalBossStartDebut_End").Wait(4);
    script.Call([this] { _shaft.ShowTurrets(true); }).Unpause();
    return script.Steps();
}

void SceneDataFinalStage::StartTimeline(std::vector<TimelineNode2> steps, Object* root) {
    BattleManager2Component::StartTimeline(std::move(steps), root, MainEngine::Instance());
}

void SceneDataFinalStage::HoldCamera(std::string_view room) {
    const auto* area = FindOrCache(room).Get<Collider>();
    if (CameraPrisoner* prisoner = CameraPrisoner::TheActive.Get(); prisoner && area) {
        prisoner->BottomLeft = area->Bounds().min;
        prisoner->TopRight = area->Bounds().max;
    }
}

// Gives the hero back the weapons and dishes that the arena has taken, unless he goes to another stage after
// his victory. Removes the boss's actions, because their objects are destroyed together with the scene.
void SceneDataFinalStage::Destroy() {
    SceneData::Destroy();
    const bool goesOn = PutridStage == kEnd && quastel::BattleManager::IsSceneTransported;
    if (!goesOn) {
        UserStatus::Current().RestoreBuilds();
    }
    _putridActions.clear();
    _shaft.Leave();
}

// --- A frame ---

void SceneDataFinalStage::Update(float dt) {
    SceneData::Update(dt);
    for (SceneLoader& loader : _sceneLoaders) {
        loader.Update();
    }
    if (!_bool && IHero::Instance && IHero::Instance->Defender()) {
        _bool = true;
        SetBulletsToHero();
    }
    SlowTheFall();
    DebugKeys();
    if (PutridStage == kEnd) {
        return Tremble();  // after the fight a script controls the stage, and only the camera still shakes
    }
    ClampHeroInRange(dt);  // needed during a script, too, because otherwise the hero would fall out of view
    if (Timeline::IsAnyPlaying()) {
        return;
    }
    switch (PutridStage) {
        case kWithTurrets:
            return _shaft.UpdateStage0(dt, 1, true);
        case kAlone:
            return _shaft.UpdateStage0(dt, kPlatformSpeedScale, false);
        default:
            return _arena.UpdateStage3(dt);
    }
}

void SceneDataFinalStage::SlowTheFall() {
    IHero* hero = IHero::Instance.Get();
    if (hero && hero->Velocity().y < 0) {
        hero->SetVelocity(hero->Velocity() *
                          Vec2{1, PutridStage == kEnd ? kFallSpeedKeptAtEnd : kFallSpeedKept});
    }
}

void SceneDataFinalStage::DebugKeys() {
    if (!DebugSwitches::DebugMode()) {
        return;
    }
    if (KeyDown(KeyCode::Alpha0)) {
        EnterStage2();
    } else if (KeyDown(KeyCode::Alpha9)) {
        EnterStage3();
    } else if (KeyDown(KeyCode::Alpha8)) {
        Win();
    }
}

// Keeps the hero in view. At the lower edge of the view he floats, and can jump and dash again.
void SceneDataFinalStage::ClampHeroInRange(float dt) {
    const auto* view = quastel::ClampHeroInsideCamera::Instance.Get();
    quastel::HeroManager* hero = quastel::HeroManager::Instance.Get();
    if (!view || !hero) {
        return;
    }
    const float lowest = view->BotttomLeft().y + kHeightAboveEdge;
    _doesHeroFloat = hero->WorldPosition().y < lowest;
    if (!_doesHeroFloat) {
        return;
    }
    hero->SetWorldPosition({hero->WorldPosition().x, lowest});
    hero->RemoveTheGround();  // otherwise a platform that leaves the view would carry the hero along
    // There is no ground here. If a hit pushed the hero, he would glide on for ever, so this slows him down.
    const bool goesSomewhere = hero->Locomotion->Enabled() || hero->IsDashing() ||
                               hero->HeroAnimationDelegate->isRolling() || hero->Defensive->PullingTo;
    if (!goesSomewhere) {
        constexpr float kBrakingPerSecond = 4;  // exponent: the speed falls to e^-4, or 2 %, in a second
        hero->SetVelocity(hero->Velocity() * Vec2{std::exp(-kBrakingPerSecond * dt), 1});
    }
    if (auto& hammer = CuisineData2List_c3::FallingHammer; hammer.IsFalling()) {
        hammer.Land(*hero);  // otherwise the hero wouldn't react to any key until he lands on a platform
    }
    if (auto* jump = hero->Owner().GetBelow<quastel::AirJumpOnece>(true)) {
        jump->ResetJumpCount();
    }
    hero->RefillDashingCount();
}

void SceneDataFinalStage::Tremble() {
    if (!_cameraToShake && Camera::Main()) {
        _cameraToShake = Camera::Main()->Owner();
        _cameraLocalPosition = _cameraToShake->LocalPosition();
    }
    if (_cameraToShake) {
        _cameraToShake->SetLocalPosition(_cameraLocalPosition + RandomInBall() * kTremblingRadius);
    }
}

// --- From one state to the next ---

void SceneDataFinalStage::EnterStage2(bool again) {
    _shaft.ShowTurrets(false);
    _shaft.ZoomIn();
    _shaft.SetBossHealth(Data().putridStages.at(kAlone).spells.at(0).normalHealth);
    ReplaceActions(kAlone);
    _shaft.ReplaceSpells(kAlone);
    ClearBullets();
    Script script;
    script.Pause();
    if (!again) {  // if the hero has died and continues, he has already seen this part
        script.Watch(FindOrCache(kBoss)).PlayOn(kBoss, "Stage1Defeat");
        script.Do(_shaft.Platforms.LiftHero(_shaft.Fight().Body, 11));
    }
    script.PlayOn(kBoss, "Stage2").Music(kMusic2).Wait(again ? 1.0f : 4.0f);
    Object& display = FindOrCache("CanvasFinalStage");
    script.Call([&display] { display.SetActive(true); }).Unpause().WatchHero();
    StartTimeline(script.Steps(), &FindOrCache(kBoss));
    display.SetActive(false);
    PutridStage = kAlone;
    SetBulletsToHero();
}

void SceneDataFinalStage::EnterStage3() {
    _shaft.End();
    _arena.Enter();
}

void SceneDataFinalStage::Win() {
    if (redev::ISavedGame::Instance) {
        redev::ISavedGame::Instance->SaveTriggered(kBeatenTrigger);
    }
    DestroyActions();
    PutridStage = kEnd;
    if (SpellCardFx* burst = SpellCardFx::Instance.Get()) {
        burst->SpellBreak(HeroPosition());
    }
    if (CameraPrisoner* room = CameraPrisoner::TheActive.Get()) {
        room->FreeBorder();
    }
    for (std::string_view display : {std::string_view(Data().uiCanvasStage3), kTimeLeft, kPageHint}) {
        FindOrCache(display).SetActive(false);
    }
    AchievementManager::GainAchievement(Achievement::NEW_ACHIEVEMENT_Putrid_Boss);
    Script script;
    script.Music("event:/EnvironmentAmbiences/DeepRuins").Pause();
    script.Watch(FindOrCache(Data().stage3StartingPoint)).Wait(2);
    script.PlayOn(Data().putridSTage3, "PutridStage3Defeat").Wait(19).Talk("DefeatPutrid");
    script.Leave("_Chpt03_10_TheMemory").Wait(10).Unpause();
    StartTimeline(script.Steps(), nullptr);
}

// --- For the boss's actions and cards ---

Object& SceneDataFinalStage::FindOrCache(std::string_view name) {
    auto cached = _findOrCache.find(name);
    if (cached != _findOrCache.end() && cached->second) {
        return *cached->second;
    }
    Object* found = host::Find(name);
    if (!found) {
        throw std::invalid_argument("the last stage has no " + std::string(name));
    }
    _findOrCache.insert_or_assign(std::string(name), *found);
    return *found;
}

Vec2 SceneDataFinalStage::PutridPoint() const {
    return _putridPoint->Position().XY();
}

Vec2 SceneDataFinalStage::PutridPointStage2() {
    return FindOrCache(Data().putridPointStage2).LocalPosition().XY();
}

Vec2 SceneDataFinalStage::HeroPosition() {
    return IHero::Instance ? IHero::Instance->WorldPosition() : Vec2{};
}

void SceneDataFinalStage::ChangePutridPose() {
    static std::vector<std::string_view> sorted(kPutridStates.begin(), kPutridStates.end());
    static size_t indexPose = 0;
    const std::string_view pose = sorted[indexPose++];
    Object& boss = FindOrCache(kBoss);
    if (auto* animator = boss.Get<Animator>()) {
        animator->Play(pose, 0, 0);
    }
    boss.SetLocalScale({HeroPosition().x > boss.Position().x ? -1.0f : 1.0f, 1, 1});
    if (indexPose >= sorted.size()) {
        sorted.assign(kPutridStates.begin(), kPutridStates.end());
        std::erase(sorted, pose);
        Shuffle(sorted);
        indexPose = 0;
    }
}

// --- The boss's actions ---

void SceneDataFinalStage::DestroyActions() {
    for (const auto& action : _putridActions) {
        action->Destroy();
    }
    _putridActions.clear();
}

void SceneDataFinalStage::ReplaceActions(int stage) {
    DestroyActions();
    _putridActions = final_boss::ToActions(Data().putridStages.at(static_cast<size_t>(stage)).actions);
    for (const auto& action : _putridActions) {
        action->Init(stage + 1, *this);
    }
}

void SceneDataFinalStage::UpdateActions(float dt, bool visible) {
    if (_currentActionindex >= CountOf(_putridActions)) {
        _currentActionindex = 0;
        return;
    }
    // `IsDone` also updates the action, so it must be called even while the boss is out of view.
    final_boss::PutridAction& current = *_putridActions[static_cast<size_t>(_currentActionindex)];
    if (!current.IsDone(dt, *this) || !visible) {
        return;
    }
    current.CooldownCounter = static_cast<float>(current.Cooldown());
    _currentActionindex = GetNextActionIndex();
    if (PutridStage == kWithTurrets) {
        ChangePutridPose();
    }
    _putridActions[static_cast<size_t>(_currentActionindex)]->Enter(*this);
}

void SceneDataFinalStage::UpdateAllActions(float dt) {
    for (const auto& action : _putridActions) {
        action->Update(dt, *this);
        action->CooldownCounter -= dt;
    }
}

// Chooses one of the actions that are ready, at random. If none is ready, chooses one of all actions. Doesn't
// choose the current action again if there is another one.
int SceneDataFinalStage::GetNextActionIndex() const {
    std::vector<int> order(_putridActions.size());
    std::iota(order.begin(), order.end(), 0);
    Shuffle(order);
    std::ranges::partition(order, [this](int index) {
        return _putridActions[static_cast<size_t>(index)]->CooldownCounter <= 0;
    });
    return order[0] == _currentActionindex && order.size() > 1 ? order[1] : order[0];
}

// --- The boss's bullets ---

void SceneDataFinalStage::SetBulletsToHero() {
    BulletList bullets{MatterReshaperBullets};
    for (const auto& action : _putridActions) {
        AddRangeNonAlloc(bullets, action->Bullets());
    }
    AddRangeNonAlloc(bullets, _shaft.Bullets());
    final_boss::SetHeroBullets(std::move(bullets));
}

void SceneDataFinalStage::ClearBullets() {
    for (const auto& action : _putridActions) {
        action->BulletClear();
    }
    MatterReshaperBullets->ClearBullets();
    _shaft.ClearBullets();
}

bool SceneDataFinalStage::TriggerBullets(Vec2 worldPosition, const BulletList& bullets,
                                         quastel::Defensive* instanceDefensive, float radius) {
    for (const std::shared_ptr<final_boss::BulletPool>& pool : bullets) {
        if (!pool->IsAlive()) {
            continue;
        }
        for (final_boss::Bullet& bullet : pool->Bullets()) {
            if (!bullet.active || (bullet.position - worldPosition).LengthSquared() > radius * radius) {
                continue;
            }
            if (instanceDefensive && bullet.birthDuration <= 0 && _offensive) {
                _offensive->SetPositionFrom(bullet.position);
                quastel::AttackFormulaManager::Instance().Push(*_offensive, *instanceDefensive);
            }
            bullet.GetOff();
            return true;
        }
    }
    return false;
}

}  // namespace pellorin
