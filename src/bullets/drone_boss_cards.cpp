/*
 * Holds what the drone boss's spell cards do to the stage: silver effects, camera, floor and exit.
 * Small callbacks launch effects when a clip switches on their part, and other objects act when
 * their card ends. In the silver card, Enter lays out a row of waves, Update ties waves, boss and
 * hero to the rising ground, and Exit removes the waves. Die calls Exit too, and if the hero
 * lives, it starts the defeat scene, which opens the exit before the last words.
 */
#include "bullets/drone_boss_cards.h"

#include "combat/offensive.h"
#include "components/game/sfx.h"
#include "dialogue/dialogues2.h"
#include "dialogue/last_words.h"
#include "dialogue/talking_ui_manager.h"
#include "framework/game_side.h"
#include "host/base/random.h"
#include "host/base/smooth.h"
#include "host/drawing/particles.h"
#include "host/drawing/sprite.h"
#include "host/physics/collider.h"
#include "host/scene/scene.h"
#include "monsters/action_conditions.h"
#include "monsters/drone_boss.h"
#include "monsters/event_delegates.h"
#include "monsters/targets.h"
#include "progress/achievements.h"
#include "scene/battle_area.h"
#include "scene/exits.h"
#include "scene/interactables.h"
#include "scene/scene_data.h"
#include "scene/start_actions.h"
#include "ui/chapter/battle_ui_manager.h"
#include "world/ground_checks.h"

namespace pellorin {
namespace {

// Path of the object in the stage that shows the rising silver.
constexpr const char* kSilver = "[DisableBossBarrier] (2)/Animator";
// Names both the part of the boss's template and the clip that its animator plays, so the two have
// to be renamed together.
constexpr const char* kWave = "SilverWave";

void ReleaseCamera() {
    // The cast gives null if the current scene event is of another type, and then the camera is
    // left alone.
    if (auto* stage = dynamic_cast<SceneData*>(SceneEvent::Current)) {
        stage->LeaveCameraTunnel();
    }
}

// Lets the camera show the whole room again, after it has followed the rising silver.
void ShowTheRoom() {
    auto* stage = dynamic_cast<SceneData*>(SceneEvent::Current);
    if (stage && stage->CurrentCameraTunnel) {
        stage->Apply(*stage->CurrentCameraTunnel);
    }
}

// What happens after the boss's last spell card: she falls, the exit opens, and she speaks her last words.
class DroneBossDefeat : public Component, public quastel::ITalkingCallback {
public:
    void Start() override {
        LastWords::Begin(_lastWords);
        StartRoutine([this]() -> Routine {
            constexpr float kFallTime = 2, kSilenceTime = 2;  // seconds
            co_await Seconds(kFallTime);
            if (quastel::BattleUiManager* display = quastel::BattleUiManager::Instance()) {
                display->Pause();
            }
            co_await Seconds(kSilenceTime);
            // The exit opens four seconds after the start, before the dialogue, so it doesn't
            // depend on how the talk ends.
            OpenTheWay();
            if (quastel::TalkingUIManager::Instance) {
                quastel::TalkingUIManager::Instance->Talk(_lastWords, this);
            } else {
                // Without a talking UI nobody would call back, so the end is called directly.
                // Otherwise the battle display would stay paused and the achievement would be
                // missed.
                EndOfDialogue();
            }
        });
    }

    void EndOfDialogue() override {
        if (quastel::BattleUiManager* display = quastel::BattleUiManager::Instance()) {
            display->UnPause();
        }
        if (const Object* debut = FindBelowActive("ExitTail/AnimatorDebut")) {
            debut->Get<host::Animator>()->Play("NickleDefeat");
        }
        AchievementManager::GainAchievement(Achievement::ACHIEVEMENT_Nickle);
    }

private:
    const Dialogues2& _lastWords = Dialogues2::Named("DefeatDroneBoss");

