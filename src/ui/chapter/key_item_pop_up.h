#pragma once

#include <optional>

#include "components/game/music.h"
#include "engine/asset_lists.h"
#include "host/ui/graphics.h"
#include "localization/text_localizer.h"
#include "ui/framework/small_widgets.h"

namespace pellorin {
class WeaponData2Base;
}

namespace redev {
class ItemData;
}

namespace redev::quastel {

// Presents something new over the game, which all but stands still meanwhile. Once its opening clip calls
// `End`, any key closes it, and the item is on record: a first one gives its experience.
class ImportantUI : public Component {
public:
    Ref<quastel::UITimeSlow> UITimeSlow;
    Ref<Image> Icon;
    Ref<Text> Name, Description;
    std::vector<Ref<Rect>> GotIt;    // a click there is never meant for a fight
    Ref<FxManager> CloseFx, OpenFx;  // show it and put it away
    Ref<SoundSource> AudioSource;    // its own music
    Curve Output;                    // by which the music changes
    redev::AchievementData AchievementData;

    void Fields(FieldList& fields) override;
    void Start() override;
    void OnEnable() override { Open(); }
    void LateUpdate(float dt) override;

    void SetItemData(ItemData& item);
    void Toggle(bool on);  // on: opens anew
    void End();

private:
    void BringMusicBack(const Curve& curve);
    void Open();
    void Close();
    bool PlaysOn() const;

    Ref<SoundSource> _previous;  // the music before
    std::optional<TextLocalizer> _name, _description;
    bool _canClose = false, _isRead = false;
    float _shown = 0;  // seconds
};

// The scene's way to its pop-up.
class ImportantUIOpener : public Component {
public:
    Ref<quastel::ImportantUI> ImportantUI;

    void Fields(FieldList& fields) override { fields.Add("ImportantUI", ImportantUI); }

    static ImportantUIOpener* Instance();
    static bool Showing();
    // These do nothing where no scene has one.
    static void Show(ItemData& item);
    // With translated texts. What is said further stands below the description if there is room, and
    // keeps its first line's end if there is more.
    static void Show(const Picture* icon, std::string_view name, std::string_view description,
                     std::string_view further = {});
    static void Show(pellorin::WeaponData2Base& weapon);
    static void ShowIfNotInRecord(ItemData& item);
    static void ShowIfNotInRecord(pellorin::WeaponData2Base& weapon);
};

}  // namespace redev::quastel
