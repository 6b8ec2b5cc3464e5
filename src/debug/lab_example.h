#pragma once

#include <array>

#include "ui/framework/lab_page.h"

// An example of pages that are described with paths. It has two small pages with sample data. They appear in
// a scene that has the component Main and all objects in these paths.
namespace pellorin::lab_example {

struct IngredientExample {
    std::string Name, Description;
    const Picture* Icon = nullptr;
};

struct ExampleData {
    std::string Name = "位命名";  // untranslated
    int Number = 0;
    const Picture* Icon = nullptr;
    std::array<std::string, 3> Tags{"1sfsaf", "2asdfasfd", "3asdfsaf"};
    std::array<IngredientExample, 2> Ingredients{{{"素材1", "描述"}, {"素材2", "描述"}}};  // untranslated
    std::string Description = "描述描述描述描述描述描述描述描述";                          // untranslated

    static std::vector<ExampleData> Stomach, DatasRecommands, DatasDefensive3;
    static std::string SelectedTags;
    static ExampleData* Selected;  // the record under the cursor; null if there is none
};

struct ExampleTelportingData {
    std::string Name;
    const Picture* ScreenShot = nullptr;

    static std::vector<ExampleTelportingData> Datas;
    static ExampleTelportingData* Selected;
};

// Creates the two example pages: a list of travel stops, and recommended dishes.
struct TestModel {
    static std::unique_ptr<lab::Page> TelportingUI();
    static std::unique_ptr<lab::Page> RecoomandsCuisine();
};

class Main : public Component {
public:
    std::vector<std::unique_ptr<lab::Page>> Pages;

    void Start() override;

private:
    std::unique_ptr<lab::NaviWrapper> _wrapper;
};

}  // namespace pellorin::lab_example
