#include "ui/chapter/battle_ui_remake.h"

#include <algorithm>
#include <utility>

#include "engine/extension.h"
#include "engine/hero_control_state.h"
#include "engine/main_engine.h"
#include "engine/user_input.h"
#include "framework/text.h"
#include "framework/utility.h"
#include "hero/hero_manager.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "stages/final_boss/final_stage.h"
#include "ui/chapter/battle_ui_manager.h"
#include "ui/chapter/papers.h"
#include "ui/remake/pause_page.h"
#include "weapons/energy.h"

namespace pellorin {
namespace {

constexpr Color kShieldColor = Color::Hex(0x0072ff);
constexpr float kNoticeSeconds = 5;
constexpr float kHiddenX = 300;  // x of the notice about a new ingredient while the notice is hidden
// y of the notice on a phone, where buttons are at its usual position
constexpr float kHeightAboveButtons = 518;
// fraction of the remaining distance that this notice moves in each frame
constexpr float kSlidePerFrame = 0.1f;

// The button with the gear, which opens the pause page. It doesn't work in the last arena, or before the
// black cover over a new stage has faded out. It is highlighted while the pointer is on it.
class SettingButton : public Component, public PointerClickListener, public PointerHoverListener {
public:
    Ref<Object> Hover;

    void OnPointerEnter(const PointerEvent&) override { Hover->SetActive(true); }
    void OnPointerExit(const PointerEvent&) override { Hover->SetActive(false); }
    void OnPointerClick(const PointerEvent&) override {
        MainEngine& engine = *MainEngine::Instance();
        if (engine.HeroControlState->FadedOut && !SceneDataFinalStage::IsArena()) {
            engine.SetNextInputState(std::make_shared<PauseUi>());
        }
    }
};

// The notice about the newest ingredient. It is stored here because each page destroys the display, perhaps
// before the player has read the notice.
struct Finding {
    std::string Name, Description;  // untranslated
    const Picture* Icon = nullptr;
    float Stays = 0;  // seconds until the notice disappears
} newest;

bool isShown = true;  // true: the display is visible; set by the stage

const AtScenesEnd startAnew([] {
    newest = {};
    isShown = true;
});

template <class T>
const T* EnergyOf(const WeaponData2Base* weapon) {
    return weapon ? dynamic_cast<const T*>(weapon->Energy.get()) : nullptr;
}

void ToggleAll(std::span<const Ref<Object>> group, bool on) {
    for (const Ref<Object>& layer : group) {
        layer->SetActive(on);
    }
}

}  // namespace

// --- Binding ---

Object& BattleUiRemake::Layer(std::string_view name) const {
    return IgnoingNumberFind(_root.Get(), name);
}

Image& BattleUiRemake::FillImage(std::string_view name) const {
    Image& image = *Layer(name).Get<Image>();
    image.Method = Image::Fill::Horizontal;
    return image;
}

BattleUiRemake::Group BattleUiRemake::LayerGroup(std::array<std::string_view, 3> names) const {
    return {Layer(names[0]), Layer(names[1]), Layer(names[2])};
}

void BattleUiRemake::Initialize() {
    const auto roots = Loader.GetRoots();
    _root = *std::ranges::find(roots, "CanvasMain", &Object::Name);

    auto& setting = Layer("08_Setting").Add<SettingButton>();
    setting.Hover = Layer("09_SettingSelect");
    setting.Hover->SetActive(false);
    Object& bag = Layer("ItemBag_Button");
    bag.Add<MouseInput>();
    GarbageBagRec = bag.Get<Rect>();
    ButtonGarbageBagHover = Layer("04_ItemBag_Button_Select");
    ButtonGarbageBagHover->SetActive(false);
    if (Porting::IsConsole) {
        setting.Owner().SetActive(false);
    }

    _healthBar = FillImage("25_HealthBar");
    _manaBar = FillImage("19_ManaBar");
    _backShield = FillImage("26_HealthBar_Shield");
    Object& front = Copy(_backShield->Owner(), _root.Get());
    front.SetSiblingIndex(_healthBar->Owner().SiblingIndex() + 1);
    _frontShield = front.Get<Image>();
    _frontShield->FromEnd = true;
    _bulletBars = {FillImage("18_BulletBar01"), FillImage("17_BulletBar02")};
    _manaGroups = LayerGroup({"20_ManaBarFrame", "21_ManaIcon", "19_ManaBar"});
    _bulletGroups = {LayerGroup({"16_BulletBarFrame01", "18_BulletBar01", "14_BulletBarIcon01"}),
                     LayerGroup({"17_BulletBar02", "15_BulletBarFrame02", "13_BulletBarIcon02"})};
    InitializeLabels();
    RetireOlderDisplay();
    if (!HeroManager::Instance) {  // the older hero has the older display
        BattleUiManager& older = *BattleUiManager::Instance();
        // Removes the button that calls Simmer, because she only comes for the newer hero.
        host::Destroy(older.Owner().Find("CallSimmer"));
        older.ToggleControlPanels(true);
        _root->SetActive(false);
    }
}

void BattleUiRemake::InitializeLabels() {
    const ColorMap colors = GetColorMap(Loader);
    auto label = [&](std::string_view layer, std::string_view original) {
        return Ref<Text>(TextLabelSnap(colors, *_root, layer, original));
    };
    _currentExp = label("10_BrainPointNumber", "CanvasPrefab/TextOrangeKid_16");
    _currentHealth = label("22_HealthNumber", "CanvasPrefab/TextOrangeKid_14");
    _currentHealth->Style.Align = TextAlign::Right;
    _healhColorOrigin = _currentHealth->Tint;
    _currentHealthMax = label("23_MaxHealth", "CanvasPrefab/TextOrangeKid_14");
    _currentHealthMax->Style.Align = TextAlign::Left;
    InitializeNotice(colors);
    for (std::string_view painted :
         {"23_MaxHealth", "10_BrainPointNumber", "22_HealthNumber", "05_ItemIfoText", "05_ItemNameText"}) {
        Layer(painted).SetActive(false);
    }
    pellorin::Toggle(Find(_root->InScene(), "CanvasPrefab"), false);
    host::Destroy(Find(_root->InScene(), "CanvasPrefab"));
}

void BattleUiRemake::InitializeNotice(const ColorMap& colors) {
    Text& info = TextLabelSnap(colors, *_root, "06_ItemIfoText", "CanvasPrefab/TextSans_8 (1)");
    info.Style.Row = TextRow::Top;
    Text& name = TextLabelSnap(colors, *_root, "05_ItemNameText", "CanvasPrefab/TextSans_10");
    _newIngredientInfo = TextLocalizer(info);
    _newIngredientName = TextLocalizer(name);
    Object& icon = Layer("06_ItemIfoIcon");
    Object& paper = Layer("07_ItemIfoBG");
    _newIngredientIcon = icon.Get<Image>();
    _newIngredientGroup = {icon, paper};
    info.Owner().SetParent(&paper);
    name.Owner().SetParent(&paper);
    icon.SetLocalPosition({kHiddenX, 0, 0});
    paper.SetLocalPosition({kHiddenX, 0, 0});
    WriteNotice();
}

void BattleUiRemake::RetireOlderDisplay() const {
    BattleUiManager& older = *BattleUiManager::Instance();
    older.ToggleControlPanels(false);
    for (std::string_view widget : {topright, newGarbageIcon}) {
        host::Destroy(older.Owner().Find(widget));
    }
}

// --- A frame ---

void BattleUiRemake::Update() {
    if (!_root) {
        Loader.Update();
        if (!Loader.IsLoaded()) {
            return;
        }
        Initialize();
    }
    if (!HeroManager::Instance) {
        return;
    }
    _root->SetActive(isShown);
    _currentExp->Words = ToStringCache(QSManager::Instance->UserData.Exp);
    RefreshHealth();
    RefreshEnergies();
    SlideNotice();
    GarbageBagRec->Owner().SetActive(QSManager::Instance->HasKeyItem("GarbageBag") && !Porting::IsConsole);
}

void BattleUiRemake::RefreshHealth() {
    const RedevRadioData& health = HeroManager::Instance->Health();
    // The displayed health is 0 when the hero is dead, even if his health is below 0 or he has shields. While
    // he lives, it is at least 1.
    const bool isAlive = health.value > 0;
    const float shield = isAlive ? StatusBars::GetShieldValue() : 0;
    const float total = isAlive ? shield + health.value : 0;
    _currentHealthMax->Words = ToStringCache(static_cast<int>(health.max));
    _healthBar->Filled = health.rate();
    _backShield->Filled = total / health.max;
    _frontShield->Filled = total / health.max - 1;
    _currentHealth->Tint = shield > 0 ? kShieldColor : _healhColorOrigin;
    _currentHealth->Words = ToStringCache(isAlive ? std::max(static_cast<int>(total), 1) : 0);
}

// Shows the mana, and the ammunition of weapons that need some. There is a bar for each hand with such a
// weapon.
void BattleUiRemake::RefreshEnergies() {
    _manaBar->Filled = Mana::Instance().Rate();
    bool usesMana = false;
    size_t clips = 0;
    for (const WeaponData2Base* weapon : UserStatus::Current().Weapons()) {
        usesMana = usesMana || EnergyOf<Mana>(weapon);
        if (const auto* clip = EnergyOf<WeaponEnergy::Clip>(weapon)) {
            if (std::exchange(_shooters.at(clips), weapon) != weapon) {
                const std::string looks = "weapon/" + std::string(weapon->Key());
                if (host::HasPicture(looks)) {  // weapons for developers have no image
                    _bulletGroups[clips].back()->Get<Image>()->Look = host::FindPicture(looks);
                }
            }
            _bulletBars[clips++]->Filled = clip->Rate();
        }
    }
    ToggleAll(_manaGroups, usesMana);
    for (size_t i = 0; i < _bulletGroups.size(); ++i) {
        ToggleAll(_bulletGroups[i], i < clips);
    }
}

void BattleUiRemake::PopNewIngredient(std::string_view name, std::string_view description,
                                      const Picture* icon) {
    newest = {std::string(name), std::string(description), icon, kNoticeSeconds};
    if (_root) {
        WriteNotice();
    }
}

void BattleUiRemake::WriteNotice() {
    _newIngredientName.SetOriginText(newest.Name);
    _newIngredientInfo.SetOriginText(newest.Description);
    _newIngredientIcon->Look = newest.Icon;
}

void BattleUiRemake::SlideNotice() {
    const bool waits = AllowedOpacity(Paper::Notice) == 0;
    newest.Stays -= waits ? 0 : Time().UnscaledDelta;
    const float target = newest.Stays > 0 && !waits ? 0 : kHiddenX;
    const float height = UserInputKey::UsingVirtualButtons ? kHeightAboveButtons : 0;
    for (const Ref<Object>& part : _newIngredientGroup) {
        const float x = part->LocalPosition().x;
        part->SetLocalPosition({x + (target - x) * kSlidePerFrame, height, 0});
    }
}

void BattleUiRemake::Show(bool on) {
    isShown = on;
}

}  // namespace pellorin
