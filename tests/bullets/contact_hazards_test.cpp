/*
 * Swings a blade against a shield in a running world and measures the health lost, once with fire
 * and once with mass. The blade moves in, out and in again, and each arrival must cut just once
 * although it stays for several frames.
 */
#include "bullets/older/contact_hazards.h"

#include <gtest/gtest.h>

#include "combat/faction.h"
#include "host/physics/body.h"
#include "host_fixture.h"

namespace redev::quastel {
namespace {

TEST(ContactHazards, ASlashCutsAShieldOnceEachTimeItComesOn) {
    StartHost();
    Object& wood = CreateObject("Shield");
    auto& shield = wood.Add<VrunaShield>();
    shield._damageReciever = wood.Add<BoxCollider>();
    Object& blade = CreateObject("Blade");
    blade.Add<Body>().Kind = BodyKind::Kinematic;
    auto& slash = blade.Add<KatanaSlash>();
    slash._CastCollider = blade.Add<BoxCollider>();
    slash._CastCollider->IsTrigger = true;
    slash._AttackData = std::make_shared<AttackData>();
    const auto swing = [&](const DamageTypes& damage) {
        slash._AttackData->Damage = damage;
        shield.Health = 100;
        blade.SetActive(true);
        for (float x : {0.0f, 5.0f, 0.0f}) {  // the blade touches the shield twice
            blade.SetPosition({x, 0});
            for (int i = 0; i < 5; ++i) {
                StepFrame();
            }
        }
        blade.SetActive(false);
        return 100 - shield.Health;
    };
    DamageTypes fire;
    fire.Fire = 10;
    // Two cuts of 10 each. Mass below counts a quarter, two cuts of 2.5.
    EXPECT_EQ(swing(fire), 20);
    EXPECT_EQ(swing(DamageTypes::OfMass(10)), 5);
    // There is no fixture here, so the test has to end the world it started.
    EndWorld();
}

}  // namespace
}  // namespace redev::quastel
