namespace NSCopperKettle.View;

using NSCopperKettle.Base;

/// <summary>Tabs over an inset. The open one runs into it, the others lie behind its edge.</summary>
public sealed class TabBar : View
{
    [Authored] SceneObject inset;

    public void Select(OnOffButton open)
    {
        foreach (var tab in FindViewsInChildren<OnOffButton>())
        {
            if (tab.Object.Parent != Object) continue;
            if (tab == open) continue;
            tab.SetOff();
            tab.Object.MoveToFirst();
        }
        open.SetOn();
        open.Object.SiblingIndex = inset.SiblingIndex + 1;
    }
}
