/*
 * Keeps a captive within a radius of a chain's head, and draws the chain as a rope. `Initialize`
 * builds the rope, so it must run before `Hang` and `Update`. While the cage is active, `Update`
 * ties the rope's ends to the head and to the captive. `ClampPosition` only computes the permitted
 * place; its caller has to move the captive.
 */
#include "monsters/cage.h"

#include <utility>

#include "combat/defensive.h"
#include "framework/game_side.h"
#include "monsters/targets.h"

namespace pellorin {
namespace {

constexpr float kLinksPerUnit = 3;

}  // namespace

void Cage::Initialize(Object& link) {
    _rope = std::make_unique<RopeSimple>(link);
    // The fraction is cut off: a radius of 2.5 gives 7 links. `Radius` must be set by now.
    _rope->NodesCount = static_cast<int>(Radius * kLinksPerUnit);
}

void Cage::Hang(Vec2 start, float weight) {
    constexpr float kThickness = 0.05f;
    if (const auto ground = GroundBelow(start)) {
        _rope->DownLeft.y = ground->y + kThickness;
    }
    _rope->SetAllPosition(start);
    _rope->GravityScalar = weight;
}

void Cage::DeActivate() {
    // `Hide` shows splinters only while `_active` is still true, so it has to come first.
    Hide();
    _active = false;
}

void Cage::Update(Vec3 position) {
    if (!_active) {
        return;  // the cage is open, but the captive's `Defensive` may still update it
    }
    _rope->Head = HeadTransform->Position().XY();
    _rope->Tail = position.XY();
    _rope->Update();
}

Vec3 Cage::ClampPosition(Vec3 position) const {
    if (!HeadTransform) {
        return position;
    }
    const Vec3 head = HeadTransform->Position(), away = position - head;
    if (away.Length() <= Radius) {
        return position;
    }
    // Pulls the captive back along the line to the head. With the head at (0, 0), a radius of 2
    // and the captive at (3, 4), the result is (1.2, 1.6).
    const Vec2 inside = head.XY() + away.XY().Normalized() * Radius;
    return {inside.x, inside.y, 0};
}

// Hides all links, and shows splinters in their places.
void Cage::Hide() {
    if (!_rope) {
        return;
    }
    if (ParticleSystem && _active) {
        for (int i = 0; i < _rope->Nodes(); ++i) {
            const Vec2 link = _rope->GetNodePosition(i);
            ParticleSystem->Owner().SetPosition({link.x, link.y, 0});
            ParticleSystem->Emit(1);
        }
    }
    _rope->Hide();
}

void FreeHeroFromCage() {
    quastel::Defensive* hero = IHero::Instance ? IHero::Instance->Defender() : nullptr;
    if (hero && hero->Cage) {
        std::exchange(hero->Cage, nullptr)->DeActivate();
    }
}

}  // namespace pellorin
