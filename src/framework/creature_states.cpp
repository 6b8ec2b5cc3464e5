/*
 * Switches a creature's components and its physics body on or off, depending on the state it is
 * in. The three states share SwitchAll, which skips empty references. Available tells whether a
 * state's condition holds, while Live, Update and Act do the switching.
 */
#include "framework/creature_states.h"

#include <cmath>

#include "host/drawing/camera.h"

namespace redev {

namespace {
void SwitchAll(const std::vector<Ref<Component>>& monos, bool on) {
    for (const Ref<Component>& mono : monos) {
        if (mono) {
            mono->SetEnabled(on);
        }
    }
}
}  // namespace

void StateDie::Fields(FieldList& fields) {
    State::Fields(fields);
    fields.Add("DefensiveStatus", DefensiveStatus).Add("Monos", Monos).Add("Rigidbody2D", Rigidbody2D);
}

void StateDie::Live(bool alive) {
    // The body is simulated even when the creature isn't alive, so that it can still move until
    // OnCollisionStay stops it at the first contact.
    Rigidbody2D->Simulated = true;
    SwitchAll(Monos, alive);
}

void StateDie::OnCollisionStay(const Contact&) {
    if (Enabled()) {
        Rigidbody2D->Simulated = false;
    }
}

void StateOutOfHeroSight::Fields(FieldList& fields) {
    State::Fields(fields);
    fields.Add("Rigidbody", Rigidbody).Add("Monos", Monos);
}

bool StateOutOfHeroSight::Available() {
    Vec2 place = Rigidbody->Owner().Position().XY();
    // Without a hero there is no distance to measure, so the state isn't available.
    return IHero::Instance && !InRange(IHero::Instance->WorldPosition() - place);
}

void StateOutOfHeroSight::Update(float) {
    SwitchAll(Monos, false);
    Rigidbody->Simulated = false;
}

bool StateOutOfHeroSight::InRange(Vec2 delta) {
    // The range is a rectangle, and a point exactly on its edge is outside.
    return std::abs(delta.x) < X && std::abs(delta.y) < Y;
}

bool StateOutOfHeroSight::WorldPositionInRange(Vec2 worldPosition) {
    Camera* camera = Camera::Main();
    return camera && InRange(camera->Owner().Position().XY() - worldPosition);
}

void StateTalking::Fields(FieldList& fields) {
    State::Fields(fields);
    fields.Add("Monos", Monos);
}

bool StateTalking::Available() {
    const IGameManager* game = IGameManager::Instance;
    return (game && (game->Pause() || game->Talking())) || !IFlowManager::Instance ||
           IFlowManager::Instance->Current() != 1;
}

void StateTalking::Act(bool on) {
    SwitchAll(Monos, on);
    // The hero's collider for damage is switched together with the components, if there is a hero
    // that has one.
    if (Collider* receiver = IHero::Instance ? IHero::Instance->DamageReciever() : nullptr) {
        receiver->SetEnabled(on);
    }
}

}  // namespace redev
