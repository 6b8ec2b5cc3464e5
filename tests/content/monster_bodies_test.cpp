/*
 * Builds the assets of monsters and compares them with the records that use them: parts, clips,
 * colliders and the moments at which clips switch parts on. The fixture registers the monsters and
 * initializes their data before each test, as the tests go through that data. Most timing checks
 * find a clip, then its track for one part, then sample that track. Others look at what is logged
 * while building, and at how copies of one figure differ.
 */
#include <algorithm>
#include <string>

#include "content/monsters/attacks.h"
#include "content/monsters/bodies.h"
#include "content/monsters/moves.h"
#include "host/base/log.h"
#include "host/physics/collider.h"
#include "host_fixture.h"
#include "monsters/action_data2.h"
#include "monsters/monster_asset.h"
#include "monsters/monster_data2.h"
#include "monsters/monster_needs.h"
#include "switched_on.h"
#include "tables/monsters/monster_list.h"

namespace content {
namespace {

using host::Clip;
using host::Object;
using pellorin::BodyUse;
using pellorin::MonsterData2;
using pellorin::MonsterNeeds;

class MonsterBodies : public host::HostTest {
protected:
    void SetUp() override {
        HostTest::SetUp();
        pellorin::RegisterMonsters();
        MonsterData2::Initialize();
    }

