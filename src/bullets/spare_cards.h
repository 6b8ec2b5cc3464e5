#pragma once

#include <memory>
#include <string>
#include <vector>

#include "bullets/bullet_emitter.h"
#include "components/game/fx_pool.h"

// Attacks of spell cards that no boss has at present. Only a test stage uses them.
namespace pellorin {

// Shoots volleys at regular intervals. The derived class chooses the point from which each volley starts.
class TimedVolleys : public SpellCardUpdator {
public:
    float IntervalCounter;  // seconds between two volleys; `_intervalCounter` counts down from this

    void Enter(SpellCardData& card) override;
    void Update(SpellCardData& card, float dt) override;
    void AddNeeds(MonsterNeeds& needs) const override { _bulletHell.AddNeeds(needs); }

protected:
    TimedVolleys(float interval, std::string_view bullet, int damage);
    virtual Vec2 PlaceOf(const Monster& boss) const = 0;

    BulletEmitter2 _bulletHell;
    const std::shared_ptr<BulletEmitPattern_Aim> _aim = std::make_shared<BulletEmitPattern_Aim>();

private:
    float _intervalCounter = 0;  // seconds until the next volley
};

// Shoots volleys from places in a ring around the boss.
class RuinClericSpellCard_FloatingSkull : public TimedVolleys {
public:
    int BulletCount = 5, BulletSpeeed = 2;  // bullets in a volley; units per second

    RuinClericSpellCard_FloatingSkull();
    void Enter(SpellCardData& card) override;

protected:
    Vec2 PlaceOf(const Monster& boss) const override;
};

// Shoots volleys from above the hero, or from a little to the side of that.
class ConeBossSpellCard_DropBomb : public TimedVolleys {
public:
    ConeBossSpellCard_DropBomb();

protected:
    Vec2 PlaceOf(const Monster& boss) const override;
};

// Shoots volleys from random places in the half circle above the hero.
class ConeBossSpellCard_FlyingSaw : public TimedVolleys {
public:
    ConeBossSpellCard_FlyingSaw();

protected:
    Vec2 PlaceOf(const Monster& boss) const override;
};

// Nets in a row along the floor. Every few seconds, half of the nets are electric for a moment.
class ConeBossSpellCard_ElectricNet : public SpellCardUpdator {
public:
    Vec2 FirstNet{-132.02f, -309.1f};  // the first net's place in the stage for which the spell card was made

    void Enter(SpellCardData& card) override;
    void Update(SpellCardData& card, float dt) override;
    void AddNeeds(MonsterNeeds& needs) const override;

private:
    std::unique_ptr<Fx> _electricFx;
    std::vector<Ref<Animator>> _allNets;
    float _intervalCounter = 0;  // seconds until half of the nets become electric again
};

// Removes an object from the stage when the spell card breaks.
class DisableSceneObjectWhenBreak : public SpellCardUpdator {
public:
    std::string Path;

    explicit DisableSceneObjectWhenBreak(std::string path) : Path(std::move(path)) {}
    void Exit(SpellCardData& card) override;
};

}  // namespace pellorin
