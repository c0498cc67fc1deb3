namespace Vantora.Core;

/// <summary>The account API's records, for hosts that bring classes of their own.</summary>
public interface IUserBinding
{
    bool IsBound { get; set; }
    string? GameAccount { get; set; }
    void ParseFromJson(string json);
}

public interface IUserBindingGame
{
    string? GameId { get; set; }
    string? GameAccount { get; set; }
    void ParseFromJson(string json);
    string ToJson();
}

public interface IUserBindingGameResponse
{
    string? UserId { get; set; }
    string? GameId { get; set; }
    string? GameAccount { get; set; }
    void ParseFromJson(string json);
}

public interface IUserLogoutResponse
{
    string? GameId { get; set; }
    void ParseFromJson(string json);
}

public class UserLogoutResponse : IUserLogoutResponse
{
    public string? GameId { get; set; }

    public void ParseFromJson(string json) => GameId = new DefaultJsonSerializer().Deserialize<RawModel>(json)?.gameId;

    [Serializable]
    public class RawModel
    {
        public string? gameId;
    }

    [Serializable]
    public class HttpModel : NetworkResponseModel
    {
        public RawModel? data;
    }
}
