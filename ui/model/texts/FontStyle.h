/*
 * Declares the font styles and their names, with Normal as value 0.
 */
#pragma once

#include "core/Namespaces.h"
#include "engine/classes/Enumeration.h"

namespace Corvane {

enum class FontStyle { Normal, Bold, Italic, BoldAndItalic };
ENUMERATION(FontStyle, Normal, Bold, Italic, BoldAndItalic)

}  // namespace Corvane
