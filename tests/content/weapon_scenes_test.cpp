/*
 * Checks that weapon scenes hold what the weapon records refer to, and that two weapons move as a
 * fight needs. WeaponNeeds walks through one record and collects paths and clip names, which the
 * first test looks up in the loaded scene. The other two tests take a hand from Hold, turn it and
 * the weapon themselves, step a frame and measure the result. SetUp has to fill the tables and
 * register the scenes first, because scenes are loaded by weapon key.
 */
#include "content/weapons/weapon_scenes.h"

#include <algorithm>
#include <cmath>

#include "bullets/rigid_bullets.h"
#include "content/weapons/weapon_kinds.h"
#include "host/animation/animator.h"
#include "host/drawing/sprite.h"
#include "host/physics/collider.h"
#include "host/scene/scene.h"
#include "host_fixture.h"
#include "monsters/monster_asset.h"
#include "monsters/monster_needs.h"
#include "switched_on.h"
#include "tables/monsters/monster_list.h"
#include "tables/weapons/weapon_tables.h"
#include "weapons/bows.h"
#include "weapons/drinks.h"
#include "weapons/guns.h"
#include "weapons/launching.h"
#include "weapons/play_animation_clip.h"
#include "weapons/raising_shield.h"
#include "weapons/summoned_fx.h"

namespace content {
namespace {

using host::Object;
using pellorin::BodyUse;
using pellorin::MonsterNeeds;
using pellorin::WeaponData2Base;

// The things that a weapon's record looks for in its scene.
class WeaponNeeds {
public:
    // These paths are looked up from the root that holds the hero, while Clips are matched by name
    // and Parts are paths below HeroModel.
    MonsterNeeds Template;                  // effects and bullets
    std::vector<std::string> Clips, Parts;  // the hero's

