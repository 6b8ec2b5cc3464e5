#pragma once

#include "framework/pools.h"
#include "host/ui/graphics.h"

// What the hero picks up glides from where it lay to its place in the display.
namespace redev::quastel {

class DropItem;

// One of the icons. It eases in by a share of the way in each frame, until its animation ends the flight.
class FlyingItem : public Component {
public:
    Ref<Image> Icon;
    float Lerping = 0.9f;  // the share of the way that is left after a frame

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
    // From a place in the stage to one of the display's.
    void Show(Vec3 worldPosition, Vec2 target, const Picture* icon);
    void End();

private:
    Vec2 _target;
};

// The battle's own. Icons are used in turn: one pick too many takes the oldest out of the air.
class FlyingItemManager : public Component {
public:
    Pool<FlyingItem> FlyingPool;
    Ref<Rect> Ingredients, MainWeapons, SubWeapons;  // where they belong

    static FlyingItemManager* Instance();  // none outside a battle

    void Fields(FieldList& fields) override;
    void NewPick(const DropItem& dropItem);

private:
    const Rect* CellFor(const DropItem& dropItem) const;
};

}  // namespace redev::quastel
