namespace NSCopperKettle.View;

using NSCopperKettle.Base;

/// <summary>What a dot says. Without a reason there is none, so that the more important one is asked first: <c>Sign.Red(…) ?? Sign.Teal(…)</c>.</summary>
public sealed record Sign(string Sprite, string Text)
{
    /// <summary>Something to collect or to read.</summary>
    public static Sign? Red(bool isThere, string text = "") => isThere ? new("dot", text) : null;
    public static Sign? Red(int count) => Red(count > 0, $"{count}");

    /// <summary>New or possible, but it can wait.</summary>
    public static Sign? Teal(bool isThere, string text = "") => isThere ? new("dot-new", text) : null;
    public static Sign? Teal(int count) => Teal(count > 0, $"{count}");
}

/// <summary>The mark at the corner of a button. It asks its condition again after every frame in which something was told.</summary>
public sealed class Dot : View
{
    [Authored] SceneObject mark;
    [Authored] Image face;
    [Authored] Label text;
    Func<Sign?>? condition;
    Sign? shown;
    int asked;

    /// <summary>The one of a menu's button: <c>Dot.On(BottomMenu.Instance, "quests").Ask(…)</c>.</summary>
    public static Dot On(Component menu, string button) => menu.Object.Find(button + "/dot")!.Require<Dot>();

    public void Ask(Func<Sign?> condition)
    {
        this.condition = condition;
        asked = Notifier.Told - 1;
    }

    protected override void AfterFrame()
    {
        if (condition == null || asked == Notifier.Told) return;
        asked = Notifier.Told;
        Show(condition());
    }

    void Show(Sign? sign)
    {
        if (sign == shown) return;
        shown = sign;
        mark.SetActive(sign != null);
        if (sign == null) return;
        face.LoadSprite(sign.Sprite);
        text.Text = sign.Text;
        text.Object.SetActive(sign.Text.Length > 0);
    }
}
