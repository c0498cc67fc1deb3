namespace Vantora.Core;

public class Token
{
    /// A JWT; goes with every call about the user.
    public string? AccessToken { get; set; }

    /// Buys a new pair.
    public string? RefreshToken { get; set; }
    public string? DeviceId { get; set; }
    public string? ExchangeCoinsToken { get; set; }
}
