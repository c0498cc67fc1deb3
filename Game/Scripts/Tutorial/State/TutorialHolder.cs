namespace NSTutorial.Save;

/// <summary>Until there is a tutorial, everybody has finished it.</summary>
public sealed class TutorialHolder
{
    public bool Finished => true;
}

public sealed class TutorialLibraryHolder;
