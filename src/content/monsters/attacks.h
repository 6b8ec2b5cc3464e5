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

// The parts that an attack's clip switches on below the animated object, each at its own time.
struct AttackParts {
    std::vector<std::string> Arrivals;  // before the warning, if the monster reappears elsewhere
    std::vector<std::string> Aims;      // during the warning
    std::vector<std::string> Lines;     // the lines that show where lasers will burn
    std::vector<std::string> Hits, Shots, Leaps, Others;  // with the blow
    std::vector<std::string> Halfway;                     // in the middle of the blow
    std::vector<std::string> Farewells;                   // at the end of the attack
    bool Fires = false;                                   // a call by the clip fires the shots
    bool Moves = false;                                   // the blow carries the monster along
    bool Joins = false;                                   // the attack may begin while other monsters attack
    int Damage = 0;                                       // the higher the damage, the longer the warning
    content::Style Style = content::Style::Bites;
    int Variant = 0;  // how many attacks of that style come before it

    bool Empty() const;  // true if the clip isn't an attack
};

std::string LineOf(const std::string& beam);  // the path of the line that shows where a laser will burn

// The attacks of one kind of monster, from its data in the tables.
class Attacks {
public:
    Attacks(const pellorin::MonsterData2& kind, Style style);

    const pellorin::MonsterNeeds& Needs() const { return _needs; }
    AttackParts Of(std::string_view clip) const;
    std::string ClipOf(std::string_view range) const;  // name of the clip that attacks a target in that range

private:
    bool Times(std::string_view clip,
               std::string_view part) const;  // whether an `AttackMoment` has this clip and part
    AttackParts Collect(std::string_view clip) const;
    void AddNumbered(AttackParts& parts, std::string_view clip) const;

    const pellorin::MonsterData2& _kind;
    const Style _style;
    pellorin::MonsterNeeds _needs;
    std::vector<const pellorin::ActionData2*> _actions;  // of all the monster's states
};

}  // namespace content
