#include "stages/escort.h"

#include <algorithm>
#include <cmath>

#include "combat/battle_manager.h"
#include "combat/defensive.h"
#include "combat/hurt_modules.h"
#include "combat/offensive.h"
#include "combat/trigger_attack.h"
#include "components/game/sfx.h"
#include "dialogue/dialogues2.h"
#include "framework/timers.h"
#include "hero/hero_manager.h"
#include "host/base/log.h"
#include "host/base/random.h"
#include "host/input/input.h"
#include "host/scene/scene.h"
#include "monsters/monster_data2.h"
#include "progress/debug_switches.h"
#include "progress/game_manager.h"
#include "scene/battle_area.h"
#include "scene/scene_utilities.h"
#include "ui/chapter/battle_ui_manager.h"
#include "ui/chapter/battle_ui_remake.h"
#include "ui/chapter/boss_advice.h"
#include "ui/chapter/hud_parts.h"

namespace pellorin::Stage_Chpt02_mountain_C04 {
namespace {

constexpr const char *kMission = "MissionSaveingGrill", *kDrive = "Sprite";
constexpr const char *kCar = "VineSaveingGrill/[Keyed]Drivning/CarDriving",
                     *kFlying = "VineSaveingGrill/[Keyed]Flying/CarFlying", *kRam = "DashAttack",
                     *kTurret = "Turret", *kReceiver = "DamageReciver", *kRoof = "Platform/OneWayPrefab";
constexpr const char *kBar = "Canvas_Escorting/CarHealthShaker",
                     *kValue = "Canvas_Escorting/CarHealthShaker/CarHealth/Value/ValueCurrent",
                     *kDelta = "Canvas_Escorting/CarHealthShaker/CarHealth/Value/ValueDelta";
constexpr const char *kRoomAfterWin = "CameraPrisonerAfterWin", *kArrival = "Savepoint_RecycleBin (1)";
constexpr const char* kChaser = "CancerSythe";
constexpr const char* kWreckClip = "_Chpt02_MissionSaveingGrill_Dead";

constexpr int kCarHealth = 200, kRamDamage = 2000;
constexpr float kHealthPerSecond = 0.5f;  // fraction of the car's health that is restored in each second
// Units from the car to the edges of the area that the camera can show: `kBelow...` to the left and lower
// edge, `kAbove...` to the right and upper edge. While the car drives, the road stays in view even if the
// hero is on the roof. When a section starts again, the area is larger for a moment.
constexpr Vec2 kBelowCar{5, 4.6f}, kAboveCar{5, 4}, kBelowStart{10, 10}, kAboveStart{10, 4};

std::string BelowDrive(std::string_view part) {
    return std::string(kMission) + "/" + kDrive + "/" + std::string(part);
}

HeroManager& Hero() {
    return *HeroManager::Instance;
}

// Starts the escort when a cut-scene switches on the car.
class OnEnablToStarEscorting : public Component {
public:
    pellorin::Stage_Chpt02_mountain_C04::_Chpt02_mountain_C04* _Chpt02_mountain_C04 = nullptr;

    void OnEnable() override {
        if (_Chpt02_mountain_C04 && !_Chpt02_mountain_C04->Escorting()) {
            _Chpt02_mountain_C04->StartEscort();
        }
    }
};

class ReviveEvent_Chpt02_mountain_C04 : public quastel::ReviveEvent {
public:
    explicit ReviveEvent_Chpt02_mountain_C04(_Chpt02_mountain_C04& stage) : _stage(stage) {}
    void Revive() override {
        if (_Chpt02_mountain_C04::CanRollback()) {
            _stage.Fail();
        } else {
            quastel::ReviveEvent::Revive();
        }
    }

private:
    _Chpt02_mountain_C04& _stage;
};

// Belongs to the stage and ends with it. Tells the stage about monsters that wake up, and treats the hero's
// death as a lost escort.
class Listener : public Component, public IMonsterActivated {
public:
    _Chpt02_mountain_C04* Stage = nullptr;

