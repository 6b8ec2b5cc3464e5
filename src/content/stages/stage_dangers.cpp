/*
 * Builds the dangers and moving parts of a stage from plain objects, colliders and pictures. The
 * Place functions each create a root object, hang its pictures below it and return the root, so
 * that the caller can add more to it. Motion comes from looping clips for plates and portals, from
 * a "Break" state for the crumbling floor, and from `SinkingForks`, which reacts to hits, for the
 * spikes. `PointPortals` works on portals by name and expects the "Bowl" that `PlacePortal` makes,
 * so the portals should be placed first.
 */
#include "content/stages/stage_dangers.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <set>
#include <string>

#include "combat/damage_modules.h"
#include "combat/offensive.h"
#include "content/maps/stage_map.h"
#include "content/paper/figure.h"
#include "content/stages/stage_parts.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/base/smooth.h"
#include "host/drawing/sprite.h"
#include "host/physics/body.h"
#include "host/physics/collider.h"
#include "host/scene/scene.h"
#include "scene/stage_needs.h"

namespace content {
namespace {

using host::Clip;
using host::Object;
using host::Vec2;

constexpr int kOnGround = -4;        // drawing order; behind the hero
constexpr float kPlateSpeed = 1.1f;  // units per second; the hero walks twice as fast, so he can catch up

// Forks that have hurt the hero sink into the ground for a while. So he can get away after he has thawed.
class SinkingForks : public redev::quastel::HitCallback {
public:
    // Holds the pictures alone. The collider sits on the owner, so it stays in place while the row
    // sinks and has to be switched off separately.
    host::Ref<Object> Row;
    host::Ref<host::Collider> Points;

