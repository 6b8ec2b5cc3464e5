#pragma once

#include <string>
#include <string_view>

#include "framework/names.h"
#include "host/scene/object.h"
#include "monsters/monster_data2.h"

// Effects of a boss fight that aren't parts of the boss. The battle's scene has one of each component.
namespace pellorin {

// Shows the backdrop of a spell card, and the burst when the card breaks. Each backdrop is a scene of its
// own, which bosses load beforehand.
class SpellCardFx : public Component {
public:
    static inline Ref<SpellCardFx> Instance;
    // The effect of a broken spell card; its part "Sphere" grows, and removes bullets.
    Ref<Object> SpellBreakFx;

    void Fields(FieldList& fields) override { fields.Add("SpellBreakFx", SpellBreakFx); }
    void OnEnable() override { Instance = *this; }
    void Update(float) override;

    static void Load(std::string_view scene);
    // The scene of the backdrop for a boss whose data names none.
    static std::string_view SceneOf(TachieIndex older);
    void Launch(std::string_view scene);  // shows the backdrop as soon as it is loaded
    void Clear();
    void SpellBreak(Vec2 position);
    void SpellBreakWithSfx(Vec2 position);

private:
    std::string _scene;  // the scene that will be shown
    Ref<Object> _shown;
};

// The effects of a boss's defeat: explosions, then the removal of all bullets, and finally the effect `End`.
// The hero can't be hurt meanwhile.
class BossDefeatFx : public Component {
public:
    static inline Ref<BossDefeatFx> Instance;
    static inline bool Defating = false;
    Ref<Object> Burst, FxBreak, End;  // each plays when it is switched on; End may be null

    void Fields(FieldList& fields) override;
    void OnEnable() override { Instance = *this; }
    void OnDisable() override;

    void Defeat(Vec2 position);
    // Freezes the game for half a second after the hit that defeats a boss, then plays a bang and shakes the
    // camera. Defeat calls this. Older bosses, which have their own defeat effects, call it directly.
    static void Toll(Vec2 position);

private:
    Routine Tolling(Vec2 position);
    Routine Defeating();
};

}  // namespace pellorin
