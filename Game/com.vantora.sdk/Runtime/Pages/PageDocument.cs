namespace Vantora.Pages;

/// <summary>A page as the platform sends it.</summary>
public sealed class PageDocument
{
    public string name = "";
    public string icon = "";
    public float iconSize;
    public string title = "";
    public List<PageItem> items = [];
    /// <summary>The action of the Enter key.</summary>
    public string submit = "";
    /// <summary>For the SDK. They may carry a login.</summary>
    public List<string> messages = [];
}

/// <summary>One thing on a page. Its kind says which of the fields count.</summary>
public sealed class PageItem
{
    public string kind = "";
    public string text = "";
    public string style = "";
    public string icon = "";
    public string name = "";
    public string hint = "";
    public string value = "";
    public bool secret;
    public string action = "";
    public float width;
    public int count;
    public string title = "";
    public string note = "";
    public PageItem? button;
    public List<PageItem> items = [];
}
