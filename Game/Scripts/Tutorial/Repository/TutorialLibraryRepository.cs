/*
 * Loads the library's entries from their JSON file through the shared repository base.
 */
namespace NSTutorial;

using NSCopperKettle.Repository;
using NSTutorial.Model;

public sealed class TutorialLibraryRepository : JsonRepository<TutorialLibraryRepository, TutorialLibraryEntry>
{
    protected override string JsonFile() => "Tutorial/TutorialLibrary.json";
}
