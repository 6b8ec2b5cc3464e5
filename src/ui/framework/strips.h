#pragma once

#include "framework/behaviour.h"
#include "host/ui/controls.h"

// Strips of objects of which one is shown at a time, and the components that let the player drag them.
namespace redev {

// A scroll view that notifies its listeners when it is dragged.
class RedevScrollRect : public ScrollView {
public:
    using Callback = std::function<void(RedevScrollRect&, const PointerEvent&)>;
    std::vector<Callback> onBeginDrag, onEndDrag, onScroll;

    void OnBeginDrag(const PointerEvent& event) override;
    void OnEndDrag(const PointerEvent& event) override;
    void OnPointerWheel(const PointerEvent& event) override;
};

// Like RedevScrollRect, for objects that aren't scroll views.
class RedevScrollRectEvent : public Component, public PointerDragListener {
public:
    using Callback = std::function<void(RedevScrollRectEvent&, const PointerEvent&)>;
    std::vector<Callback> onBeginDrag, onEndDrag;

    void OnBeginDrag(const PointerEvent& event) override;
    void OnDrag(const PointerEvent&) override {}
    void OnEndDrag(const PointerEvent& event) override;
};

// Lays its children out one after the other, and glides until the chosen one is where the first one was.
class RedevGridIndexer : public RedevBehaviour {
public:
    enum class Directioin { down, left, right, up };  // in which the children follow each other

    int index = 0;     // of the child that is shown
    int margin = 600;  // from child to child
    int length = 0;    // how many children setup has laid out; the index isn't limited while it is 0
    Directioin directioin = Directioin::down;
    float orgin = 0;    // the strip's place while the first child is shown
    float rate = 0.2f;  // fraction of the remaining way that a frame covers

    void Fields(FieldList& fields) override;
    void Update(float) override { update(rate); }
    void setup();  // lays the children out, sorted by name
    void execute() { update(1); }
    void setRounded();  // chooses the child nearest to where the strip was left

private:
    void update(float share);
    void clamp();
};

class RedevGridIndexerButton : public RedevBehaviour {
public:
    Ref<RedevGridIndexer> indexer;
    int index = 0;

    void Fields(FieldList& fields) override;
    void OnClick() { execute(); }
    void execute() { indexer->index = index; }
};

// Keeps a strip from gliding while it is pressed; soon after, the strip glides to the nearest child.
class RedevScrollPager : public Component {
public:
    Ref<RedevGridIndexer> indexer;
    float delay = 0.5f;  // seconds from the end of the press to the glide

    void Fields(FieldList& fields) override;
    void OnPress(bool yes);
    void execute();
};

// --- Wheels: the thing nearest to a fixed point is picked ---

class RedevPositionPicker;

class IRedevPositionPickee {
public:
    virtual ~IRedevPositionPickee() = default;
    virtual Vec3 positionWorld() const = 0;
    virtual Vec3 positionLocal() const = 0;
    virtual void onPosition(RedevPositionPicker& picker) = 0;  // called when this thing is picked
    virtual void onAwayPosition(RedevPositionPicker& picker) = 0;
};

// Picks the thing nearest to `locator` while the player drags `group`. Once the group has nearly stopped, it
// glides until the picked thing lies at the locator. The owner forwards the drags and calls Update.
class RedevPositionPicker {
public:
    using Pickees = std::function<std::vector<IRedevPositionPickee*>()>;
    using Callback = std::function<void(RedevPositionPicker&, IRedevPositionPickee*)>;
    std::vector<Callback> onPicked, onBeginDrag, onEndDrag, onScrollTo;

    RedevPositionPicker(Object& group, Object& locator, Pickees pickees);

    IRedevPositionPickee* pickee() const { return _pickee; }  // the picked thing; null at first
    Vec3 position() const { return _locator->Position(); }
    void OnEnable() { scrollTo(_pickee); }  // glides back to the picked thing
    void Update();
    void onDragStart();
    void onDragEnd();
    void pick();
    void onScrollValueChange(Vec2 value);  // of the scroll view that moves the group, if there is one
    void scrollTo(IRedevPositionPickee* pickee);

private:
    void Tell(const std::vector<Callback>& callbacks);

    static constexpr float kGlideSeconds = 1;

    Ref<Object> _group, _locator;
    Pickees _getPickes;
    IRedevPositionPickee* _pickee = nullptr;
    Vec2 _vec;
    bool _magnetized = false;  // true after a drag: the group may glide to the picked thing
    float _glide = 0;          // seconds of gliding that are left; nothing is picked meanwhile
    Vec3 _posTarget;
};

}  // namespace redev