    void Listen(_Chpt02_mountain_C04& stage) {
        Stage = &stage;
        ActivatedDelegate = Ref<IMonsterActivated>(*this);
        quastel::ReviveAvailibleReciever::ReviveEvent =
            std::make_shared<ReviveEvent_Chpt02_mountain_C04>(stage);
    }
    void Activated(IMonster& monster) override { Stage->MonsterActivated(monster); }
};

}  // namespace

_Chpt02_mountain_C04::_Chpt02_mountain_C04() : sections(MakeSections()) {
    for (const auto& section : sections) {
        section->Scene = this;
    }
}

StageNeeds _Chpt02_mountain_C04::Needs() const {
    StageNeeds needs = SceneData::Needs();
    for (const auto& section : sections) {
        if (!section->StateName.empty()) {
            needs.Add(Use::Animator, std::string(kMission) + "/" + kDrive, section->StateName);
        }
    }
    needs.Add(Use::Animator, BelowDrive(kCar), CarDriving);
    needs.Add(Use::Animator, BelowDrive(kCar), kWreckClip);
    needs.Add(Use::Object, BelowDrive(kFlying));
    for (const char* part : {kRam, kTurret, kReceiver}) {
        needs.Add(Use::Area, BelowDrive(part));
    }
    needs.Add(Use::Area, BelowDrive(kRoof));
    for (const char* part : {"Turret/gunpoint", "Turret/bulletEnd", "SfxExplode", "GrillTruckExplode"}) {
        needs.Add(Use::Object, BelowDrive(part));
    }
    needs.Add(Use::Area, BelowDrive("Turret/bullet"));
    for (const char* part :
         {kValue, kDelta, "Canvas_Escorting/CarHealthShaker/CarHealth/TitleBG/GameObject"}) {
        needs.Add(Use::Object, part);
    }
    for (const char* shake : {"UIHealthBarShake", "Shake2"}) {
        needs.Add(Use::Animator, kBar, shake);
    }
    needs.Add(Use::Object, kRoomAfterWin);
    needs.Add(Use::Object, kArrival);
    needs.AddMonster(kChaser);
    return needs;
}

// --- The start ---

Routine _Chpt02_mountain_C04::Init(BattleManager2Component& runtime) {
    co_await SceneData::Init(runtime);
    HealthUI = std::make_unique<pellorin::Stage_Chpt02_mountain_C04::HealthUI>(
        *Find(kBar), *Find(kValue)->Get<Rect>(), *Find(kDelta)->Get<Rect>(), *Find(kBar)->Get<Animator>());
    HealthUI->Hide();
    _won = ISavedGame::Instance && ISavedGame::Instance->IsTalked(Dialogues2::Named("EscortingGrillEnd"));
    if (_won) {
        ShowAfterWin();
        co_return;
    }
    FindParts();
    ArmCar();
    escorting = dead = false;
    savePoint.clear();
    sectionIndex = _rollingBackCount = 0;
    _current = nullptr;
    talkingTrigger_SavingGrillStart = FindFirst<quastel::TalkingTrigger_SavingGrillStart>();
    Hero().StickyGrounds_Add(*ToStop->Owner().Find(kRoof)->Get<Collider>());
    CreateObject("Listener").Add<Listener>().Listen(*this);
    ShowWhereCarWaits();
    co_await NextFrame();
}

// If the hero has driven before, tells the player where the car is waiting. The hero arrives at his last save
// point, which may be far from the car.
void _Chpt02_mountain_C04::ShowWhereCarWaits() const {
    constexpr float kReadingTime = 8, kVisibleDistance = 5;  // seconds; units
    const Vec2 car = talkingTrigger_SavingGrillStart->Owner().Position().XY();
    if (Dialogues2::Named("_1C04Farm_GrillAndVineStart").IsTalked() &&
        Distance(car, Hero().WorldPosition()) > kVisibleDistance) {
        BossAdvice::Say("車在山腳等著你！", kReadingTime);
    }
}

// Removes the car and opens the whole road.
void _Chpt02_mountain_C04::ShowAfterWin() {
    if (Object* mission = Find(kMission)) {
        mission->SetActive(false);
    }
    const Object* room = Find(kRoomAfterWin);
    if (const auto* whole = room ? room->Get<CameraPrisoner>() : nullptr;
        whole && CameraPrisoner::TheActive) {
        CameraPrisoner::TheActive->BottomLeft = whole->BottomLeft;
        CameraPrisoner::TheActive->TopRight = whole->TopRight;
    }
    if (const Object* arrival = Find(kArrival)) {
        Hero().Teleport(arrival->Position().XY());
    }
    LogMessage(kRoomAfterWin);
}

void _Chpt02_mountain_C04::FindParts() {
    Object& drive = *Find(kMission)->Find(kDrive);
    ToStop = *drive.Get<Animator>();
    Locator = *drive.Find(kCar);
    CarAnimator = *Locator->Get<Animator>();
    carFlying = *drive.Find(kFlying);
    Turret = *drive.Find(kTurret);
    drive.Find(kRam)->SetActive(false);
    Turret->SetActive(false);
    ToStop->Rebind();
    drive.GetOrAdd<OnEnablToStarEscorting>()._Chpt02_mountain_C04 = this;
}

void _Chpt02_mountain_C04::ArmCar() {
    Object& drive = ToStop->Owner();
    quastel::Offensive& ram =
        quastel::Offensive::Create(*drive.Find(kRam)->Get<Collider>(), true, kRamDamage);
    ram.AddHitCallbackDistincly(std::make_shared<HitSfx>("event:/Chpt02_04_EscortLevel/GrillTruckHit"));

    turretHitPipelineNode = std::make_shared<TurretControl>(*Turret);
    quastel::Defensive& gun = quastel::Defensive::CreateDefensiveStructure(
        *Turret, Turret->GetBelow<Sprite>(true), *Turret->Get<Collider>(), 1, false);
    gun.ShowingNumber = false;
    gun.AddModuleDistinctly(turretHitPipelineNode);
    // The ram extends up to the gun. Without this line it would hit the gun, which shoots after each hit.
    ram.Owner().Get<quastel::TriggerAttack_2>()->Exculdes.emplace_back(gun);

    Object& holder = *Locator->Parent();
    defensive = quastel::Defensive::CreateDefensiveStructure(
        holder, Locator->Get<Sprite>(), *drive.Find(kReceiver)->Get<Collider>(), kCarHealth, true);
    healthBar = HealthBarUpdater::CreateHealthBar(holder);
    constexpr float kBarHeightAboveRoof = 0.85f;  // units; the hero stands between the roof and the bar
    Object& bar = *holder.Find("HealthBar");
    bar.SetPosition({bar.Position().x, drive.Find(kRoof)->Position().y + kBarHeightAboveRoof, 0});
    bar.Add<StaysLevelAboveBody>().Body = *drive.Find(kReceiver)->Get<Collider>();
    grillCar = std::make_shared<GrillCar>(*this);
    defensive->AddModuleDistinctly(grillCar);
}

void _Chpt02_mountain_C04::StartEscort() {
    escorting = true;
    HealthUI->Show();
    defensive->CurrentHealth.value = 1;
    // The car can't be hit until its health bar is full, because now a single hit would destroy it.
    defensive->SetEnabled(false);
    Full = false;
    if (!_cameraRoom) {
        _cameraRoom = CreateObject("CameraPrisonerEscorting").Add<CameraPrisoner>();
        CameraClamp();
    }
    savePoint = QSManager::Instance->UserData.SavePointName;
    EnterSection(0);
    PlayEscortBgm();
}

void _Chpt02_mountain_C04::StopEscort() {
    escorting = false;
    HealthUI->Hide();
    if (CameraPrisoner::TheActive) {
        CameraPrisoner::TheActive->TopRight.x = CameraPrisoner::kFree.max.x;
    }
}

// Lets the camera follow the hero after he has left the roof. With the usual limits he and the road would be
// below the view.
void _Chpt02_mountain_C04::FreeCameraOffRoof() {
    constexpr float kDepthOffRoof = 0.5f;  // units below the roof; if the hero is lower, he has left the roof
    if (_cameraRoom && Hero().WorldPosition().y < ToStop->Owner().Position().y - kDepthOffRoof) {
        _cameraRoom->TopRight = CameraPrisoner::kFree.max;
    }
}

// Moves the hero back to the car. Otherwise the car might drive on without him, and the escort would never
// end.
void _Chpt02_mountain_C04::FetchHero() {
    constexpr float kMaxDistanceOnRoof = 1.4f;  // units from the middle of the roof
    if ((Hero().WorldPosition() - ToStop->Owner().Position().XY()).Length() > kMaxDistanceOnRoof &&
        escorting) {
        PutHeroOnCar();
        Hero().Telported();
    }
}

// Moves the hero back to the car if he was left behind. The road goes up several levels, so he couldn't
// follow after a fall.
void _Chpt02_mountain_C04::FetchWhoIsLeftBehind(float dt) {
    // In units from the roof of the car. A hero who is farther away has been left behind. A hero on the road
    // beside the car is still within this distance.
    constexpr Vec2 kReach{4, 2.4f};
    constexpr float kMaxTimeLeftBehind = 1;  // seconds
    const Vec2 away = Hero().WorldPosition() - ToStop->Owner().Position().XY();
    const bool isFar = std::abs(away.x) > kReach.x || std::abs(away.y) > kReach.y;
    const bool drives = _current && !_current->StateName.empty() && !dead && !Hero().IsDead();
    _leftBehind = isFar && drives ? _leftBehind + dt : 0;
    if (_leftBehind > kMaxTimeLeftBehind) {
        _leftBehind = 0;
        FetchHero();
    }
}

void _Chpt02_mountain_C04::PlayEscortBgm() {
    CrossFadeBgm("event:/BGM/_Chpt02_mountain_C04_StartEscort", 0);
}

void _Chpt02_mountain_C04::Pause() {
    // Removes the bullets, because they would stop in the air during the pause.
    turretHitPipelineNode->TakeShotsAway();
    defensive->SetEnabled(false);
    quastel::BattleUiManager::Instance()->Pause();
}

void _Chpt02_mountain_C04::UnPause() {
    defensive->SetEnabled(true);
    quastel::BattleUiManager::Instance()->UnPause();
}

void _Chpt02_mountain_C04::MonsterActivated(IMonster& monster) {
    std::erase_if(monsterSpawningDatas, [&](const auto& known) { return known.first.Get() == &monster; });
    monsterSpawningDatas.emplace_back(monster, monster.WorldPosition());
}

void _Chpt02_mountain_C04::Destroy() {
    SceneData::Destroy();
    chasingMonsters.fill(nullptr);
    for (const auto& section : sections) {
        section->Destroy();
    }
    _current = nullptr;
    monsterSpawningDatas.clear();
}

// --- A frame ---

void _Chpt02_mountain_C04::Update(float dt) {
    SceneData::Update(dt);
    if (_won || !defensive) {
        return;
    }
    grillCar->UpdateWith(dt);
    turretHitPipelineNode->UpdateWith(dt);
    UpdateCar(dt);
    if (escorting) {
        UpdateChase(dt);
        FetchWhoIsLeftBehind(dt);
    } else {
        FreeCameraOffRoof();
    }
    if (!dead && defensive->IsDead() && !Hero().IsDead()) {
        dead = true;
        RedevCoroutine::Coroutine([this] { return DefeatingPerformance(); });
    }
    UpdateSection(dt);
    if (DebugSwitches::DebugMode()) {
        UpdateDebugKeys();
    }
}

void _Chpt02_mountain_C04::UpdateCar(float dt) {
    RedevRadioData& health = defensive->CurrentHealth;
    if (DebugSwitches::WillNotDie()) {
        health.SetRate(1);
    }
    healthBar->Update(dt, health.rate());
    HealthUI->Update(dt, health.rate());
    if (!Full) {
        health.SetRate(health.rate() + kHealthPerSecond * dt);
        Full = health.rate() >= 1;
        defensive->SetEnabled(Full);
    }
}

void _Chpt02_mountain_C04::UpdateChase(float dt) {
    CameraClamp();
    for (const Ref<Monster>& monster : Monster::monsters) {
        if (monster && monster->MonsterData.Key() == kChaser) {
            // All monsters of this kind chase the car, even those that live beside the road.
            monster->SetChasingTarget(&ToStop->Owner());
        }
    }
    const std::string& saved = QSManager::Instance->UserData.SavePointName;
    if (saved != savePoint && !dead) {
        normalizedRote = ToStop->Progress();
        savePoint = saved;
    }
    chasingEnemyCounter -= dt;
    if (chasingEnemyCounter < 0) {
        chasingEnemyCounter = 10 + host::RandomValue() * 10;
        const float count = host::RandomValue() * 3;
        for (int i = 0; static_cast<float>(i) < count; ++i) {
            AddChasingMonster();
        }
    }
}

// Keeps the camera near the car.
void _Chpt02_mountain_C04::CameraClamp() {
    const Vec2 car = Locator->Position().XY();
    const float right = _current ? _current->CameraClampRightOffset : 0;
    Bound(car - kBelowCar, car + kAboveCar + Vec2{right, 0});
}

void _Chpt02_mountain_C04::Bound(Vec2 bottomLeft, Vec2 topRight) {
    _cameraRoom->BottomLeft = bottomLeft;
    _cameraRoom->TopRight = topRight;
}

void _Chpt02_mountain_C04::AddChasingMonster() {
    std::shared_ptr<Monster>& next = chasingMonsters[chsingMonsterIndex];
    if (!next) {
        next = std::make_shared<Monster>("chsingMonster[" + std::to_string(chsingMonsterIndex) + "]",
                                         MonsterData2::FindByString(kChaser));
    } else if (next->IsDead()) {
        next->Revive(ToStop->Owner().Position().XY() - Vec2{4, 0});
    }
    next->SetWorldPosition({BattleArea::DownLeft.x + 1, BattleArea::GetCenter().y});
    chsingMonsterIndex = (chsingMonsterIndex + 1) % chasingMonsters.size();
}

void _Chpt02_mountain_C04::EnterSection(int index) {
    sectionIndex = index;
    _current = sections[static_cast<size_t>(index)].get();
    _current->Enter();
}

void _Chpt02_mountain_C04::UpdateSection(float dt) {
    if (!_current) {
        return;
    }
    if (!_current->IsFinished()) {
        _current->Update(dt);
        return;
    }
    _current->Exit();
    _current = nullptr;
    monsterSpawningDatas.clear();
    chasingEnemyCounter = 3;
    _rollingBackCount = 0;
    if (sectionIndex + 1 < static_cast<int>(sections.size())) {
        EnterSection(sectionIndex + 1);
        grillCar->SpeedUpAnew();
    } else {
        // Prevents further hits on the car. If it were destroyed now, the current section would have to start
        // again, but the last section is over.
        defensive->SetEnabled(false);
        turretHitPipelineNode->Rest();
        // starts the stage's usual music, because the crash has stopped the music of the escort
        CrossFadeBgm(BGM, 0);
    }
}

// --- After a death ---

Routine _Chpt02_mountain_C04::DefeatingPerformance() {
    quastel::BattleUiManager& display = *quastel::BattleUiManager::Instance();
    StopBgm();
    QSManager::Instance->SetPause(true);
    display.PauseingUI->SetActive(true);
    BattleUiRemake::Show(false);
    quastel::BattleManager::Instance().CameraController->SetTarget(Locator.Get());
    ToStop->SetEnabled(false);
    defensive->SetEnabled(false);
    // Prevents the hero from dying, because his death would count as a second defeat.
    Hero().Defender()->isSandBag = true;
    carFlying->SetActive(false);
    Locator->Parent()->Parent()->SetActive(true);
    co_await Seconds(1);
    Sfx::PlayOneShot("event:/Chpt02_04_EscortLevel/GrillTruckExplode", Locator->Position().XY());
    CarAnimator->Play(kWreckClip);
    co_await Seconds(2);
    display.BlackCover();
    co_await Seconds(2);
    RollbackAnimation();
    co_await NextFrame();
    Hero().Defender()->isSandBag = false;
    Fail();
}

void _Chpt02_mountain_C04::Fail() {
    if (_rollingBackCount < kMaxRollbacks) {
        Rollback();
        return;
    }
    _rollingBackCount = 0;
    quastel::BattleManager::ReLoadScene();
    dead = false;
}

// Starts the section's drive again. Sections in which people talk have no drive.
void _Chpt02_mountain_C04::RollbackAnimation() {
    const std::string& state = sections[static_cast<size_t>(sectionIndex)]->StateName;
    if (!state.empty()) {
        ToStop->Play(state, 0, 0);
    }
    ToStop->SetEnabled(true);
}

// Monsters at the road start again at their own positions. Monsters that were chasing the car are removed,
// and new ones appear. Otherwise there would be more monsters on the car after each try.
void _Chpt02_mountain_C04::RollbackMonsters() {
    chasingMonsters.fill(nullptr);
    for (const auto& [monster, place] : std::exchange(monsterSpawningDatas, {})) {
        if (monster) {
            monster->Revive(place);
        }
    }
}

void _Chpt02_mountain_C04::Rollback() {
    ++_rollingBackCount;
    carFlying->SetActive(true);
    RollbackMonsters();
    dead = false;
    if (_current) {
        _current->Rollbacked();
    }
    RollbackAnimation();
    ToStop->Advance(0.1f);
    RedevCoroutine::Coroutine([this]() -> Routine {
        co_await NextFrame();
        PutHeroOnCar();
    });
    defensive->CurrentHealth.SetRate(1);
    defensive->SetEnabled(true);

    PutHeroOnCar();
    Hero().Revive(Hero().Health().max);
    CarAnimator->Rebind();
    CarAnimator->Play(CarDriving, 0, 0);
    const Vec2 car = ToStop->Owner().Position().XY();
    Bound(car - kBelowStart, car + kAboveStart);

    quastel::BattleUiManager& display = *quastel::BattleUiManager::Instance();
    BattleUiRemake::Show(true);
    display.PauseingUI->SetActive(false);
    display.BlackCoverClear();
    display.BlackCoverFade();
    quastel::BattleManager::Instance().CameraController->SetTarget(&Hero().Owner());
    QSManager::Instance->SetPause(false);
}

// Moves the hero to the car and protects him for one second, so that he can see monsters on the roof before
// they hurt him.
void _Chpt02_mountain_C04::PutHeroOnCar() {
    constexpr float kUntouchableTime = 1;  // seconds
    CameraClamp();
    Hero().Teleport(ToStop->Owner().Position().XY());
    if (auto* untouchable = Hero().Owner().GetBelow<quastel::HeroUntouchableCounter>()) {
        untouchable->counter = std::max(untouchable->counter, kUntouchableTime);
    }
}

// --- For developers ---

void _Chpt02_mountain_C04::UpdateDebugKeys() {
    struct Jump {
        KeyCode Key;
        const char* SavePoint;
        int Section;
    };
    constexpr Jump kJumps[] = {{KeyCode::Alpha1, "Savepoint_RecycleBin (1)", 0},
                               {KeyCode::Alpha2, "Savepoint_RecycleBin (3)", 1},
                               {KeyCode::Alpha3, "Savepoint_RecycleBin (4)", 3},
                               {KeyCode::Alpha4, "Savepoint_RecycleBin (5)", 5},
                               {KeyCode::Alpha5, "Savepoint_RecycleBin (5)", 7}};
    for (const Jump& jump : kJumps) {
        if (!host::KeyDown(jump.Key)) {
            continue;
        }
        if (jump.Section == 7) {
            sections[7]->Destroy();
        }
        debugJump(jump.SavePoint, jump.Section);
        if (jump.Section == 0) {
            Turret->SetActive(false);
        }
    }
    if (escorting && host::KeyDown(KeyCode::Alpha9)) {
        defensive->CurrentHealth.value -= 0.3f * defensive->CurrentHealth.length();
    }
}

void _Chpt02_mountain_C04::debugJump(std::string_view name, int index) {
    if (!escorting) {
        talkingTrigger_SavingGrillStart->EndOfDialogue();
        if (!escorting) {
            StartEscort();
        }
    }
    savePoint = name;
    sectionIndex = index;
    normalizedRote = 0;
    chasingEnemyCounter = 3;
    _current = nullptr;
    RedevCoroutine::Coroutine([this, index]() -> Routine {
        RollbackAnimation();
        co_await NextFrame();
        Rollback();
        EnterSection(index);
    });
}

}  // namespace pellorin::Stage_Chpt02_mountain_C04
