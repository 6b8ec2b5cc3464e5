/*
 * Checks what the hero wears, the older weapons that act through him, and how he notices the
 * ground. A fixture copies the hero into the running game, and the tests set up a weapon, effect
 * or collider and call its update or trigger by hand. The results are read from sprites, from the
 * clip on layer 0 of his animation graph, or from health. Input goes through the device feed and
 * needs a frame before the key schemes see it.
 */
#include "hero/attack_effects.h"

#include <cmath>

#include "content/hero/hero_template.h"
#include "content/wildlife/creatures.h"
#include "engine/cuisine_asset.h"
#include "engine/engine_fixture.h"
#include "framework/clips.h"
#include "hero/hero_manager.h"
#include "hero/key_clips.h"
#include "hero/keys.h"
#include "progress/game_manager.h"
#include "weapons/older/attack_key.h"
#include "weapons/older/lasers.h"
#include "wildlife/swimmers.h"
#include "world/hazards.h"

namespace redev::quastel {
namespace {

// The hero on his own, in mid-air.
class HeroAlone : public pellorin::Engine {
protected:
    void SetUp() override {
        Engine::SetUp();
        Object& object = host::CopyAt(content::HeroTemplate(), {0, 2});
        hero = object.Get<HeroManager>();
        // The lasers and the whirl below aren't handed a hero, so he has to be the shared instance
        // before they are updated.
        hero->BecomeInstance();
        hero->Initialize();
    }
    static void Hold(host::KeyCode key) {
        // The order matters: the frame takes in the key, and only then can the schemes turn it
        // into a press. The key is never let go, so it stays held for later steps of the test.
        host::Devices().Key(key, true);
        host::StepFrame();
        UpdateKeySchemes();
    }