    // Returns null if no clip has the name. The asset itself must have a child "Clips" with that
    // component, as neither is checked.
    static const Clip* FindClip(const Object& asset, std::string_view name) {
        const auto& clips = asset.Find("Clips")->Get<pellorin::Clips>()->Array;
        auto found = std::ranges::find(clips, name, &Clip::Name);
        return found == clips.end() ? nullptr : *found;
    }
    // Returns null if the clip never switches the part. The pointer leads into the clip's own
    // tracks, so it is valid only as long as they are.
    static const host::ClipTrack* SwitchOf(const Clip& clip, std::string_view part) {
        auto track = std::ranges::find_if(clip.Tracks(), [part](const host::ClipTrack& each) {
            return each.Path == part && each.What == host::ClipTrack::Target::Active;
        });
        return track == clip.Tracks().end() ? nullptr : &*track;
    }
    // The first moment at which the clip has the track's object switched on.
    static float Begins(const Clip& clip, const host::ClipTrack& track) {
        // Goes in steps of 0.01 s, so the result can be that much late. A part that is on from the
        // start gives 0, and one that never comes on gives about the clip's length, which a check
        // for a minimum can't tell from a late start.
        float at = 0;
        while (at < clip.Length() && track.At(at).Numbers[0] < 0.5f) {
            at += 0.01f;
        }
        return at;
    }
};

TEST_F(MonsterBodies, HaveAllThatTheirRecordsLookFor) {
    for (const MonsterData2* kind : MonsterData2::Datas()) {
        SCOPED_TRACE(kind->Key());
        const Object* asset = BuildMonsterAsset(*kind);
        ASSERT_TRUE(asset);
        const Attacks attacks(*kind, LookOf(kind->Key())->Style);
        const MonsterNeeds& needs = attacks.Needs();
        for (const std::string& name : needs.Clips) {
            EXPECT_TRUE(FindClip(*asset, name)) << name;
        }
        for (const MonsterNeeds::Part& part : needs.Parts) {
            // Paths in the needs are relative to one of two roots, depending on what the part is
            // used for.
            const Object* root = asset->Find(IsBelowAnimator(part.Use) ? "Prefab/Animated" : "Prefab");
            const Object* object = root->Find(part.Path);
            ASSERT_TRUE(object) << part.Path;
            // A range needs a collider even if it doesn't strike; a bomb that strikes is let off.
            if (part.Use == BodyUse::Range || (part.Strikes && part.Use != BodyUse::Bomb)) {
                EXPECT_TRUE(object->Get<host::Collider>()) << part.Path;
            }
            EXPECT_TRUE(part.Use != BodyUse::Spawn || SwitchesOn(*object)) << part.Path;
            // Relies on the order of the values in `BodyUse`: the uses from `Limb` on are not
            // checked against a clip.
            if (part.Clip.empty() || part.Use >= BodyUse::Limb) {
                continue;
            }
            const Clip* clip = FindClip(*asset, part.Clip);
            const host::ClipTrack* track = SwitchOf(*clip, part.Path);
            ASSERT_TRUE(track) << part.Path << " in " << part.Clip;
            if (part.Use == BodyUse::HitBox || part.Use == BodyUse::Muzzle) {
                // The player needs time to see an attack coming, so what hurts or shoots may not
                // come on in the clip's first 0.48 s.
                EXPECT_GE(Begins(*clip, *track), 0.48f) << part.Clip << " gives no sign";
            }
        }
    }
}

TEST_F(MonsterBodies, HaveWhatTheRowsOfTheirLooksName) {
    std::string told;
    // The listener holds a reference to the local `told`, so it has to be replaced before this
    // test returns.
    host::ListenToLog(
        [&told](const host::LogEntry& entry) { told += entry.About + ": " + entry.Text + "\n"; });
    for (const MonsterData2* kind : MonsterData2::Datas()) {
        BuildMonsterAsset(*kind);
    }
    EXPECT_EQ(told, "");
    // A counter-check: this call must log something, or else the empty text above could just mean
    // that the listener hears nothing.
    LogUnknownNames("SimmerBoss", {});
    host::ListenToLog({});
    EXPECT_NE(told, "") << "its record names nothing";
}

TEST_F(MonsterBodies, AreOutOfSightAfterTheirDeath) {
    const Object* asset = BuildMonsterAsset(pellorin::MonsterDataList::Pineapple);
    const Clip& death = *asset->Find("Die")->Get<pellorin::Clips>()->First();
    // Sampled at the very end of the clip, since the body may still be seen while it dies.
    EXPECT_LT(SwitchOf(death, kLook)->At(death.Length()).Numbers[0], 0.5f);
}

TEST_F(MonsterBodies, HurtNobodyByTheirTouchOnceTheyAreDead) {
    for (const MonsterData2* kind : MonsterData2::Datas()) {
        for (const pellorin::Spike& spike : kind->Spikes) {
            const Clip& death = *BuildMonsterAsset(*kind)->Find("Die")->Get<pellorin::Clips>()->First();
            const host::ClipTrack* track = SwitchOf(death, spike.Path);
            // Sampled at 0, unlike the look: the spikes must be off from the first moment of
            // dying. A death clip without a track for them fails too.
            EXPECT_TRUE(track && track->At(0).Numbers[0] < 0.5f) << kind->Key() << " " << spike.Path;
        }
    }
}

TEST_F(MonsterBodies, ShowTheirSpikesBeforeTheyHurt) {
    const Object* ball = BuildMonsterAsset(pellorin::MonsterDataList::Lab_DeadlyBall);
    const Clip& rolls = *ball->Find("Idle")->Get<pellorin::Clips>()->First();
    const float sign = Begins(rolls, *SwitchOf(rolls, kWarnsOfSpikes));
    // Measured from the warning, not from the clip's start: if the sign shows at 1 s, the spikes
    // may come out at 1.48 s at the earliest.
    EXPECT_GE(Begins(rolls, *SwitchOf(rolls, kBristles)) - sign, 0.48f);
}

// A monster begins an attack every 0.6 seconds, two may attack at once, and these three kinds may attack
// besides.
TEST_F(MonsterBodies, AreDoneBeforeThreeOfThemHoldUpAllOthers) {
    using List = pellorin::MonsterDataList;
    for (const MonsterData2* kind : {&List::Pineapple, &List::Ruin_Child, &List::Bat}) {
        const Clip* attack = FindClip(*BuildMonsterAsset(*kind), kind->Actions.front()->AnimationClipName);
        // Two intervals of 0.6 s make 1.2 s. An attack that begins at 0 is then over before the
        // one that begins at 1.2 s, so no more than two overlap.
        EXPECT_LT(attack->Length(), 1.19f) << kind->Key();
    }
}

TEST_F(MonsterBodies, ThatStandInOnePlaceAreToldApart) {
    const Object& figure =
        *BuildMonsterAsset(pellorin::MonsterDataList::Ruin_WallClimber)->Find("Prefab/Animated");
    // Both are copies of the same figure, so the differences must arise in copying and can't be
    // stored in the asset.
    const Object &one = *host::Copy(figure).Find(kLook), &other = *host::Copy(figure).Find(kLook);
    EXPECT_GT((one.Position().XY() - other.Position().XY()).Length(), 0.02f);
    EXPECT_GT(std::abs(one.Position().z - other.Position().z), 0.02f);
    EXPECT_GT(std::abs(one.LocalScale().y - other.LocalScale().y), 0.01f);
}

// Nearly all monsters have a clip "Melee".
TEST_F(MonsterBodies, KeepTheirOwnClips) {
    const Object* pineapple = BuildMonsterAsset(pellorin::MonsterDataList::Pineapple);
    const Object* tomato = BuildMonsterAsset(pellorin::MonsterDataList::Tomato);
    // Compares pointers, as the names are equal: clips kept by name alone would give both monsters
    // the same one.
    EXPECT_NE(FindClip(*pineapple, "Melee"), FindClip(*tomato, "Melee"));
}

}  // namespace
}  // namespace content
