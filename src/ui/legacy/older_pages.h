#pragma once

#include <string_view>
#include <vector>

#include "ui/chapter/flow_steps.h"

namespace redev::quastel {

// The menus of the older generation. They are in their own scene. It is loaded in addition to the stage when
// the player opens the first of these menus, and unloaded together with the stage. `FlowManager` shows one
// menu at a time.
class OlderPages : public Component {
public:
    static constexpr std::string_view SceneName = "OlderPages";
    static constexpr std::string_view Arms = "OlderArms";  // the weapons' scene, loaded with this one
    // Scene with the icons of the dishes, loaded together with this one.
    static constexpr std::string_view Icons = "CuisineIconsScene";
    static constexpr std::string_view MonsterIcons = "MonsterIcons";
    static constexpr std::string_view Forest = "OldForest";  // the stage with the older hero

    struct Page {
        std::string_view Name;
        Ref<FlowStep> Step;
    };
    static inline std::vector<std::string_view> Names;  // names of all pages; set by src/content

    std::vector<Page> Pages;

    // Closes other pages and opens this one. If `name` is `Forest`, the hero enters that stage instead.
    // Returns false if there is no such page, or if no stage is running.
    static bool Open(std::string_view name);
    static std::string_view Current();  // returns the name of the open page, or an empty text
    static void Toggle(std::string_view name);
    static void Close(std::string_view name);  // does nothing if another page is open

    void LateUpdate(float dt) override;  // opens the requested page

private:
    void Show(std::string_view name) const;
};

}  // namespace redev::quastel
