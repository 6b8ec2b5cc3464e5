#pragma once

#include <string_view>
#include <vector>

#include "ui/chapter/flow_steps.h"

namespace redev::quastel {

// The menus of the older generation. They lie in a scene of their own, which comes beside a stage when one of
// them is first asked for, and goes with the stage. The battle's course of pages shows one at a time.
class OlderPages : public Component {
public:
    static constexpr std::string_view SceneName = "OlderPages";
    static constexpr std::string_view Arms = "OlderArms";  // the scene of their weapons; it comes along
    static constexpr std::string_view Icons = "CuisineIconsScene";  // and so do those of dishes
    static constexpr std::string_view MonsterIcons = "MonsterIcons";
    static constexpr std::string_view Forest = "OldForest";  // the older hero's, a stage of its own

    struct Page {
        std::string_view Name;
        Ref<FlowStep> Step;
    };
    static inline std::vector<std::string_view> Names;  // of all pages; the content lists them

    std::vector<Page> Pages;

    // Closes other open pages and opens this one, or enters the forest. False if there is no such page, or no
    // stage to lie beside.
    static bool Open(std::string_view name);
    static std::string_view Current();  // the open one; empty if none is
    static void Toggle(std::string_view name);
    static void Close(std::string_view name);  // nothing where another one shows

    void LateUpdate(float dt) override;  // opens what is wanted

private:
    void Show(std::string_view name) const;
};

}  // namespace redev::quastel
