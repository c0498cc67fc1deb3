namespace Vantora.Core;

/// <summary>The link between the platform account and an account of the game.</summary>
public class UserBinding
{
    public bool IsBound { get; set; }
    public string? GameAccount { get; set; }
}
