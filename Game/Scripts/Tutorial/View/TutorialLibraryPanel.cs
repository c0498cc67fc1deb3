namespace NSTutorial.View;

using NSCopperKettle.Base;
using NSTutorial.Model;

/// <summary>Everything that was explained, to read again: unread entries first.</summary>
public sealed class TutorialLibraryPanel : PanelView
{
    [Authored] ScrollView entries;
    [Authored] TutorialLibraryCard cardTemplate;
    readonly List<TutorialLibraryCard> cards = [];
    TutorialLibraryEntry? openedEntry;
    int openedPageIndex;

    /// <summary>By the screen that it explains: there the player wants to go on, and never sees the list.</summary>
    bool IsAskedFor
    {
        get;
        set
        {
            field = value;
            Object.GetOrAdd<OpacityGroup>().Alpha = value ? 0 : 1;
        }
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        TutorialController.Instance.Attach(this);
    }

    /// <summary>What lies behind it stays: many screens lead here.</summary>
    protected override void OnTapClose() => Close();

    [ObserverMethod]
    void OnOpenTutorialLibrary()
    {
        IsAskedFor = false;
        Open();
        Fill(cardTemplate, cards, TutorialLibraryRepository.Instance.GetAll(), (card, entry) => card.Setup(entry, OpenEntry));
        Refresh();
        entries.VerticalPosition = 1;
    }

    void Refresh()
    {
        foreach (var card in cards) card.Refresh();
        foreach (var card in cards.OrderBy(card => TutorialController.Instance.TutorialLibraryHolder.IsRead(card.Entry.id))) card.Object.MoveToLast();
    }

    // ---- the pages of an entry

    [ObserverMethod]
    void OnOpenTutorialLibraryEntry(TutorialLibraryEntry entry)
    {
        IsAskedFor = true;
        OpenEntry(entry);
    }

    void OpenEntry(TutorialLibraryEntry entry)
    {
        (openedEntry, openedPageIndex) = (entry, -1);
        TurnPage();
    }

    [ObserverMethod] void OnCloseTutorialInfoPanel() => TurnPage();

    void TurnPage()
    {
        if (openedEntry is not { } entry) return;
        if (++openedPageIndex < entry.pages.Count)
        {
            TutorialController.Instance.ShowLibraryInfoPanel(entry.pages[openedPageIndex]);
            return;
        }
        openedEntry = null;
        TutorialController.Instance.LibraryEntryRead(entry);
        if (IsAskedFor) Close();
        IsAskedFor = false;
    }

    [ObserverMethod] void OnTutorialLibraryEntryRead(TutorialLibraryEntry entry) => Refresh();
}
