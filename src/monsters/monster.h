#pragma once

#include "framework/names.h"
#include "host/base/math.h"
#include "host/scene/ref.h"

namespace pellorin {

// What a fight knows of a monster.
// PENDING: the monster itself, which makes and owns the objects that refer to it
class Monster : public Entity {
public:
    virtual bool isHeroFaction() const = 0;
    virtual int StunImmunityDuration() const = 0;  // seconds after a stun, by its record
    virtual bool IsMeat() const = 0;
    virtual bool WillConsumeBullets() const { return true; }  // what hits it is used up
    virtual void SetVelocity(Vec2 velocity) = 0;
    virtual void Kill() = 0;
    virtual Vec2 WorldPosition() const = 0;
    virtual void SetWorldPosition(Vec2 position) = 0;
};

}  // namespace pellorin
