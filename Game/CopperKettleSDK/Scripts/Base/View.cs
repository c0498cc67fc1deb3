namespace NSCopperKettle.Base;

/// <summary>Base of every view: how views find each other and reuse the items of a list.</summary>
public abstract class View : Component, IObserver
{
    public virtual string GetID() => "";

    public static T[] FindViews<T>() where T : View => [.. Scenes.All<T>().Where(v => v.Object.Active)];
    public static T? FindView<T>() where T : View => FindViews<T>().FirstOrDefault();
    public static T? FindView<T>(string viewID) where T : View => FindViews<T>().FirstOrDefault(v => v.GetID() == viewID);
    public static T? AssertView<T>(T? view) where T : View => view ?? FindView<T>();
    public static T? AssertView<T>(T? view, string viewID) where T : View => view ?? FindView<T>(viewID);

    public T[] FindViewsInChildren<T>() where T : View => [.. Object.All<T>()];
    public T? FindViewInChildren<T>() where T : View => Object.All<T>().FirstOrDefault();
    public T? FindLastViewInChildren<T>() where T : View => Object.All<T>().LastOrDefault();
    public T? FindViewInChildren<T>(string viewID) where T : View => Object.All<T>().FirstOrDefault(v => v.GetID() == viewID);
    public T? AssertViewInChildren<T>(T? view) where T : View => view ?? FindViewInChildren<T>();

    /// <summary>A copy of the template beside it; as inactive as the template is.</summary>
    public static T CreateItem<T>(T item) where T : Component => CreateItem(item.Object).Require<T>();
    public static SceneObject CreateItem(SceneObject item) => item.Copy(item.Parent);

    /// <summary>
    /// An item for each row, in their order, also for one that hides itself; those left over are hidden. What stays shown is never switched
    /// off in between: the pointer may rest on it.
    /// </summary>
    public static void Fill<T, TRow>(T item, List<T> listOfItems, IEnumerable<TRow> rows, Action<T, TRow> setup) where T : Component
    {
        var count = 0;
        foreach (var row in rows)
        {
            if (count == listOfItems.Count) listOfItems.Add(CreateItem(item));
            var shown = listOfItems[count++];
            shown.Object.SetActive(true);
            setup(shown, row);
        }
        foreach (var left in listOfItems.Skip(count)) left.Object.SetActive(false);
    }

    /// <summary>The first hidden item of the list, else a new one. Show it before asking for the next.</summary>
    public static T GetOrCreateItem<T>(T item, List<T> listOfItems) where T : Component
    {
        foreach (var free in listOfItems)
            if (!free.Object.ActiveSelf) return free;
        var copy = CreateItem(item);
        listOfItems.Add(copy);
        return copy;
    }

    public static SceneObject GetOrCreateItem(SceneObject item, List<SceneObject> listOfItems)
    {
        foreach (var free in listOfItems)
            if (!free.ActiveSelf) return free;
        var copy = CreateItem(item);
        listOfItems.Add(copy);
        return copy;
    }
}
