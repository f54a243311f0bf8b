#include "ui/model/texts/UiDataStorageNodeConstantStringValue.h"

#include "data/device/ApplicationHelper.h"
#include "engine/running/Runtime.h"
#include "engine/system/Device.h"

namespace Corvane {

std::string UiDataStorageNodeConstantStringValue::AssignedText() const {
    switch (value) {
        case ConstantValue::ApplicationName:
            return Current().GetDevice().productName;
        case ConstantValue::Version:
            return ApplicationHelper::BundleVersion();
    }
    throw NotImplemented(NameOf(value) + " is not yet supported");
}

}  // namespace Corvane
