namespace NSTutorial;

/// <summary>
/// What somebody has to press, one after the other. The places stand from the last one back to the first: the hand points at the first
/// of them that can be pressed now, whatever was opened or closed meanwhile.
/// </summary>
public sealed class Way(params Place[] places)
{
    public IReadOnlyList<Place> Places => places;

    /// <summary>There is nothing to press yet: the player watches.</summary>
    public Func<bool> Waits { get; init; } = () => false;
    /// <summary>The player looks for a place for new furniture, for as long as she likes.</summary>
    public Func<bool> IsPlacing { get; init; } = () => false;
    /// <summary>The key of what is missing first: gold or room. The player plays on until it is there.</summary>
    public Func<string?> Missing { get; init; } = () => null;
}
