/*
 * Holds fixed tables of how a boss's parts stand, how long its attacks take and when extra parts
 * switch on, and looks rows up by exact name. The lookups return pointers into these tables, so
 * callers neither free them nor copy the rows. Rows from PosesOf go to PoseParts, which writes
 * them into a clip as keys for place, turn and picture.
 */
#include "content/monsters/boss_poses.h"

#include "content/monsters/moves.h"
#include "host/drawing/camera.h"
#include "host/drawing/picture.h"
#include "host/drawing/sprite.h"

namespace content {
namespace {

// Keyed by the figure's name, "meat_turret", while the tables below use the boss's name,
// "MeatTurret". The poses stand in the order rest, sign, weak, and a missing turn is 0.
constexpr PosedPart kPoses[] = {
    // barrel up; then it lies on the ground
    {"meat_turret", "BackTin/Body/Barrel", {{-40, 33}, -3}, {{-31, 35}, -42}, {{-40, 29}, 9}},
    {"meat_turret", "BackTin/Body/Parsley", {{9, 116}}, {{9, 120}, -14}, {{-1, 109}, 60}},
    {"meat_turret",
     "BackTin/Body",
     {{0, 31}},
     {{3, 31}, -5},
     {{0, 24}, 5},
     "boss/meat_turret/body",
     "boss/meat_turret/body_shut"},
};

constexpr BossTiming kTimings[] = {
    {"MeatTurret", "HeavyGun", 0.5f, 3.7f, 1.5f},
    {"MeatTurret", "MachineGun", 0.5f, 1, 3},
    {"MeatTurret", "Tantacle", 0.5f, 1.6f, 2.4f},
    {"MeatTurret", "Shoot", 0.5f, 0.2f, 2},
    {"MeatTurret", "Shoot_balloon", 0.5f, 0.2f, 2.5f},
    {"MeatTurret", "HandRight", 0.5f, 0.1f, 1.6f},
    {"MeatTurret", "Hand", 0.5f, 0.1f, 1.6f},
    {"MeatTurret", "Cast", 0.6f, 0.2f, 2.4f},
    {"MeatTurret", "HeavyGun_SpellCard", 0.8f, 0.4f, 1.2f},
    {"MeatTurret", "Cast_loop_Spellcard", 0.5f, 0.52f, 0.54f},
};

// A part may have several rows for one clip: "[spellCardEmit]" gets two windows in "HeavyGun".
constexpr BossMoment kMoments[] = {
    {"MeatTurret", "HeavyGun", "[spellCardEmit]", 0.8f, 1.2f},
    {"MeatTurret", "HeavyGun", "[spellCardEmit]", 3.2f, 3.6f},
    {"MeatTurret", "Tantacle", "TantacleWanring", 0.5f, 3.9f},
};

template <class Row>
std::vector<const Row*> RowsOf(std::span<const Row> rows, std::string_view boss, std::string_view clip) {
    std::vector<const Row*> found;
    for (const Row& row : rows) {
        if (row.Boss == boss && row.Clip == clip) {
            found.push_back(&row);
        }
    }
    return found;
}

}  // namespace

std::vector<const PosedPart*> PosesOf(std::string_view figure) {
    std::vector<const PosedPart*> parts;
    for (const PosedPart& part : kPoses) {
        if (part.Figure == figure) {
            parts.push_back(&part);
        }
    }
    return parts;
}

const BossTiming* BossTimingOf(std::string_view boss, std::string_view clip) {
    // The row type is spelled out because it can't be deduced from a plain array passed as a span.
    const auto found = RowsOf<BossTiming>(kTimings, boss, clip);
    return found.empty() ? nullptr : found.front();
}

std::vector<const BossMoment*> MomentsOf(std::string_view boss, std::string_view clip) {
    return RowsOf<BossMoment>(kMoments, boss, clip);
}

void PoseParts(host::Clip& clip, std::span<const PosedPart* const> parts, float sign, float hit, float weak,
          float end) {
    constexpr float kDraws = 0.2f, kStrikes = 0.04f;  // seconds from pose to pose
    for (const PosedPart* part : parts) {
        const std::string path = std::string(kPose) + "/" + std::string(part->Part);
        std::vector<host::Key<host::Vec2>> places;
        std::vector<host::Key<float>> turns;
        const auto show = [&](float at, const PosedPart::At& pose) {
            places.push_back({at, pose.Place / host::kPointsPerUnit});
            turns.push_back({at, pose.Turn});
        };
        show(0, part->Rest);
        if (hit > sign) {
            // Repeats the rest pose, so that the part stays still until the sign instead of
            // drifting towards it from time 0.
            show(sign, part->Rest);
            // With sign 1 and hit 1.5, the part is up at 1.2, holds until 1.5 and is back at 1.54.
            // A sign shorter than kDraws is cut off at the blow, so that the keys stay in order.
            show(std::min(sign + kDraws, hit), part->Sign);
            show(hit, part->Sign);
            show(hit + kStrikes, part->Rest);
        }
        if (end > weak) {
            show(weak, part->Rest);
            show(weak + 0.1f, part->Weak);
            show(end - kDraws, part->Weak);
        }
        show(end, part->Rest);
        clip.Move(path, places).Turn(path, turns);
        if (!part->WeakPicture.empty()) {
            const host::Picture* usual = host::FindPicture(part->Picture);
            // The usual picture returns as the part starts to leave its weak pose, kDraws before
            // the end.
            clip.Drive(path, &host::Sprite::Image,
                       {{0, usual}, {weak, host::FindPicture(part->WeakPicture)}, {end - kDraws, usual}});
        }
    }
}

}  // namespace content
