#include "ui/chapter/key_item_pop_up.h"

#include <fmt/format.h>

#include <algorithm>

#include "combat/battle_manager.h"
#include "engine/extension.h"
#include "engine/key_labels.h"
#include "engine/main_engine.h"
#include "engine/presses.h"
#include "framework/hierarchy.h"
#include "hero/keys.h"
#include "host/input/input.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "localization/translated_words.h"
#include "progress/game_manager.h"
#include "progress/item_data.h"
#include "ui/chapter/battle_ui_manager.h"
#include "weapons/weapon_data2.h"

namespace redev::quastel {
namespace {

// Pauses the game while the pop-up receives the keys, as with any page.
void SetPause(bool pause) {
    if (QSManager::Instance) {
        // The game stays paused if the new item has started a cut-scene.
        QSManager::Instance->SetPause(pause || BattleUiManager::InCutScene());
    }
    if (const pellorin::MainEngine* engine = pellorin::MainEngine::Instance()) {
        pellorin::TurnPage(*engine->Input, !pause);
    }
}

}  // namespace

// --- ImportantUI ---

void ImportantUI::Fields(FieldList& fields) {
    fields.Add("UITimeSlow", UITimeSlow)
        .Add("Icon", Icon)
        .Add("Name", Name)
        .Add("Description", Description)
        .Add("GotIt", GotIt)
        .Add("CloseFx", CloseFx)
        .Add("OpenFx", OpenFx)
        .Add("AudioSource", AudioSource)
        .Add("Output", Output);
    fields.Method("End", &ImportantUI::End);
}

void ImportantUI::Start() {
    if (AudioSource) {
        AudioSource->Owner().SetParent(nullptr);  // the music continues while the pop-up is hidden
    }
}

void ImportantUI::SetItemData(ItemData& item) {
    AchievementData = item.AchievementData();
    Icon->Look = item.Sprite;
    if (!_name) {
        _name.emplace(*Name);
        _description.emplace(*Description);
    }
    _name->SetOriginText(item.Name().Original);
    if (item.Describes) {
        _description->SetText(item.Describes());
    } else {
        _description->SetOriginText(item.Description().Original);
    }
}

void ImportantUI::Toggle(bool on) {
    Owner().SetActive(false);
    UITimeSlow->SetEnabled(on);
    if (on) {
        SetEnabled(true);
        Owner().SetActive(true);
    }
}

void ImportantUI::Open() {
    if (BGMManager* music = BGMManager::Instance(); music && AudioSource && music->Current != AudioSource) {
        _previous = music->Current;
        // Starts the music from the beginning, even if it is still playing without being heard.
        AudioSource->Play();
        music->Fade(AudioSource.Get(), Output);
    }
    SetPause(true);
    _canClose = false;
    _shown = 0;
    UITimeSlow->SetEnabled(true);
    OpenFx->Toggle(true);
}

void ImportantUI::End() {
    _canClose = true;
    const IHero* hero = BattleManager::Instance().Hero();
    if (hero && QSManager::Instance && !AchievementData.Key.empty()) {
        QSManager::Instance->UserData.ImportantItems().Update(AchievementData.Key, AchievementData.Exp,
                                                              hero->WorldPosition());
    }
}

void ImportantUI::BringMusicBack(const Curve& curve) {
    if (BGMManager* music = BGMManager::Instance(); music && AudioSource && music->Current == AudioSource) {
        music->Fade(_previous.Get(), curve);
    }
}

// Returns true if the player still holds keys to fight or walk. They don't close the pop-up, because the
// player can't have read it yet. The key that the pop-up names always closes it.
bool ImportantUI::StillHoldsGameKeys() const {
    constexpr float kMaxIgnoreTime = 1.5f;
    // A finger on a phone counts as the left mouse button.
    const auto isDown = [](const Pointer& pointer) { return pointer.Left.Down; };
    const auto isAnswer = [this, isDown](const Pointer& pointer) {
        return isDown(pointer) && std::ranges::any_of(GotIt, [&pointer](const Ref<Rect>& words) {
                   return words->Contains(pointer.Place);
               });
    };
    const auto holds = [](std::initializer_list<InputName> inputs) {
        return std::ranges::any_of(inputs, keys::Press);
    };
    return _shown < kMaxIgnoreTime && std::ranges::none_of(Pointers(), isAnswer) &&
           (std::ranges::any_of(Pointers(), isDown) || holds({InputName::MainAttack, InputName::SubAttack}) ||
            (holds({InputName::Left, InputName::Right, InputName::Roll}) && !holds({InputName::Jump})));
}

void ImportantUI::LateUpdate(float) {
    if (AudioSource && !AudioSource->IsPlaying()) {
        // If the pop-up's music ends before the player closes the pop-up, the stage's music comes back.
        BringMusicBack(Curve::EaseInOut(0, 0, 1, 1));
    }
    _shown += Time().UnscaledDelta;
    if (_canClose && AnyKeyDown() && !StillHoldsGameKeys()) {
        Close();
    }
}

void ImportantUI::Close() {
    UITimeSlow->SetEnabled(false);
    SetPause(false);
    CloseFx->Toggle(true);
    SetEnabled(false);
    BringMusicBack(Output);
}

// --- ImportantUIOpener ---

ImportantUIOpener* ImportantUIOpener::Instance() {
    return FindOnce<ImportantUIOpener>().Get();
}

bool ImportantUIOpener::Showing() {
    const ImportantUIOpener* opener = Instance();
    return opener && opener->ImportantUI->IsActive();
}

void ImportantUIOpener::Show(ItemData& item) {
    if (ImportantUIOpener* opener = Instance()) {
        opener->ImportantUI->SetItemData(item);
        opener->ImportantUI->Toggle(true);
    }
}

void ImportantUIOpener::Show(const Picture* icon, std::string_view name, std::string_view description,
                             std::string_view further) {
    // If the letters would be smaller than this, `further` is left out.
    constexpr float kMinLetterSize = 28;
    if (ImportantUIOpener* opener = Instance()) {
        quastel::ImportantUI& popUp = *opener->ImportantUI;
        popUp.Icon->Look = icon;
        ShowTranslated(*popUp.Name, name);
        const std::string own = WithKeys(std::string(description));
        std::string joined(further);
        joined.erase(std::min(joined.find('\n'), joined.size()), 1);
        for (std::string_view more : {further, std::string_view(joined), std::string_view()}) {
            ShowTranslated(*popUp.Description, more.empty() ? own : fmt::format("{}\n{}", own, more));
            if (popUp.Description->Layout().LetterSize() >= kMinLetterSize) {
                break;
            }
        }
        popUp.Toggle(true);
    }
}

void ImportantUIOpener::Show(pellorin::WeaponData2Base& weapon) {
    Show(weapon.Icon(), pellorin::Translate(weapon.Name), weapon.DescriptionFormated());
}

void ImportantUIOpener::ShowIfNotInRecord(ItemData& item) {
    if (QSManager::Instance && !QSManager::Instance->UserData.ImportantItems().Contains(item.Key())) {
        Show(item);
    }
}

void ImportantUIOpener::ShowIfNotInRecord(pellorin::WeaponData2Base& weapon) {
    static ItemData item;
    item.SetKey(weapon.Key());
    item.Sprite = weapon.Icon();
    item.Name().Original = weapon.Name;
    item.Describes = [&weapon] { return weapon.DescriptionFormated(); };
    ShowIfNotInRecord(item);
}

}  // namespace redev::quastel
