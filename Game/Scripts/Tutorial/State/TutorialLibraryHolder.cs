namespace NSTutorial.Save;

/// <summary>Which entries of the library were read.</summary>
public sealed class TutorialLibraryHolder
{
    [Saved] List<string>? readEntryIds = [];

    public bool IsRead(string entryId) => readEntryIds?.Contains(entryId) == true;

    /// <summary>True for the first reading.</summary>
    public bool MarkRead(string entryId)
    {
        if (IsRead(entryId)) return false;
        (readEntryIds ??= []).Add(entryId);
        return true;
    }
}
