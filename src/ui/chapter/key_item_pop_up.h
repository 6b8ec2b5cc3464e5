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

// A pop-up that shows something new while the game almost stops. When its opening clip has called `End`, any
// key closes the pop-up, and the item is saved as found. The first item of each kind gives experience.
class ImportantUI : public Component {
public:
    Ref<quastel::UITimeSlow> UITimeSlow;
    Ref<Image> Icon;
    Ref<Text> Name, Description;
    // A click here closes the pop-up, and the hero doesn't strike.
    std::vector<Ref<Rect>> GotIt;
    Ref<FxManager> CloseFx, OpenFx;  // effects that hide and show the pop-up
    Ref<SoundSource> AudioSource;    // the music of the pop-up
    Curve Output;                    // volume of the music while it begins or ends
    redev::AchievementData AchievementData;

    void Fields(FieldList& fields) override;
    void Start() override;
    void OnEnable() override { Open(); }
    void LateUpdate(float dt) override;

    void SetItemData(ItemData& item);
    void Toggle(bool on);  // true: shows the pop-up, or starts it again if it is already open
    void End();

private:
    void BringMusicBack(const Curve& curve);
    void Open();
    void Close();
    bool StillHoldsGameKeys() const;

    Ref<SoundSource> _previous;  // the music that was playing before the pop-up
    std::optional<TextLocalizer> _name, _description;
    bool _canClose = false;
    float _shown = 0;  // seconds since the pop-up was opened
};

// Lets other code open the pop-up of the scene.
class ImportantUIOpener : public Component {
public:
    Ref<quastel::ImportantUI> ImportantUI;

    void Fields(FieldList& fields) override { fields.Add("ImportantUI", ImportantUI); }

    static ImportantUIOpener* Instance();
    static bool Showing();
    // The following functions do nothing if no scene has a pop-up.
    static void Show(ItemData& item);
    // Shows translated texts. `further` is added after the description. If there isn't enough space, the
    // first line break in `further` is removed, and if that doesn't help, `further` is left out.
    static void Show(const Picture* icon, std::string_view name, std::string_view description,
                     std::string_view further = {});
    static void Show(pellorin::WeaponData2Base& weapon);
    static void ShowIfNotInRecord(ItemData& item);
    static void ShowIfNotInRecord(pellorin::WeaponData2Base& weapon);
};

}  // namespace redev::quastel
