/*
 * Tests how the path classes normalise, compare and reject paths, and how File, Directory and
 * DirectoryInfo act on real files below the test's own folder. It also defines renameat2, which
 * either refuses a call or hands it to the kernel. One flag chooses between the two, and the loop
 * over File::Move switches it.
 */
#include "data/files/DirectoryInfo.h"
#include "data/files/EnginePath.h"
#include "engine/base/Error.h"
#include "tests/data/DataGame.h"

#include <sys/syscall.h>
#include <unistd.h>

#include <cerrno>

using namespace Corvane;

namespace {

// Read by renameat2 below and set by the loop in FilesAndFolders. That loop ends with true, so the
// File::Replace after it runs in this mode too.
bool canOnlyReplace = false;

}  // namespace

// Takes the place of the system's own function, so that a test can play a file system without this feature.
extern "C" int renameat2(int from, const char* source, int to, const char* destination,
                         unsigned flags) noexcept {
    // Only calls with flags fail, with the code the kernel gives for a flag that the file system
    // does not support. A plain rename, with flags 0, still goes through.
    if (canOnlyReplace && flags != 0) {
        errno = EINVAL;
        return -1;
    }
    // Goes by the system call's number, since calling renameat2 by name would end up in this
    // function again.
    return static_cast<int>(syscall(SYS_renameat2, from, source, to, destination, flags));
}

namespace {

class Paths : public DataGame {
protected:
    SystemPath Here(const std::string& name) const { return SystemPath((folder.Path() / name).string()); }

