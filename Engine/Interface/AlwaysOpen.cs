namespace Hollix;

/// <summary>Can be pressed also while its part of the game is blocked, unless something lies over it.</summary>
public sealed class AlwaysOpen : Component;
