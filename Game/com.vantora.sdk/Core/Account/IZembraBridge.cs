namespace Vantora.Core;

/// <summary>The cloud-play platform's source of a token and a language.</summary>
public interface IZembraBridge
{
    Task<ZembraTokenResponseModel?> GetConfigAsync();
}

[Serializable]
public class ZembraTokenResponseModel
{
    public string? jwtToken;
    public string? lang;
}
