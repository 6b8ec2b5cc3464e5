#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "content/monsters/gestures.h"
#include "monsters/monster_needs.h"

namespace pellorin {
class ActionData2;
class MonsterData2;
}  // namespace pellorin

namespace content {

// The parts that the clip of an attack switches on, each list at another time. All of them are children of
// the animated object.
struct AttackParts {
    std::vector<std::string> Arrivals;  // before the warning, if the monster appears at a new place
    std::vector<std::string> Aims;      // during the warning
    std::vector<std::string> Lines;     // lines that show where lasers will burn
    std::vector<std::string> Hits, Shots, Leaps, Others;  // together with the blow
    std::vector<std::string> Halfway;                     // in the middle of the blow
    std::vector<std::string> Farewells;                   // at the end of the attack
    bool Fires = false;                                   // true: the clip calls a method that shoots
    bool Moves = false;                                   // true: the monster moves during the blow
    bool MayJoinOthers = false;  // true: the attack may begin while other monsters attack
    int Damage = 0;              // the higher this is, the longer is the warning
    content::Style Style = content::Style::Bites;
    int Variant = 0;  // index among the monster's attacks of this style, so that each looks different

    bool Empty() const;  // returns true if the clip isn't an attack
};

// returns the path of the line that shows where the laser will burn
std::string LineOf(const std::string& beam);

// The attacks of one kind of monster, from its data in the tables.
class Attacks {
public:
    Attacks(const pellorin::MonsterData2& kind, Style style);

    const pellorin::MonsterNeeds& Needs() const { return _needs; }
    AttackParts Of(std::string_view clip) const;
    // returns the name of the clip that plays when a target is in this range
    std::string ClipOf(std::string_view range) const;

private:
    bool Times(std::string_view clip,
               // `Times` returns whether there is an `AttackMoment` for this clip and this part.
               std::string_view part) const;
    AttackParts Collect(std::string_view clip) const;
    void AddNumbered(AttackParts& parts, std::string_view clip) const;

    const pellorin::MonsterData2& _kind;
    const Style _style;
    pellorin::MonsterNeeds _needs;
    std::vector<const pellorin::ActionData2*> _actions;  // the actions in all states of the monster
};

}  // namespace content
