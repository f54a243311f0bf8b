/*
 * Supplies the text of a built-in constant at the moment it is asked for: the product name comes
 * from the running device, the version from the application bundle.
 */
#include "ui/model/texts/UiDataStorageNodeConstantStringValue.h"

#include "data/device/ApplicationHelper.h"
#include "engine/running/Runtime.h"
#include "engine/system/Device.h"

#include <fmt/format.h>

namespace Corvane {

std::string UiDataStorageNodeConstantStringValue::AssignedText() const {
    switch (value) {
        case ConstantValue::ApplicationName:
            return Current().GetDevice().productName;
        case ConstantValue::Version:
            return ApplicationHelper::BundleVersion();
    }
    // Reached when the value is outside the handled cases, so a new constant needs its own case
    // above.
    throw NotImplemented(fmt::format("{} is not yet supported", NameOf(value)));
}

}  // namespace Corvane
