#pragma once

#include <string_view>
#include <vector>

#include "ui/chapter/flow_steps.h"

namespace redev::quastel {

// The menus of the older generation. They lie in a scene of their own, which is loaded beside a stage when
// the first of them is opened, and unloaded with the stage. `FlowManager` shows one at a time.
class OlderPages : public Component {
public:
    static constexpr std::string_view SceneName = "OlderPages";
    static constexpr std::string_view Arms = "OlderArms";  // scene of the weapons, loaded with this one
    static constexpr std::string_view Icons = "CuisineIconsScene";  // scene of the dishes' icons, loaded too
    static constexpr std::string_view MonsterIcons = "MonsterIcons";
    static constexpr std::string_view Forest = "OldForest";  // the older hero's stage

    struct Page {
        std::string_view Name;
        Ref<FlowStep> Step;
    };
    static inline std::vector<std::string_view> Names;  // of all pages; src/content fills the list

    std::vector<Page> Pages;

    // Closes other open pages and opens this one, or enters the forest. Returns false if there is no such
    // page, or no stage.
    static bool Open(std::string_view name);
    static std::string_view Current();  // name of the open page, or empty
    static void Toggle(std::string_view name);
    static void Close(std::string_view name);  // does nothing if another page is open

    void LateUpdate(float dt) override;  // opens the requested page

private:
    void Show(std::string_view name) const;
};

}  // namespace redev::quastel
