#pragma once

#include "bullets/bullet_emitter.h"
#include "bullets/spell_card.h"
#include "monsters/cage.h"

// The classes that only Simmer's spell cards use. The spell cards are put together in
// tables/monsters/simmer_army.cpp.
namespace pellorin {

// Simmer hovers above the hero, while Richter, her prisoner on a chain, fights the hero. The weaker Richter
// is, the more she shoots. The spell card breaks when Richter has fallen.
class SimmerSpellCard01 : public SpellCardUpdator {
public:
    SimmerSpellCard01(MonsterData2& richter, std::shared_ptr<BulletEmitter2> gun)
        : _kind(richter), _bulletEmitter(std::move(gun)) {}
    void Enter(SpellCardData& card) override;
    void Update(SpellCardData& card, float dt) override;
    void Exit(SpellCardData& card) override;
    std::optional<float> Guard() const override;
    void AddNeeds(MonsterNeeds& needs) const override;

    void Summon(Monster& simmer, Vec2 place);  // brings Richter into the fight; called by Simmer's clip

private:
    void Hover(Monster& simmer, float health, float dt) const;

    MonsterData2& _kind;
    std::shared_ptr<BulletEmitter2> _bulletEmitter;
    Ref<Monster> _richter;
    std::shared_ptr<Cage> _cage;  // null until Richter appears
    ClipPlayer _playing;
    float _emisionDelay = 0;  // seconds until the next shot
};

class SummonRichter : public MonsterAnimationOnEnableCallback {
public:
    std::shared_ptr<SimmerSpellCard01> Card;

    SummonRichter(std::string path, std::shared_ptr<SimmerSpellCard01> card)
        : MonsterAnimationOnEnableCallback(std::move(path)), Card(std::move(card)) {}
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    void OnEnable() override { Card->Summon(*Monster, Transform->Position().XY()); }
};

// How much of a spell card's time has passed.
class SpellCardTime : public By {
public:
    float Over = 0;  // 0 to 1

    float GetLerping() const override { return Over; }
};

// Updates a SpellCardTime while its spell card runs, so that the shots can change with the time.
class SpellCardTimeUpdator : public SpellCardUpdator {
public:
    explicit SpellCardTimeUpdator(std::shared_ptr<SpellCardTime> time) : _time(std::move(time)) {}
    void Enter(SpellCardData&) override { _time->Over = 0; }
    void Update(SpellCardData& card, float dt) override;

private:
    std::shared_ptr<SpellCardTime> _time;
};

}  // namespace pellorin
