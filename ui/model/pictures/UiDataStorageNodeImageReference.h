#pragma once

#include "core/assets/AssetManager.h"
#include "ui/model/pictures/PictureNodes.h"

#include <memory>
#include <string>

namespace Corvane {

// An image whose sprite is loaded by name. If that fails, it shows the authored one.
class UiDataStorageNodeImageReference : public UiDataStorageNodeImage {
public:
    StringValue imageReference;

    void SetReference(const std::string& name);
    void Unset();
    void OnShutdown() override;

private:
    FIELDS(UiDataStorageNodeImage, imageReference)
    void Cancel();

    std::shared_ptr<IAssetHandle> handle;
};

}  // namespace Corvane
