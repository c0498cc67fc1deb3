namespace Vantora.Core;

/// The platform's record of the player.
public class UserInfo
{
    public string? UserId { get; set; }
    public int Coins { get; set; }

    /// Not registered yet: the account hangs on this device.
    public bool Guest { get; set; }

    public override string ToString() => $"會員ID: {UserId}, 平台幣: {Coins}, 是否訪客: {(Guest ? "是" : "否")}";
}