    // TError has to be named by the caller. An exception of another type is not caught and fails
    // the test.
    template <class TError, class TAction>
    static std::string ErrorOf(TAction action) {
        try {
            action();
        } catch (const TError& error) {
            return error.what();
        }
        return "no such error";
    }
};

TEST_F(Paths, AreTakenApartAndJoined) {
    EXPECT_EQ(RelativePath("a\\b").GetAsString(), "a/b");
    EXPECT_EQ(SystemPath("/a/./b/../c").GetAsString(), "/a/c");
    EXPECT_EQ(SystemPath("/a/b/..").GetFilename(), "a");
    EXPECT_EQ(SystemPath("/a/..").GetAsString(), "/");
    EXPECT_EQ(RelativePath(".").AppendRelativePath("b").GetAsString(), "b");
    EXPECT_EQ(SystemPath("/a").Append(EnginePath("cars/van.png")).GetAsString(), "/a/cars/van.png");
    EXPECT_EQ(RelativePath("a").AppendRelativePath("").GetAsString(), "a");
    EXPECT_EQ(SystemPath("/a").AppendRelativePath("b/c").GetDirectory().GetAsString(), "/a/b");
    EXPECT_EQ(RelativePath(std::vector<std::string>{"a", "b"}).GetAsString(), "a/b");

    // Only the last dot counts: .old.tar.gz splits into .old.tar and gz, and the leading dot makes
    // the file hidden.
    const RelativePath archive("cars/.old.tar.gz");
    EXPECT_EQ(archive.GetExtension(), "gz");
    EXPECT_EQ(archive.GetFilenameMinusExtension(), ".old.tar");
    EXPECT_TRUE(archive.Hidden());
    EXPECT_EQ(RelativePath("plain").GetExtension(), "");
    EXPECT_EQ(RelativePath("plain").GetDirectory().GetAsString(), "");

    const SystemPath sibling = SystemPath("/a/clip.mp4").CreateTemporary();
    EXPECT_TRUE(sibling.GetAsString().starts_with("/a/clip.mp4."));
    EXPECT_EQ(sibling.GetExtension().find_first_not_of("0123456789"), std::string::npos);
}

TEST_F(Paths, ComeInKinds) {
    EXPECT_TRUE(SystemPath("/Cars/Van") == SystemPath("/cars/van"));
    // Equal paths need equal hash codes, so the hash has to ignore case just as the comparison
    // does.
    EXPECT_EQ(SystemPath("/Cars").GetHashCode(), SystemPath("/cars").GetHashCode());
    EXPECT_EQ(ErrorOf<Engine::ArgumentError>([] { (void)(SystemPath("/a") == RelativePath("a")); }),
              "Cannot test whether paths are equal because they're of different types.");
    EXPECT_EQ(ErrorOf<Engine::ArgumentError>([] { SystemPath(""); }),
              "Cannot specify empty strings when using path-type Corvane.Io.Path.SystemPath");
    EXPECT_EQ(RelativePath("a").ToString(), "[Corvane.Io.Path.RelativePath: a]");

    EXPECT_EQ(ResourcesPath("Resources/Configuration/AppConfig.asset").GetAsString(),
              "Configuration/AppConfig");
    // The last folder named resources counts, in whatever case it is written, and the extension is
    // dropped.
    EXPECT_EQ(ResourcesPath("Assets/Resources/UI/resources/icon.png").GetAsString(), "icon");
    EXPECT_EQ(ErrorOf<Engine::InvalidOperation>([] { ResourcesPath("Assets/Resources").GetAsString(); }),
              "Specified path does not contain a 'Resources' folder - Assets/Resources");
}

TEST_F(Paths, ThePlayersFolderComesBackWhenItIsGone) {
    const SystemPath data = SystemPath::PersistentDataPath();
    EXPECT_EQ(data, Here("data/Data"));
    Directory::Delete(data);
    EXPECT_FALSE(Directory::Exists(data));
    // Asking for the path makes the folder anew, before Exists looks for it.
    EXPECT_TRUE(Directory::Exists(SystemPath::PersistentDataPath()));
}

TEST_F(Paths, FilesAndFolders) {
    const SystemPath van = Here("cars/van.txt"), copy = Here("cars/copy.txt");
    EXPECT_THROW(File::ReadAllText(van), FileNotFoundException);
    EXPECT_THROW(File::Copy(van, copy), FileNotFoundException);
    EXPECT_THROW(File::GetAttributes(van), FileNotFoundException);
    Directory::CreateDirectory(Here("cars/old"));
    // The byte-order mark takes 3 bytes, rusty 5 and the exclamation mark 1, which makes the 9
    // bytes counted below; reading as text leaves the mark out.
    File::WriteAllText(van, "\xEF\xBB\xBFrusty");
    File::AppendAllText(van, "!");
    EXPECT_EQ(File::ReadAllText(van), "rusty!");
    EXPECT_EQ(File::ReadAllBytes(van).size(), 9u);

    File::Copy(van, copy);
    EXPECT_THROW(File::Copy(van, copy), Engine::Error);
    // Move must refuse an existing target with and without the rename flags. Each pass moves the
    // copy away and back, so the next one finds both files again.
    for (const bool without : {false, true}) {
        canOnlyReplace = without;
        EXPECT_THROW(File::Move(van, copy), Engine::Error);
        File::Move(copy, Here("cars/moved.txt"));
        File::Move(Here("cars/moved.txt"), copy);
    }
    File::WriteAllText(copy, "new");
    // The van's old content goes to van.bak, which the search through all folders then finds as
    // its second match.
    File::Replace(copy, van, Here("cars/old/van.bak"));
    EXPECT_EQ(File::ReadAllText(van), "new");
    EXPECT_FALSE(File::Exists(copy));

    using Option = Directory::SearchOption;
    EXPECT_EQ(Directory::GetFiles(Here("cars")).size(), 1u);
    EXPECT_EQ(Directory::GetFiles(Here("cars"), "v?n.*", Option::AllDirectories).size(), 2u);
    EXPECT_EQ(Directory::GetDirectories(Here("cars")).at(0), Here("cars/old"));
    File::WriteAllText(Here("cars/old/[1].txt"), "");
    // Brackets stand for themselves in a pattern. Read as a set, [1]* would look for names that
    // begin with 1 and miss this file.
    EXPECT_EQ(Directory::GetFiles(Here("cars/old"), "[1]*").size(), 1u);

    File::SetAttributes(van, FileAttributes::ReadOnly);
    EXPECT_EQ(File::GetAttributes(van), FileAttributes::ReadOnly);
    for (const char* folder : {"cars", "cars/"})
        EXPECT_EQ(DirectoryInfo(Here(folder)).Attributes(), FileAttributes::Directory);
    EXPECT_THROW(Directory::Delete(Here("cars")), std::exception) << "it is not empty";
    Directory::Delete(Here("cars"), true);
    EXPECT_FALSE(DirectoryInfo(Here("cars")).Exists());
}

}  // namespace
