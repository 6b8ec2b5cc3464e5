#include "engine/screen_controls.h"

#include <algorithm>

#include "engine/extension.h"
#include "engine/main_engine.h"
#include "engine/user_input.h"
#include "host/drawing/screen.h"
#include "host/input/input.h"
#include "host/scene/scene.h"
#include "progress/game_manager.h"
#include "progress/title/main_title_manager.h"
#include "progress/user_status.h"
#include "ui/chapter/battle_ui_manager.h"

namespace pellorin {
namespace {

constexpr float kMinDrag = 30;  // in points; the tip hardly moves, because an arrow shows the direction
constexpr float kTipReach = 1;  // in points; so the tip hardly moves, and `_rotation` shows the direction
constexpr Vec2 kStickRestPlace{130, 90};  // position of the stick while no finger touches it

template <class T>
Ref<T> At(Object& canvas, std::string_view path) {
    Object* object = canvas.Find(path);
    return object ? &object->GetOrAdd<T>() : nullptr;
}

bool IsPressed(const Ref<VirtualButton>& button) {
    return button && button->Pressing;
}

// Shows or hides a button. A hidden button is also released; otherwise it would stay pressed if a finger
// still touches it.
void Show(VirtualButton& button, bool on) {
    button.Pressing = button.Pressing && on;
    button.Owner().SetActive(on);
}

// Returns the dish that gives the hero a special move, or null if the hero hasn't eaten such a dish.
const CuisineDataBase* SpecialInputCuisine() {
    const Stomach2& stomach = UserStatus::Current().Stomach();
    const CuisineDataBase* spears = stomach.Find("SpearRain");
    return spears ? spears : stomach.Find("StaffBurst");
}

// Anchors the rectangle to the screen's corner, so that its position is a point on the screen.
void HangOnCorner(const Ref<Rect>& rect) {
    if (rect) {
        rect->SetAnchor({0, 0}).SetPivot({0.5f, 0.5f});
    }
}

}  // namespace

void LeftStickButton::Awake() {
    PositionRoot = PositionTip = kStickRestPlace;
    for (const Touch& touch : Touches()) {
        if (touch.Phase != TouchPhase::Ended && touch.From.x < kScreenSize.x / 2) {
            Pressing = true;
            PositionRoot = touch.From;
            PositionTip = touch.Place;
            _finger = touch.Finger;
        }
    }
}

// After a change of stage, the new stick takes over the finger that is still on the screen. No event tells
// the new stick when this finger is lifted, so it checks the finger in each frame.
void LeftStickButton::Update(float) {
    const auto isThere = [this](const Touch& touch) {
        return touch.Finger == _finger && touch.Phase != TouchPhase::Ended;
    };
    Pressing &= _finger == kMouse || std::ranges::any_of(Touches(), isThere);
}

void LeftStickButton::OnPointerDown(const PointerEvent& event) {
    if (Pressing && event.Pointer != _finger) {
        return;
    }
    _finger = event.Pointer;
    Pressing = true;
    PositionRoot = PositionTip = event.Place;
}

void ScreenControls::Awake() {
    Object& canvas = Owner();
    _leftRootRect = At<Rect>(canvas, "MovingStickRoot");
    _leftTipRect = At<Rect>(canvas, "MovingStickTip");
    HangOnCorner(_leftRootRect);
    HangOnCorner(_leftTipRect);
    _rotation = canvas.Find("MovingStickRoot/Rotation");

    _leftButton = At<LeftStickButton>(canvas, "LeftArea");
    if (_leftButton) {
        Object& area = _leftButton->Owner();
        auto& rect = *area.Get<Rect>();
        _sizeLeft = rect.Size().x / 2;
        area.GetOrAdd<Image>().Tint = {0, 0, 0, 0};
        rect.SetSize(kScreenSize * Vec2{0.5f, 1});
    }

    _Dash = At<VirtualButton>(canvas, "RightButtons/Dash");
    _Jump = At<VirtualButton>(canvas, "RightButtons/Jump");
    _MainAttack = At<VirtualButton>(canvas, "RightButtons/MainAttack");
    _SubAttack = At<VirtualButton>(canvas, "RightButtons/SubAttack");
    _interativeButton = At<VirtualButton>(canvas, "Center/Interact");
    if (_interativeButton) {
        _use = TextLocalizer(*_interativeButton->Owner().GetBelow<Text>(true));
    }
    _specialMoveButton = At<VirtualButton>(canvas, "RightButtons/SpecialMove");
    if (_specialMoveButton) {
        _specialMoveButton->Owner().SetActive(false);
        _specialMoveIcon = At<Image>(canvas, "RightButtons/SpecialMove/GameObject");
    }
    _weaponIcons = {At<Image>(canvas, "RightButtons/MainAttack/Icon"),
                    At<Image>(canvas, "RightButtons/SubAttack/Icon")};
    RefreshIcons();
}

void ScreenControls::Update(float) {
    MainEngine* engine = MainEngine::Instance();
    if (!engine) {
        return;
    }
    UserInput& input = *engine->Input;
    if (_leftButton) {
        MoveStick(input);
    }
    input.MainAttack.VirtualSignal = IsPressed(_MainAttack);
    input.SubAttack.VirtualSignal = IsPressed(_SubAttack);
    input.Dodge.VirtualSignal = IsPressed(_Dash);
    input.Jump.VirtualSignal = IsPressed(_Jump);
    input.Interact.VirtualSignal = IsPressed(_interativeButton);
    if (_specialMoveButton) {
        const CuisineDataBase* dish = SpecialInputCuisine();
        Show(*_specialMoveButton, dish);
        if (dish && _specialMoveIcon) {
            SetSpriteAndEnable(*_specialMoveIcon, GetCuisineIcon(dish->Key()));
        }
    }
    if (_interativeButton) {
        const bool isShown = BattleUiManager::ShowingInteractHint();
        Show(*_interativeButton, isShown);
        if (const std::string_view verb = BattleUiManager::VerbInReach();
            isShown && verb != std::exchange(_verb, verb)) {
            _use.SetOriginText(verb);
        }
    }
}

void ScreenControls::MoveStick(UserInput& input) {
    Vec2 root = _leftButton->PositionRoot;
    Vec2 way = _leftButton->PositionTip - root;
    float length = way.Length();
    const bool pressing = _leftButton->Pressing;
    if (_leftRootRect && _leftTipRect) {
        const Vec2 tip = length > kTipReach ? way * (kTipReach / length) : way;
        _leftRootRect->SetAnchoredPosition(pressing ? root : kStickRestPlace);
        _leftTipRect->SetAnchoredPosition(pressing ? root + tip : kStickRestPlace);
    }
    if (_rotation) {
        _rotation->SetLocalAngles({0, 0, std::atan2(way.y, way.x) / kDegToRad});
        _rotation->SetActive(pressing && length > kMinDrag);
    }

    bool level = std::abs(way.x) > std::abs(way.y);
    input.Left.VirtualSignal = pressing && level && way.x < -kMinDrag;
    input.Right.VirtualSignal = pressing && level && way.x > kMinDrag;
    input.Down.VirtualSignal = pressing && !level && way.y < -kMinDrag;
    input.Up.VirtualSignal = pressing && !level && way.y > kMinDrag;
    input.LookingDireciton = {std::clamp(way.x / _sizeLeft, -1.0f, 1.0f),
                              std::clamp(way.y / _sizeLeft, -1.0f, 1.0f)};
}

void ScreenControls::OnDestroy() {
    if (MainEngine* engine = MainEngine::Instance()) {
        for (UserInputKey* input : engine->Input->All()) {
            input->VirtualSignal = false;
        }
    }
}

void ScreenControls::RefreshIcons() {
    const bool isFirstStage = ActiveScene().Name() == redev::MainTitleManager::_4_Tutorial;
    for (size_t hand = 0; const Ref<Image>& icon : _weaponIcons) {
        const WeaponData2Base* weapon = UserStatus::Current().Weapons()[hand++];
        if (icon) {
            SetSpriteAndEnable(*icon, weapon ? GetWeaponIcon(weapon->Key()) : nullptr);
            Toggle(icon->Owner().Parent()->Find("Label"), !weapon && isFirstStage);
        }
    }
}

bool ScreenControls::IsSpecialKeyDown() const {
    return IsPressed(_specialMoveButton);
}

}  // namespace pellorin
