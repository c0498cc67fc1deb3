namespace NSCopperKettle;

/// <summary>
/// What a question is about: its picture, and how one knows that it can still be had. When that ends or changes, or the
/// button that asked is gone, the question goes away by itself, as if it had been cancelled.
/// </summary>
public sealed class Topic(string spriteId = "", Func<bool>? isThere = null)
{
    readonly SceneObject? askedFrom = Button.Answered is { Object: { Active: true } pressed } ? pressed : null;

    /// <summary>For a question whose text doesn't say it.</summary>
    public string Name { get; init; } = "";
    /// <summary>Whoever asks for it can simply say yes: that is the main answer.</summary>
    public bool TakesNothing { get; init; }
    public bool IsThere => askedFrom is not { Active: false } && isThere?.Invoke() != false;

    /// <param name="other">For what has no picture.</param>
    public void ShowOn(Image picture, string other = "")
    {
        var id = spriteId.Length > 0 ? spriteId : other;
        picture.Object.SetActive(id.Length > 0);
        if (id.Length > 0) picture.LoadSprite(id);
    }
}
