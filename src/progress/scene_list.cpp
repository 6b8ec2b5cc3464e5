/*
 * Supplies a list page with scene names: the component gives the number of scenes and the scene at
 * an index, and the formatter puts the translated name into the cell's first text.
 */
#include "progress/scene_list.h"

#include "engine/extension.h"

namespace redev {

DataForUI SceneNameToUI::Format() const {
    return {{{"Name"}}, {{"Name"}}, {{"Name"}}, {{"Name"}}};
}

void SceneNameToUI::RefreshWithoutAlloc(DataForUI& shown, const QSSceneData* const& scene) const {
    shown.Texts.front().Value = pellorin::Translate(scene->Name);
}

void ScenesListData::Fields(FieldList& fields) {
    UIDatasGeneratorComponent::Fields(fields);
    fields.Add("sceneDatas", sceneDatas);
}

std::unique_ptr<UIDatasGenerator<const QSSceneData*>> ScenesListData::AllocGenerator() {
    return std::make_unique<UIDatasGenerator<const QSSceneData*>>(CountOf(sceneDatas->sceneDatas),
                                                                  std::make_shared<SceneNameToUI>());
}

// The returned pointer is borrowed from sceneDatas, and the index isn't checked here.
const QSSceneData* ScenesListData::RefreshData(int index) {
    return sceneDatas->sceneDatas[static_cast<size_t>(index)].get();
}

}  // namespace redev
