#pragma once

// Each layer can use the names of the layers below without a prefix. Where two layers use the same name,
// write the prefix.

namespace Engine {}

namespace Corvane {
using namespace Engine;
}

namespace Template {
using namespace Corvane;
}

namespace Game {
using namespace Template;
}
