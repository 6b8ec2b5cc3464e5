#include "stages/tower_defence.h"

#include <fmt/format.h>

#include <algorithm>

#include "combat/defensive.h"
#include "dialogue/dialogues2.h"
#include "dialogue/last_words.h"
#include "engine/extension.h"
#include "engine/main_engine.h"
#include "hero/hero_manager.h"
#include "host/base/random.h"
#include "host/input/input.h"
#include "host/scene/scene.h"
#include "monsters/monster_data2.h"
#include "monsters/monster_list.h"
#include "monsters/stage_monsters.h"
#include "progress/debug_switches.h"
#include "scene/battle_runtime.h"
#include "scene/exits.h"
#include "scene/play_animator_state.h"
#include "tables/scenes/script.h"
#include "ui/chapter/boss_advice.h"
#include "world/ground_checks.h"

namespace pellorin {
namespace {

// --- A wave ---
// Seconds between two waves; seconds after which the next wave comes in any case.
constexpr float kWavePause = 2, kMaxWaveTime = 30;
// The pot that is attacked loses health while it is out of view: first when the wave has lasted for
// kFirstDamageDelay seconds, and then every kNextDamageDelay seconds.
constexpr float kFirstDamageDelay = 5, kNextDamageDelay = 3;
// how much health the pot loses each time, as a fraction of its full health
constexpr float kDamageFraction = 0.05f;
// in units; the wave is over when no living monster is nearer to the pot than this
constexpr float kMaxDistanceFromPot = 4;
// These monsters appear in each wave.
constexpr const char* kMinions[] = {"NewTypeCrawler", "NewTypePolyp", "Ruin_WallClimber"};
constexpr int kMinionsPerWave = 3;

// For the first kFillingTime seconds of the siege, each pot gains this fraction of its full health per
// second.
constexpr float kFillingTime = 5, kHealthPerSecond = 0.3f;
// In square units. The hero heals a pot if the square of his distance from it is at most this.
constexpr float kHealingDistanceSquared = 0.3f;
constexpr Vec2 kSparkInterval{0.1f, 0.2f};  // shortest and longest time between two sparks, in seconds

// kSiegeViewScale: size of the view during the siege, relative to the usual view. kZoomFraction: fraction of
// the remaining difference by which the camera zooms in each frame.
constexpr float kSiegeViewScale = 2.5f / 2.25f, kZoomFraction = 0.05f;
constexpr float kMarkPadding = 150;  // points between the screen's edge and the mark of a pot out of view

constexpr std::string_view kCanvas = "CanvasTowerDefence", kWarn = "CanvasTowerDefence/Warn",
                           kBars = "CanvasTowerDefence/Pots", kDisplay = "_myPotUiRoot",
                           kTitle = "_myPotUiRoot/Title", kProgress = "_MyPotProgress", kPutIn = "_putinFx",
                           kMyPot = "_MyPot", kSpark = "FX_Heal_Big", kSpeedUp = "SpeedUp",
                           kSpeedUpPlace = "_speedUpCandyRoot", kExit = "TalkToExit";
constexpr const char *kAllies = "ReenForcePerformance", *kAlliesCall = "Reenforce",
                     *kAlliesPlace = "ReenforcePosition";
constexpr std::string_view kHelpers[] = {"PlantBoss_Hero", "SpearCorn", "Tomato"};
constexpr const char *kWaitingClip = "TDTower", *kWinningClip = "TDTowerWin", *kDyingClip = "TDTowerDie";
constexpr const char* kStates[] = {"TDTowHealth_0", "TDTowerHealth_1", "TDTowerHealth_2", "TDTowerHealth_3"};

std::array<PotToDefence, 3> MakePots() {
    return {{{"PotLeft", "TDSpawningPoint (6)", "_WarnLeft", "_SimmerProduction", "_ReadyLeft", 10},
             {"PotTop", "TDSpawningPoint", "_WarnUP", "_NickleProduciton", "_ReadyCenter", 20},
             {"PotRight", "TDSpawningPoint (13)", "_WarnRight", "_GrillProduction", "_ReadyRight", 30}}};
}

// Stuns all enemies while a script runs. Otherwise they would gather around the hero, who can't move.
void StunEnemies() {
    constexpr float kMoveDelay = 0.5f;  // how many seconds the enemies stay stunned after the script
    for (const Ref<Monster>& monster : Monster::monsters) {
        if (monster && !monster->isHeroFaction() && !monster->IsDead()) {
            monster->Defensive->StunDuration = kMoveDelay;
        }
    }
}

void Begin(const Script& script, Object* root = nullptr) {
    BattleManager2Component::StartTimeline(script.Steps(), root, MainEngine::Instance());
}

}  // namespace

// --- The stage's description ---

const std::shared_ptr<TalkToStartTimeline>& SceneDataTowerDefence::TalkToStart() {
    static const auto start = [] {
        Script script;
        script.Pause()
            .Wait(1)
            .Talk("TowDenceStart")
            .Wait(1)
            .Unpause()
            .Do(std::make_shared<StartTowerDefence>());
        auto made = std::make_shared<TalkToStartTimeline>();
        for (const TimelineNode2& step : script.Steps()) {
            made->Timeline.push_back(step.Content);
        }
        return made;
    }();
    return start;
}

std::vector<const Dialogues2*> SceneDataTowerDefence::CustomeDias() const {
    return {&Dialogues2::Named("TowerDefenceEnd"), &Dialogues2::Named("TowerDefenceReenforce"),
            &Dialogues2::Named("TowerDefenceReenforce2")};
}

std::vector<const MonsterData2*> SceneDataTowerDefence::CustomMonsterData() const {
    std::vector<const MonsterData2*> monsters;
    const auto add = [&](const MonsterData2* monster) {
        if (std::ranges::find(monsters, monster) == monsters.end()) {
            monsters.push_back(monster);
        }
    };
    for (const TDTimeNode& wave : TdTimeNodes()) {
        std::ranges::for_each(wave.Monsters, add);
    }
    for (std::string_view ally : kHelpers) {
        add(&MonsterData2::FindByString(ally));
    }
    return monsters;
}

StageNeeds SceneDataTowerDefence::Needs() const {
    StageNeeds needs = SceneData::Needs();
    for (const PotToDefence& pot : MakePots()) {
        for (const char* state :
             {kWaitingClip, kStates[0], kStates[1], kStates[2], kStates[3], kDyingClip, kWinningClip}) {
            needs.Add(Use::Animator, pot.Path, state);
        }
        for (std::string_view part :
             {pot.SpawningParent, pot.WarnIcon, pot.ProductionName, pot.ReadySymbolPath}) {
            needs.Add(Use::Object, part);
        }
    }
    needs.Add(Use::Area, kMyPot);
    for (std::string_view part : {kWarn, kBars, kTitle, kProgress, kPutIn, kSpark, kSpeedUp, kSpeedUpPlace}) {
        needs.Add(Use::Object, part);
    }
    needs.Add(Use::Object, kAlliesCall);
    needs.Add(Use::Object, kAlliesPlace);
    needs.Add(Use::Animator, kAllies, "Reenforce");
    needs.Add(Use::Animator, kAllies, "Clear");
    needs.Add(Use::Object, "SeeedUpFx");  // the effect of the sweet that makes the hero faster
    return needs;
}

// --- The start ---

Routine SceneDataTowerDefence::Init(BattleManager2Component& runtime) {
    SetUp();
    co_await SceneData::Init(runtime);
    _talkToExit->SetActive(false);
    TalkToStart()->Interact(*MainEngine::Instance());
}

void SceneDataTowerDefence::SetUp() {
    _won = false;
    _myPotProgress = 0;
    _timeline.clear();
    _currentIndex = 0;
    _lastPot = nullptr;
    TakeDishFromHero();
    _talkToExit = host::Find(kExit);
    _speedUpPoint = host::Find(kSpeedUpPlace);
    _speedPrefab = host::Find(kSpeedUp);

    Object& myPot = *host::Find(kMyPot);
    myPot.GetBelow<Collider>()->IsTrigger = true;
    myPot.GetOrAdd<Body>().Kind = BodyKind::Kinematic;
    myPot.Add<MyPotTrigger>();
    const Object& spark = *host::Find(kSpark);
    for (HealingFx& each : _healingFx) {
        each = {.Root = Copy(spark)};
        each.Root->SetLocalScale({0.5f, 0.5f, 0.5f});
    }
    _pots = MakePots();
    for (PotToDefence& pot : _pots) {
        pot.Bind();
    }
    SetUpDisplay();
}

void SceneDataTowerDefence::SetUpDisplay() {
    _canvasRoot = host::Find(kCanvas)->Get<Rect>();
    _myPotProgressUi = host::Find(kProgress)->Get<Rect>();
    _myPotProgressUi->Owner().SetLocalScale({0, 1, 1});
    _uiMyPotRoot = host::Find(kDisplay);
    _uiMyPotRoot->SetActive(false);
    _putingFx = host::Find(kPutIn);
    _putingFx->SetActive(false);

    const Object& warn = *host::Find(kWarn);
    const Object& bars = *host::Find(kBars);
    for (size_t i = 0; i < _pots.size(); ++i) {
        Object& mark = Copy(warn, warn.Parent());
        auto& image = *mark.Get<Image>();
        image.Look = host::Find(_pots[i].WarnIcon)->Get<Image>()->Look;
        image.SetNativeSize();
        _pots[i].Ui = PotUi(*bars.Child(i), mark.Get<Rect>()->SetAnchor({0, 0}));
        _pots[i].Ui.Root->SetActive(false);
        GetOff(mark);
    }
}

void StartTowerDefence::Enter(const TimelinePlace& place) {
    if (auto* stage = dynamic_cast<SceneDataTowerDefence*>(SceneEvent::Current)) {
        stage->Start();
        if (place.root) {
            Destroy(place.root->Get<Collider>());
        }
    }
}

void SceneDataTowerDefence::Start() {
    for (PotToDefence& pot : _pots) {
        pot.Ui.Root->SetActive(true);
        pot.SetHealthRate(1);
    }
    _timeline = TdTimeNodes();
    _starFxDuration = kFillingTime;
    _delayBetween = 0;
    _nextDuration = kMaxWaveTime;
    _lastPot = &GetPot();
    _uiMyPotRoot->SetActive(true);
}

// Returns the pot that will be attacked next. It is a random pot that is out of view or, if all are in view,
// any pot.
PotToDefence& SceneDataTowerDefence::GetPot() {
    std::vector<PotToDefence*> hidden;
    for (PotToDefence& pot : _pots) {
        if (!pot.IsVisible) {
            hidden.push_back(&pot);
        }
    }
    return hidden.empty() ? _pots[static_cast<size_t>(RandomRange(0, static_cast<int>(_pots.size())))]
                          : *hidden[static_cast<size_t>(RandomRange(0, static_cast<int>(hidden.size())))];
}

// --- A frame ---

void SceneDataTowerDefence::Update(float dt) {
    if (Timeline::IsAnyPlaying()) {
        StunEnemies();
    }
    if (_timeline.empty() || Timeline::IsAnyPlaying() || _won) {
        if (_camera) {
            ZoomTo(_originalSize);
        }
        return;
    }
    PressDebugKeys();
    if (_starFxDuration > 0) {
        _starFxDuration -= dt;
        for (const PotToDefence& pot : _pots) {
            pot.SetHealthRate(pot.HealthRate() + kHealthPerSecond * dt);
        }
    }
    for (HealingFx& spark : _healingFx) {
        spark.Update(dt);
    }
    for (PotToDefence& pot : _pots) {
        UpdatePot(pot, dt);
    }
    _delayBetween -= dt;
    if (!_camera) {
        _camera = Camera::Main();
        _originalSize = _camera->OrthographicSize;
        if (const ClampHeroInsideCamera* view = ClampHeroInsideCamera::Instance.Get()) {
            _originalCorner = view->TopRightMarker->LocalPosition().XY();
        }
    }
    ZoomTo(kSiegeViewScale * _originalSize);
    if (_delayBetween <= 0) {
        UpdateWave(dt);
    }
    SceneData::Update(dt);
}

// Zooms by one step. The area in which the hero must stay grows together with the view.
void SceneDataTowerDefence::ZoomTo(float size) {
    _camera->OrthographicSize += (size - _camera->OrthographicSize) * kZoomFraction;
    if (const ClampHeroInsideCamera* view = ClampHeroInsideCamera::Instance.Get()) {
        const Vec2 corner = _originalCorner * (_camera->OrthographicSize / _originalSize);
        view->TopRightMarker->SetLocalPosition(corner);
        view->LeftBotMarker->SetLocalPosition(corner * -1);
    }
}

void SceneDataTowerDefence::PressDebugKeys() {
    if (!DebugSwitches::DebugMode()) {
        return;
    }
    if (KeyDown(KeyCode::Backslash)) {
        End();
    }
    if (KeyDown(KeyCode::Backspace)) {
        _pots[static_cast<size_t>(RandomRange(0, static_cast<int>(_pots.size())))].SetHealthRate(0);
    }
    if (KeyDown(KeyCode::Alpha0)) {
        for (PotToDefence& pot : _pots) {
            pot.CookingDuration = 0.1f;
        }
    }
    if (KeyDown(KeyCode::F12) && MonsterList::Instance().Count() == 0) {
        _nextDuration = 0;
    }
    if (DebugSwitches::WillNotDie()) {
        for (const PotToDefence& pot : _pots) {
            pot.SetHealthRate(1);
        }
    }
}

std::string_view SceneDataTowerDefence::GetState(float currentHealthRate) {
    return currentHealthRate >= 1                          ? kStates[3]
           : currentHealthRate > 0.7f                      ? kStates[2]
           : currentHealthRate > PotToDefence::kNearlyLost ? kStates[1]
                                                           : kStates[0];
}

Vec2 SceneDataTowerDefence::GetAnchordPosition(Vec3 rootPosition, const Rect& canvasRoot, float padding) {
    constexpr float kCardsHeight = 60;  // height of the pots' bars at the upper edge of the screen, in points
    const Vec2 place = Camera::Main()->WorldToScreen(rootPosition);
    return Vec2{std::clamp(place.x, padding, kScreenSize.x - padding) / kScreenSize.x,
                std::clamp(place.y, padding, kScreenSize.y - padding - kCardsHeight) / kScreenSize.y} *
           canvasRoot.Size();
}

void SceneDataTowerDefence::UpdatePot(PotToDefence& pot, float dt) {
    const Vec2 hero = HeroManager::Instance->WorldPosition();
    const bool isAtPot =
        pot.IsVisible && (pot.Root->Position().XY() - hero).LengthSquared() < kHealingDistanceSquared;
    if (isAtPot && pot.HealthRate() < 1 && (_nextHealCounter -= dt) <= 0) {
        _healingFx[_indexHealing].Launch(hero, pot);
        _indexHealing = (_indexHealing + 1) % _healingFx.size();
        _nextHealCounter = RandomRange(kSparkInterval.x, kSparkInterval.y);
    }
    pot.Cook(dt);
    pot.UpdateBars(dt);
    if (pot.IsLost()) {
        Lose(pot);
    }
    pot.Animator->Play(GetState(pot.HealthRate()));
    if (pot.IsVisible) {
        GetOff(pot.ReadySymbol->Owner());
    } else if (pot.CookingDuration <= 0) {
        pot.ReadySymbol->SetAnchoredPosition(
            GetAnchordPosition(pot.Root->Position(), *_canvasRoot, kMarkPadding));
    }
}

// --- The waves ---

void SceneDataTowerDefence::UpdateWave(float dt) {
    TDTimeNode& wave = _timeline[_currentIndex];
    wave.DamageDelay -= dt;
    _nextDuration -= dt;
    if (wave.DamageDelay <= 0 && !_lastPot->IsVisible) {
        wave.DamageDelay = kNextDamageDelay;
        _lastPot->SetHealthRate(_lastPot->HealthRate() - kDamageFraction);
    }
    if (wave.IsDone || _nextDuration <= 0) {
        BeginNextWave();
        return;
    }
    if (!wave.LiveMonsters) {
        Spawn(wave);
    }
    Rect& mark = *_lastPot->Ui.WarnMark;
    if (_lastPot->IsVisible) {
        GetOff(mark.Owner());
    } else {
        mark.SetAnchoredPosition(GetAnchordPosition(_lastPot->Root->Position(), *_canvasRoot, kMarkPadding));
    }
    wave.IsDone = !AnyNear(wave);
}

void SceneDataTowerDefence::BeginNextWave() {
    GetOff(_lastPot->Ui.WarnMark->Owner());
    _currentIndex = (_currentIndex + 1) % _timeline.size();
    if (_currentIndex >= 2 && _timeline[_currentIndex - 2].LiveMonsters) {
        for (const Ref<Monster>& monster : *_timeline[_currentIndex - 2].LiveMonsters) {
            if (monster) {
                monster->Destroy();
            }
        }
    }
    TDTimeNode& wave = _timeline[_currentIndex];
    wave.DamageDelay = kFirstDamageDelay;
    wave.LiveMonsters.reset();
    wave.IsDone = false;
    _delayBetween = kWavePause;
    _nextDuration = kMaxWaveTime;
    _lastPot = &GetPot();

    Object& candy = Copy(*_speedPrefab);
    candy.SetPosition(_speedUpPoint->Position());
    SpeedUp::Create(candy);
}

void SceneDataTowerDefence::Spawn(TDTimeNode& wave) const {
    std::vector<Ref<Monster>>& monsters = wave.LiveMonsters.emplace();
    const auto create = [&](MonsterData2& kind, const Object& place, std::string name) {
        Monster& monster = StageMonsters::Instance().Create(kind, place.Position().XY(), std::move(name));
        if (monster.IsValid()) {
            monsters.emplace_back(monster);
        }
    };
    const auto& points = _lastPot->Points;
    for (size_t i = 0; i < wave.Monsters.size(); ++i) {
        const auto point = static_cast<size_t>(RandomRange(0, static_cast<int>(points.size())));
        create(*wave.Monsters[i], *points[point], fmt::format("{}-{}", _currentIndex, i));
    }
    for (int i = 0; i < kMinionsPerWave; ++i) {
        const char* kind = kMinions[RandomRange(0, static_cast<int>(std::size(kMinions)))];
        create(MonsterData2::FindByString(kind), *_lastPot->Root, "minios");
    }
}

bool SceneDataTowerDefence::AnyNear(const TDTimeNode& wave) const {
    const Vec2 pot = _lastPot->Root->Position().XY();
    return std::ranges::any_of(*wave.LiveMonsters, [&](const Ref<Monster>& monster) {
        return monster && !monster->IsDead() &&
               (monster->WorldPosition() - pot).LengthSquared() <= kMaxDistanceFromPot * kMaxDistanceFromPot;
    });
}

// --- Deliveries, and how it ends ---

// Puts the dish that the hero carries into his pot. Does nothing while a script is running: the monsters may
// have just destroyed a pot, and then the hero has already lost.
void SceneDataTowerDefence::Deliver() {
    if (_won || Timeline::IsAnyPlaying()) {
        return;
    }
    TakeDishFromHero();
    if (++_myPotProgress == ReinforceProgress) {
        Reinforce();
    }
    const float progress = static_cast<float>(_myPotProgress) / static_cast<float>(MyPotProgressMax);
    _myPotProgressUi->Owner().SetLocalScale({progress, 1, 1});
    if (_myPotProgress >= MyPotProgressMax) {
        End();
    }
    _putingFx->SetActive(false);
    _putingFx->SetActive(true);
}

// Runs a script in which the allies arrive. Nothing can hurt the hero meanwhile.
void SceneDataTowerDefence::Reinforce() {
    const auto spare = [](bool on) { return [on] { HeroManager::Instance->Defender()->isSandBag = on; }; };
    Object& place = *host::Find(kAlliesPlace);
    const Vec2 at = place.Position().XY();
    Script script;
    script.Call(spare(true)).Pause().Wait(2).Talk("TowerDefenceReenforce").Watch(place);
    script.PlayOn(kAllies, "Reenforce").Wait(3);
    script.Music("event:/BGM/_Chpt03_towerDefence_PtB").Talk("TowerDefenceReenforce2");
    script.WatchHero();
    script.Do(std::make_shared<SpawnAlly>("Tomato", at))
        .Do(std::make_shared<SpawnAlly>("PlantBoss_Hero", at));
    script.PlayOn(kAllies, "Clear").Unpause().Call(spare(false));
    Begin(script, host::Find(kAlliesCall));
}

// Ends the siege: removes all enemies and allies, and starts the last dialogue.
void SceneDataTowerDefence::End() {
    LastWords::Begin(*CustomeDias().front());
    Monster::KillAllEnemy();
    const std::vector<Ref<Monster>> helpers(MonsterList::Instance().begin(), MonsterList::Instance().end());
    for (const Ref<Monster>& helper : helpers) {
        if (helper && std::ranges::find(kHelpers, helper->MonsterData.Key()) != std::end(kHelpers)) {
            helper->Destroy();
        }
    }
    _won = true;
    for (const PotToDefence& pot : _pots) {
        pot.Animator->Play(kWinningClip);
        pot.Prouction->Owner().SetActive(false);  // the hero doesn't need this dish any more
        GetOff(pot.Ui.WarnMark->Owner());
    }
    Script script;
    script.Pause().Wait(2).Silence().Talk(CustomeDias().front()->Key).Unpause();
    Begin(script);
    _talkToExit->SetActive(true);
    if (_canvasRoot) {
        _canvasRoot->Owner().SetActive(false);
    }
    AchievementManager::GainAchievement(Achievement::NEW_ACHIEVEMENT_legendaryDish);
}

void SceneDataTowerDefence::Lose(const PotToDefence& pot) {
    if (ClampHeroInsideCamera* view = ClampHeroInsideCamera::Instance.Get()) {
        view->SetEnabled(false);  // otherwise the hero would be moved to the pot, which the camera will show
    }
    constexpr float kReadingTime = 5;  // seconds
    BossAdvice::SayAbove("鍋子翻了！三口都要守住！", kReadingTime, BossAdvice::kBelowCards);
    Script script;
    script.Pause().Watch(*pot.Root).Wait(1).Play(kDyingClip, pot.Path).Wait(2);
    script.Do(std::make_shared<ReloadScene>());
    Begin(script);
}

void SceneDataTowerDefence::Destroy() {
    _timeline.clear();
    SceneData::Destroy();
}

}  // namespace pellorin
