#pragma once

#include <memory>
#include <string>
#include <vector>

#include "bullets/bullet_emitter.h"
#include "components/game/fx_pool.h"

// Attacks of spell cards that no boss has in his cards at present. A pit of the scripts deals them.
namespace pellorin {

// One volley after the other, each from a place that it chooses itself.
class TimedVolleys : public SpellCardUpdator {
public:
    float IntervalCounter;  // seconds from one to the next

    void Enter(SpellCardData& card) override;
    void Update(SpellCardData& card, float dt) override;
    void AddNeeds(MonsterNeeds& needs) const override { _bulletHell.AddNeeds(needs); }

protected:
    TimedVolleys(float interval, std::string_view bullet, int damage);
    virtual Vec2 PlaceOf(const Monster& boss) const = 0;

    BulletEmitter2 _bulletHell;
    const std::shared_ptr<BulletEmitPattern_Aim> _aim = std::make_shared<BulletEmitPattern_Aim>();

private:
    float _intervalCounter = 0;  // seconds until the next one
};

// Rings around the boss's middle.
class RuinClericSpellCard_FloatingSkull : public TimedVolleys {
public:
    int BulletCount = 5, BulletSpeeed = 2;  // units a second

    RuinClericSpellCard_FloatingSkull();
    void Enter(SpellCardData& card) override;

protected:
    Vec2 PlaceOf(const Monster& boss) const override;
};

// From above the hero, or a little beside that.
class ConeBossSpellCard_DropBomb : public TimedVolleys {
public:
    ConeBossSpellCard_DropBomb();

protected:
    Vec2 PlaceOf(const Monster& boss) const override;
};

// From somewhere in the half circle above the boss.
class ConeBossSpellCard_FlyingSaw : public TimedVolleys {
public:
    ConeBossSpellCard_FlyingSaw();

protected:
    Vec2 PlaceOf(const Monster& boss) const override;
};

// Nets beside each other along the floor. Every few seconds half of them are live for a moment.
class ConeBossSpellCard_ElectricNet : public SpellCardUpdator {
public:
    Vec2 FirstNet{-132.02f, -309.1f};  // in the stage it was made for

    void Enter(SpellCardData& card) override;
    void Update(SpellCardData& card, float dt) override;
    void AddNeeds(MonsterNeeds& needs) const override;

private:
    std::unique_ptr<Fx> _electricFx;
    std::vector<Ref<Animator>> _allNets;
    float _intervalCounter = 0;  // seconds until the next ones
};

// Something in the stage is there only until the card is broken.
class DisableSceneObjectWhenBreak : public SpellCardUpdator {
public:
    std::string Path;

    explicit DisableSceneObjectWhenBreak(std::string path) : Path(std::move(path)) {}
    void Exit(SpellCardData& card) override;
};

}  // namespace pellorin
