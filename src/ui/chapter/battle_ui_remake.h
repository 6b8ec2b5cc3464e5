#pragma once

#include <array>
#include <string_view>

#include "engine/input_state.h"
#include "host/ui/graphics.h"
#include "localization/text_localizer.h"
#include "ui/framework/layer_labels.h"

namespace pellorin {

class WeaponData2Base;

// Shows the player how the hero fares during a stage: health with shields, experience, mana and ammunition,
// the buttons in the corner, and a notice of each new ingredient. Its pictures are a scene of their own
// beside the stage. The hero control state owns one for as long as it is current in a battle.
class BattleUiRemake {
public:
    static constexpr std::string_view topright = "TopRight", newGarbageIcon = "New Garbage Icon";
    static inline SceneLoader Loader{"battleUiRemake"};

    BattleUiRemake() { Loader.Update(); }
    // Unloads its scene.
    static void Destroy() { Loader.Unload(); }

    // Call it in each frame. Binds the pictures as soon as they are loaded.
    void Update();
    // Shows or hides the display until the stage ends. That also counts for the next display: each page
    // destroys the display, and a new one is made afterwards.
    static void Show(bool on);
    // Source texts.
    void PopNewIngredient(std::string_view name, std::string_view description, const Picture* icon);

    // The bag's button and its highlight, for the state that gets the pointer's events. Null until the
    // pictures are loaded.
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
    std::array<Group, 2> _bulletGroups;  // the last part of each shows the weapon
    std::array<const WeaponData2Base*, 2> _shooters{};
    std::array<Ref<Object>, 2> _newIngredientGroup;
    Ref<Image> _newIngredientIcon;
    TextLocalizer _newIngredientName, _newIngredientInfo;
};

}  // namespace pellorin
