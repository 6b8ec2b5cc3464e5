#include "engine/input_name.h"

namespace redev::quastel {

std::string_view GetName(InputName name) {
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
            return "奇異環保購物袋！";  // PENDING: the name of the key item GarbageBag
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
        case InputName::None:
            break;
    }
    return "out of range";
}

}  // namespace redev::quastel