    explicit WeaponNeeds(const WeaponData2Base& weapon) {
        for (const auto& attack : weapon.AttackDatas) {
            Template.Add(*attack);
        }
        AddAttack(weapon.AttackData_Any);
        for (size_t i = 0; i < weapon.Combos.size(); ++i) {
            Clips.push_back(weapon.Combos[i].GetAnimationName(static_cast<int>(i)));
            AddAttack(weapon.Combos[i].AttackData_Any);
        }
        for (const pellorin::WeaponCharge& charge : weapon.Charges) {
            AddAttack(charge.AttackData_Any);
        }
        // The shot effect is needed twice: below the root and in the hero's hand, where a parent
        // "A" and an effect "B" give "Hand/A/B". The assignment replaces the whole list, so it
        // must stay ahead of the blocks that append to Parts.
        if (const auto* gun = dynamic_cast<const pellorin::WeaponData2Gun*>(&weapon)) {
            Template.Add(BodyUse::Effect, gun->GunShotFx);
            Parts = {gun->Gunpoint.Path, "Hand/" + gun->GunShotFxParent + "/" + gun->GunShotFx};
        }
        for (const auto& callback : weapon.OnEnableToCallbacks) {
            Parts.push_back(callback->PathRelativeToAnimator);
            AddPart(*callback);
        }
        for (const auto& action : weapon.OnKeyUp) {
            AddPart(*action);
        }
        for (const auto& action : weapon.OnKeyPress) {
            AddPart(*action);
        }
        if (const auto* hook = dynamic_cast<const pellorin::PullingHook*>(&weapon)) {
            Parts.push_back(hook->OnHandSprite);
            Template.Add(BodyUse::Effect, hook->PathHead);
            Template.Add(BodyUse::Effect, hook->ChainNodePath);
        }
        if (const auto* hook = dynamic_cast<const pellorin::WeaponChainHookVruna*>(&weapon)) {
            Clips.insert(Clips.end(), {hook->ChargingClip, hook->ThrowClip, hook->PullClip});
        }
        // Fields that a record leaves empty arrive here as empty names. They are dropped last,
        // once nothing more is appended, or the test would demand a clip or part without a name.
        std::erase(Clips, "");
        std::erase(Parts, "");
    }

private:
    void AddAttack(const std::shared_ptr<pellorin::AttackData2>& attack) {
        if (attack) {
            Template.Add(*attack);
        }
    }
    // A rigid body emitter is taken apart here, so that its prefab counts as a bullet and its
    // CollidingFx, which may be null, as a further need. Other emitters go whole to MonsterNeeds.
    void Add(const pellorin::BulletEmitter2& emitter) {
        if (const auto* bodies = dynamic_cast<const pellorin::BulletEmitter2RigidBody*>(&emitter)) {
            Template.Add(BodyUse::Bullet, bodies->PrefabPath_relateToRoot);
            if (bodies->CollidingFx) {
                Template.Add(*bodies->CollidingFx);
            }
        } else {
            Template.Add(emitter);
        }
    }
    void Add(const pellorin::HeroSummonFx& effect) {
        Clips.push_back(effect.AnimationClipName);
        Template.Add(BodyUse::Effect, effect.Path->Path);
        AddAttack(effect.AttackData);
    }
    // A template, so that one chain of casts serves lists with different element types. The first
    // cast that fits wins, so a type derived from another one in the chain must be tried before
    // its base. A part that fits none adds nothing.
    template <class Part>
    void AddPart(const Part& part) {
        if (const auto* launch = dynamic_cast<const pellorin::WeaponBulletLaunch*>(&part)) {
            Add(*launch->BulletEmitter);
        } else if (const auto* drink = dynamic_cast<const pellorin::WeaponKeyUp*>(&part)) {
            Clips.push_back(drink->AnimationClip);
            // Nested callbacks go through the same chain, which is how a heal below a key-up part
            // gets its path and effect collected.
            std::ranges::for_each(drink->OnEnable,
                                  [this](const auto& callback) { this->AddPart(*callback); });
        } else if (const auto* heals =
                       dynamic_cast<const pellorin::WeaponKeyUpOnEnableCallbackToHeal*>(&part)) {
            Parts.push_back(heals->PathRelativeToAnimator);
            Template.Add(heals->Fx);
        } else if (const auto* splash = dynamic_cast<const pellorin::SummonFxAt*>(&part)) {
            Add(splash->HeroSummonFx);
        } else if (const auto* spell = dynamic_cast<const pellorin::SummonFxAtHeroTarget*>(&part)) {
            Add(spell->HeroSummonFx);
        } else if (const auto* bow = dynamic_cast<const pellorin::BowReleasing*>(&part)) {
            Clips.push_back(bow->AnimationClipName);
            Parts.push_back(bow->GunpointPath);
            Add(*bow->bulletEmitter);
        } else if (const auto* blow = dynamic_cast<const pellorin::PlayAnimationClip*>(&part)) {
            Clips.push_back(blow->AnimationClipName);
            AddAttack(blow->AttackData_Any);
        } else if (const auto* shield = dynamic_cast<const pellorin::RaisingShield*>(&part)) {
            Clips.push_back(shield->AnimationClipName);
            for (const std::string& path : {shield->ActiveFxPath, shield->BlockFxPath, shield->BreakFxPath}) {
                Template.Add(BodyUse::Effect, path);
            }
        } else if (const auto* chant = dynamic_cast<const pellorin::GainMana*>(&part)) {
            Clips.push_back(chant->AnimationClipName);
        }
    }
};

class WeaponScenes : public host::HostTest {
protected:
    void SetUp() override {
        HostTest::SetUp();
        pellorin::RegisterMonsters();
        pellorin::RegisterWeapons();
        WeaponData2Base::InitializeDataOnly();
        RegisterWeaponScenes();
    }

