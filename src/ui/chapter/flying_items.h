#pragma once

#include "framework/pools.h"
#include "host/ui/graphics.h"

// When the hero picks something up, an icon flies from there to its position on the display.
namespace redev::quastel {

class DropItem;

class IFlyingEventListener {
public:
    virtual ~IFlyingEventListener() = default;
    virtual void End() = 0;  // called at the end of the flight
};

// A flying icon. In each frame it moves by a fraction of the remaining distance. The flight ends when the
// icon's clip calls End.
class FlyingItem : public Component {
public:
    Ref<Image> Icon;
    float Lerping = 0.9f;  // fraction of the distance that remains after each frame

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
    // Lets the icon fly from a position in the stage to a position on the screen.
    void Show(Vec3 worldPosition, Vec2 target, const Picture* icon);
    // Like `Show`, but faster, and to a position beside `target`.
    void Fly(const Picture* icon, Vec3 worldPosition, const Rect& target, IFlyingEventListener& listener);
    void End();

private:
    Vec2 _target;
    Ref<IFlyingEventListener> _listener;
};

// Lets the icon of each item that the hero picks up fly to its place on the display. If all icons in
// `FlyingPool` are flying, the oldest flight ends early.
class FlyingItemManager : public Component {
public:
    Pool<FlyingItem> FlyingPool;
    Ref<Rect> Ingredients, MainWeapons, SubWeapons;  // the positions to which the icons fly

    static FlyingItemManager* Instance();  // null outside of a battle

    void Fields(FieldList& fields) override;
    void NewPick(const DropItem& dropItem);

private:
    const Rect* CellFor(const DropItem& dropItem) const;
};

// --- Within a panel; no page uses it ---

// Calls the listener when an icon has arrived. The icon's clip calls `End`, so this belongs on the object
// with the icon's animator.
class FlyUIItemAnimationEventReciever : public Component {
public:
    Ref<IFlyingEventListener> Listener;

    void Fields(FieldList& fields) override;
    void End();
};

// An icon that flies between two positions on a panel. They are fractions of the panel's size, from its lower
// left corner.
class FlyUIItem : public Component {
public:
    Ref<FlyUIItemAnimationEventReciever> Receiver;
    float Lerping = 0.5f;  // fraction of the distance that remains after each frame

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
    void Fly(Vec2 from0to1, Vec2 to0to1, Rect& parent, IFlyingEventListener& listener);

private:
    Vec2 _target{10000, 10000};  // outside of the screen until the first flight
};

class CookBookFlyingItem : public Component {
public:
    Ref<quastel::FlyUIItem> FlyUIItem;
    Ref<Image> Icon;

    void Fields(FieldList& fields) override { fields.Add("FlyUIItem", FlyUIItem).Add("Icon", Icon); }
    void Fly(const Picture* icon, Vec2 from0to1, Vec2 to0to1, Rect& parent, IFlyingEventListener& listener);
};

}  // namespace redev::quastel
