#include "ui/remake/page_effects.h"

#include <stdexcept>

#include "engine/extension.h"
#include "engine/main_engine.h"
#include "host/base/smooth.h"
#include "host/input/input.h"
#include "host/scene/world.h"
#include "localization/translated_words.h"

namespace pellorin {
namespace {

constexpr float kFlightSeconds = 0.2f, kArrived = 1;  // the second in points
constexpr float kFrameSeconds = 1.0f / 12;
constexpr float kPerformanceSeconds = 2.5f, kNoKeyYet = 0.1f;
constexpr Vec3 kPopUpScale{0.6766667f, 0.6766667f, 0.6766667f};

}  // namespace

// --- FlyingItemEffect ---

FlyingItemEffect::FlyingItemEffect(Object& root, const Object& original)
    : _flyingItem(Copy(original, &root).Get<Rect>()) {}

void FlyingItemEffect::Fly(Vec2 from, const Rect& target, const Picture* icon) {
    Object& item = _flyingItem->Owner();
    item.SetPosition(from);
    _flyingTo = const_cast<Rect&>(target);
    item.Get<Animator>()->Play("FlyingFxItem");
    item.Find("Icon")->Get<Image>()->Look = icon;
}

bool FlyingItemEffect::IsArrived() {
    if (!_flyingTo) {
        return false;
    }
    Object& item = _flyingItem->Owner();
    const Vec2 from = item.Position().XY(), center = GetCenter(*_flyingTo);
    item.SetPosition(Smooth(from, center, _vel, kFlightSeconds, Time().Delta));
    if ((center - from).Length() >= kArrived) {
        return false;
    }
    _flyingTo = nullptr;
    item.Get<Animator>()->Play("Arrival");
    return true;
}

// --- SeqAnimator ---

SeqAnimator::SeqAnimator(std::span<Object* const> frames) {
    for (Object* frame : frames) {
        Object& copy = Copy(*frame, frame->Parent());
        copy.SetSiblingIndex(frame->SiblingIndex() + 1);
        _array.emplace_back(copy);
    }
    for (Object* frame : frames) {
        frame->SetActive(false);
    }
    _index = _array.size();
    Hide();
}

void SeqAnimator::Hide() {
    Toggle(_array, false);
    if (!HideCompleted && !_array.empty()) {
        _array.back()->SetActive(true);
    }
}

void SeqAnimator::Play() {
    _index = 0;
    _counter = kFrameSeconds;
}

void SeqAnimator::Update() {
    _counter -= Time().UnscaledDelta;
    if (_counter > 0 || _index >= _array.size()) {
        return;
    }
    _counter = kFrameSeconds;
    Toggle(_array, false);
    _array[_index++]->SetActive(true);
    if (_index == _array.size()) {
        Hide();
    }
}

// --- CookingPerformanceBase ---

void CookingPerformanceBase::Initialize(pellorin::MainEngine&) {
    Object& performance = Copy(Prefab(), &Root());
    performance.SetActive(true);
    _animator = performance.GetBelow<Animator>(true);
    SetNativeSize();
}

void CookingPerformanceBase::SetNativeSize() {
    _images.clear();
    _animator->Owner().CollectBelow(_images, true);
    std::ranges::for_each(_images, &Image::SetNativeSize);
}

void CookingPerformanceBase::Enter(pellorin::MainEngine& engine) {
    UserInputState::Enter(engine);
    _animator->Play("CookPerformance");
    _duration = kPerformanceSeconds;
    _canSkipCounter = Trigger() ? kNoKeyYet : kPerformanceSeconds;
}

void CookingPerformanceBase::Update(float deltaTime, pellorin::MainEngine& engine) {
    SetNativeSize();
    _canSkipCounter -= deltaTime;
    _duration -= deltaTime;
    if (_duration <= 0 || (_canSkipCounter <= 0 && AnyKeyDown())) {
        End(engine);
    }
}

void CookingPerformanceBase::Exit() {
    _animator->Owner().SetActive(false);
    Trigger() = true;
}

// --- NewItemObtainedBase ---

void NewItemObtainedBase::Initialize(pellorin::MainEngine&) {
    const Object* original = FindBelowActive(PrefabPath());
    if (!original) {
        throw std::invalid_argument("can not found:" + std::string(PrefabPath()));
    }
    Object& popUp = Copy(*original, &UIRoot());
    popUp.SetActive(true);
    _animator = popUp.Get<Animator>();
    _eventListeners = popUp.Add<EndEventListener>();
    Object& center = *popUp.Find("Center");
    center.Find("Icon")->Get<Image>()->Look = GetIcon();
    TextLocalizer(*center.Find("Name")->Get<Text>()).SetOriginText(Name());
    Text& description = *center.Find("Descripotion")->Get<Text>();
    if (IsTranslatedSucced()) {
        TextLocalizer(description).Refresh();
    }
    ShowTranslated(description, Description());
    center.SetLocalScale(kPopUpScale);
}

void NewItemObtainedBase::Enter(pellorin::MainEngine& engine) {
    UserInputState::Enter(engine);
    _animator->Play("ImportantItemUIShow");
}

void NewItemObtainedBase::Update(float, pellorin::MainEngine& engine) {
    if (_eventListeners->IsEnd && AnyKeyDown()) {
        _animator->Play("ImportantItemUIEnd");
        Exit(engine);
    }
}

}  // namespace pellorin
