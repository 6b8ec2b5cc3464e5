/*
 * Fires fans of bullets at intervals and works out the numbers for each volley. RuntimeUpdate
 * counts down to the next volley and calls Shoot, which recalculates the NoiseValues, takes free
 * bullets from the BulletHellManager and launches them. The modules at the end turn one angle into
 * another for such calculations.
 */
#include "bullets/older/bullet_emitter.h"

#include "framework/game_side.h"
#include "framework/geometry.h"
#include "host/base/random.h"
#include "host/physics/collider.h"

namespace redev::bullethell2d {
namespace {

// Returns the value of a sine wave between 0 and 1.
float Wave(float time) {
    return std::sin(time) * 0.5f + 0.5f;
}

}  // namespace

// --- NoiseValue ---

void NoiseValue::Fields(FieldList& fields) {
    fields.Add("Constant", Constant)
        .Add("AfterConstantBelt", AfterConstantBelt)
        .Add("Noise", Noise)
        .Add("CurveScaler", CurveScaler)
        .Add("AddCurveOverLifeTime", AddCurveOverLifeTime)
        .Add("AddCurveNoiseOverLifeTime", AddCurveNoiseOverLifeTime)
        .Add("AfterBelts", AfterBelts);
}

// The first belt changes the constant before noise and curves are added; the second belt changes
// the sum. Random parts are drawn again at each call, so two calls may give different results.
void NoiseValue::Calculate() {
    float value = redev::Calculate<float>(AfterConstantBelt, Constant) + RandomValue() * Noise;
    if (CurveScaler != 0) {
        value += CurveScaler * (AddCurveOverLifeTime.At(CurveIndex) +
                                AddCurveNoiseOverLifeTime.At(CurveIndex) * RandomValue());
    }
    FinalResult = redev::Calculate<float>(AfterBelts, value);
}

// --- BulletEmitter ---

void BulletEmitter::Fields(FieldList& fields) {
    fields.Add("Loop", Loop)
        .Add("BulletHellManager", BulletHellManager)
        .Add("FxShoot", FxShoot)
        .Add("StartingAnglePipeline", StartingAnglePipeline)
        .Add("Rotating", Rotating)
        .Add("VelocityModule", VelocityModule)
        .Add("DisableWhenProgressOver1", DisableWhenProgressOver1)
        .Add("Duration", Duration)
        .Add("StartingAngle", StartingAngle)
        .Add("Angle", Angle)
        .Add("MaxLife", MaxLife)
        .Add("IntervalSeconds", IntervalSeconds)
        .Add("Count", Count)
        .Add("Speed", Speed);
}

void BulletEmitter::OnEnable() {
    DurationProgress = 0;
    counter = 0;
}

void BulletEmitter::Start() {
    if (!BulletHellManager) {
        Destroy(this);
    }
}

void BulletEmitter::RuntimeUpdate(float dt) {
    counter -= dt;
    DurationProgress += dt / Duration;
    if (DurationProgress > 1) {
        if (DisableWhenProgressOver1) {
            SetEnabled(false);
        }
        if (Loop) {
            DurationProgress = 0;
        }
    }
    if (counter <= 0) {
        Shoot();
        // Adding the interval keeps the overshoot: a counter of -0.01 with an interval of 0.5
        // becomes 0.49. Shoot has to run first, because it recalculates IntervalSeconds.
        counter += IntervalSeconds;
    }
}

void BulletEmitter::Shoot() {
    if (!BulletHellManager) {
        return;
    }
    SpawingPoint = BulletHellManager->Owner().ToLocal(Owner().Position()).XY();
    if (FxShoot) {
        FxShoot->Toggle(true);
    }
    for (NoiseValue* value : {&StartingAngle, &Angle, &MaxLife, &IntervalSeconds, &Count, &Speed}) {
        value->CurveIndex = DurationProgress;
        value->Calculate();
    }
    // The result is stored back, so turns add up: a module that adds 10 gives 10, 20, 30 from a
    // start of 0. The loop above used the old constant, hence the second calculation.
    StartingAngle.Constant = StartingAnglePipeline.Calculate(StartingAngle.Constant);
    StartingAngle.Calculate();

    const float step = Angle / Count;
    for (int i = 0; static_cast<float>(i) < Count; ++i) {
        // TrySpawn doesn't reserve the bullet. Activate below marks it as flying, so that the next
        // pass gets a different one.
        BulletHellBullet* bullet = BulletHellManager->TrySpawn();
        if (!bullet) {
            return;
        }
        bullet->SetRapidLocalPosition(SpawingPoint);
        bullet->VelocityModule = VelocityModule;
        // The half step centres the fan: 10 bullets with an Angle of 90 around 0 fly at -40.5 to
        // 40.5, in steps of 9.
        const float degrees = StartingAngle - Angle / 2 + step * (static_cast<float>(i) + 0.5f);
        if (Rotating) {
            bullet->Owner().SetLocalAngles({0, 0, degrees});
        }
        Speed.Calculate();  // each bullet has a random speed of its own
        bullet->Velocity = Rotate({Speed, 0}, degrees);
        bullet->MaxLife = MaxLife;
        bullet->Activate();
    }
}

// --- Modules of angles ---

float Pipeline2BeltFloatBulletAnglesWave::Calculate(float input) {
    // Subtracts between 0 and MaxAngles. At time 0 the wave is at 0.5, so it subtracts half of
    // MaxAngles.
    return input - MaxAngles * Wave(time);
}

float Pipeline2BeltFloatBulletAnglesWaveScaler::Calculate(float input) {
    // With a MaxScaler of 0.6 the factor swings between 1 and 0.6, starting at 0.8.
    CurrentScaler = 1 + (MaxScaler - 1) * Wave(time);
    return input * CurrentScaler;
}

float SpellCardBulletEmitterLookAtHero::Calculate(float input) {
    const IHero* hero = IHero::Instance.Get();
    const Collider* body = hero ? hero->DamageReciever() : nullptr;
    // Without a hero, or a collider that receives the hero's damage, the angle stays as it was.
    return body ? Degree(body->Bounds().Center() - Target->Position().XY()) : input;
}

float SpellCardBulletEmitterLookAtTarget::Calculate(float) {
    return Degree((Target->Position() - Self->Position()).XY());
}

}  // namespace redev::bullethell2d
