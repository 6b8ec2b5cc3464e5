#pragma once

#include "framework/pools.h"
#include "host/ui/graphics.h"

// Icons of things that the hero picks up glide from where they lay to their place in the display.
namespace redev::quastel {

class DropItem;

class IFlyingEventListener {
public:
    virtual ~IFlyingEventListener() = default;
    virtual void End() = 0;  // called when the flight is over
};

// One of the icons. It covers a fraction of the remaining way in each frame, until its animation ends the
// flight.
class FlyingItem : public Component {
public:
    Ref<Image> Icon;
    float Lerping = 0.9f;  // fraction of the way that is left after a frame

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
    // Flies from a place in the stage to a place on the screen.
    void Show(Vec3 worldPosition, Vec2 target, const Picture* icon);
    // Flies faster, and to a place beside `target`.
    void Fly(const Picture* icon, Vec3 worldPosition, const Rect& target, IFlyingEventListener& listener);
    void End();

private:
    Vec2 _target;
    Ref<IFlyingEventListener> _listener;
};

// Lets the icons fly. They are used in turn: if too many fly, the oldest flight ends.
class FlyingItemManager : public Component {
public:
    Pool<FlyingItem> FlyingPool;
    Ref<Rect> Ingredients, MainWeapons, SubWeapons;  // where the icons of picked-up things fly to

    static FlyingItemManager* Instance();  // null outside a battle

    void Fields(FieldList& fields) override;
    void NewPick(const DropItem& dropItem);

private:
    const Rect* CellFor(const DropItem& dropItem) const;
};

// --- Within a panel; no page uses it ---

// Sits beside an icon's animator, whose clip says when the flight is over.
class FlyUIItemAnimationEventReciever : public Component {
public:
    Ref<IFlyingEventListener> Listener;

    void Fields(FieldList& fields) override;
    void End();
};

// Flies between two places of a panel, given as fractions of its size from the lower left corner.
class FlyUIItem : public Component {
public:
    Ref<FlyUIItemAnimationEventReciever> Receiver;
    float Lerping = 0.5f;  // fraction of the way that is left after a frame

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
    void Fly(Vec2 from0to1, Vec2 to0to1, Rect& parent, IFlyingEventListener& listener);

private:
    Vec2 _target{10000, 10000};  // invisible until the first flight
};

class CookBookFlyingItem : public Component {
public:
    Ref<quastel::FlyUIItem> FlyUIItem;
    Ref<Image> Icon;

    void Fields(FieldList& fields) override { fields.Add("FlyUIItem", FlyUIItem).Add("Icon", Icon); }
    void Fly(const Picture* icon, Vec2 from0to1, Vec2 to0to1, Rect& parent, IFlyingEventListener& listener);
};

}  // namespace redev::quastel
