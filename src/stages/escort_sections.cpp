#include "stages/escort_sections.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "bullets/straight_shot.h"
#include "combat/battle_manager.h"
#include "combat/defensive.h"
#include "dialogue/dialogues2.h"
#include "hero/hero_manager.h"
#include "host/scene/scene.h"
#include "host/sound/sound.h"
#include "monsters/action_data2.h"
#include "monsters/monster_data2.h"
#include "stages/escort.h"
#include "tables/monsters/monster_list.h"
#include "ui/chapter/boss_advice.h"

namespace pellorin::Stage_Chpt02_mountain_C04 {
namespace {

// Names of the car's child objects.
constexpr const char* kReceiver = "DamageReciver";
constexpr const char *kCrash = "SfxExplode", *kExplosion = "GrillTruckExplode";

constexpr int kChaserCount = 3;
constexpr float kSpawnDistanceBehind = 3;  // units behind the hero or the car at which monsters appear
// At the start of the last drive, the right limit of the camera moves kNarrowingWidth units to the left
// within kNarrowingTime seconds. So the hero has less and less space.
constexpr float kNarrowingTime = 10, kNarrowingWidth = 2;
// Distance in units from the edge of the view at which the hero is hurt, and the fraction of his health that
// he loses in each second.
constexpr float kEdgeMargin = 0.3f, kEdgeDamagePerSecond = 0.5f;
constexpr float kTalkDelay = 2;  // seconds that the car waits before people talk

Collider& Receiver(const _Chpt02_mountain_C04& stage) {
    return *stage.ToStop->Owner().Find(kReceiver)->Get<Collider>();
}

// Stops the music and plays the sound of a crash when this is switched on.
class PlaySfx : public Component {
public:
    void OnEnable() override {
        if (SceneEvent::Current) {
            SceneEvent::Current->CutBgm();
        }
        _instance = CreateSound("event:/Hit/_Chpt02_mountain_C04/CarCrash");
        _instance.Start();
    }
    void OnDestroy() override {
        _instance.FadeOut();
        _instance.Release();
    }

private:
    SoundInstance _instance;
};

class PlaySfx2 : public Component {
public:
    void OnEnable() override {
        if (SceneEvent::Current) {
            SceneEvent::Current->CutBgm();
        }
    }
};

// Throws dead monsters upwards. Otherwise those that the car has hit would lie on its roof.
void ThrowOffTheDead() {
    constexpr Vec2 kLeavingVelocity{0, 7};  // units per second
    for (const Ref<Monster>& monster : Monster::monsters) {
        if (monster && monster->IsDead()) {
            monster->SetVelocity(kLeavingVelocity);
        }
    }
}

std::shared_ptr<LinnerShoot2> ShotOfCameraFollower() {
    MonsterDataList::Table();  // loads the data of all monsters, which the next line needs
    const auto& actions = MonsterDataList::CameraFollwerShooter.Actions;
    if (actions.empty() || actions.front()->OnEnableToCallback.empty()) {
        return nullptr;
    }
    return std::dynamic_pointer_cast<LinnerShoot2>(actions.front()->OnEnableToCallback.front());
}

}  // namespace

void Section::Rollbacked() {
    Scene->PlayEscortBgm();
}

// --- Drives ---

void PlayAnimation::Enter() {
    Scene->ToStop->Play(StateName);
    Receiver(*Scene).SetEnabled(true);
    Scene->FetchHero();
    _carX = Scene->ToStop->Owner().Position().x;
}

// If the hero jumps while he stands on the roof, moves him along with the car, so that he lands on the roof
// again.
void PlayAnimation::Update(float) {
    // Units in one frame. The car only moves further than this when the section starts again.
    constexpr float kMinRollbackDistance = 0.5f;
    HeroManager& hero = *HeroManager::Instance;
    const float x = Scene->ToStop->Owner().Position().x, moved = x - std::exchange(_carX, x);
    if (HeroManager::IsGrounded()) {
        _rides = hero.StickedOnGround;
    } else if (_rides && std::abs(moved) < kMinRollbackDistance) {
        hero.SetWorldPosition(hero.WorldPosition() + Vec2{moved, 0});
    }
}

bool PlayAnimation::IsFinished() {
    return Scene->ToStop->Progress() >= 1 && Scene->ToStop->IsIn(StateName);
}

void PlayAnimationDash::Enter() {
    PlayAnimation::Enter();
    Scene->Turret->SetActive(true);
    Rollbacked();
}

void PlayAnimationDash::Rollbacked() {
    if (!ReplaceBGM.empty()) {
        Scene->CrossFadeBgm(ReplaceBGM, 0);
    }
}

// --- The last drive ---

void CameraFollowerMonsterPool::SpawnAll() {
    for (size_t i = 0; i < chasingMonsters.size(); ++i) {
        AddChasingMonster();
    }
}

void CameraFollowerMonsterPool::AddChasingMonster() {
    const Vec2 hero = IHero::Instance->WorldPosition();
    SpawningPoint = hero - Vec2{kSpawnDistanceBehind, 0};
    Monster& next = *chasingMonsters[chsingMonsterIndex];
    if (next.IsDead()) {
        next.Revive(SpawningPoint);
    }
    chsingMonsterIndex = (chsingMonsterIndex + 1) % chasingMonsters.size();
}

PlayAnimationHighSpeed::PlayAnimationHighSpeed(std::string state, std::string music)
    : PlayAnimation(std::move(state)), Bgm(std::move(music)), LinnerShoot2(ShotOfCameraFollower()) {}

void PlayAnimationHighSpeed::Enter() {
    PlayAnimation::Enter();
    Scene->ToStop->Speed = 1;
    spawningCounter = 1;
    time = 0;
    stickTo = nullptr;
    _hasLastPos = false;
    Destroy();
    CameraFollowerMonsterPool =
        std::make_unique<pellorin::Stage_Chpt02_mountain_C04::CameraFollowerMonsterPool>();
    CameraFollowerMonsterPool->SpawningPoint =
        Scene->Locator->Position().XY() - Vec2{kSpawnDistanceBehind, 0};
    for (int i = 0; i < kChaserCount; ++i) {
        auto chaser = std::make_shared<Monster>("PlayAnimationHighSpeed_" + std::to_string(i),
                                                MonsterDataList::CancerSythe);
        chaser->SetWorldPosition(CameraFollowerMonsterPool->SpawningPoint);
        chaser->SetChasingTarget(Scene->Locator.Get());
        CameraFollowerMonsterPool->chasingMonsters.push_back(std::move(chaser));
    }
    Scene->CrossFadeBgm(Bgm, 0);
    const Object& car = Scene->ToStop->Owner();
    car.Find(kCrash)->GetOrAdd<PlaySfx>();
    car.Find(kExplosion)->GetOrAdd<PlaySfx2>();
    Receiver(*Scene).SetEnabled(false);
}

void PlayAnimationHighSpeed::Update(float dt) {
    time += dt;
    const float narrow = Clamp01(time / kNarrowingTime);
    CameraClampRightOffset = -kNarrowingWidth * narrow;
    ChasingCooldownOffset = -20 * narrow;
    HurtAtEdges(dt);
    CarryHero();
    spawningCounter -= dt;
    if (spawningCounter < 0) {
        spawningCounter = 1;
        CameraFollowerMonsterPool->SpawnAll();
    }
    ThrowOffTheDead();
    MoveBullets(dt);
}

// Hurts the hero at the edges of the view. A text tells the reason, because there is no enemy.
void PlayAnimationHighSpeed::HurtAtEdges(float dt) {
    constexpr float kWarningDistance = 0.8f, kReadingTime = 2;  // units from the edge; seconds
    const CameraPrisoner* room = CameraPrisoner::TheActive.Get();
    HeroManager& hero = *HeroManager::Instance;
    if (!room || hero.IsDead()) {
        return;
    }
    const float x = hero.WorldPosition().x;
    const float inside = std::min(x - room->BottomLeft.x, room->TopRight.x - x) - kEdgeMargin;
    if (inside < kWarningDistance) {
        BossAdvice::SayAbove("離車太遠會受傷，待在車旁！", kReadingTime, BossAdvice::kBelowBar);
    }
    if (inside < 0) {
        hero.Health().SetRate(hero.Health().rate() - kEdgeDamagePerSecond * dt);
    }
}

// Moves the hero together with the car while he jumps or is beside it. On the roof this happens
// automatically.
void PlayAnimationHighSpeed::CarryHero() {
    HeroManager& hero = *HeroManager::Instance;
    if (!stickTo) {
        if (hero.StickedOnGround) {
            stickTo = HeroManager::TheGround();
            _lastRoofX = stickTo->Position().x;
        }
        return;
    }
    const float moved = stickTo->Position().x - std::exchange(_lastRoofX, stickTo->Position().x);
    if (!HeroManager::IsGrounded() || HeroManager::TheGround() != stickTo.Get()) {
        hero.SetWorldPosition(hero.WorldPosition() + Vec2{moved, 0});
    }
}

void PlayAnimationHighSpeed::MoveBullets(float dt) {
    const Vec2 place = Scene->Locator->Position().XY();
    BulletHellManagerLinnerRelateive* bullets = LinnerShoot2 ? LinnerShoot2->BulletHellManager() : nullptr;
    if (bullets && _hasLastPos && dt > 0) {
        bullets->RelativeVel = (place - lastPos) * (1 / dt);
    }
    lastPos = place;
    _hasLastPos = true;
}

void PlayAnimationHighSpeed::Destroy() {
    if (CameraFollowerMonsterPool) {
        for (const auto& chaser : CameraFollowerMonsterPool->chasingMonsters) {
            chaser->Destroy();
        }
        CameraFollowerMonsterPool = nullptr;
    }
}

void PlayAnimationHighSpeed::Rollbacked() {
    Scene->CrossFadeBgm(Bgm, 0);
    stickTo = nullptr;
    time = 0;
}

// --- Talks ---

SectionTalk::SectionTalk(std::string_view dialogue) : Dialogue(&Dialogues2::Named(dialogue)) {}

void SectionTalk::Enter() {
    endOfDialogue = false;
    Scene->Pause();
    Counter = kTalkDelay;
}

void SectionTalk::Update(float dt) {
    if (Counter > 0) {
        Counter -= dt;
        if (Counter <= 0) {
            _talk.Begin(Dialogue, *this);
        }
        return;
    }
    _talk.Update();
}

void SectionTalk::EndOfDialogue() {
    _talk.End();
    endOfDialogue = true;
}

void SectionTalk::Exit() {
    Scene->UnPause();
}

void TalkEnd::Enter() {
    SectionTalk::Enter();
    Monster::KillAllEnemy();
    constexpr Vec2 kBelowRoof{0, -1};
    _lower = host::CreateObject("Below the roof");
    _lower->SetPosition(HeroManager::Instance->WorldPosition() + kBelowRoof);
    quastel::BattleManager::Instance().CameraController->SetTarget(_lower.Get());
}

void TalkEnd::EndOfDialogue() {
    SectionTalk::EndOfDialogue();
    quastel::BattleManager::Instance().CameraController->SetTarget(&HeroManager::Instance->Owner());
    host::Destroy(_lower.Get());
    Scene->StopEscort();
}

std::vector<std::unique_ptr<Section>> MakeSections() {
    constexpr const char* kSpikes = "event:/BGM/_Chpt02_mountain_C04_Spikes";
    std::vector<std::unique_ptr<Section>> sections;
    sections.push_back(std::make_unique<PlayAnimation>("Section_0"));
    sections.push_back(std::make_unique<PlayAnimation>("Section_0_1"));
    sections.push_back(std::make_unique<SectionTalk>("JumpOnCar"));
    sections.push_back(std::make_unique<PlayAnimationDash>("Section_1", kSpikes));
    sections.push_back(std::make_unique<SectionTalk>("NoTimeToExplain"));
    sections.push_back(std::make_unique<PlayAnimationDash>("Section_2_Dash", kSpikes));
    sections.push_back(std::make_unique<SectionTalk>("NoGas"));
    sections.push_back(std::make_unique<PlayAnimationHighSpeed>("Section_3_turboDash",
                                                                "event:/BGM/_Chpt02_mountain_C04_Dejavu"));
    sections.push_back(std::make_unique<TalkEnd>("EscortingGrillEnd"));
    return sections;
}

}  // namespace pellorin::Stage_Chpt02_mountain_C04