    static void OpenTheWay() {
        const Object* exit = FindBelowActive("ExitTail");
        Collider* door = exit ? exit->Get<Collider>() : nullptr;
        if (door && Interactables::Current) {
            // The door's collider stays the same but gets a new purpose: its old entry is removed
            // before it is added again with the exit to the other room.
            Interactables::Current->Remove(*door);
            ExitToNickleRoom()->SetCollider(*door);
            Interactables::Current->Add(*door, *ExitToNickleRoom());
        }
        if (Object* wall = VictoryWall::Instance.Get()) {
            wall->SetActive(true);
            if (auto* look = wall->Get<host::Sprite>()) {
                // Only the sprite is switched off, so the wall is active but can't be seen.
                look->SetEnabled(false);
            }
        }
    }
};

}  // namespace

// --- Callbacks of parts that a clip switches on ---

void SummonFx::OnEnable() {
    if (SilverFx::Current) {
        SilverFx::Current->Start(Transform->Position().XY() + host::RandomInDisc());
    }
}

void UpdatePlatformSpace::OnEnable() {
    Platform->UpdateNearest();
}

void QuickSilverFountain::Initialize() {
    StartingFx->Monster = Monster;
    StartingFx->Install(*Monster->Asset.Prefab, Monster->isHeroFaction());
}

void QuickSilverFountain::Update(float dt) {
    _counter -= dt;
    _time += dt;
    if (_counter >= 0) {
        return;
    }
    // The rate may change with the fountain's age; a rate of 4 per second gives a pause of 0.25
    // seconds. The pause is set before the search for ground, so if there is none below the hero,
    // this launch is dropped and not made up for.
    _counter = 1 / EmissionRateCountPerSeconds.GetValueBy(_time);
    if (const std::optional<Vec2> ground = GroundBelow(HeroPlace())) {
        StartingFx->Launch(*ground);
    }
}

void QuickSilverFountain::AddNeeds(MonsterNeeds& needs) const {
    MonsterAnimationOnEnableCallback::AddNeeds(needs);
    needs.Add(*StartingFx);
}

// --- As long as a spell card runs ---

void YellowAkumaStartUpdator::Exit(SpellCardData&) {
    constexpr int kOrbsPerBullet = 5;  // orbs of experience for each bullet
    BulletManager->Clear(kOrbsPerBullet);
    if (Object* floor = FindBelowActive(PathToDeActivate)) {
        floor->SetActive(false);
    }
    if (IHero::Instance) {
        Sfx::PlayOneShot(BreakSFx, HeroPlace());
    }
    if (const Object* burst = FindBelowActive(PathToPlayParticle)) {
        burst->GetBelow<host::Particles>()->Play();
    }
    ReleaseCamera();
    Lab_DroneBossData::Barrier = true;
}

void ReleaseCameraAfterCard::Exit(SpellCardData&) {
    ReleaseCamera();
}

// --- Silver ---

void DroneBossSpellCard3::Enter(SpellCardData& card) {
    constexpr int kWaveCount = 40, kDamage = 5;
    // Units between two waves; seconds from the start of one wave to the start of the next.
    constexpr float kWaveSpacing = 0.19f, kWaveDelay = 0.3f;
    card.Monster->KillMinions();
    // Looked up once for the whole card. If it isn't found, Update does nothing: the waves stay
    // still and the boss isn't moved here.
    _ground = FindBelowActive(std::string(kSilver) + "/Ground");
    const auto* field = quastel::ClampHeroInsideCamera::Instance.Get();
    const Vec2 corner = field ? Vec2{field->TopRight().x, field->BotttomLeft().y}
                              : Vec2{BattleArea::UpRight.x, BattleArea::DownLeft.y};
    // The row starts at the lower right corner and grows to the left. Wave 0 stands in the corner
    // with no delay; wave 39 stands 7.41 units further left and starts after 11.7 seconds.
    for (int i = 0; i < kWaveCount; ++i) {
        const auto number = static_cast<float>(i);
        Object& wave = host::Copy(*card.Monster->FindInPrefab(kWave), nullptr);
        wave.SetActive(true);
        wave.SetPosition(corner - Vec2{kWaveSpacing * number, 0});
        quastel::Offensive::Create(*wave.GetBelow<Collider>(true), false, kDamage);
        _instances.push_back({wave, kWaveDelay * number});
    }
}

void DroneBossSpellCard3::Update(SpellCardData& card, float dt) {
    constexpr float kWaveHeight = 0.763f, kSmoothTime = 2;
    constexpr Vec2 kHoverOffset{0, 3};
    if (!_ground) {
        return;
    }
    // A ShieldRate of 1 gives a speed of 0.7, and 0 gives 2. The same value shortens the pause
    // between silver effects below, from 2.8 to 0.2 seconds, so the card gets harder as the shield
    // shrinks.
    const float speed = 0.7f + 1.3f * (1 - card.ShieldRate());  // speed of the waves' clips, as a factor
    const Vec2 ground = _ground->Position().XY();
    for (Wave& wave : _instances) {
        wave.Transform->SetPosition({wave.Transform->Position().x, ground.y + kWaveHeight});
        auto* animator = wave.Transform->Get<host::Animator>();
        // A delay below zero marks a wave that has started. It is then no longer counted down, so
        // the clip is started only once.
        if (wave.Delay >= 0 && (wave.Delay -= dt) < 0) {
            animator->Play(kWave);
        }
        animator->Speed = speed;
    }
    Monster& boss = *card.Monster;
    boss.SetWorldPosition(host::Smooth(boss.WorldPosition(), ground + kHoverOffset, _vel, kSmoothTime, dt));
    _counter -= dt;
    // While there is no SilverFx, the counter keeps falling, and the effect starts as soon as
    // there is one.
    if (_counter < 0 && SilverFx::Current) {
        _counter = 4.2f - 2 * speed;
        const Vec2 beside = host::RandomInDisc();
        SilverFx::Current->Start(Vec2{boss.WorldPosition().x, HeroPlace().y} + beside);
    }
    Phase3CameraClampper::ClampHero(ground);
}

void DroneBossSpellCard3::Exit(SpellCardData&) {
    for (const Wave& wave : _instances) {
        if (wave.Transform) {
            Destroy(wave.Transform.Get());
        }
    }
    // A second call, for example after Die, finds no waves left to destroy.
    _instances.clear();
    if (Object* silver = FindBelowActive(kSilver)) {
        silver->SetActive(false);
    }
}

void DroneBossSpellCard3::Die(SpellCardData& card) {
    Exit(card);
    const quastel::Defensive* hero = IHero::Instance ? IHero::Instance->Defender() : nullptr;
    // If the hero has died as well, there is no defeat scene: the exit stays as it is and no
    // achievement is given. The scene runs on an object of its own, so it doesn't need the boss's
    // object.
    if (hero && hero->IsAlive()) {
        CreateObject("The drone boss is beaten").Add<DroneBossDefeat>();
        ShowTheRoom();
    }
}

void DroneBossSpellCard3::AddNeeds(MonsterNeeds& needs) const {
    // Enter copies this part without checking that the template has it.
    needs.Add(BodyUse::Rig, kWave);
}

}  // namespace pellorin
