namespace CopperKettle.Trying;

using Hollix;

/// <summary>A part of the screen that can't be read or pressed, and why.</summary>
public sealed record Misfit(string Part, string Why)
{
    /// <summary>For so long tooltips and what flies by may cover something.</summary>
    const double Moment = 3;

    /// <summary>What anybody sees who knows nothing of the game.</summary>
    public static Misfit[] On(HeadlessGame game)
    {
        var found = Look();
        if (found.Length == 0) return found;
        Pointer.Release(Pointer.Position);
        Pointer.Leave();
        game.Run(Moment);
        var still = Look().Select(misfit => misfit.Part).ToHashSet();
        return [.. found.Where(misfit => still.Contains(misfit.Part))];
    }

    static Misfit[] Look() => [.. Words.Unreadable(), .. Presses.Missed()];

    public override string ToString() => $"{Part}: {Why}";
}
