namespace NSCopperKettle.View;

using NSCopperKettle.Base;

/// <summary>Tabs over an inset. The open one runs into it, the others lie behind its edge. It knows which was open last.</summary>
public sealed class TabBar : View
{
    sealed record Page(OnOffButton Tab, Action Show, UIView? View);

    [Authored] SceneObject inset;
    readonly List<Page> pages = [];
    Page? last;

    /// <summary>A tab that shows a view; all others are hidden then.</summary>
    public void Add(OnOffButton tab, UIView page) => Add(new Page(tab, page.Show, page));

    /// <summary>A tab that fills the same place in its own way.</summary>
    public void Add(OnOffButton tab, Action show) => Add(new Page(tab, show, null));

    void Add(Page page)
    {
        pages.Add(page);
        page.Tab.SetupTapAction(() => Open(page));
    }

    /// <summary>The tab that was open last. In the beginning, and when that one is locked again, the first.</summary>
    public void Open() => Open(last is { Tab.IsInteractable: true } ? last : pages[0]);

    public void Open(OnOffButton tab) => Open(pages.Find(page => page.Tab == tab)!);

    void Open(Page open)
    {
        last = open;
        // Each goes to the front, so the first one comes last: the keyboard walks through them as they stand.
        foreach (var page in Enumerable.Reverse(pages))
        {
            if (page == open) continue;
            if (page.View != open.View) page.View?.Hide();
            page.Tab.SetOff();
            page.Tab.Object.MoveToFirst();
        }
        open.Tab.SetOn();
        open.Tab.Object.SiblingIndex = inset.SiblingIndex + 1;
        open.Show();
    }
}
