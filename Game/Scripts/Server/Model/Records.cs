namespace NSServer.Model;

using System.Globalization;
using NSCopperKettle.Save;

// What the game and its server say to each other. The keys are the field names, in this order.

public sealed class VantoraLoginRequest
{
    public string? accessToken, deviceId;
}

public sealed class VantoraLoginResponse
{
    public string? playerId, xAuthToken, playerName;
    public bool isBound;
}

public sealed class UserSaveData
{
    public string? playerId;
    public ProfileData? profile;
}

public sealed class UserLoadedData
{
    public ProfileData? userProfile;
    public string? serverTime, xAuthToken;
    /// <summary>By the game's clock when it saved. Not every server says it.</summary>
    public string? saveTime;

    /// <summary>Unix milliseconds; none when the server sent no number.</summary>
    public long? ServerTime => Time(serverTime);

    /// <summary>Clocks that differ a little are right.</summary>
    public TimeSpan RanAhead => TimeSpan.FromMilliseconds(Time(saveTime) - ServerTime ?? 0) is var ahead && ahead > TimeSpan.FromMinutes(1) ? ahead : TimeSpan.Zero;

    static long? Time(string? text) => long.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var time) ? time : null;
}

public sealed class VantoraPurchaseRequest
{
    public string? playerId, offerId, exchangeToken;
}

public sealed class VantoraPurchaseResponse
{
    public const string StatusOk = "OK", StatusInsufficientVCoin = "INSUFFICIENT_VCOIN";
    public string? status;
}

public sealed class PaymentObjects
{
    public PaymentData[] paymentsString = [];
}

public sealed class PaymentData
{
    public string _id = "", userId = "", shopItemId = "";
    public bool claimed;
}

public sealed class ClaimPurchaseData
{
    public string? playerId, paymentId, offerId;
}

public sealed class LeaderboardPlayer
{
    public string? leaderboardId, playerId, name;
    public long score;
}

public sealed class GameVersion
{
    public float currentVersion;
}
