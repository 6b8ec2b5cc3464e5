#include "content/monsters/moves.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <utility>

#include "content/monsters/figures.h"
#include "content/paper/figure.h"
#include "content/paper/flinch.h"
#include "host/drawing/camera.h"
#include "host/drawing/picture.h"
#include "host/drawing/sprite.h"
#include "monsters/figure_events.h"

namespace content {
namespace {

using host::Clip;
using host::Vec2;

constexpr float kDrawTime = 0.22f;    // seconds until the monster has taken the pose of the warning
constexpr float kStrikeTime = 0.04f;  // seconds from the pose of the warning to the pose of the blow
constexpr float kGlowTime = 0.6f;     // seconds for which a muzzle glows before it fires
// seconds for which the line of a boss's laser is visible before the laser burns
constexpr float kAimLineTime = 0.8f;
constexpr const char* kTurnMethod = "TurnAround";  // this is a method that clips call, not the name of a clip
// seconds for which the monster is invisible before it attacks at another place
constexpr float kVanishTime = 0.45f;
// The aim no longer follows the hero in the last part of the warning. This is the length of that part, as a
// fraction of the warning.
constexpr float kLockedFraction = 0.4f;
constexpr float kMoment = 0.05f;    // shortest time in seconds for which a clip switches a part on
constexpr float kTrembleAngle = 4;  // degrees by which the monster trembles just before the blow
constexpr float kRollTime = 0.4f, kWhirlTime = 0.26f;  // seconds for one full turn
constexpr float kFallDistance = 0.19f;  // how far a dying monster moves backwards when it falls, in units
// a dead figure lies belly up if it is wider than its height times this factor, otherwise on its back
constexpr float kFlatRatio = 1.25f;
constexpr Pose kThinPose{{0, 6}, 0, {0.04f, 1.25f}};

Vec2 Units(Vec2 points) {
    return points / host::kPointsPerUnit;
}

// Collects the poses of a figure in the order of their times, and turns them into keyframes.
class Strip {
public:
    void Show(float at, const Pose& pose) {
        _places.push_back({at, Units(pose.Place)});
        _turns.push_back({at, pose.Turn});
        _sizes.push_back({at, pose.Size});
        _tools.push_back({at, pose.Tool});
        _lifts.push_back({at, pose.Lift});
    }
    void Into(Clip& clip, const std::vector<std::string>& tools) const {
        clip.Move(kPose, _places).Turn(kPose, _turns).Scale(kPose, _sizes);
        for (const std::string& tool : tools) {
            clip.Turn(tool, _tools);
        }
    }
    void Raise(Clip& clip, const std::string& held, Vec2 hand) const {
        std::vector<host::Key<Vec2>> places;
        for (const auto& [time, lift] : _lifts) {
            places.push_back({time, Units(hand + Vec2{0, lift})});
        }
        clip.Move(held, places);
    }
    const std::vector<host::Key<float>>& Turns() const { return _turns; }

private:
    std::vector<host::Key<Vec2>> _places, _sizes;
    std::vector<host::Key<float>> _turns, _tools, _lifts;
};

void LayLevel(Clip& clip, const std::vector<std::string>& parts, std::vector<host::Key<float>> turns) {
    for (auto& [time, turn] : turns) {
        turn = -turn;
    }
    for (const std::string& part : parts) {
        clip.Turn(part, turns);
    }
}

// --- How long an attack takes, in seconds ---

struct Timing {
    float Sign, Blow, Rest;
    // Seconds from the beginning of the blow until the hit boxes are switched on; and for how many seconds
    // they stay on.
    float Until, Hit;
};

// Attacks that cost a fifth of the hero's health or more have a longer warning and a longer rest.
Timing UsualTiming(const AttackParts& parts) {
    const float care = parts.Damage >= 30 ? 0.5f : parts.Damage >= 20 ? 0.2f : 0;
    Timing timing{0.5f + care, 0.15f, 0.6f + care, 0, 0.15f};
    if (!parts.Leaps.empty()) {  // the monster leaps, and hits when it comes down
        timing.Blow = 1.3f;      // seconds until the monster lands
        timing.Until = 0.5f;
        timing.Hit = 0.8f;
    } else if (!parts.Lines.empty()) {
        timing.Blow = timing.Hit = 0.3f;
    } else if (parts.Moves) {
        timing.Blow = timing.Hit = MonsterMoves::kRunTime;
    } else if (parts.Hits.empty() || !parts.Shots.empty()) {
        timing.Blow = 0.5f;
    }
    // At most two attacks run at the same time, and every 0.6 s a new one may begin. Attacks with
    // `MayJoinOthers` ignore the limit of two, but are counted. If they lasted longer than 1.2 s, they could
    // keep all other monsters from attacking. So the rest after such an attack is shorter.
    constexpr float kMinAttackTime = 1.15f;
    const float left = kMinAttackTime - timing.Sign - timing.Blow;
    if (parts.MayJoinOthers && care == 0 && left > 0) {
        timing.Rest = left;
    }
    return timing;
}

Timing TimingOf(const MonsterLook& look, std::string_view clip, const AttackParts& parts) {
    Timing timing = UsualTiming(parts);
    if (const AttackTiming* own = AttackTimingOf(look.Key, clip)) {
        timing.Sign = own->Sign;
        timing.Blow = own->Blow;
        timing.Rest = own->Rest;
        if (parts.Moves || !parts.Lines.empty()) {
            timing.Hit = own->Blow;
        }
    }
    return timing;
}

void SwitchAll(Clip& clip, const std::vector<std::string>& parts, float from, float to) {
    for (const std::string& part : parts) {
        clip.Switch(part, from, to);
    }
}

// Shows a thin line where a laser will burn. The line may follow the hero at first. When the line stops, it
// gets thick and flickers: now the hero must move away from it.
void ShowLine(Clip& clip, const std::string& line, float from, float locked, float hit) {
    constexpr Vec2 kThickScale{1, 5};
    constexpr float kFlickerTime = 0.1f;
    std::vector<host::Key<bool>> shown{{0, false}, {from, true}};
    for (float at = locked + kFlickerTime; at < hit - kFlickerTime; at += kFlickerTime * 2) {
        shown.push_back({at, false});
        shown.push_back({at + kFlickerTime / 2, true});
    }
    shown.push_back({hit, false});
    clip.Switch(line, shown).Scale(line, {{0, {1, 1}}, {locked, {1, 1}}, {locked + kMoment, kThickScale}});
}

// Makes a muzzle glow and grow before each volley.
void Glow(Clip& clip, const std::string& muzzle, const std::vector<float>& volleys) {
    std::vector<host::Key<bool>> lit{{0, false}};
    std::vector<host::Key<Vec2>> sizes;
    for (float at : volleys) {
        const float from = std::max({at - kGlowTime, 0.0f, sizes.empty() ? 0 : sizes.back().Time});
        lit.push_back({from, true});
        lit.push_back({at, false});
        sizes.push_back({from, {0.7f, 0.7f}});
        sizes.push_back({std::max(at - 0.05f, from), {1.4f, 1.4f}});
        sizes.push_back({at, {0.8f, 0.8f}});
    }
    clip.Switch(GlowNameOf(muzzle), lit).Scale(GlowNameOf(muzzle), sizes);
}

void Fire(Clip& clip, const AttackParts& parts, const std::string& muzzle,
          const std::vector<float>& volleys) {
    Glow(clip, muzzle, volleys);
    for (float at : volleys) {
        if (parts.Fires) {
            clip.Call("Shoot", at);
        }
    }
}

void ShowSign(Strip& strip, const Pose& pose, float from, float hit) {
    strip.Show(from + kDrawTime, pose);
    Pose trembling = pose;
    trembling.Tool += kTrembleAngle;
    for (float at = from + kDrawTime + kMoment; at < hit - kMoment; at += kMoment * 2) {
        strip.Show(at, trembling);
        strip.Show(at + kMoment, pose);
    }
    strip.Show(hit, pose);
}

// Turns the figure around its vertical axis, like a sheet of paper.
void Whirl(Strip& strip, const Pose& blow, float from, float to) {
    Pose pose = blow;
    for (float at = from + kStrikeTime; at < to; at += kWhirlTime / 2) {
        strip.Show(at, pose);
        pose.Size.x = -pose.Size.x;
    }
}

// Rolls the figure around its middle. (Its origin is between its feet.)
void Roll(Strip& strip, const Pose& blow, float middle, float from, float to) {
    const float turns = std::round(std::max((to - from) / kRollTime, 1.0f));
    constexpr int kSteps = 8;  // keyframes for one turn
    const int steps = static_cast<int>(turns) * kSteps;
    for (int i = 0; i <= steps; ++i) {
        const float part = static_cast<float>(i) / static_cast<float>(steps);
        const float angle = part * turns * 2 * host::kPi;
        Pose pose = blow;
        pose.Turn = angle * 180 / host::kPi;
        pose.Place += Vec2{std::sin(angle), 1 - std::cos(angle)} * middle;
        strip.Show(from + kStrikeTime + (to - from - kStrikeTime) * part, pose);
    }
    strip.Show(to + 0.0001f, blow);  // resets the angle at once; otherwise the figure would roll back
}

void ShowBlow(Strip& strip, Style style, const Pose& blow, float middle, float hit, float rest) {
    if (style == Style::Whirls) {
        Whirl(strip, blow, hit, rest);
    } else if (style == Style::Rolls) {
        Roll(strip, blow, middle, hit, rest);
    } else {
        strip.Show(hit + kStrikeTime, blow);
        strip.Show(rest, blow);
    }
}

// During a long rest the figure heaves as it breathes. Otherwise it would look like a statue.
void ShowRest(Strip& strip, const Pose& rest, float from, float to) {
    constexpr float kBreathTime = 0.56f, kRise = 0.06f, kStraightened = 0.5f;
    Pose heaved = rest;
    heaved.Size = rest.Size * Vec2{1 - kRise / 2, 1 + kRise};
    heaved.Turn *= kStraightened;
    strip.Show(from, rest);
    for (float time = from; time + kBreathTime < to; time += kBreathTime) {
        strip.Show(time + kBreathTime * 0.4f, heaved);
        strip.Show(time + kBreathTime, rest);
    }
    strip.Show(to, rest);
}

// For a ball that rolls: its spikes are inside at first. They come out halfway and tremble as a warning. Then
// they come out fully, and hurt the hero if he is still near the ball.
void Bristle(Clip& clip) {
    constexpr float kWarningTime = 1.3f, kOutTime = 1.9f, kInTime = 2.5f;  // seconds
    constexpr Vec2 kHidden{kDrawnInScale, kDrawnInScale}, kTips{0.82f, 0.82f}, kFurther{0.88f, 0.88f};
    std::vector<host::Key<Vec2>> sizes{{0, kHidden}, {kWarningTime, kHidden}};
    for (float at = kWarningTime + kMoment * 2; at < kOutTime - kMoment; at += kMoment * 2) {
        sizes.push_back({at, kTips});
        sizes.push_back({at + kMoment, kFurther});
    }
    sizes.insert(sizes.end(), {{kOutTime, {1, 1}}, {kInTime, {1, 1}}, {kInTime + kMoment * 2, kHidden}});
    clip.Scale(kSpikes, sizes)
        .Switch(kBristles, kOutTime, kInTime)
        .Switch(kWarnsOfSpikes, kWarningTime, kOutTime);
}

}  // namespace

std::string GlowNameOf(std::string_view muzzle) {
    return std::string(muzzle).insert(muzzle.rfind('/') + 1, "Glow ");
}

std::string_view WarningSoundOf(const AttackParts& parts) {
    return parts.Moves || !parts.Leaps.empty() ? "Warn_Dash"
           : parts.Hits.empty()                ? "Warn_Shoot"
                                               : "Warn_Melee";
}

const host::AnimatorPlan* AppearingAnimation(bool isBoss) {
    const std::string name = isBoss ? "Boss starts" : "Monster rises";
    host::AnimatorPlan plan(name);
    plan.State("Rises", host::KeepClip(Clip(name).Scale("Stage", {{0, {1.1f, isBoss ? 0.85f : 0.02f}},
                                                                  {0.14f, {0.94f, 1.14f}},
                                                                  {0.22f, {1.03f, 0.96f}},
                                                                  {0.3f, {1, 1}}})))
        .GoAtEnd("Stands");
    plan.State("Stands");
    return host::KeepPlan(plan);
}

MonsterMoves::MonsterMoves(const MonsterLook& look, std::span<const FigurePart> parts, bool isBoss)
    : _look(look), _isBoss(isBoss), _posed(PosesOf(look.Figure)) {
    const host::Area figure = AreaOf(look);
    _middle = figure.Center().y * host::kPointsPerUnit;
    const Vec2 size = figure.Size();
    _width = size.x;
    const bool flat =
        size.x > kFlatRatio * size.y && !IsHeld(look.Tool) && _posed.empty() && look.Style != Style::Casts;
    _fallAngle = flat ? kBellyUp : kOnItsBack;
    _fallenPlace = {kFallDistance, (flat ? figure.max.y : figure.max.x) + figure.min.y};
    if (const PosedPart::At& own = DetailsOf(look.Key).FallenPose; own.Turn != 0) {
        _fallAngle = own.Turn;
        _fallenPlace = Units(own.Place);
    }
    _scrap = {_fallAngle == kBellyUp ? kFallDistance : size.y / 2, figure.min.y + 0.1f};
    _trails = host::HasPicture("monster/" + std::string(look.Figure) + "_link");
    for (const FigurePart& part : parts) {
        const std::string path = std::string(kPose) + "/" + std::string(part.Path);
        // if the monster uses a leg as its tool, the leg is in both lists
        if (part.Path.starts_with("Leg")) {
            _legs.push_back(path);
        }
        if (!look.Tool.empty() && part.Path.starts_with(look.Tool)) {
            _tools.push_back(path);
            if (part.Path.ends_with("/Ball")) {
                _loads.push_back(path);
            }
            if (part.Path == look.Tool && IsHeld(look.Tool)) {
                _held = path;
                _hand = part.Place;
            }
        } else if (part.Path.starts_with("Wing")) {
            _wings.push_back(path);
        } else if (part.Path == "Sand") {
            _ground.push_back(path);
        } else if (part.Path != "Body" && !part.Path.starts_with("Leg") && _posed.empty()) {
            _loose.push_back(path);
        }
    }
    if (look.Tool == "Wing") {  // wings beat all the time, so they don't swing like other tools
        _wings = std::exchange(_tools, {});
    }
}

// Stores a clip until the program ends. The key contains the monster's name, because many monsters have a
// clip named "Melee".
const Clip* MonsterMoves::Keep(Clip clip) const {
    static std::map<std::string, Clip, std::less<>> clips;
    const std::string key = std::string(_look.Key) + "/" + clip.Name();
    return &clips.try_emplace(key, std::move(clip)).first->second;
}

// Returns the tools that swing. If the figure has its own poses, these control the tools, and the list is
// empty.
const std::vector<std::string>& MonsterMoves::Swung() const {
    static const std::vector<std::string> none;
    return _posed.empty() ? _tools : none;
}

Gesture MonsterMoves::GestureFor(const AttackParts& parts) const {
    Gesture gesture = GestureOf(parts.Style, parts.Variant, !_held.empty());
    // Figures turn around their feet. So tall figures turn less: otherwise their heads would move far, and
    // into walls.
    constexpr float kFullLeanHeight = 1.2f * host::kPointsPerUnit;
    // A floating monster always turns fully, because its `_middle` is near 0.
    const float leans = kFullLeanHeight / std::max(kFullLeanHeight, _middle * 2);
    // True if the tool is so long that it would touch the ground when the figure turns.
    const bool longTool = parts.Style == Style::Throws && _look.Style == Style::Shoots;
    for (Pose* pose : {&gesture.Sign, &gesture.Blow, &gesture.Rest}) {
        pose->Turn *= leans;
        pose->Tool *= longTool ? 0.5f : 1;
    }
    return gesture;
}

void MonsterMoves::ApplyPose(host::Object& animated, const Pose& pose) const {
    host::Object& figure = *animated.Find(kPose);
    figure.SetLocalPosition(Units(pose.Place));
    figure.SetLocalAngles({0, 0, pose.Turn});
    figure.SetLocalScale({pose.Size.x, pose.Size.y, 1});
    for (const std::string& tool : Swung()) {
        animated.Find(tool)->SetLocalAngles({0, 0, pose.Tool});
    }
    if (!_held.empty()) {
        animated.Find(_held)->SetLocalPosition(Units(_hand + Vec2{0, pose.Lift}));
    }
}

// Moves the parts that hang on the body a little later than the body, and lets the wings beat.
void MonsterMoves::Sway(Clip& clip, float seconds, float strength) const {
    float later = 0;
    for (const auto* parts : {&_loose, &Swung()}) {
        for (const std::string& part : *parts) {
            if (std::ranges::find(_legs, part) != _legs.end()) {
                continue;  // `Walk` moves the legs
            }
            const float swing = strength * 5;
            clip.Turn(part, {{0, swing * (1 - later)},
                             {seconds * 0.5f, -swing * (1 - later)},
                             {seconds, swing * (1 - later)}});
            later = std::min(later + 0.3f, 0.6f);
        }
    }
    Beat(clip, seconds, seconds / 8);
}

void MonsterMoves::Beat(Clip& clip, float seconds, float stroke) const {
    for (size_t i = 0; i < _wings.size(); ++i) {
        std::vector<host::Key<float>> beats;
        const float side = i % 2 == 0 ? 1.0f : -1.0f;
        for (float at = 0; at <= seconds + 0.01f; at += stroke) {
            beats.push_back({at, side * (beats.size() % 2 == 0 ? 24.0f : -18.0f)});
        }
        clip.Turn(_wings[i], beats);
    }
}

const Clip* MonsterMoves::Idle() const {
    const bool rolls = _look.Style == Style::Rolls;
    const float breath = rolls ? 2.8f : 1.4f;
    Clip clip("Idle");
    clip.Loops().Lasts(breath);
    clip.Scale(kPose, {{0, {1, 1}}, {breath / 2, {0.975f, 1.04f}}, {breath, {1, 1}}});
    if (Hovers(_look.Style)) {
        clip.Move(kPose, {{0, {}}, {breath / 2, Units({0, 6})}, {breath, {}}});
    }
    if (rolls) {
        clip.Turn(kPose, {{0, 0}, {breath, 720}}, host::Between::Straight);
        Bristle(clip);
    }
    Sway(clip, breath, 1);
    return Keep(clip);
}

const Clip* MonsterMoves::Move(bool levels) const {
    Clip clip("Move");
    clip.Loops();
    switch (_look.Style) {
        case Style::Leaps:
            Hop(clip, 0.5f);
            break;
        case Style::Flies:
        case Style::Casts:
        case Style::Digs:
            clip.Turn(kPose, {{0, 6}, {0.4f, 10}, {0.8f, 6}})
                .Move(kPose, {{0, {}}, {0.4f, Units({0, 7})}, {0.8f, {}}});
            LayLevel(clip, _ground, {{0, 6}, {0.4f, 10}, {0.8f, 6}});
            Sway(clip, 0.8f, 1.6f);
            break;
        case Style::Climbs:
        case Style::Clings:  // stretches its front, and then pulls the rest of its body forwards
            clip.Scale(kPose, {{0, {1.08f, 0.93f}}, {0.28f, {0.93f, 1.07f}}, {0.56f, {1.08f, 0.93f}}});
            Walk(clip, 0.56f);
            break;
        default:
            clip.Turn(kPose, {{0, 7}, {0.23f, -1}, {0.46f, 7}});  // swings from one foot to the other
            Walk(clip, 0.46f);
    }
    if (levels) {
        clip.Switch(kLevelled, 0);
    }
    return Keep(clip);
}

void MonsterMoves::Walk(Clip& clip, float step) const {
    const Vec2 up = Units({0, 5});
    clip.Move(kPose, {{0, {}}, {step / 4, up}, {step / 2, {}}, {step * 3 / 4, up}, {step, {}}});
    for (size_t i = 0; i < _legs.size(); ++i) {
        const float side = i % 2 == 0 ? 26.0f : -26.0f;
        clip.Turn(_legs[i], {{0, side}, {step / 2, -side}, {step, side}});
    }
    Sway(clip, step, 1.6f);
}

void MonsterMoves::Hop(Clip& clip, float step) const {
    clip.Move(kPose,
              {{0, {}}, {step * 0.2f, {}}, {step * 0.55f, Units({0, 17})}, {step * 0.9f, {}}, {step, {}}})
        .Scale(kPose, {{0, {1.1f, 0.84f}},
                       {step * 0.2f, {1.08f, 0.84f}},
                       {step * 0.45f, {0.93f, 1.1f}},
                       {step * 0.85f, {0.97f, 1.04f}},
                       {step, {1.1f, 0.84f}}})
        .Turn(kPose, {{0, 0}, {step * 0.4f, -5}, {step * 0.8f, 7}, {step, 0}});
    Sway(clip, step, 2.4f);
}

const Clip* MonsterMoves::Jump(bool inAir) const {
    Clip clip("Jump");
    if (inAir) {  // one beat of the wings lifts the monster a little
        constexpr float kBeat = 0.1f;
        Beat(clip, kBeat, kBeat / 2);
        return Keep(clip.Switch("Jump_callback", kBeat / 3, kBeat * 0.7f).Lasts(kBeat));
    }
    clip.Scale(kPose, {{0, {1, 1}}, {0.12f, {1.14f, 0.78f}}, {0.2f, {0.88f, 1.16f}}, {0.5f, {1, 1}}});
    clip.Switch("Jump_callback", 0.15f, 0.3f).Call("Jump", 0.15f).Lasts(0.5f);
    return Keep(clip);
}

// The figure turns like a sheet of paper: it shows its edge for a moment, and then its other side.
const Clip* MonsterMoves::TurnAround() const {
    constexpr float kHalfTurnTime = 0.09f;
    Clip clip("TurnAround");
    clip.Scale(kPose, {{0, {1, 1}}, {kHalfTurnTime, {0.06f, 1.05f}}, {kHalfTurnTime * 2, {1, 1}}});
    clip.Call(kTurnMethod, kHalfTurnTime);
    return Keep(clip.Lasts(kHalfTurnTime * 2));
}

const Clip* MonsterMoves::Flinch(std::span<const FigurePart> parts) const {
    constexpr float kHeavyStrength = 0.2f;
    // Bosses flinch only a little. So do monsters with a chain of links behind their body, because the links
    // don't move with it.
    Clip clip = FlinchClip("Flinch", "Stage", _width, _isBoss || _trails ? kHeavyStrength : 1);
    if (!_isBoss) {  // a boss's face announces attacks, so it doesn't change
        ShutEyes(clip, "Stage/Pose", parts);
    }
    return Keep(clip);
}

const Clip* MonsterMoves::Feint() const {
    constexpr float kReelTime = 0.8f;
    Clip clip("Feint");
    clip.Loops().Lasts(kReelTime);
    clip.Turn(kPose, {{0, -10}, {kReelTime / 2, 8}, {kReelTime, -10}});
    LayLevel(clip, _ground, {{0, -10}, {kReelTime / 2, 8}, {kReelTime, -10}});
    clip.Scale(kPose, {{0, {1.04f, 0.9f}}, {kReelTime / 2, {1, 0.94f}}, {kReelTime, {1.04f, 0.9f}}});
    Sway(clip, kReelTime, 4);
    if (DetailsOf(_look.Key).FollowsHero) {
        clip.Call(kTurnMethod, kReelTime / 2);
    }
    return Keep(clip);
}

// The monster falls over and becomes a crumpled piece of paper, which disappears in a cloud of dust. The clip
// must hide the monster, because no other code does.
const Clip* MonsterMoves::Die(const std::vector<std::string>& spikes) const {
    constexpr float kGoneTime = 0.85f, kHopHeight = 0.16f;  // seconds; units
    Clip clip("Die");
    clip.Turn(kPose, {{0, 0}, {0.1f, -24}, {0.42f, -_fallAngle}, {kGoneTime, -_fallAngle - 6}});
    clip.Move(kPose, {{0, {}},
                      {0.16f, {kFallDistance / 2, std::max(_fallenPlace.y, kHopHeight)}},
                      {0.42f, _fallenPlace},
                      {0.6f, _fallenPlace},
                      {kGoneTime, _scrap}});
    for (const FallenPart& part : DetailsOf(_look.Key).Fallen) {
        const auto usual = std::ranges::find(MonsterFigure(_look.Figure), part.Part, &FigurePart::Path);
        const std::string path = std::string(kPose) + "/" + std::string(part.Part);
        clip.Move(path, {{0, Units(usual->Place)}, {0.42f, Units(part.FallenPose.Place)}});
        clip.Turn(path, {{0, usual->Turn}, {0.42f, part.FallenPose.Turn}});
    }
    clip.Scale(kPose, {{0, {1, 1}},
                       {0.08f, {1.18f, 0.82f}},
                       {0.42f, {1, 1}},
                       {0.48f, {0.86f, 1.1f}},
                       {0.6f, {1, 1}},
                       {kGoneTime, {0.05f, 0.05f}}});
    clip.Switch(kLook, 0, kGoneTime).Switch("Death", 0);
    for (const auto* some : {&_ground, &spikes}) {
        for (const std::string& part : *some) {
            clip.Switch(part, {{0, false}});
        }
    }
    clip.Switch("Puff", kGoneTime - 0.1f, kGoneTime + 0.2f)
        .Scale(
            "Puff",
            {{kGoneTime - 0.1f, {0.2f, 0.2f}}, {kGoneTime, {0.9f, 0.9f}}, {kGoneTime + 0.2f, {0.1f, 0.1f}}});
    return Keep(clip.Lasts(kGoneTime + 0.25f));
}

const Clip* MonsterMoves::Attack(std::string_view name, const AttackParts& parts) const {
    Gesture gesture = GestureFor(parts);
    if (_trails) {
        gesture.Sign.Place = gesture.Blow.Place = gesture.Rest.Place = {};
    }
    const Timing timing = TimingOf(_look, name, parts);
    const float sign = parts.Arrivals.empty() ? 0 : kVanishTime, hit = sign + timing.Sign;
    const float rest = hit + timing.Blow, end = rest + timing.Rest;

    Strip strip;
    strip.Show(0, {});
    if (sign > 0) {
        strip.Show(0.12f, kThinPose);
        strip.Show(0.28f, kThinPose);
        strip.Show(sign, {});
    }
    if (timing.Sign > 0) {
        ShowSign(strip, gesture.Sign, sign, hit);
    }
    if (timing.Blow > 0) {
        ShowBlow(strip, parts.Style, gesture.Blow, _middle, hit, rest);
    }
    if (timing.Rest > 0) {
        ShowRest(strip, gesture.Rest, rest + std::min(0.1f, timing.Rest / 2),
                 end - std::min(0.14f, timing.Rest / 2));
    }
    strip.Show(end, {});

    Clip clip(name);
    clip.Drive(kPose, &host::SortingGroup::Order, {{0, _isBoss ? kBossOrder : kFigureOrder + 1}});
    if (!_held.empty()) {
        clip.Enable<host::SortingGroup>(_held, 0);
    }
    strip.Into(clip, Swung());
    LayLevel(clip, _ground, strip.Turns());
    if (!_held.empty()) {
        strip.Raise(clip, _held, _hand);
    }
    for (const std::string& load : _loads) {
        clip.Switch(load, {{0, true}, {hit, false}, {end - 0.14f, true}});
    }
    const AttackTiming* own = AttackTimingOf(_look.Key, name);
    const auto manner = own ? own->Manner : AttackTiming::Manner::Usual;
    std::vector<PosedPart> posed = PosesOf(_look.Figure, _look.Key, name);
    if (manner != AttackTiming::Manner::Pants) {
        for (PosedPart& part : posed) {
            // This monster isn't out of breath, so it doesn't show its weak face, which tells the player to
            // strike.
            part.WeakPicture = {};
        }
    }
    PoseParts(clip, posed, sign, manner == AttackTiming::Manner::Holds ? rest - kMoment : hit, rest, end);
    if (manner == AttackTiming::Manner::Pants) {
        clip.Switch(pellorin::OutOfBreath::kName, rest, end - kDrawTime);
    }
    if (DetailsOf(_look.Key).FollowsHero) {
        clip.Call(kTurnMethod, end - kMoment);
    }
    MoveParts(clip, _look.Key);
    for (const AttackCall& call : CallsOf(_look.Key, name)) {
        clip.Call(call.Method, call.At);
    }
    const AttackParts left = SwitchTimed(clip, parts);
    SwitchAll(clip, left.Arrivals, 0.15f, 0.15f + kMoment);
    const float locked = left.Aims.empty() ? hit : hit - timing.Sign * kLockedFraction;
    SwitchAll(clip, left.Aims, sign, locked);
    for (const std::string& line : left.Lines) {
        ShowLine(clip, line, sign, locked, hit);
    }
    SwitchAll(clip, left.Hits, hit + timing.Until, hit + timing.Until + timing.Hit);
    for (const auto* some : {&left.Shots, &left.Leaps, &left.Others}) {
        SwitchAll(clip, *some, hit, rest);
    }
    SwitchAll(clip, left.Halfway, (hit + rest) / 2, rest);
    SwitchAll(clip, left.Farewells, end - kMoment, end);
    for (const std::string& muzzle : left.Shots) {
        Fire(clip, left, muzzle, {hit});
    }
    if (timing.Sign > 0) {
        clip.Switch(WarningSoundOf(parts), sign, hit);
    }
    return Keep(clip.Lasts(end));
}

// Lets the clip switch parts on and off at the times in their `AttackMoment` rows. Returns the parts without
// such a row, for which the caller has to do this.
AttackParts MonsterMoves::SwitchTimed(Clip& clip, AttackParts parts) const {
    std::map<std::string, std::vector<host::Key<bool>>> switched;
    std::map<std::string, std::vector<float>> fired;
    for (const AttackMoment& moment : MomentsOf(_look.Key, clip.Name())) {
        auto& keys =
            switched.try_emplace(std::string(moment.Part), 1, host::Key<bool>{0, false}).first->second;
        keys.push_back({moment.From, true});
        keys.push_back({moment.To, false});
        fired[std::string(moment.Part)].push_back(moment.From);
    }
    for (const auto& [part, keys] : switched) {
        clip.Switch(part, keys);
        if (std::ranges::find(parts.Shots, part) != parts.Shots.end()) {
            Fire(clip, parts, part, fired[part]);
        }
        if (IsBeam(_look.Key, part)) {  // the line of the laser is visible until the laser burns
            const std::string line = LineOf(part);
            clip.Switch(line, fired[part].front() - kAimLineTime, fired[part].front());
            std::erase(parts.Lines, line);
        }
        for (auto* some : {&parts.Arrivals, &parts.Aims, &parts.Hits, &parts.Shots, &parts.Leaps,
                           &parts.Others, &parts.Halfway, &parts.Farewells}) {
            std::erase(*some, part);
        }
    }
    return parts;
}

// The clip after a broken spell card: the monster sags and reels, and can't do anything.
const Clip* MonsterMoves::SpellBreak() const {
    constexpr float kHelplessTime = 2, kSagTime = 0.3f, kRiseTime = 0.2f, kReelTime = 0.45f;
    constexpr Vec2 kSagging{1.07f, 0.85f};
    Clip clip("SpellBreak");
    clip.Scale(kPose, {{0, {1, 1}},
                       {0.06f, {1.16f, 0.8f}},
                       {0.16f, {0.94f, 1.06f}},
                       {kSagTime, kSagging},
                       {kHelplessTime - kRiseTime, kSagging},
                       {kHelplessTime, {1, 1}}});
    const std::vector<host::Key<float>> reels{{0, 0},
                                              {kSagTime, -10},
                                              {kSagTime + kReelTime, 6},
                                              {kSagTime + 2 * kReelTime, -8},
                                              {kSagTime + 3 * kReelTime, 4},
                                              {kHelplessTime, 0}};
    clip.Turn(kPose, reels);
    LayLevel(clip, _ground, reels);
    if (HasPantingAttack(_look.Key)) {
        clip.Switch(pellorin::OutOfBreath::kName, kSagTime, kHelplessTime - kRiseTime);
    }
    PoseParts(clip, _posed, 0, 0, 0, kHelplessTime);
    return Keep(clip.Lasts(kHelplessTime));
}

const Clip* MonsterMoves::Other(std::string_view name, const AttackParts& parts) const {
    constexpr float kLength = 0.7f, kLastMealTime = 4;
    Clip clip(name);
    clip.Lasts(parts.Farewells.empty() ? kLength : kLastMealTime);
    clip.Scale(kPose, {{0, {1, 1}}, {0.2f, {1.12f, 0.84f}}, {0.4f, {0.92f, 1.1f}}, {kLength, {1, 1}}});
    SwitchAll(clip, parts.Farewells, kLastMealTime - kMoment, kLastMealTime);
    MoveParts(clip, _look.Key);
    return Keep(clip);
}

}  // namespace content
