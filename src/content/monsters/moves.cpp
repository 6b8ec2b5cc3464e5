#include "content/monsters/moves.h"

#include "content/figure.h"
#include "host/drawing/camera.h"

namespace content {
namespace {

using host::Clip;
using host::Vec2;

constexpr std::string_view kPose = "Look/Pose";

// --- An attack, in seconds ---
constexpr float kSign = 0.45f;  // the pose that announces it is reached before that
constexpr float kHit = 0.15f;   // a hit box is on
constexpr float kShots = 0.5f;  // a muzzle is on
constexpr float kRush = 0.45f;  // it carries the monster along
constexpr float kRest = 0.5f;

// A pose of the whole figure: forward is to the left.
struct Pose {
    Vec2 Place;  // points
    float Turn = 0;
    Vec2 Size{1, 1};
};

// How a style winds up, strikes and rests, and how far its tool turns for each.
struct Manner {
    Pose Sign, Blow, Rest;
    float ToolSign = 0, ToolBlow = 0, ToolRest = 0;
};
constexpr Manner kManners[] = {
    // Bites: draws back, snaps
    {{{10, 0}, -9, {1.08f, 0.9f}}, {{-22, 0}, 9, {1.1f, 0.96f}}, {{-8, 0}, 4, {1.03f, 0.95f}}, -24, 16, 4},
    // Stabs
    {{{14, 0}, -10, {0.94f, 1.04f}}, {{-26, 0}, 12, {1.12f, 0.94f}}, {{-10, 0}, 5, {1, 0.97f}}, -46, 26, 12},
    // Strikes: the tool goes back over the head, then down
    {{{8, 0}, -12, {1, 1.04f}}, {{-14, 0}, 12, {1.06f, 0.94f}}, {{-6, 0}, 6, {1, 0.96f}}, -70, 64, 74},
    // Leaps: crouches flat, stretches
    {{{4, 0}, -4, {1.16f, 0.74f}},
     {{-14, 14}, 16, {0.94f, 1.14f}},
     {{-4, 0}, 4, {1.08f, 0.88f}},
     34,
     -22,
     14},
    // Clings: curls up, opens
    {{{12, 0}, -12, {0.86f, 1.06f}},
     {{-20, 0}, 4, {1.16f, 0.98f}},
     {{-4, 0}, 14, {0.98f, 0.96f}},
     -18,
     12,
     20},
    // Shoots: rears, kicks back
    {{{4, 0}, -7, {0.96f, 1.04f}}, {{10, 0}, 4, {1.06f, 0.96f}}, {{4, 0}, 8, {1, 0.96f}}, -12, 8, 16},
    // Throws: the load goes back and down, then up
    {{{6, 0}, -6, {1.04f, 0.94f}}, {{-8, 4}, 8, {0.96f, 1.08f}}, {{-2, 0}, 2, {1, 0.98f}}, -56, 58, 34},
    // Flies: draws a circle in the air first
    {{{16, 10}, -26, {0.94f, 1.06f}},
     {{-24, -6}, 32, {1.12f, 0.94f}},
     {{-8, -6}, 16, {1, 0.94f}},
     -62,
     52,
     30},
    // Casts: rises, spreads, sinks
    {{{0, 16}, 0, {0.94f, 1.1f}}, {{0, -6}, 0, {1.1f, 0.92f}}, {{0, -8}, 8, {1.04f, 0.95f}}, -44, 38, 12},
    // Climbs: lifts a hand, slaps
    {{{8, 0}, -12, {0.96f, 1.04f}}, {{-20, 0}, 8, {1.08f, 0.94f}}, {{-6, 0}, 2, {1.04f, 0.9f}}, -60, 28, 6},
    // Digs: sinks out of sight, jumps out
    {{{0, -26}, 0, {1.04f, 0.7f}}, {{-16, 28}, 26, {1, 1.1f}}, {{-8, 0}, 12, {1, 0.92f}}, 0, 14, 8},
    // Lies: swells
    {{{}, 0, {1.08f, 0.92f}}, {{}, 0, {0.96f, 1.1f}}, {{}, 0, {1.02f, 0.96f}}, -10, 10, 0},
};
static_assert(std::size(kManners) == static_cast<size_t>(Style::Lies) + 1);

Vec2 Units(Vec2 points) {
    return points / host::kPointsPerUnit;
}

bool Hovers(Style style) {
    return style == Style::Flies || style == Style::Casts;
}

}  // namespace

MonsterMoves::MonsterMoves(const MonsterLook& look, std::span<const FigurePart> parts) : _look(look) {
    for (const FigurePart& part : parts) {
        const std::string path = std::string(kPose) + "/" + std::string(part.Path);
        if (!look.Tool.empty() && part.Path.starts_with(look.Tool)) {
            _tools.push_back(path);
        } else if (part.Path.starts_with("Leg")) {
            _legs.push_back(path);
        } else if (part.Path.starts_with("Wing")) {
            _wings.push_back(path);
        } else if (part.Path != "Body") {
            _loose.push_back(path);
        }
    }
    if (look.Tool == "Wing") {  // they beat in any case
        _wings = std::exchange(_tools, {});
    }
}

Clip MonsterMoves::Named(std::string_view name) const {
    return Clip(std::string(_look.Key) + " " + std::string(name));
}

// What hangs on it swings a little later than the body; wings never stop.
void MonsterMoves::Sway(Clip& clip, float seconds, float strength) const {
    float later = 0;
    for (const auto* parts : {&_loose, &_tools}) {
        for (const std::string& part : *parts) {
            const float swing = strength * 5;
            clip.Turn(part, {{0, swing * (1 - later)},
                             {seconds * 0.5f, -swing * (1 - later)},
                             {seconds, swing * (1 - later)}});
            later = std::min(later + 0.3f, 0.6f);
        }
    }
    for (size_t i = 0; i < _wings.size(); ++i) {
        std::vector<host::Key<float>> beats;
        const float side = i % 2 == 0 ? 1.0f : -1.0f;
        for (float at = 0; at <= seconds + 0.01f; at += seconds / 8) {
            beats.push_back({at, side * (beats.size() % 2 == 0 ? 24.0f : -18.0f)});
        }
        clip.Turn(_wings[i], beats);
    }
}

const Clip* MonsterMoves::Idle() const {
    constexpr float kBreath = 1.4f;
    Clip clip = Named("Idle");
    clip.Loops().Lasts(kBreath);
    clip.Scale(kPose, {{0, {1, 1}}, {kBreath / 2, {0.98f, 1.035f}}, {kBreath, {1, 1}}});
    if (Hovers(_look.Style)) {
        clip.Move(kPose, {{0, {}}, {kBreath / 2, Units({0, 5})}, {kBreath, {}}});
    }
    Sway(clip, kBreath, 1);
    return host::KeepClip(clip);
}

const Clip* MonsterMoves::Move() const {
    const float step = Hovers(_look.Style) ? 0.8f : 0.44f;
    Clip clip = Named("Move");
    clip.Loops().Lasts(step);
    clip.Turn(kPose, {{0, 3}, {step / 2, 6}, {step, 3}});
    clip.Move(
        kPose,
        {{0, {}}, {step / 4, Units({0, 5})}, {step / 2, {}}, {step * 3 / 4, Units({0, 5})}, {step, {}}});
    for (size_t i = 0; i < _legs.size(); ++i) {
        const float side = i % 2 == 0 ? 22.0f : -22.0f;
        clip.Turn(_legs[i], {{0, side}, {step / 2, -side}, {step, side}});
    }
    Sway(clip, step, 1.6f);
    return host::KeepClip(clip);
}

const Clip* MonsterMoves::Jump() const {
    Clip clip = Named("Jump");
    clip.Scale(kPose, {{0, {1, 1}}, {0.12f, {1.14f, 0.78f}}, {0.2f, {0.88f, 1.16f}}, {0.5f, {1, 1}}});
    clip.Switch("Jump_callback", 0.15f, 0.3f).Lasts(0.5f);
    return host::KeepClip(clip);
}

const Clip* MonsterMoves::Feint() const {
    constexpr float kReel = 0.8f;
    Clip clip = Named("Feint");
    clip.Loops().Lasts(kReel);
    clip.Turn(kPose, {{0, -12}, {kReel / 2, -18}, {kReel, -12}});
    clip.Scale(kPose, {{0, {1.04f, 0.9f}}, {kReel / 2, {1, 0.94f}}, {kReel, {1.04f, 0.9f}}});
    return host::KeepClip(clip);
}

// It falls over, shrinks to a scrap of paper and is gone; nothing else takes it away.
const Clip* MonsterMoves::Die() const {
    Clip clip = Named("Die");
    clip.Turn(kPose, {{0, 0}, {0.12f, -24}, {0.5f, -94}, {0.9f, -100}});
    clip.Move(kPose, {{0, {}}, {0.16f, Units({14, 18})}, {0.5f, Units({26, -8})}, {0.9f, Units({26, -10})}});
    clip.Scale(kPose, {{0, {1, 1}}, {0.08f, {1.16f, 0.84f}}, {0.5f, {1, 1}}, {0.9f, {0.02f, 0.02f}}});
    clip.Switch("Look", 0, 0.9f).Lasts(1);
    return host::KeepClip(clip);
}

const Clip* MonsterMoves::Attack(std::string_view name, const AttackParts& parts) const {
    const Manner& manner = kManners[static_cast<size_t>(_look.Style)];
    const bool rushes = !parts.Moving.empty();
    const float active = rushes ? kRush : parts.Muzzles.empty() ? kHit : kShots;
    const float hit = kSign, rest = hit + active, end = rest + kRest;

    Clip clip(name);
    clip.Lasts(end);
    auto goes = [&](auto member) {
        return std::vector{host::Key{0.0f, Pose{}.*member},
                           host::Key{kSign * 0.5f, manner.Sign.*member},
                           host::Key{kSign - 0.05f, manner.Sign.*member},
                           host::Key{hit + 0.03f, manner.Blow.*member},
                           host::Key{rest, manner.Blow.*member},
                           host::Key{rest + 0.1f, manner.Rest.*member},
                           host::Key{end - 0.12f, manner.Rest.*member},
                           host::Key{end, Pose{}.*member}};
    };
    auto places = goes(&Pose::Place);
    for (auto& key : places) {
        key.Value = Units(key.Value);
    }
    clip.Move(kPose, places).Turn(kPose, goes(&Pose::Turn)).Scale(kPose, goes(&Pose::Size));
    for (const std::string& tool : _tools) {
        // Drawn to the left, a turn to the back is clockwise.
        clip.Turn(tool, {{0, 0},
                         {kSign * 0.35f, manner.ToolSign},
                         {kSign - 0.04f, manner.ToolSign},
                         {hit + 0.04f, manner.ToolBlow},
                         {rest + 0.1f, manner.ToolRest},
                         {end - 0.12f, manner.ToolRest},
                         {end, 0}});
    }
    for (const std::string& part : parts.HitBoxes) {
        clip.Switch(part, hit, hit + (rushes ? active : kHit));
    }
    for (const std::string& part : parts.Muzzles) {
        clip.Switch(part, hit, rest).Switch("Glow " + part, hit - 0.3f, hit);
    }
    float at = hit;
    for (const std::string& part : parts.Callbacks) {
        clip.Switch(part, at, at + active);
        at += 0.05f;
    }
    return host::KeepClip(clip);
}

const Clip* MonsterMoves::Other(std::string_view name, const AttackParts& parts) const {
    constexpr float kLength = 0.7f;
    Clip clip(name);
    clip.Lasts(kLength);
    clip.Scale(kPose, {{0, {1, 1}}, {0.2f, {1.12f, 0.84f}}, {0.4f, {0.92f, 1.1f}}, {kLength, {1, 1}}});
    for (const auto* some : {&parts.HitBoxes, &parts.Muzzles, &parts.Callbacks}) {
        for (const std::string& part : *some) {
            clip.Switch(part, 0.3f, 0.5f);
        }
    }
    return host::KeepClip(clip);
}

}  // namespace content
