/*
 * Moves creatures by a velocity that all parts share, `vecForce`. Walking sets its x and z,
 * gravity and drag change its y, and the forcer and friction components write to it from outside.
 * The creature with a CharacterController walks, falls and moves in Update, in this order; the one
 * with a physics body hands its velocity to the body in FixedUpdate.
 */
#include "components/creatures.h"

#include "components/placement.h"
#include "host/base/random.h"
#include "host/physics/physics.h"
#include "host/scene/world.h"

namespace redev {
namespace {

// The vertical speed is multiplied by this at each update.
constexpr float kAirDrag = 0.97f;
constexpr float kFullFallSpeed = 10;  // falling speed at which rateFall returns -1, in units per second

}  // namespace

void RedevCreature::Fields(FieldList& fields) {
    fields.Add("targetPersitant", targetPersitant).Add("lookAt", lookAt).Add("scaleGravity", scaleGravity);
    fields.Add("timeScale", timeScale).Add("speedMoveMax", speedMoveMax);
    fields.Add("speedMoveTimeToMax", speedMoveTimeToMax).Add("stepMin", stepMin).Add("vecForce", vecForce);
    fields.Method("stand", &RedevCreature::stand).Method("OnSpawned", &RedevCreature::OnSpawned);
}

// Keeps the vertical speed, so that a jump or fall goes on. The next walk speeds up from zero
// again.
void RedevCreature::stand() {
    _fWalk = 0;
    vecForce = {0, vecForce.y, 0};
}

void RedevCreature::walk(Vec3 posTarget) {
    Vec3 way = posTarget - traSelf()->Position();
    way.y = 0;
    if (way.Length() < stepMin) {
        stand();
        return;
    }
    // With the default values, a frame of 0.02 seconds adds 0.02 * (3 / 0.1) = 0.6, so full speed
    // takes about five frames. `speedMoveTimeToMax` must not be 0.
    float gain = Time().Delta * (speedMoveMax / speedMoveTimeToMax) * timeScale;
    _fWalk = std::min(speedMoveMax, _fWalk + gain);
    Vec3 direction = way.Normalized();
    vecForce = {direction.x * _fWalk, vecForce.y, direction.z * _fWalk};
}

float RedevCreature::walkRate() const {
    return Vec2{vecForce.x, vecForce.z}.Length() / speedMoveMax;
}

float RedevCreature::rateFall() const {
    return vecForce.y / kFullFallSpeed;
}

// The drag acts once per call, after gravity. With equal steps, the falling speed therefore levels
// off at about 32 times what gravity adds in one step (0.97 / 0.03).
void RedevCreature::Fall(float dt) {
    vecForce += Vec3(Gravity()) * (dt * scaleGravity);
    vecForce.y *= kAirDrag;
}

void RedevCreatureCcr::Fields(FieldList& fields) {
    RedevCreature::Fields(fields);
    fields.Add("walkInTheAir", walkInTheAir);
}

void RedevCreatureCcr::Update(float dt) {
    if (!_ccr || !_ccr->Enabled()) {
        return;
    }
    if (targetPersitant && (_ccr->IsGrounded() || walkInTheAir)) {
        walkTo(*targetPersitant);
    }
    if (!_ccr->IsGrounded()) {
        Fall(dt);
    }
    Object& body = _ccr->Owner();
    Vec3 before = body.Position();
    if (lookAt) {
        LookAt(body, before + Vec3{vecForce.x * dt, 0, vecForce.z * dt});
    }
    // Without this, a creature that hits a ceiling would stay there until gravity has used up its
    // upward speed.
    if (_ccr->Move(vecForce * (dt * timeScale)).Above && vecForce.y > 0) {
        vecForce.y = 0;
    }
    _positionDelta = body.Position() - before;
}

void RedevCreatureRigidbody::Fields(FieldList& fields) {
    RedevCreature::Fields(fields);
    fields.Add("rig", rig);
}

void RedevCreatureRigidbody::FixedUpdate(float dt) {
    Fall(dt);
    // Comes after Fall, so that gravity can slow a rise but can't start a fall.
    vecForce.y = std::max(vecForce.y, 0.0f);
    rig->SetVelocity(vecForce.XY());
}

// --- What drives them ---

void RedevCreatureController::Fields(FieldList& fields) {
    fields.Add("creature", creature).Add("moveTarget", moveTarget);
    fields.Method("OnInputDown", &RedevCreatureController::OnInputDown);
    fields.Method("OnInputUp", &RedevCreatureController::OnInputUp);
}

void RedevCreatureForcer::Fields(FieldList& fields) {
    fields.Add("creature", creature).Add("traLocal", traLocal).Add("force", force);
    fields.Method("exectue", &RedevCreatureForcer::exectue);
}

void RedevCreatureForcer::exectue() {
    creature->vecForce = traLocal ? traLocal->Rotation() * force : force;
}

void RedevCreatureFriction::Fields(FieldList& fields) {
    fields.Add("creature", creature).Add("valuePerSecound", valuePerSecound);
}

void RedevCreatureFriction::FixedUpdate(float dt) {
    float speed = creature->vecForce.Length();
    // Shortens the velocity, including y, but keeps its direction. The lower limit of 0 prevents a
    // reversal. With the default value, a speed of 3 becomes 2.98 after 0.02 seconds.
    creature->vecForce = creature->vecForce.Normalized() * std::max(0.0f, speed - valuePerSecound * dt);
}

void RedevCccRandomTarget::Fields(FieldList& fields) {
    fields.Add("ccc", ccc).Add("radius", radius).Add("time", time).Add("timeNoise", timeNoise);
    fields.Method("execute", &RedevCccRandomTarget::execute);
}

void RedevCccRandomTarget::execute() {
    Vec3 direction;
    // Draws again if the random point has no direction. The result has length 1, so this object
    // lands exactly `radius` away from the creature.
    while (direction == Vec3{}) {
        direction = RandomInBall().Normalized();
    }
    SetPosition(ccc->Position() + direction * radius);
    ccc->targetPersitant = Owner();
    CallLater("execute", time + timeNoise);
}

}  // namespace redev
