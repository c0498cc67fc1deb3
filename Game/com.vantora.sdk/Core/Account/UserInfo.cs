namespace Vantora.Core;

/// <summary>The platform's record of the player.</summary>
public class UserInfo
{
    public string? UserId { get; set; }
    public int Coins { get; set; }

    /// <summary>Not registered yet: the account hangs on this device.</summary>
    public bool Guest { get; set; }

    public override string ToString() => $"會員ID: {UserId}, 平台幣: {Coins}, 是否訪客: {(Guest ? "是" : "否")}";
}
