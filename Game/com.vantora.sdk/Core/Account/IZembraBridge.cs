namespace Vantora.Core;

/// The cloud-play platform's source of a token and a language.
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
