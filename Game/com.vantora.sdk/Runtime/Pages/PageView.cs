namespace Vantora.Pages;

using System.Numerics;
using Hollix;
using Vantora.FloatingButton;

/// <summary>
/// Draws a page of the platform from its document: a header with a way out, and below it the page's things in one column.
/// What they look like stands in the template PlatformPage.
/// </summary>
public sealed class PageView : Component, IKeyWindow
{
    const int CanvasSortOrder = FloatingButtonUiBuilder.CanvasSortOrder + 1;
    /// <summary>Seconds. What is answered sooner is never seen to wait.</summary>
    const float BusyShownAfter = 0.25f;
    const float BusyTurn = 360;

    [Authored] RectTransform page, ground, dim;
    [Authored] SceneObject items;
    [Authored] SceneObject parts;
    [Authored] Button closeButton;
    [Authored] RectTransform busy;

    readonly Dictionary<string, Button> _buttons = [];
    readonly Dictionary<string, InputField> _inputs = [];
    string _name = "";
    string _submit = "";
    double _busySince;

    /// <summary>The player wants something of the platform.</summary>
    public event Action<string>? Pressed;

    /// <summary>The document shown last.</summary>
    public string Name => IsBusy ? "" : _name;
    public bool IsBusy { get; private set; }
    public bool IsSeen => page.Object.Active;

    /// <summary>What stands in the page's inputs.</summary>
    public Dictionary<string, string> Fields => _inputs.ToDictionary(input => input.Key, input => input.Value.Text);

    public static PageView Create()
    {
        const string name = "VantoraPage";
        var root = Scenes.Persistent.Roots.FirstOrDefault(known => known.Name == name) ?? Scenes.Persistent.Add(new SceneObject(name, rect: true));
        var canvas = root.GetOrAdd<ScreenCanvas>();
        (canvas.Order, canvas.Receiver) = (CanvasSortOrder, FloatingButtonUiBuilder.Receiver);
        return Templates.Create<PageView>("PlatformPage", root);
    }

    /// <summary>It is seen when there is something on it, in the shop also when that takes a while: who is known or new is let in without seeing it.</summary>
    void Arrive()
    {
        dim.Object.SetActive(true);
        page.Object.SetActive(true);
    }

    public void Leave()
    {
        // Hidden first: what is destroyed leaves no picture.
        Object.SetActive(false);
        Object.Destroy();
    }

    /// <summary>As a player would: only what can be pressed now. The way out always can.</summary>
    public void Press(string action)
    {
        var button = action == "close" ? closeButton : IsBusy ? null : _buttons.GetValueOrDefault(action);
        (button ?? throw new InvalidOperationException($"The page '{Name}' has no '{action}' to press.")).Click();
    }

    public void Type(string name, string text) => _inputs[name].Text = text;

    /// <summary>From the left edge; the game stays visible beside the page.</summary>
    public void SetWidthShare(float share) => page.AnchorMax = dim.AnchorMax = new Vector2(share, 1);

    /// <summary>Nothing but the way out can be used until the next document comes.</summary>
    public void ShowBusy()
    {
        if (IsBusy)
            return;
        IsBusy = true;
        _busySince = FrameTime.UnscaledNow;
        items.GetOrAdd<OpacityGroup>().Interactable = false;
    }

    public void Show(PageDocument document)
    {
        IsBusy = false;
        Arrive();
        busy.Object.SetActive(false);
        var typed = _name == document.name ? Fields : [];
        (_name, _submit) = (document.name, document.submit);
        Clear();
        new PageBuilder(parts, items, _buttons, _inputs).Build(document);
        foreach (var (action, button) in _buttons)
            button.Clicked += () => Pressed?.Invoke(action);
        foreach (var (name, input) in _inputs)
        {
            // A page that came back with an objection keeps what was typed.
            if (input.Text.Length == 0)
                input.Text = typed.GetValueOrDefault(name, "");
            input.Submitted += Submit;
        }
        var next = Objected(document) ?? _inputs.Values.FirstOrDefault(input => input.Text.Length == 0) ?? _inputs.Values.LastOrDefault();
        Focus.Set(next);
        // Nobody can mend dots: the password is typed anew, in place of the old one.
        if (next is { Secret: true })
            next.SelectAll();
    }

    /// <summary>An objection belongs to the input over it.</summary>
    InputField? Objected(PageDocument document)
    {
        var objection = document.items.FindIndex(item => item.style == "problem");
        return objection > 0 ? _inputs.GetValueOrDefault(document.items[objection - 1].name) : null;
    }

    /// <summary>Nobody closes what isn't seen yet.</summary>
    void IKeyWindow.CancelKey()
    {
        if (IsSeen)
            closeButton.Click();
    }

    void IKeyWindow.ConfirmKey() => Submit();

    protected override void WhenCreated()
    {
        items.Require<Column>().Cross = ChildAlign.Center;
        items.Add<PageTown>().Houses = ground;
        closeButton.Clicked += () => Pressed?.Invoke("close");
    }

    protected override void WhenEnabled() => Keys.Open(this);
    protected override void WhenDisabled() => Keys.Close(this);

    protected override void EachFrame()
    {
        // Before the login it would hide the title, which shows by itself that something happens.
        var isTitleEnough = !IsSeen && page.AnchorMax.X == 1;
        if (!IsBusy || isTitleEnough || FrameTime.UnscaledNow - _busySince < BusyShownAfter)
            return;
        Arrive();
        busy.Object.SetActive(true);
        busy.Angle -= BusyTurn * FrameTime.UnscaledDelta;
        items.Require<OpacityGroup>().Alpha = 0.35f;
    }

    void Submit()
    {
        if (!IsBusy && _submit.Length > 0)
            Pressed?.Invoke(_submit);
    }

    void Clear()
    {
        var group = items.GetOrAdd<OpacityGroup>();
        (group.Alpha, group.Interactable) = (1, true);
        _buttons.Clear();
        _inputs.Clear();
        foreach (var item in items.Children.ToArray())
            item.Destroy();
    }
}
