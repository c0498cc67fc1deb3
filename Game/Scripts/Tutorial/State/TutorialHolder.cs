namespace NSTutorial.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;

/// <summary>Until there is a tutorial, everybody has finished it.</summary>
public sealed class TutorialHolder
{
    public bool Finished => true;
}

public sealed class TutorialLibraryHolder;
