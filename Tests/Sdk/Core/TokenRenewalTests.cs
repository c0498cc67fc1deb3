namespace Vantora.Tests.Core;

using System.Text;
using Microsoft.Extensions.Time.Testing;
using Vantora.Core;

public class TokenRenewalTests
{
    private static readonly DateTimeOffset Start = new(2026, 1, 1, 0, 0, 0, TimeSpan.Zero);

    [Fact]
    public async Task A_long_session_renews_in_time_and_reports_only_what_succeeded()
    {
        // Everything follows the clock at once, on this thread.
        SynchronizationContext.SetSynchronizationContext(null);
        using var host = new SdkHost();
        var clock = new FakeTimeProvider(Start);
        var platform = host.Platform;
        var endpoints = new EndpointResolver(null, null, default, platform, host, host, null, FakePlatform.Address);
        var json = new DefaultJsonSerializer();
        var tokens = new TokenService("dev-1", json, host, null, endpoints, platform, null);
        var log = new LogList();
        var users = new UserInfoService(tokens, log, json, endpoints, platform);
        var login = new LoginService(tokens, users, log, null, null, null, default, null, null, null, null, clock);
        var renewals = 0;
        login.OnTokenRenewed += () => renewals++;
        host.SaveSession();
        GiveTokenFor(TimeSpan.FromHours(30));
        Assert.True((await login.Login()).isSuccess);
        platform.Requests.Clear();

        clock.Advance(TimeSpan.FromHours(12));
        Assert.Empty(platform.TakeRequests());

        platform.Answers["/api/v2/token/access"] = FakePlatform.Refused("503");
        clock.Advance(TimeSpan.FromHours(12));
        Assert.Equal(["POST /api/v2/token/access"], platform.TakeRequests());
        Assert.Equal(0, renewals);
        Assert.Contains(log, line => line.StartsWith("Warn Token refresh failed: "));
        Assert.DoesNotContain("Info Login token-renewal: completed.", log);

        GiveTokenFor(TimeSpan.FromDays(30));
        clock.Advance(TimeSpan.FromHours(12));
        Assert.Equal(1, renewals);
        Assert.Equal(tokens.GetAccessToken().result, host.Stored[TokenService.PREF_ACCESS_TOKEN]);

        // The computer slept: its clock went on, no delay did.
        clock.AdjustTime(clock.GetUtcNow() + TimeSpan.FromDays(35));
        clock.Advance(TimeSpan.FromMinutes(1));
        Assert.Equal(2, renewals);

        void GiveTokenFor(TimeSpan life) => platform.Answers["/api/v2/token/access"] = FakePlatform.Data(
            $$"""{"accessToken":"{{Jwt($$"""{"exp":{{(clock.GetUtcNow() + life).ToUnixTimeSeconds()}}}""")}}","refreshToken":"r"}""");
    }

    [Theory]
    [InlineData("""{"exp":43140}""", true)]
    [InlineData("""{"sub":"x","exp" : 43260.5}""", false)]
    [InlineData("""{"exp":"5"}""", false)]
    [InlineData("""{"exp":-5}""", false)]
    [InlineData("""{"exp":99999999999999}""", true)]
    [InlineData("""{"sub":"x"}""", false)]
    public void A_token_is_near_its_end_half_a_day_before(string payload, bool near) =>
        Assert.Equal(near, JwtHelper.IsNearExpiry(Jwt(payload), 720, DateTimeOffset.UnixEpoch));

    [Theory]
    [InlineData("", false)]
    [InlineData("plain", false)]
    [InlineData("a.%%%.c", true)]
    [InlineData("a.abcde.c", true)]
    [InlineData(null, true)]
    public void A_token_that_cannot_be_read_counts_as_near_its_end(string? token, bool near) =>
        Assert.Equal(near, JwtHelper.IsNearExpiry(token, 720));

    private static string Jwt(string payload) =>
        $"h.{Convert.ToBase64String(Encoding.UTF8.GetBytes(payload)).TrimEnd('=').Replace('+', '-').Replace('/', '_')}.s";
}
