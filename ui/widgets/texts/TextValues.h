#pragma once

#include "ui/model/texts/UiDataStorageNodeRawText.h"
#include "ui/model/texts/UiDataStorageNodeText.h"
#include "ui/widgets/UiPopulator.h"

#include <type_traits>

// How populators read the text of a node, whichever kind it has.
namespace Corvane {

template <class TNode>
using TextValue = ElementValue<
    std::conditional_t<std::is_base_of_v<UiDataStorageNodeText, TNode>, LocalisationString, std::string>>;

inline void BindText(ElementValue<std::string>& value, UiDataStorageNodeRawText& node, std::string authored) {
    value.Bind(node.text, std::move(authored));
}

// The widget's authored text is a key too.
inline void BindText(ElementValue<LocalisationString>& value, UiDataStorageNodeText& node,
                     std::string authored) {
    value.Bind(node.text, {node.text.Converter(), std::move(authored)});
}

}  // namespace Corvane
