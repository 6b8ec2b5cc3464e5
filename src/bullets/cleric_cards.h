#pragma once

#include "bullets/spell_card.h"
#include "components/game/fx_pool.h"

// Effects of the ruin cleric's spell cards on the room.
namespace pellorin {

// Spikes grow out of five of the room's platforms at a time.
class RuinClericSpellCard_EmergingSpike : public SpellCardUpdator {
public:
    void Enter(SpellCardData& card) override;
    void Update(SpellCardData& card, float dt) override;
    void AddNeeds(MonsterNeeds& needs) const override;

private:
    void SpawnSpikes(int emergeOnHowManyPlatform);

    std::unique_ptr<Fx> _spikeFx;
    float _intervalCounter = 0;  // seconds until the next spikes
};

// Bites appear around the hero in every second square of a grid, like the black squares of a chessboard.
class RuinClericSpellCard_FullScreenBite : public SpellCardUpdator {
public:
    void Enter(SpellCardData& card) override;
    void Update(SpellCardData& card, float dt) override;
    void AddNeeds(MonsterNeeds& needs) const override;

private:
    void Bite(Vec2 hero, int odd);

    std::unique_ptr<Fx> _biteFx;
    float _intervalCounter = 0, _snapCounter = 0;  // seconds until the next bites appear, and until they snap
    Vec2 _target;                                  // the middle of the last bites
};

}  // namespace pellorin
