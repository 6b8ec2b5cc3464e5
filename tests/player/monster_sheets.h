#pragma once

#include <memory>
#include <string>

#include "debug/gizmos.h"
#include "monsters/monster.h"

// Two of a kind, one on each side of the hero, who do what they are told.
namespace player {

class Sitters {
public:
    // They stand in a stage of their own, with water if they swim.
    explicit Sitters(const std::string& key);

    void Stand();
    void Attack();  // one attack after the other: its sign, its blows and its end
    void Suffer();  // a stun and death, and what is left of them

private:
    void Attack(size_t action);
    void PutBack(const pellorin::Action* act = nullptr, float least = 0);
    void Wait(float seconds);
    void Look(const std::string& name);

    std::shared_ptr<pellorin::Monster> _pair[2];  // to the left of him and to the right
    pellorin::Action* _acts[2] = {};
    host::Vec2 _hero, _size;  // where he stands, and of their bodies
    float _height = 0;        // above him, at which they hover or stand
    float _away = 0;          // from him
    pellorin::GizmosList _lines;
};

}  // namespace player
