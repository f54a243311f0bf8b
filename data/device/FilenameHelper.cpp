/*
 * Turns a path into a file URL, escaping each part by itself so that the slashes between them stay
 * unescaped.
 */
#include "data/device/FilenameHelper.h"

#include "data/device/EmailHelper.h"

namespace Corvane {

std::string FilenameHelper::GetFileUrl(const SystemPath& path) {
    std::string url = "file://";
    for (const std::string& part : path.Split()) {
        if (!part.empty())
            url += "/" + EmailHelper::EscapeText(part);
    }
    return url;
}

}  // namespace Corvane
