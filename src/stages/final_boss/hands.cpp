/*
 * Two attack patterns of the boss that use hands. `WebOfHands` takes its hands from one pool of
 * copies and launches a ring of them around the boss each time its counter runs out, until it has
 * reached the number of rings in its data. `HandGrabController` instead reuses a single object of
 * the scene, which it prepares once, restarts in each `Enter`, and hides some time after `Exit`. A
 * pattern is created only if its data names a prefab.
 */
#include "stages/final_boss/hands.h"

#include <stdexcept>

#include "combat/battle_manager.h"
#include "engine/extension.h"
#include "stages/final_boss/aim.h"
#include "stages/final_boss/final_stage.h"

namespace pellorin::final_boss {
namespace {

// The pool has enough hands for this many full rings. How many rings appear is decided by
// `maxLayer` in the data.
constexpr int kRingCount = 3;
// The first ring isn't turned, the second is turned by 45 degrees and the third by 90. This
// changes only the hands' rotation, not their places.
constexpr float kDegreesPerRing = 45;  // the hands of each further ring are turned by this much more

constexpr float kGrabScale = 2;
constexpr float kHoldTime = 2, kPushTime = 0.5f;  // seconds for which a hit stuns the hero, and pushes him
constexpr int kPushForce = 7;
constexpr float kRetreatTime = 2;  // seconds until the hand is hidden after its attack

constexpr float kTimeGainedByGrab = 1;  // seconds that each grab adds to the time in the arena

// When the hand grabs the hero, adds a second to the time that he must survive in the arena.
class HitBy3dHand : public IHitCallback2 {
public:
    void Callback(const AttackFormulaBelt&) override {
        auto* stage = dynamic_cast<SceneDataFinalStage*>(SceneEvent::Current);
        // The limit is checked before the second is added, so the time can end up slightly above
        // `kDuration`.
        if (stage && stage->CounterStage3() < Arena::kDuration) {
            stage->CounterStage3() += kTimeGainedByGrab;
        }
    }
};

// Shakes the camera each time its object is activated.
class ActiveToShake : public Component {
public:
    void OnEnable() override { quastel::BattleManager::Instance().CameraShake("CameraShakeExplode"); }
};

}  // namespace

// The object `prefab` must be active in the scene, otherwise `FindOrCache` throws.
std::unique_ptr<Fx> MakeHands(SceneDataFinalStage& stage, std::string_view prefab, int count, int damage) {
    auto hands = std::make_unique<Fx>();
    hands->AttackData = std::make_shared<AttackData2>(damage);
    hands->Initialize(stage.FindOrCache(prefab), count, false, true);
    return hands;
}

FxItem& LaunchHand(Fx& hands, Vec2 place, float turn) {
    const std::shared_ptr<FxItem> hand = hands.Launch(place);
    hand->Transform->SetAngles({0, 0, turn});
    return *hand;
}

// --- WebOfHands ---

WebOfHands::WebOfHands(const Data::WebOfHand& data, SceneDataFinalStage& stage)
    : _data(data), _hands(MakeHands(stage, data.prefab, data.count * kRingCount, data.damage)) {}

void WebOfHands::UpdateActive(float dt, SceneDataFinalStage& stage, float) {
    _counter -= dt;
    if (_counter > 0 || Layer >= _data.maxLayer) {
        return;
    }
    _counter = _data.rate;
    const Vec2 center = stage.PutridPointStage2();
    // The aim is calculated again for each ring, so later rings follow a hero who has moved.
    const float aim = AngleOf(stage.HeroPosition() - center);
    const float radius = _data.innerRadius * static_cast<float>(Layer + 1);
    for (int i = 0; i < _data.count; ++i) {
        // With four hands, they are at 0, 90, 180 and 270 degrees from the hero's direction.
        const float angle = aim + kFullTurn * static_cast<float>(i) / static_cast<float>(_data.count);
        LaunchHand(*_hands, center + Ray(angle) * radius,
                   angle * kRadToDeg + kDegreesPerRing * static_cast<float>(Layer));
    }
    ++Layer;
}

std::unique_ptr<Pattern> Data::WebOfHand::CreateController(SceneDataFinalStage& stage) const {
    return prefab.empty() ? nullptr : std::make_unique<WebOfHands>(*this, stage);
}

void Data::WebOfHand::AddNeeds(StageNeeds& needs) const {
    needs.Add(Use::Object, prefab);
}

// --- HandGrabController ---

void HandGrabController::Enter(SceneDataFinalStage& stage) {
    // `Find` adds a callback and a component to the hand, so it must not run again while the hand
    // exists.
    if (!_root) {
        Find(stage);
    }
    // Only a change from inactive to active triggers `OnEnable`, so a hand that is still active is
    // switched off first.
    _root->SetActive(false);
    _root->SetActive(true);
    _root->SetPosition(stage.HeroPosition());
}

void HandGrabController::Find(SceneDataFinalStage& stage) {
    _root = stage.FindOrCache(_data.prefab);
    _root->SetLocalScale({kGrabScale, kGrabScale, kGrabScale});
    auto* collider = _root->GetBelow<host::Collider>(true);
    if (!collider) {
        throw std::invalid_argument("the hand can't grab: " + _root->Path());
    }
    auto& offensive = quastel::Offensive::Create(*collider, false, 1);
    auto attack = std::make_shared<AttackData2>(1);
    attack->ControlDuration = kHoldTime;
    attack->PushingForce = kPushForce;
    attack->PushingDuration = kPushTime;
    offensive.Apply(attack);
    offensive.AddHitCallbackDistincly(std::make_shared<HitBy3dHand>());
    offensive.Owner().Add<ActiveToShake>();
}

// Only starts the countdown. `Update` must still be called after the action has ended, or the hand
// stays in view.
void HandGrabController::Exit() {
    _counter = kRetreatTime;
}

void HandGrabController::Update(float dt, SceneDataFinalStage&) {
    if (_counter > 0) {
        _counter -= dt;
        if (_counter <= 0 && _root) {
            GetOff(*_root);
        }
    }
}

std::unique_ptr<Pattern> Data::HandGrab::CreateController(SceneDataFinalStage&) const {
    return prefab.empty() ? nullptr : std::make_unique<HandGrabController>(*this);
}

void Data::HandGrab::AddNeeds(StageNeeds& needs) const {
    needs.Add(Use::Object, prefab);
}

}  // namespace pellorin::final_boss
