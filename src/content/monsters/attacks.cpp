#include "content/monsters/attacks.h"

#include <algorithm>

#include "content/monsters/attack_details.h"
#include "monsters/action_data2.h"
#include "monsters/melee_callbacks.h"
#include "monsters/monster_data2.h"
#include "monsters/transform_state.h"
#include "weapons/attack_data2.h"

namespace content {
namespace {

using pellorin::BodyUse;
using pellorin::MonsterNeeds;

// Adds the part to the list that belongs to `part.Use`. If a part has several uses, only the first one
// counts, because a clip switches the part on only once.
void AddPart(AttackParts& parts, const MonsterNeeds::Part& part, std::string_view monster) {
    const std::pair<BodyUse, std::vector<std::string>*> lists[] = {
        {BodyUse::HitBox, &parts.Hits},     {BodyUse::Muzzle, &parts.Shots},
        {BodyUse::Callback, &parts.Others}, {BodyUse::Arrival, &parts.Arrivals},
        {BodyUse::Aim, &parts.Aims},        {BodyUse::Leap, &parts.Leaps},
        {BodyUse::Halfway, &parts.Halfway}, {BodyUse::Farewell, &parts.Farewells},
    };
    const auto* own =
        std::ranges::find(lists, part.Use, &std::pair<BodyUse, std::vector<std::string>*>::first);
    const bool known = std::ranges::any_of(lists, [&](const auto& list) {
        return std::ranges::find(*list.second, part.Path) != list.second->end();
    });
    if (own == std::end(lists) || known) {
        return;
    }
    own->second->push_back(part.Path);
    if (part.Use == BodyUse::HitBox && IsBeam(monster, part.Path)) {
        parts.Lines.push_back(LineOf(part.Path));
    }
}

}  // namespace

bool AttackParts::Empty() const {
    return Hits.empty() && Shots.empty() && Others.empty() && Leaps.empty() && Arrivals.empty();
}

std::string LineOf(const std::string& beam) {
    const size_t parent = beam.rfind('/');
    return parent == beam.npos ? "Line of " + beam : beam.substr(0, parent) + "/Line";
}

Attacks::Attacks(const pellorin::MonsterData2& kind, Style style) : _kind(kind), _style(style) {
    kind.AddNeeds(_needs);
    for (MonsterNeeds::Part& part : _needs.Parts) {
        const std::string_view timed = ClipWithMomentOf(kind.Key(), part.Path);
        if (!timed.empty() && !Times(part.Clip, part.Path)) {
            // The part's `AttackMoment` names the clip that switches the part on. This clip is used instead
            // of the one in the monster's data.
            part.Clip = timed;
        }
    }
    const auto add = [this](const std::vector<std::shared_ptr<pellorin::ActionData2>>& actions) {
        for (const auto& action : actions) {
            _actions.push_back(action.get());
        }
    };
    add(kind.Actions);
    for (const auto& state : kind.Transformer) {
        add(state->Actions);
    }
}

bool Attacks::Times(std::string_view clip, std::string_view part) const {
    return std::ranges::any_of(DetailsOf(_kind.Key()).Moments, [=](const AttackMoment& moment) {
        return moment.Clip == clip && moment.Part == part;
    });
}

AttackParts Attacks::Of(std::string_view clip) const {
    AttackParts parts = Collect(clip);
    for (const std::string& before : _needs.Clips) {
        if (before == clip) {
            break;
        }
        const AttackParts other = Collect(before);
        parts.Variant += !other.Empty() && other.Style == parts.Style;
    }
    return parts;
}

AttackParts Attacks::Collect(std::string_view clip) const {
    AttackParts parts;
    for (const MonsterNeeds::Part& part : _needs.Parts) {
        if (part.Clip == clip || Times(clip, part.Path)) {
            AddPart(parts, part, _kind.Key());
        }
    }
    for (const pellorin::ActionData2* action : _actions) {
        if (action->AnimationClipName != clip) {
            continue;
        }
        parts.MayJoinOthers = parts.MayJoinOthers || action->IgnoreMaxActing;
        for (const auto& callback : action->OnEnableToCallback) {
            if (auto* blow = dynamic_cast<const pellorin::AnimationOnEnableCallbackMelee*>(callback.get())) {
                parts.Moves = parts.Moves || blow->KeepsMoving();
                parts.Damage = std::max(parts.Damage, blow->AttackData->Damage.AsInt());
            }
        }
    }
    AddNumbered(parts, clip);
    const bool beam = !parts.Lines.empty();
    const AttackStyle* own = AttackStyleOf(_kind.Key(), clip);
    parts.Style =
        own ? own->Means : StyleOfAttack(_style, !parts.Hits.empty() && !beam, !parts.Shots.empty() || beam);
    return parts;
}

// Adds the damage of clips with a number, such as "Melee_1", "Dash_0" and "Shoot_2". The monster's data has a
// list of damages for each of these three kinds, and the number is the index.
void Attacks::AddNumbered(AttackParts& parts, std::string_view clip) const {
    for (size_t i = 0; i < _kind.MeleeDamages.size(); ++i) {
        if (clip == "Melee_" + std::to_string(i)) {
            parts.Damage = _kind.MeleeDamages[i];
        }
    }
    for (size_t i = 0; i < _kind.Dashes.size(); ++i) {
        if (clip == "Dash_" + std::to_string(i)) {
            parts.Damage = _kind.Dashes[i].Damage;
            parts.Moves = true;
        }
    }
    for (size_t i = 0; i < _kind.ShootOneceDatas.size(); ++i) {
        parts.Fires = parts.Fires || clip == "Shoot_" + std::to_string(i);
    }
}

// Returns the clip of the attack that starts when a target is in this range. If no action uses the range, the
// name of the range begins with the name of the clip: "Melee_0_Range" belongs to "Melee_0".
std::string Attacks::ClipOf(std::string_view range) const {
    auto user = std::ranges::find(_actions, range, &pellorin::ActionData2::rangeNameRelativeToPrefabRoot);
    return user != _actions.end() ? (*user)->AnimationClipName
                                  : std::string(range.substr(0, range.rfind("_Range")));
}

}  // namespace content
