#pragma once

#include "engine/asset_lists.h"
#include "ui/framework/master_cells.h"

// The older page with a list of the game's scenes.
namespace redev {

struct QSSceneData : DataAsset {
    std::string Name;  // untranslated
};

struct SceneDatas : DataAsset {
    std::vector<std::shared_ptr<QSSceneData>> sceneDatas;
};

// Formats a scene for a cell of the list.
class SceneNameToUI : public UIDataGenerator<const QSSceneData*> {
public:
    DataForUI Format() const override;
    void RefreshWithoutAlloc(DataForUI& shown, const QSSceneData* const& scene) const override;
};

class ScenesListData : public UIDatasGeneratorComponent<const QSSceneData*> {
public:
    std::shared_ptr<SceneDatas> sceneDatas;

    void Fields(FieldList& fields) override;

protected:
    std::unique_ptr<UIDatasGenerator<const QSSceneData*>> AllocGenerator() override;
    const QSSceneData* RefreshData(int index) override;
};

}  // namespace redev
