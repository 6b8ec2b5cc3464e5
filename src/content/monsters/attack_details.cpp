/*
 * Gathers the tables of all kinds of monsters into one list at the first request, and prepares it:
 * repeated moments are written out and rows for missing parts are dropped. The lookups then search
 * this list by monster, and by clip or part. An unknown monster has empty details, so its lookups
 * end in null, false or an empty result. `MoveParts` and `PoseParts` turn rows into keys of an
 * animation clip, while `LogUnknownNames` compares the tables with what the monster's record
 * needs.
 */
#include "content/monsters/attack_details.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <iterator>
#include <map>

#include "content/monsters/figures.h"
#include "content/monsters/kinds/kinds.h"
#include "content/monsters/moves.h"
#include "host/base/log.h"
#include "host/drawing/camera.h"
#include "host/drawing/picture.h"
#include "host/drawing/sprite.h"

namespace content {
namespace {

using host::Vec2;

// A row can say that something happens several times in a clip. Replaces such a row by one row for each time.
std::vector<AttackMoment> EachOf(const std::vector<AttackMoment>& moments) {
    // A row for "Gun" with `From` 0.2, `Every` 0.15 and `Times` 3 becomes rows at 0.2, 0.35 and
    // 0.5. If it is numbered, their parts are "Gun", "Gun (1)" and "Gun (2)". A row with `Times` 0
    // disappears.
    std::vector<AttackMoment> each;
    for (const AttackMoment& first : moments) {
        for (int i = 0; i < first.Times; ++i) {
            const auto later = [&](float at) {  // rounded to 0.01 s, like the times in the tables
                return std::round((at + first.Every * static_cast<float>(i)) * 100) / 100;
            };
            const std::string number = first.Numbered && i > 0 ? " (" + std::to_string(i) + ")" : "";
            each.push_back({first.Clip, first.Part + number, later(first.From), later(first.To)});
        }
    }
    return each;
}

// Removes rows whose part doesn't exist in the figure.
template <class Row>
void LeaveOutMisspelt(std::vector<Row>& rows, const MonsterLook& look) {
    // `PosesOf` relies on this: it looks up each posed part in the figure and uses the result
    // without a check.
    std::erase_if(rows, [&look](const Row& row) {
        const auto& figure = MonsterFigure(look.Figure);
        const bool isThere = std::ranges::find(figure, row.Part, &FigurePart::Path) != figure.end();
        if (!isThere) {
            host::LogError(fmt::format("its figure has no part '{}'", row.Part), look.Key);
        }
        return !isThere;
    });
}

const std::vector<MonsterDetails>& All() {
    // Built once and not changed afterwards, so pointers and references to its rows stay valid
    // until the program ends.
    static const std::vector<MonsterDetails> all = [] {
        std::vector<MonsterDetails> kinds;
        for (auto* some :
             {kinds::Allies,    kinds::BossGrill,  kinds::Cancer, kinds::ConeBoss,   kinds::Desert,
              kinds::DroneBoss, kinds::Lab,        kinds::Lake,   kinds::MeatTurret, kinds::Others,
              kinds::PlantBoss, kinds::Plants,     kinds::Ruin,   kinds::RuinCleric, kinds::Shawama,
              kinds::Simmer,    kinds::SimmerArmy, kinds::Snow,   kinds::VineGolem,  kinds::Wangcai}) {
            std::ranges::move(some(), std::back_inserter(kinds));
        }
        for (MonsterDetails& kind : kinds) {
            // Has to happen once only, because the new rows replace the old ones and later lookups
            // expect one row for each time.
            kind.Moments = EachOf(kind.Moments);
            LeaveOutMisspelt(kind.Poses, kind.Look);
            LeaveOutMisspelt(kind.Signs, kind.Look);
            LeaveOutMisspelt(kind.Fallen, kind.Look);
            LeaveOutMisspelt(kind.Flown, kind.Look);
            LeaveOutMisspelt(kind.Guns, kind.Look);
        }
        return kinds;
    }();
    return all;
}

// Copies the rows of exactly this clip, in the order of the table. Unlike `RowOf`, it doesn't fall
// back to the name without a number.
template <class Row>
std::vector<Row> RowsOf(const std::vector<Row>& rows, std::string_view clip) {
    std::vector<Row> found;
    std::ranges::copy_if(rows, std::back_inserter(found), [=](const Row& row) { return row.Clip == clip; });
    return found;
}

// Returns the name without its number. "Gun (3)" uses the row of "Gun" if it has no row of its own.
std::string_view WithoutNumber(std::string_view name) {
    // Without " (" in the name, `rfind` returns `npos`, and the whole name is kept.
    return name.substr(0, name.rfind(" ("));
}

// Returns the first row with exactly this name, or else the first for the name without its number.
// Two searches are needed so that a row for "Gun (3)" wins even if "Gun" comes earlier. The
// pointer leads into `rows`, so `rows` must outlive it.
template <class Row>
const Row* RowOf(const std::vector<Row>& rows, std::string_view Row::* key, std::string_view name) {
    auto found = std::ranges::find(rows, name, key);
    if (found == rows.end()) {
        found = std::ranges::find(rows, WithoutNumber(name), key);
    }
    return found == rows.end() ? nullptr : &*found;
}

}  // namespace

const MonsterDetails& DetailsOf(std::string_view monster) {
    static const MonsterDetails none{};
    const auto found = std::ranges::find(All(), monster, [](const auto& kind) { return kind.Look.Key; });
    return found == All().end() ? none : *found;
}

// Monsters with the same figure share their poses: the first kind in the list that has this figure
// and any poses provides them. The result is a copy, completed with the place, turn and picture
// that each part has in the figure at rest.
std::vector<PosedPart> PosesOf(std::string_view figure) {
    const auto kind = std::ranges::find_if(
        All(), [=](const auto& each) { return each.Look.Figure == figure && !each.Poses.empty(); });
    std::vector<PosedPart> parts = kind == All().end() ? std::vector<PosedPart>() : kind->Poses;
    for (PosedPart& part : parts) {
        const FigurePart& usual = *std::ranges::find(MonsterFigure(figure), part.Part, &FigurePart::Path);
        part.Rest = {usual.Place, usual.Turn};
        part.Picture = usual.Picture;
    }
    return parts;
}

// Starts with the shared poses and replaces the warning pose where this monster has its own for
// the clip. A sign without a picture keeps the shared one, and a sign for a part that has no pose
// is ignored. If several rows name the same part, the last one wins.
std::vector<PosedPart> PosesOf(std::string_view figure, std::string_view monster, std::string_view clip) {
    std::vector<PosedPart> parts = PosesOf(figure);
    for (const AttackSign& own : RowsOf(DetailsOf(monster).Signs, clip)) {
        const auto part = std::ranges::find(parts, own.Part, &PosedPart::Part);
        if (part != parts.end()) {
            part->Sign = own.Sign;
            part->SignPicture = own.Picture.empty() ? part->SignPicture : own.Picture;
        }
    }
    return parts;
}

// A numbered clip uses the row of the clip without a number if it has none of its own. Null means
// that neither exists.
const AttackStyle* AttackStyleOf(std::string_view monster, std::string_view clip) {
    return RowOf(DetailsOf(monster).Styles, &AttackStyle::Clip, clip);
}

const AttackTiming* AttackTimingOf(std::string_view monster, std::string_view clip) {
    return RowOf(DetailsOf(monster).Timings, &AttackTiming::Clip, clip);
}

bool HasPantingAttack(std::string_view monster) {
    return std::ranges::any_of(DetailsOf(monster).Timings, [](const AttackTiming& timing) {
        return timing.Manner == AttackTiming::Manner::Pants;
    });
}

// The moments are in the order of the table, with the repetitions of a row next to each other. So
// they aren't necessarily sorted by time when several rows overlap.
std::vector<AttackMoment> MomentsOf(std::string_view monster, std::string_view clip) {
    return RowsOf(DetailsOf(monster).Moments, clip);
}

std::vector<AttackCall> CallsOf(std::string_view monster, std::string_view clip) {
    return RowsOf(DetailsOf(monster).Calls, clip);
}

// Searches the moments after they were written out, so "Gun (1)" is found only if a row has
// produced that very name. If several clips use the part, the first one in the table counts.
std::string_view ClipWithMomentOf(std::string_view monster, std::string_view part) {
    const auto& moments = DetailsOf(monster).Moments;
    const auto found = std::ranges::find(moments, part, &AttackMoment::Part);
    return found == moments.end() ? std::string_view() : found->Clip;
}

const AttackPart* AttackPartOf(std::string_view monster, std::string_view part) {
    return RowOf(DetailsOf(monster).Parts, &AttackPart::Part, part);
}

// Adds this monster's own movements to a clip: ways of parts, parts that are hidden while they
// fly, and a change of size.
void MoveParts(host::Clip& clip, std::string_view monster) {
    std::map<std::string_view, std::pair<std::vector<host::Key<Vec2>>, std::vector<host::Key<float>>>> ways;
    for (const AttackKey& key : RowsOf(DetailsOf(monster).Ways, clip.Name())) {
        // Each row holds one key, so the rows are first collected by part; then a part gets all
        // its keys in a single call. They keep the order of the table.
        auto& [places, turns] = ways[key.Part];
        places.push_back({key.At, key.Place});
        turns.push_back({key.At, key.Turn});
    }
    for (const auto& [part, way] : ways) {
        clip.Move(part, way.first).Turn(part, way.second);
    }
    for (const FlownPart& flown : RowsOf(DetailsOf(monster).Flown, clip.Name())) {
        // The part is hidden from `From` to `To` and visible before and after.
        clip.Switch(std::string(kPose) + "/" + std::string(flown.Part),
                    {{0, true}, {flown.From, false}, {flown.To, true}});
    }
    for (const AttackSize& size : RowsOf(DetailsOf(monster).Sizes, clip.Name())) {
        // Both axes get the same factor, which goes from `From` to `To` in the first 0.4 s of the
        // clip.
        clip.Scale(kStage, {{0, {size.From, size.From}}, {0.4f, {size.To, size.To}}});
    }
}

// Only writes warnings; rows with unknown names stay in use.
void LogUnknownNames(std::string_view monster, const pellorin::MonsterNeeds& needs) {
    const MonsterDetails& details = DetailsOf(monster);
    const auto tell = [monster](std::string_view name) {
        host::LogWarning(fmt::format("its record names no '{}', of which its look tells", name), monster);
    };
    const auto isOf = [](std::string_view name, std::string_view row) {
        // The record's "Gun (3)" matches the row "Gun", but the record's "Gun" doesn't match a row
        // "Gun (3)".
        return name == row || WithoutNumber(name) == row;
    };
    const auto tellClips = [&](const auto& rows) {
        // These clips are accepted even if the record doesn't name them.
        constexpr std::string_view kUsual[] = {"Idle", "Move", "Die", "Jump", "Feint", "SpellBreak"};
        for (const auto& row : rows) {
            if (std::ranges::find(kUsual, row.Clip) == std::end(kUsual) &&
                std::ranges::none_of(needs.Clips, [&](auto& clip) { return isOf(clip, row.Clip); })) {
                tell(row.Clip);
            }
        }
    };
    tellClips(details.Styles);
    tellClips(details.Signs);
    tellClips(details.Timings);
    tellClips(details.Moments);
    tellClips(details.Calls);
    tellClips(details.Ways);
    tellClips(details.Flown);
    tellClips(details.Sizes);
    const auto tellParts = [&](std::string_view name) {
        // The slash in front of both strings makes sure that only whole names at the end of a path
        // match: "Gun" fits "Arm/Gun", but not "Arm/MiniGun".
        const std::string end = "/" + std::string(name);
        if (std::ranges::none_of(needs.Parts, [&](const pellorin::MonsterNeeds::Part& part) {
                return ("/" + part.Path).ends_with(end) || isOf(part.Path, name) ||
                       GlowNameOf(part.Path) == name;
            })) {
            tell(name);
        }
    };
    std::ranges::for_each(details.Effects, tellParts, &AttackEffect::Name);
    std::ranges::for_each(details.Beams, tellParts);
    for (const AttackPart& part : details.Parts) {
        // only checks parts without an image: the others are decoration, which the monster's data doesn't
        // name
        if (part.Picture.empty()) {
            tellParts(part.Part);
        }
    }
}

bool IsBeam(std::string_view monster, std::string_view hitBox) {
    const auto& beams = DetailsOf(monster).Beams;
    return std::ranges::find(beams, hitBox) != beams.end();
}

const AttackEffect* AttackEffectOf(std::string_view monster, std::string_view name) {
    return RowOf(DetailsOf(monster).Effects, &AttackEffect::Name, name);
}

// Writes the keys for a warning before a blow and for a phase of weakness. With `sign` 0.5 and
// `hit` 1.2, a part rests until 0.5, reaches the warning pose at 0.7, holds it until 1.2 and is
// back at rest at 1.24. With `weak` 2 and `end` 5, it is in the weak pose from 2.1 to 4.8 and
// rests again at 5. The keys are in order of time only if `weak` is at least `hit` + 0.04 and
// `end` at least `weak` + 0.3.
void PoseParts(host::Clip& clip, std::span<const PosedPart> parts, float sign, float hit, float weak,
               float end) {
    // Seconds in which a part moves to the pose of the warning, and from there to the pose of the blow.
    constexpr float kDrawTime = 0.2f, kStrikeTime = 0.04f;
    for (const PosedPart& part : parts) {
        const std::string path = std::string(kPose) + "/" + std::string(part.Part);
        std::vector<host::Key<Vec2>> places;
        std::vector<host::Key<float>> turns;
        const auto show = [&](float at, const PosedPart::At& pose) {
            // Poses are given in points, but the clip needs world units.
            places.push_back({at, pose.Place / host::kPointsPerUnit});
            turns.push_back({at, pose.Turn});
        };
        const bool changes = !part.SignPicture.empty() || !part.WeakPicture.empty();
        // Stays null if the part has no other picture to change to; then the clip doesn't touch
        // its image at all.
        const host::Picture* usual = changes ? host::FindPicture(part.Picture) : nullptr;
        std::vector<host::Key<const host::Picture*>> faces{{0, usual}};
        const auto change = [&](float from, float to, std::string_view picture) {
            if (!picture.empty()) {
                faces.push_back({from, host::FindPicture(picture)});
                faces.push_back({to, usual});
            }
        };
        show(0, part.Rest);
        // A `hit` that isn't after `sign` leaves out the warning; in the same way, an `end` that
        // isn't after `weak` leaves out the weakness.
        if (hit > sign) {
            show(sign, part.Rest);
            // If the warning is shorter than 0.2 s, the part moves faster, so that it reaches the
            // pose no later than the blow.
            show(std::min(sign + kDrawTime, hit), part.Sign);
            show(hit, part.Sign);
            show(hit + kStrikeTime, part.Rest);
            change(sign, hit + kStrikeTime, part.SignPicture);
        }
        if (end > weak) {
            show(weak, part.Rest);
            show(weak + 0.1f, part.Weak);
            show(end - kDrawTime, part.Weak);
            // The usual picture returns when the part starts to move back, not when it arrives.
            change(weak, end - kDrawTime, part.WeakPicture);
        }
        show(end, part.Rest);
        clip.Move(path, places).Turn(path, turns);
        if (usual) {
            clip.Drive(path, &host::Sprite::Image, faces);
        }
    }
}

}  // namespace content
