namespace Vantora.Core;

public interface IUserInfo
{
    string? UserId { get; set; }
    int Coins { get; set; }
    bool Guest { get; set; }
}

/// <summary>The platform's record and the linked game account in one object, for hosts that want it so.</summary>
public class VantoraUser : IUserInfo
{
    public VantoraUser()
    {
    }

    public VantoraUser(VantoraUserResult result)
    {
        UserId = result.userId;
        Coins = result.coins;
        Guest = result.guest;
        GameAccountId = result.gameAccountId;
    }

    public string? UserId { get; set; }
    public int Coins { get; set; }
    public bool Guest { get; set; }
    public string? GameAccountId { get; set; }
    public bool IsGameAccountLinked => !string.IsNullOrWhiteSpace(GameAccountId);

    public static implicit operator UserInfo?(VantoraUser? user) =>
        user is null ? null : new UserInfo { UserId = user.UserId, Coins = user.Coins, Guest = user.Guest };

    public static implicit operator VantoraUser?(UserInfo? info) =>
        info is null ? null : new VantoraUser { UserId = info.UserId, Coins = info.Coins, Guest = info.Guest };
}
