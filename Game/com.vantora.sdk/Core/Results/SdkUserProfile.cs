namespace Vantora;

/// <summary>The platform user as the game sees it.</summary>
public struct SdkUserProfile
{
    public string? UserId { get; set; }
    public int Coins { get; set; }
    public bool Guest { get; set; }
    public string? GameAccountId { get; set; }

    public readonly bool IsGameAccountLinked => !string.IsNullOrWhiteSpace(GameAccountId);
}