    // The hand of a hero's figure that holds the weapon.
    static Object& Hold(const std::string& key) {
        for (host::SceneLoad load = host::LoadScene("weapon_" + key); !load.Done();) {
            host::StepFrame();
        }
        // The hand belongs to a copy, so turning it leaves the scene's own HeroModel as it was.
        // This takes the first root to be the one with the hero.
        Object& figure = host::Copy(*host::ActiveScene().Roots().front()->Find("HeroModel"));
        Object& hand = *figure.Find("Hand");
        host::CreateObject("HandSprite (1)", &hand);
        return hand;
    }
};

TEST_F(WeaponScenes, HaveAllThatTheirRecordsLookFor) {
    for (const WeaponData2Base* weapon : WeaponData2Base::AllData()) {
        SCOPED_TRACE(weapon->Key());
        host::SceneLoad load = host::LoadScene("weapon_" + weapon->Key());
        while (!load.Done()) {
            host::StepFrame();
        }
        const Object *root = nullptr, *figure = nullptr;
        const pellorin::Clips* clips = nullptr;
        for (const Object* object : host::ActiveScene().Roots()) {
            if (const auto* found = object->Get<pellorin::Clips>()) {
                // A root with Clips is never taken for the main root, whichever of them comes
                // first.
                clips = found;
            } else if (!root) {  // the next ones are the bodies of summoned monsters
                root = object;
                figure = object->Find("HeroModel");
            }
        }
        // The pointers are used below, so the test stops here if one is missing. A found figure
        // also means that root is set.
        ASSERT_TRUE(clips && figure);
        const WeaponNeeds needs(*weapon);
        for (const MonsterNeeds::Part& part : needs.Template.Parts) {
            const Object* found = root->Find(part.Path);
            ASSERT_TRUE(found) << part.Path;
            // Reads as: a Spawn part must be switched on by its effect's clip. For other uses the
            // left side is already true, so SwitchesOn and its 60 frames are skipped.
            EXPECT_TRUE(part.Use != BodyUse::Spawn || SwitchesOn(*found)) << part.Path;
        }
        for (const std::string& part : needs.Parts) {
            EXPECT_TRUE(figure->Find(part)) << part << " of the hero";
        }
        for (const auto& callback : weapon->OnEnableToCallbacks) {  // each blow waits for its part
            const std::string& part = callback->PathRelativeToAnimator;
            EXPECT_TRUE(std::ranges::any_of(clips->Array,
                                            [&](const host::Clip* clip) { return SwitchesOn(*clip, part); }))
                << "no clip switches " << part << " on";
        }
        for (const std::string& clip : needs.Clips) {
            EXPECT_TRUE(std::ranges::count(clips->Array, clip, &host::Clip::Name)) << "clip " << clip;
        }
    }
}

// The sprite's world angle must stay at 120 for each aim. With plain nesting the angles would add
// up, and aims of -60, 0 and 60 would show the mace at 60, 120 and 180.
TEST_F(WeaponScenes, AChargedMaceStaysRaisedWhereverHeAims) {
    constexpr float kRaisedAngle = 120;
    Object& hand = Hold("StunMace");
    Object& mace = *hand.Find("Weapon/StunMace");
    mace.Find(kIgnoresAim)->SetActive(true);
    for (const float aim : {-60.0f, 0.0f, 60.0f}) {
        hand.SetLocalAngles({0, 0, aim});
        mace.SetLocalAngles({0, 0, kRaisedAngle});  // as its clip does in each frame
        host::StepFrame();
        EXPECT_NEAR(mace.Find("WeaponSprite")->Angles().z, kRaisedAngle, 0.1f) << aim;
    }
}

// Compares two points: the tip of the drawn blade, which the ground may hold up, and the same
// point on HitBox, which must follow the aim with or without ground.
TEST_F(WeaponScenes, ABladeIsSeenAboveTheGroundAndStrikesWhereHeAims) {
    constexpr float kHandHeight = 0.25f, kDepthInGrass = 0.1f;  // units
    Object& hand = Hold("GrassSword");
    hand.SetPosition({0, kHandHeight});
    Object& sword = *hand.Find("Weapon/GrassSword");
    const Object& picture = *sword.Find("WeaponSprite");
    // The right edge of the image, so the point (length, 0) is the blade's tip in the picture's
    // own space.
    const float length = picture.Get<host::Sprite>()->Image->WorldArea().max.x;
    auto& ground = host::CreateObject("Ground").Add<host::BoxCollider>();
    // A box 1 high with its middle at -0.5 reaches from -1 to 0, so the ground's surface lies at
    // height 0.
    ground.Size = {10, 1};
    ground.Offset = {0, -0.5f};
    for (const bool stands : {true, false}) {
        ground.SetEnabled(stands);
        for (const float aim : {-80.0f, -30.0f, 60.0f}) {
            for (const float blow : {35.0f, -50.0f}) {
                hand.SetLocalAngles({0, 0, aim});
                sword.SetLocalAngles({0, 0, blow});
                host::StepFrame();
                const float tip = picture.ToWorld({length, 0}).y;
                const float aimed = sword.Find("HitBox")->ToWorld({length, 0}).y;
                // The hand's height plus the rise of the blade at the summed angle. Aim -80 and
                // blow 35 give -45 degrees, so a blade of length 1 would end at 0.25 - 0.707 =
                // -0.457, below the surface.
                EXPECT_NEAR(aimed, kHandHeight + length * std::sin((aim + blow) * host::kDegToRad), 0.01f);
                // A blade aimed below the surface may be drawn less than 0.1 deep in it. When the
                // ground stands and the blow ends above it, the drawn tip isn't checked.
                if (stands && aimed < 0) {
                    EXPECT_GT(tip, -kDepthInGrass) << aim << " " << blow;
                } else if (!stands) {
                    // With the collider off nothing lifts the picture, so both points must
                    // coincide.
                    EXPECT_NEAR(tip, aimed, 0.01f) << aim << " " << blow;
                }
            }
        }
    }
}

}  // namespace
}  // namespace content
