/*
 * Gives each input action two separate sets of text. GetName turns an action into its label in the
 * key settings, while NamesOf and ParseInputName work with the identifiers found in scenes. The
 * sets aren't interchangeable: Jump has the label "跳躍" but the identifier "Jump".
 */
#include "engine/input_name.h"

#include <stdexcept>
#include <utility>

namespace redev::quastel {

std::string_view GetName(InputName name) {
    // Roll has the same number as Dodge (8), and Cancel the same as Deny (16), so each pair shares
    // one label. A second case for such a number wouldn't compile.
    switch (name) {
        case InputName::Up:
            return "上";
        case InputName::Left:
            return "左";
        case InputName::Right:
            return "右";
        case InputName::Down:
            return "下";
        case InputName::MainAttack:
            return "主手武器";
        case InputName::SubAttack:
            return "副手武器";
        case InputName::Jump:
            return "跳躍";
        case InputName::Dodge:
            return "翻滾/衝刺";
        case InputName::UIEquipment:
            return "奇異環保購物袋！";  // the name of the item `GarbageBag`
        case InputName::UISystem:
            return "選單";
        case InputName::UIIngredients:
            return "背包";
        case InputName::Interact:
            return "調查/對話";
        case InputName::HyperJump:
            return "HyperJump";
        case InputName::JumperSlash:
            return "JumperSlash";
        case InputName::QuickFall:
            return "QuickFall";
        case InputName::Deny:
            return "取消";
        case InputName::Skip:
            return "Skip";
        case InputName::Confirm:
            return "確認";
        case InputName::Reload:
            return "Reload";
        case InputName::Control:
            return "Control";
        // None gets the same text as a number without a case, such as 21.
        case InputName::None:
            break;
    }
    return "out of range";
}

// Only the type of the argument matters; its value is ignored.
std::span<const NameOf<InputName>> NamesOf(InputName) {
    // Static, so that the returned span stays valid after the call. For names that share a number
    // the order counts: a search by number that takes the first match, as TextOf does, finds
    // "Dodge" for 8, not "Roll".
    static constexpr NameOf<InputName> kNames[] = {
        {"None", InputName::None},
        {"Up", InputName::Up},
        {"Left", InputName::Left},
        {"Right", InputName::Right},
        {"Down", InputName::Down},
        {"MainAttack", InputName::MainAttack},
        {"SubAttack", InputName::SubAttack},
        {"Jump", InputName::Jump},
        {"Dodge", InputName::Dodge},
        {"Roll", InputName::Roll},
        {"UIEquipment", InputName::UIEquipment},
        {"UISystem", InputName::UISystem},
        {"UIIngredients", InputName::UIIngredients},
        {"Interact", InputName::Interact},
        {"HyperJump", InputName::HyperJump},
        {"JumperSlash", InputName::JumperSlash},
        {"QuickFall", InputName::QuickFall},
        {"Deny", InputName::Deny},
        {"Cancel", InputName::Cancel},
        {"Skip", InputName::Skip},
        {"Confirm", InputName::Confirm},
        {"Reload", InputName::Reload},
        {"Control", InputName::Control},
    };
    return kNames;
}

InputName ParseInputName(std::string_view name) {
    return Parse<InputName>(name);
}

}  // namespace redev::quastel