    Ref<HeroManager> hero;
};

TEST_F(HeroAlone, WearsWhatOlderDishesShowOnce) {
    Object& look = host::CreateTemplate("Shell");
    look.Add<host::Sprite>();
    const pellorin::CuisineAsset dish{.ShieldFx = look};
    // Taking off a dish that was never put on must do nothing, as the check for an empty place
    // shows.
    hero->CuisineFxDeactivate(dish);
    // Returns the newest thing at that place, which is its last child, or null if nothing has been
    // put there.
    const auto worn = [&](const char* place) -> Object* {
        const Object& where = *hero->Figure()->Find(place);
        return where.Children().empty() ? nullptr : where.Children().back();
    };
    constexpr const char *kShield = "Hand/HandSprite (1)/ShieldType", *kMask = "Mask";
    EXPECT_FALSE(worn(kShield));
    hero->BuffActivate(dish);
    Object* shell = worn(kShield);
    ASSERT_TRUE(shell);
    // Taking the dish off only hides the sprite. The second activation must show this same shell
    // again, which is why the pointer is kept.
    hero->CuisineFxDeactivate(dish);
    EXPECT_FALSE(shell->Get<host::Sprite>()->Enabled());
    hero->BuffActivate(dish);
    EXPECT_TRUE(shell->Get<host::Sprite>()->Enabled());

    Object& mask = host::CreateTemplate("Shell");
    mask.Add<host::Sprite>();
    hero->EquipMask(mask, true);
    // The same call with false hides the mask but leaves it in place, so worn still finds it.
    hero->EquipMask(mask, false);
    EXPECT_FALSE(worn(kMask)->Get<host::Sprite>()->Enabled());
}

TEST_F(HeroAlone, ThreeLasersCircleWhereHeAims) {
    auto& trinity = host::CreateObject("Trinity").Add<arms::HeroLaserTrinity>();
    for (int i = 0; i < 3; ++i) {
        auto& laser = host::CreateObject("Laser").Add<LaserController>();
        for (Ref<Object>* part : {&laser.Head, &laser.Body, &laser.End}) {
            *part = host::CreateObject("Part");
        }
        laser.End->SetPosition(host::Vec2{1, 0});
        trinity.LaserController.emplace_back(laser);
    }
    host::StepFrame();
    trinity.Update(0.1f);
    // The direction from the hero's aim point to the laser's end, in degrees from -180 to 180.
    const auto angle = [&](size_t i) {
        const Vec3 way = trinity.LaserController[i]->End->Position() - hero->AimPoint->Position();
        return std::atan2(way.y, way.x) * host::kRadToDeg;
    };
    // Adding 720 keeps the difference positive for fmod. From 170 to -70 the difference is -240,
    // which becomes 480 and then 120.
    const auto turn = [](float from, float to) { return std::fmod(to - from + 720, 360.0f); };
    EXPECT_NEAR(turn(angle(0), angle(1)), 120, 0.1f);
    EXPECT_NEAR(turn(angle(1), angle(2)), 120, 0.1f);
    const float before = angle(0);
    trinity.Update(0.1f);
    // A tenth of a second turns the lasers by 0.5 radians, about 28.6 degrees, which makes 5
    // radians a second.
    EXPECT_NEAR(turn(before, angle(0)), 0.5f * host::kRadToDeg, 0.1f);
}

TEST_F(HeroAlone, WhirlsRoundInMidAirWithASwordInHand) {
    WeaponDataList weapons;
    auto sword = std::make_shared<WeaponData>();
    sword->SetKey("Sword");
    sword->AssetName = "Sword";
    weapons.Datas = {sword};
    // Instance is static and outlives this test, while the list is a local. The old pointer is put
    // back at the end so that later tests don't meet a dangling one.
    auto* before = AllDataList<WeaponData>::Instance;
    weapons.Init();
    MutableWeaponList& hand = QSManager::Instance->UserData.MainWeapons();
    // A copy of the hand, because the user data is changed in place and has to be restored too.
    const MutableWeaponList held = hand;
    hand.Weapons[0] = RuntimeWeapon(*sword);

    auto& art = host::CreateObject("Weapon").Add<EnSuiZan>();
    const auto whirls = [&](bool isSword, bool grounded) {
        sword->IsSword = isSword;
        GroundDash::IsGrounded = grounded;
        // Emptying the graph first keeps a clip from an earlier call from counting as a new whirl.
        hero->HeroAnimationGraph->Clear();
        art.Update(0);
        return hero->HeroAnimationGraph->Current[0].Played() ==
               hero->HeroAnimationGraph->HeroAnimations.EnSuiZan;
    };
    Hold(host::KeyCode::J);
    ASSERT_TRUE(keys::Press(InputName::MainAttack));
    // The key is held in all three cases. A sword on the ground and another weapon in the air both
    // fail, so both conditions are needed.
    EXPECT_FALSE(whirls(true, true));
    EXPECT_FALSE(whirls(false, false));
    EXPECT_TRUE(whirls(true, false));
    hand = held;
    AllDataList<WeaponData>::Instance = before;
}

TEST_F(HeroAlone, AnOlderWeaponsKeyPlaysItsAttackOnce) {
    auto& held = host::CreateObject("Held").Add<arms::HandheldComponent>();
    held.WeaponData = std::make_shared<WeaponData>();
    // This puts the weapon in the other hand, so it must answer to SubAttack and ignore
    // MainAttack.
    held.WeaponData->MainHand = false;
    auto& key = host::CreateObject("Key", &held.Owner()).Add<arms::InputToAttack>();
    key.Clip = hero->HeroAnimationGraph->HeroAnimations.Chop;
    host::StepFrame();
    const auto played = [&] { return hero->HeroAnimationGraph->Current[0].Played(); };
    Hold(host::KeyCode::J);
    key.Update_();
    EXPECT_NE(played(), key.Clip);  // the weapon is in the other hand
    Hold(host::KeyCode::K);
    ASSERT_TRUE(keys::Press(InputName::SubAttack));
    key.Update_();
    EXPECT_EQ(played(), key.Clip);
    // Attacking also enters the weapon as the hero's handheld, in slot 1 for the other hand.
    EXPECT_EQ(hero->HeroAnimationDelegate->Handhelds[1].Get(), &held);
    hero->HeroAnimationGraph->Clear();
    // No frame has passed since K went down, so the press still counts and the emptied layer gets
    // the clip again.
    key.Update_();
    EXPECT_EQ(played(), key.Clip);
}

TEST_F(HeroAlone, OldAnimatorsHearOfTheGround) {
    host::AnimatorPlan plan("Legs");
    plan.Bool("Grounded");
    plan.Trigger("Jump");
    // The trigger is the only way out of "Stands", so the state's name tells at the end whether a
    // Jump was still waiting.
    plan.State("Stands").Go("Jumps", {host::When::Is("Jump")});
    plan.State("Jumps");
    auto& legs = host::CreateObject("Legs").Add<host::Animator>();
    legs.Plan = host::KeepPlan(plan);
    auto& feet = *hero->GroundCheckerComponent;
    feet.Animator = legs;
    Object& ground = host::CreateObject("Ground");
    ground.SetPosition(host::Vec2{0, 1});
    ground.Add<host::BoxCollider>().Size = {9, 1};
    // The trigger is set while the animator is off. It must be gone by the time the animator is on
    // again, or the legs would leave "Stands".
    legs.SetEnabled(false);
    legs.SetTrigger("Jump");
    // Lets him fall for at most 90 frames. The limit ends the loop if he never lands, and the
    // check after it then fails.
    for (int frames = 0; frames < 90 && !feet.IsGrounded(); ++frames) {
        EXPECT_FALSE(legs.GetBool("Grounded"));
        host::StepFrame();
    }
    // The animator is still off here, yet it must already know of the ground.
    EXPECT_TRUE(legs.GetBool("Grounded"));
    legs.SetEnabled(true);
    host::StepFrame();
    host::StepFrame();
    EXPECT_EQ(legs.StateName(), "Stands");
}

TEST_F(HeroAlone, HisOlderDashHitsWhatItTouches) {
    auto& fish = *content::PlaceCreature("SimpleFish", {20, 0}).Get<SimpleFish>();
    host::StepFrame();
    auto& dash = host::CreateObject("Dash").Add<HeroDashAttack>();
    dash.Hero = Ref<IHero>(*hero);
    dash.Data = std::make_shared<AttackData>();
    dash.Data->Damage = DamageTypes::OfMass(7);
    const float health = fish.Health.value;
    // The fish is placed far away and the contact is reported by hand, so no other touch can take
    // health. A mass of 7 costs exactly 7.
    dash.OnTriggerEnter(*fish.DamageReciever);
    EXPECT_FLOAT_EQ(fish.Health.value, health - 7);
}

TEST(HeroStates, TheGroundLastsAMomentLonger) {
    FakeGrounder feet;
    feet.TrueGrounded = false;
    // The feet left the ground 0.15 seconds ago and still count as grounded. At 0.15 + 0.06 = 0.21
    // they no longer do, while a return to the ground counts in the next update.
    feet.Update(0.15f);
    EXPECT_TRUE(feet.FakeGrounded);
    feet.Update(0.06f);
    EXPECT_FALSE(feet.FakeGrounded);
    feet.TrueGrounded = true;
    feet.Update(0.1f);
    EXPECT_TRUE(feet.FakeGrounded);
}

}  // namespace
}  // namespace redev::quastel
