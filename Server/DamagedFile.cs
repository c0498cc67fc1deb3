namespace CopperKettle.Backend;

/// <summary>A file of the player's that was damaged or missing at the start, for the game to tell.</summary>
/// <param name="KeptAs">Where the damaged one lies now; none when there was none.</param>
/// <param name="SavedAt">When the newest saved game was saved that could be rescued.</param>
/// <param name="IsShop">The players' data; else only settings.</param>
public sealed record DamagedFile(string Path, string? KeptAs, DateTime? SavedAt = null, bool IsShop = false);
