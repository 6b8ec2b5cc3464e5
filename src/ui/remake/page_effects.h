#pragma once

#include <memory>
#include <span>
#include <vector>

#include "engine/input_state.h"
#include "framework/names.h"
#include "host/animation/animator.h"
#include "host/ui/graphics.h"
#include "localization/text_localizer.h"

// What moves on the remade pages: an icon that flies into its slot, drawn frames, and the two scenes that are
// played when something was made for the first time.
namespace pellorin {

// There is one such icon to a page: another flight takes it over.
class FlyingItemEffect {
public:
    // Copies the original below the root.
    FlyingItemEffect(Object& root, const Object& original);

    void Fly(Vec2 from, const Rect& target, const Picture* icon);
    // Each frame. True once for each flight, when it is there.
    bool IsArrived();

private:
    Ref<Rect> _flyingItem;
    Ref<Rect> _flyingTo;  // none between flights
    Vec2 _vel;
};

// Shows drawn frames one after the other. In between, the last one stays, unless HideCompleted is set.
class SeqAnimator {
public:
    bool HideCompleted = false;

    SeqAnimator() = default;
    // A frame may come several times. The originals are hidden.
    explicit SeqAnimator(std::span<Object* const> frames);

    void Play();
    void Update();  // each frame
    void Hide();

private:
    std::vector<Ref<Object>> _array;
    size_t _index = 0;   // of the frame that comes next
    float _counter = 0;  // seconds until then
};

// Plays while something is made for the first time, then leads on to what presents it. The first one of a
// game is seen to its end; a key ends the others.
class CookingPerformanceBase : public UserInputState {
public:
    void Initialize(pellorin::MainEngine& engine) override;
    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Exit() override;

protected:
    virtual const Object& Prefab() const = 0;
    virtual Object& Root() const = 0;
    virtual bool& Trigger() = 0;  // of the saved game: it was seen once
    virtual void End(pellorin::MainEngine& engine) = 0;

private:
    void SetNativeSize();

    Ref<Animator> _animator;
    std::vector<Image*> _images;               // kept for its room
    float _canSkipCounter = 0, _duration = 0;  // seconds that are left
};

// Presents something new, until a key is pressed.
class NewItemObtainedBase : public UserInputState {
public:
    // Told by the template's clip when everything can be read.
    class EndEventListener : public Component {
    public:
        bool IsEnd = false;
        void Fields(FieldList& fields) override { fields.Method("End", &EndEventListener::End); }
        void End() { IsEnd = true; }
    };

    void Initialize(pellorin::MainEngine& engine) override;
    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;

protected:
    virtual std::string_view PrefabPath() const { return "Canvas (1)/ObtainImportantItem"; }
    virtual bool IsTranslatedSucced() const = 0;
    virtual std::string Description() const = 0;
    virtual std::string Name() const = 0;  // a source text
    virtual const Picture* GetIcon() const = 0;
    virtual Object& UIRoot() const = 0;
    using UserInputState::Exit;
    virtual void Exit(pellorin::MainEngine& engine) = 0;  // says where the input goes on

private:
    Ref<Animator> _animator;
    Ref<EndEventListener> _eventListeners;
};

}  // namespace pellorin