    void Fields(host::FieldList& fields) override { fields.Add("Row", Row).Add("Points", Points); }
    // The callback is registered with the owner's `Offensive`, which is added here if the owner
    // has none yet.
    void Start() override { Owner().GetOrAdd<redev::quastel::Offensive>().HitCallbacks.emplace_back(*this); }
    void Callback(const redev::quastel::AttackFormulaBelt&) override { _counter = kSunkTime; }
    // Runs the whole cycle from one counter. After a hit the row needs 0.32 / 1.6 = 0.2 seconds to
    // sink, stays down until the 2 seconds are over, and needs another 0.2 to rise. The points
    // hurt again only at full height, about 2.2 seconds after the hit. A new hit would start the 2
    // seconds afresh.
    void Update(float dt) override {
        constexpr float kDepth = 0.32f, kSpeed = 1.6f;  // units; units per second
        _counter -= dt;
        const float wanted = _counter > 0 ? -kDepth : 0;
        const float height = host::MoveTowards(Row->LocalPosition().y, wanted, kSpeed * dt);
        Row->SetLocalPosition(Vec2{0, height});
        Points->SetEnabled(_counter <= 0 && height == 0);
    }

private:
    static constexpr float kSunkTime = 2;  // seconds
    float _counter = 0;
};

}  // namespace

// `place` is the middle of the first cell at ground level; further cells follow to the right.
Object& PlaceSpikes(std::string_view name, Vec2 place, int cells) {
    constexpr Vec2 kPointsSize{0.42f, 0.26f};  // smaller than the image, so the outer edge doesn't hurt
    // Distance from the middle of the first cell to that of the last. With 3 cells it is two
    // cells: the collider becomes 0.42 units plus two cells wide, and its middle moves right by
    // one cell, onto the second fork. The upper limit of `max` keeps it at 0 for an empty row.
    const float others = StageMap::kCell * static_cast<float>(std::max(cells - 1, 0));
    Object& spikes = host::CreateObject(name);
    spikes.SetPosition(place);
    Object& row = Child(spikes, "Row");
    for (int i = 0; i < cells; ++i) {
        // behind the ground, so that a wall beside the forks covers their edge
        AddSheet(row, fmt::format("Forks {}", i), "stage/spikes",
                 {StageMap::kCell * static_cast<float>(i), 0}, kBehindGround);
    }
    auto& points = spikes.Add<host::BoxCollider>();
    points.IsTrigger = true;
    points.Size = kPointsSize + Vec2{others, 0};
    points.Offset = {others / 2, kPointsSize.y / 2};
    points.SetEnabled(cells > 0);
    // An empty row must not get this component, because its `Update` would enable the collider
    // that was just disabled.
    if (cells > 0) {
        auto& sinking = spikes.Add<SinkingForks>();
        sinking.Row = row;
        sinking.Points = points;
    }
    return spikes;
}

Object& PlaceCracker(std::string_view name, Vec2 place) {
    constexpr Vec2 kSize{1, 0.2f};
    constexpr float kCrackTime = 0.7f, kReturnStart = 4, kReturnEnd = 4.3f;  // seconds
    Object& cracker = host::CreateObject(name);
    cracker.SetPosition(place);
    auto& floor = cracker.Add<host::BoxCollider>();
    floor.Size = kSize;
    // The top edge of the collider lies exactly at `place`, so `place` is the height on which the
    // hero stands.
    floor.Offset = {0, -kSize.y / 2};
    // The floor breaks, and later comes back. If the hero has fallen through the gap, he must then be able to
    // jump up through the floor.
    cracker.Add<host::OneWayPlatform>();
    AddSheet(cracker, "Whole", "stage/floor", {}, kOnGround);
    AddSheet(cracker, "Cracked", "stage/floor_cracked", {}, kOnGround).SetActive(false);
    AddSheet(cracker, "Left", "stage/floor_piece_1", {-0.25f, 0}, kBehindGround).SetActive(false);
    AddSheet(cracker, "Right", "stage/floor_piece_2", {0.25f, 0}, kBehindGround).SetActive(false);

    // The sound is a part named "Cracks", which the clip below switches on for the first 0.7
    // seconds of the break.
    AddSwitchedSound(cracker, "Cracks", "event:/Stage/GroundCracks");

    // Built on the first call and shared by all crackers. This works because the clip addresses
    // parts by name, so the names here must match those of the sheets above. No transition leads
    // from "Lies" to "Break"; that state has to be played by name. While the floor is a trigger,
    // from 0.7 to 4 seconds, nothing can stand on it. It is solid again at 4, while its picture
    // still grows until 4.3.
    static const host::AnimatorPlan* const plan = [] {
        host::AnimatorPlan made("Cracker");
        made.State("Lies");
        made.State("Break",
                   host::KeepClip(
                       Clip("The cracker breaks")
                           .Lasts(kReturnEnd)
                           .Switch("Cracks", 0, kCrackTime)
                           .Switch("Whole", {{0, false}, {kReturnStart, true}})
                           .Switch("Cracked", 0, kCrackTime)
                           .Switch("Left", kCrackTime, kCrackTime + 0.8f)
                           .Switch("Right", kCrackTime, kCrackTime + 0.8f)
                           .Move("Cracked",
                                 {{0, {}}, {0.1f, {0.02f, -0.02f}}, {0.2f, {-0.02f, 0}}, {kCrackTime, {}}})
                           .Move("Left", {{kCrackTime, {-0.25f, 0}}, {kCrackTime + 0.8f, {-0.45f, -2.4f}}})
                           .Move("Right", {{kCrackTime, {0.25f, 0}}, {kCrackTime + 0.8f, {0.5f, -2.6f}}})
                           .Turn("Left", {{kCrackTime, 0}, {kCrackTime + 0.8f, 130}})
                           .Turn("Right", {{kCrackTime, 0}, {kCrackTime + 0.8f, -150}})
                           .Scale("Whole", {{kReturnStart, {0.2f, 0.2f}}, {kReturnEnd, {1, 1}}})
                           .Drive("", &host::Collider::IsTrigger,
                                  {{0, false}, {kCrackTime, true}, {kReturnStart, false}})))
            .GoAtEnd("Lies");
        return host::KeepPlan(std::move(made));
    }();
    cracker.Add<host::Animator>().Plan = plan;
    return cracker;
}

Object& PlacePlate(std::string_view path, Vec2 from, Vec2 to) {
    constexpr Vec2 kSize{1.2f, 0.14f};
    constexpr float kRestTime = 1.6f;  // seconds for which the platform waits at each end
    const std::string_view top = path.substr(0, path.find('/'));
    Object& root = host::CreateObject(top);
    root.SetPosition(from);
    // For the path "Lift/Plate" the root is "Lift" and `moved` is "Plate". The root stays at
    // `from` and the clip moves the part below it, so the keys are distances from `from`. Without
    // a slash `moved` is empty; `min` keeps `substr` from starting beyond the end, which would
    // throw.
    const std::string moved(path.substr(std::min(path.size(), top.size() + 1)));
    Object& plate = NeededPart(root.InScene(), path);
    AddSheet(plate, "Picture", "stage/plate", {}, kOnGround);
    plate.Add<host::Body>().Kind = host::BodyKind::Kinematic;
    auto& floor = plate.Add<host::BoxCollider>();
    floor.Size = kSize;
    floor.Offset = {0, -kSize.y / 2};
    plate.Add<host::OneWayPlatform>();
    const Vec2 way = to - from;
    // For a way of 3.3 units the plate arrives after 3 seconds, leaves at 4.6, is back at 7.6 and
    // rests until the loop restarts at 9.2. These times depend on the way, so each plate needs its
    // own clip.
    const float there = way.Length() / kPlateSpeed, back = there + kRestTime;
    root.Add<host::Animator>().Plan = host::PlanOf(*host::KeepClip(
        Clip(fmt::format("A plate goes {}, {} and back", way.x, way.y))
            .Loops()
            .Move(moved,
                  {{0, {}}, {there, way}, {back, way}, {back + there, {}}, {back + there + kRestTime, {}}})));
    return root;
}

Object& PlaceCandy(std::string_view name, Vec2 place) {
    Object& candy = host::CreateObject(name);
    candy.SetPosition(place + Vec2{0, 0.25f});
    AddSheet(candy, "Sweet", "stage/candy", {}, kOnGround);
    auto& reach = candy.Add<host::CircleCollider>();
    // As a trigger the candy notices the hero without blocking him.
    reach.IsTrigger = true;
    reach.Size = 0.3f;
    return candy;
}

Object& PlacePortal(std::string_view name, Vec2 place) {
    constexpr Vec2 kMouthSize{0.9f, 1.1f}, kMiddle{0, 0.6f};
    constexpr float kTurnTime = 5;  // seconds for one turn
    Object& portal = host::CreateObject(name);
    portal.SetPosition(place);
    AddSheet(portal, "Bowl", "stage/portal_in", kMiddle, kOnGround);
    AddSheet(portal, "Noodles", "stage/portal_noodles", kMiddle, kOnGround);
    auto& mouth = portal.Add<host::BoxCollider>();
    mouth.IsTrigger = true;
    mouth.Size = kMouthSize;
    mouth.Offset = kMiddle;
    // A full turn ends at the angle where it began, so the loop shows no jump, and straight
    // interpolation keeps the speed even across it.
    static const host::AnimatorPlan* const turns = host::PlanOf(*host::KeepClip(
        Clip("Noodles turn").Loops().Turn("Noodles", {{0, 0}, {kTurnTime, -360}}, host::Between::Straight)));
    portal.Add<host::Animator>().Plan = turns;
    return portal;
}

// Each entry with `Use::Portal` leads to the entry right after it in the list, so the order of
// `needs.Objects` matters. The last entry has no successor and is not looked at as a portal.
void PointPortals(host::Scene& stage, const pellorin::StageNeeds& needs) {
    constexpr Vec2 kMiddle{0, 0.6f}, kRimRadius{0.47f, 0.56f};
    std::set<std::string_view> leadOn;
    for (size_t i = 0; i + 1 < needs.Objects.size(); ++i) {
        if (needs.Objects[i].Use != pellorin::Use::Portal) {
            continue;
        }
        const std::string_view name = needs.Objects[i].Path, other = needs.Objects[i + 1].Path;
        Object *portal = FindOrMakePart(stage, name), *end = FindOrMakePart(stage, other);
        if (!portal || !end) {
            continue;
        }
        // `leadOn` holds the portals that lead onward. If A leads to B and a later entry leads
        // from B to A, A is recorded first, and B then gets the other bowl picture as the way
        // back.
        if (!leadOn.contains(other)) {
            leadOn.insert(name);
        } else if (Object* bowl = portal->Find("Bowl")) {
            bowl->Get<host::Sprite>()->Image = host::FindPicture("stage/portal_out");
        }
        // The hand sits on the rim, an ellipse around the middle of the bowl, on the side of the
        // destination. For a destination straight above, `way` is (0, 1), which puts the hand at
        // (0, 1.16) and turns it by 90 degrees. `kMiddle` must agree with the value in
        // `PlacePortal`.
        const Vec2 way = (end->Position() - portal->Position()).XY().Normalized();
        Object& hand = AddSheet(*portal, "Way", "stage/portal_way",
                                kMiddle + Vec2{way.x * kRimRadius.x, way.y * kRimRadius.y}, kOnGround + 1);
        hand.SetLocalAngles({0, 0, std::atan2(way.y, way.x) * host::kRadToDeg});
    }
}

}  // namespace content
