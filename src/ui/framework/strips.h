#pragma once

#include "framework/behaviour.h"
#include "host/ui/controls.h"

// Strips of objects that show one object at a time, and components with which the player can drag these
// strips.
namespace redev {

// A scroll view that calls its callbacks when it is dragged.
class RedevScrollRect : public ScrollView {
public:
    using Callback = std::function<void(RedevScrollRect&, const PointerEvent&)>;
    std::vector<Callback> onBeginDrag, onEndDrag, onScroll;

    void OnBeginDrag(const PointerEvent& event) override;
    void OnEndDrag(const PointerEvent& event) override;
    void OnPointerWheel(const PointerEvent& event) override;
};

// Like RedevScrollRect, calls callbacks when the player drags it, but doesn't scroll.
class RedevScrollRectEvent : public Component, public PointerDragListener {
public:
    using Callback = std::function<void(RedevScrollRectEvent&, const PointerEvent&)>;
    std::vector<Callback> onBeginDrag, onEndDrag;

    void OnBeginDrag(const PointerEvent& event) override;
    void OnDrag(const PointerEvent&) override {}
    void OnEndDrag(const PointerEvent& event) override;
};

// A strip that places its children in a row. Then the strip moves until the chosen child is where the first
// child was.
class RedevGridIndexer : public RedevBehaviour {
public:
    enum class Directioin { down, left, right, up };  // the direction from one child to the next

    int index = 0;     // index of the child that is shown
    int margin = 600;  // distance between two children
    int length = 0;    // how many children setup has placed; if 0, `index` isn't limited
    Directioin directioin = Directioin::down;
    float orgin = 0;    // position of the strip while the first child is shown
    float rate = 0.2f;  // fraction of the remaining distance that the strip moves in each frame

    void Fields(FieldList& fields) override;
    void Update(float) override { update(rate); }
    void setup();  // places the children, sorted by name
    void execute() { update(1); }
    void setRounded();  // chooses the child that is nearest to the current position of the strip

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

// For a strip that the player can drag. While the player presses the strip, it doesn't move by itself.
// Shortly after the press, it moves until the nearest child is in view.
class RedevScrollPager : public Component {
public:
    Ref<RedevGridIndexer> indexer;
    float delay = 0.5f;  // seconds from the end of a press until the strip moves by itself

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
    virtual void onPosition(RedevPositionPicker& picker) = 0;  // called when this thing has been chosen
    virtual void onAwayPosition(RedevPositionPicker& picker) = 0;
};

// While the player drags `group`, chooses the thing in it that is nearest to `locator`. When the group has
// almost stopped, moves it until the chosen thing is at the locator. The owner must pass on the drags, and
// call Update.
class RedevPositionPicker {
public:
    using Pickees = std::function<std::vector<IRedevPositionPickee*>()>;
    using Callback = std::function<void(RedevPositionPicker&, IRedevPositionPickee*)>;
    std::vector<Callback> onPicked, onBeginDrag, onEndDrag, onScrollTo;

    RedevPositionPicker(Object& group, Object& locator, Pickees pickees);

    IRedevPositionPickee* pickee() const { return _pickee; }  // returns the chosen thing; null at first
    Vec3 position() const { return _locator->Position(); }
    void OnEnable() { scrollTo(_pickee); }  // moves the group until the chosen thing is at the locator
    void Update();
    void onDragStart();
    void onDragEnd();
    void pick();
    void onScrollValueChange(Vec2 value);  // call this each time that a scroll view has moved the group
    void scrollTo(IRedevPositionPickee* pickee);

private:
    void CallListeners(const std::vector<Callback>& callbacks);

    static constexpr float kGlideSeconds = 1;

    Ref<Object> _group, _locator;
    Pickees _getPickes;
    IRedevPositionPickee* _pickee = nullptr;
    Vec2 _vec;
    bool _mayGlide = false;  // whether the group may move to the chosen thing; set after a drag
    float _glide = 0;        // seconds of gliding that are left; nothing is chosen meanwhile
    Vec3 _posTarget;
};

}  // namespace redev
