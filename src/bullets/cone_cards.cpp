/*
 * Throws saws at the hero from a fixed set of reused objects. A clip switches a part on, which
 * makes OnEnable throw the next saw; a saw that turns back at a wall only becomes inactive and
 * waits for its next turn. Leaving the spell card destroys the set, and the empty list tells the
 * next OnEnable to build a new one.
 */
#include "bullets/cone_cards.h"

#include "combat/offensive.h"
#include "hero/animation_graph.h"
#include "host/base/random.h"
#include "host/physics/collider.h"
#include "host/scene/scene.h"
#include "monsters/monster.h"
#include "monsters/moving_method.h"
#include "monsters/targets.h"
#include "ui/chapter/flies_at_lid.h"
#include "weapons/attack_data2.h"

namespace pellorin {
namespace {

constexpr const char* kSaw = "RigidSaw";
constexpr size_t kSawCount = 20;

// Removes a saw when it bounces off a wall.
class BreaksAtWall : public Component {
public:
    float Side = 1;  // direction in which the saw was thrown: 1 or -1

    void FixedUpdate(float) override {
        // A saw thrown to the right has Side 1; after the bounce its x velocity is negative, and
        // so is the product. A saw thrown to the left works the same way with both signs swapped.
        if (Owner().Get<Body>()->Velocity().x * Side < 0) {
            Owner().SetActive(false);
        }
    }
};

}  // namespace

// Creates new saws for each spell card, because the old ones were destroyed when the last spell card ended.
void SawEmit::MakeSaws() {
    auto attack = std::make_shared<AttackData2>(30);
    _saws.clear();
    _index = 0;
    for (size_t i = 0; i < kSawCount; ++i) {
        Object& saw = host::Copy(*Monster->FindInPrefab(kSaw), nullptr);
        quastel::Offensive::Create(*saw.Find("Attack")->Get<Collider>(), false, 30).Apply(attack);
        saw.Add<BreaksAtWall>();
        _saws.emplace_back(*saw.Get<Body>());
    }
}

void SawEmit::OnEnable() {
    constexpr float kRiseSpeed = 3, kRiseSpeedStep = 0.1f, kSpin = 360;
    if (_saws.empty()) {
        MakeSaws();
    }
    // After twenty throws the oldest saw is taken again, even if it is still flying.
    Body& saw = *_saws[_index];
    _index = (_index + 1) % _saws.size();
    const float side = HeroPlace().x > Monster->WorldPosition().x ? 1.0f : -1.0f;
    saw.Owner().SetPosition(Transform->Position());
    saw.Owner().SetActive(true);
    saw.GravityScale = host::RandomRange(0.8f, 1.0f);
    // _index has already moved on: the first saw rises at 3.1, the nineteenth at 4.9 and the
    // twentieth at 3.
    saw.SetVelocity({side, kRiseSpeed + kRiseSpeedStep * static_cast<float>(_index)});
    saw.SetSpin(kSpin);
    // Has to match the new velocity. A saw last thrown to the right and now to the left would
    // otherwise be switched off in its next step.
    saw.Owner().Get<BreaksAtWall>()->Side = side;
    FliesAtLid::Backfire(HeroPlace(), Transform->Position().XY(), host::FindPicture("boss/cone/saw"));
}

void SawEmit::Clear() {
    for (const Ref<Body>& saw : _saws) {
        if (saw) {
            Destroy(&saw->Owner());
        }
    }
    _saws.clear();
}

void SawEmit::AddNeeds(MonsterNeeds& needs) const {
    MonsterAnimationOnEnableCallback::AddNeeds(needs);
    // MakeSaws copies this part without checking that the template has it.
    needs.Add(BodyUse::Rig, kSaw);
}

void SpellCardDataSaw::Update(float dt) {
    SpellCardData::Update(dt);
    const Clip* idle = Monster->FindClip("Idle");
    if (Monster->MovingMethod2 && Monster->Graph->Playable().Current(0).Played() == idle) {
        Monster->MovingMethod2->ForceUpdate(*Monster, HeroPlace() - Monster->WorldPosition(), dt);
    }
}

void SpellCardDataSaw::Leave() {
    SpellCardData::Leave();
    Saw->Clear();
}

}  // namespace pellorin
