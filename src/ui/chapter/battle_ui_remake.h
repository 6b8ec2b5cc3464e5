#pragma once

#include <array>
#include <string_view>

#include "engine/input_state.h"
#include "host/ui/graphics.h"
#include "localization/text_localizer.h"
#include "ui/framework/layer_labels.h"

namespace pellorin {

class WeaponData2Base;

// The display that players see in a stage: health and shields, experience, mana and ammunition, the buttons
// in the corner, and a notice about each new ingredient. Its images are in a separate scene, which is loaded
// together with the stage. HeroControlState owns the display while the player controls the hero.
class BattleUiRemake {
public:
    static constexpr std::string_view topright = "TopRight", newGarbageIcon = "New Garbage Icon";
    static inline SceneLoader Loader{"battleUiRemake"};

    BattleUiRemake() { Loader.Update(); }
    // Unloads the scene with the images.
    static void Destroy() { Loader.Unload(); }

    // Updates the display. Call this in each frame. The images appear when they are loaded.
    void Update();
    // Shows or hides the display until the stage ends. This also applies to later displays: a page that opens
    // destroys the display, and a new one is created when the page closes.
    static void Show(bool on);
    // Shows the notice about a new ingredient. `name` and `description` are untranslated texts.
    void PopNewIngredient(std::string_view name, std::string_view description, const Picture* icon);

    // The button of the bag and its highlight. They are used by the input state that receives the pointer's
    // events. Null until the images are loaded.
    Ref<Rect> GarbageBagRec;
    Ref<Object> ButtonGarbageBagHover;

private:
    using Group = std::array<Ref<Object>, 3>;

    void Initialize();
    void InitializeLabels();
    void InitializeNotice(const ColorMap& colors);
    void WriteNotice();
    void RetireOlderDisplay() const;
    Object& Layer(std::string_view name) const;
    Image& FillImage(std::string_view name) const;
    Group LayerGroup(std::array<std::string_view, 3> names) const;

    void RefreshHealth();
    void RefreshEnergies();
    void SlideNotice();

    Ref<Object> _root;
    Ref<Text> _currentExp, _currentHealth, _currentHealthMax;
    Color _healhColorOrigin;
    Ref<Image> _healthBar, _backShield, _frontShield, _manaBar;
    std::array<Ref<Image>, 2> _bulletBars;
    Group _manaGroups;
    std::array<Group, 2> _bulletGroups;  // ammunition of two guns; the last image of each group is the gun
    std::array<const WeaponData2Base*, 2> _shooters{};
    std::array<Ref<Object>, 2> _newIngredientGroup;
    Ref<Image> _newIngredientIcon;
    TextLocalizer _newIngredientName, _newIngredientInfo;
};

}  // namespace pellorin
