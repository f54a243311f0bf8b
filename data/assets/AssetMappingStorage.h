#pragma once

#include "core/EngineBehaviour.h"
#include "data/assets/AssetMapping.h"

#include <optional>
#include <string>

namespace Corvane {

// Holds a mapping, authored as JSON text.
class AssetMappingStorage : public EngineBehaviour {
public:
    const AssetMapping& GetAssetMapping() const;  // an error without a text

private:
    FIELDS(EngineBehaviour, asset)

    std::string asset;
    mutable std::optional<AssetMapping> cachedAssetMapping;
};

}  // namespace Corvane
