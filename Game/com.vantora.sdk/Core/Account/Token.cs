namespace Vantora.Core;

public class Token
{
    /// <summary>A JWT; goes with every call about the user.</summary>
    public string? AccessToken { get; set; }

    /// <summary>Buys a new pair.</summary>
    public string? RefreshToken { get; set; }
    public string? DeviceId { get; set; }
    public string? ExchangeCoinsToken { get; set; }
}
