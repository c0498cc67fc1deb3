namespace Vantora.Core;

/// <summary>Keeps the tokens of a long session fresh.</summary>
public sealed partial class LoginService
{
    private static readonly TimeSpan LongestNap = TimeSpan.FromMinutes(1);

    private void StartRefreshSchedule()
    {
        Release(ref _scheduleRefreshTokenCts);
        _scheduleRefreshTokenCts = CancellationTokenSource.CreateLinkedTokenSource(_externalCancellationToken);
        _ = ScheduleRefreshToken(_scheduleRefreshTokenCts.Token);
    }

    private async Task ScheduleRefreshToken(CancellationToken cancellationToken)
    {
        _logger.Info("Login token-refresh: started.");
        try
        {
            while (!cancellationToken.IsCancellationRequested)
            {
                await WaitForNextLookAsync(cancellationToken);
                await RenewNearExpiryAsync(cancellationToken);
            }
        }
        catch (OperationCanceledException)
        {
        }
        finally
        {
            _logger.Info("Login token-refresh: stopped.");
        }
    }

    /// <summary>A delay stands still while the computer sleeps; tokens don't.</summary>
    private async Task WaitForNextLookAsync(CancellationToken cancellationToken)
    {
        var next = _clock.GetUtcNow() + _refreshInterval;
        for (var waited = TimeSpan.Zero; waited < _refreshInterval && _clock.GetUtcNow() < next; waited += LongestNap)
            await Task.Delay(LongestNap, _clock, cancellationToken);
    }

    /// <summary>A token is renewed when it wouldn't live until the next look.</summary>
    private async Task RenewNearExpiryAsync(CancellationToken cancellationToken)
    {
        try
        {
            var nearExpiry = JwtHelper.IsNearExpiry(
                _tokenService.GetAccessToken().result, (int)_refreshInterval.TotalMinutes, _clock.GetUtcNow());
            _logger.Info($"Login token-expiry: nearExpiry={nearExpiry}.");
            if (!nearExpiry) return;

            var renewal = await _tokenService.RenewTokens();
            if (!renewal.isSuccess)
            {
                _logger.Warn($"Token refresh failed: {renewal.errorMessage ?? renewal.errorCode}.");
                return;
            }

            await _tokenService.SaveTokens("", "");
            _logger.Info("Login token-renewal: completed.");
            PostToCallbackContext(OnTokenRenewed);
        }
        catch (Exception error) when (!cancellationToken.IsCancellationRequested)
        {
            _logger.Warn($"Token refresh failed: {error}.");
        }
    }

    private void PostToCallbackContext(Action? callback)
    {
        if (callback is null) return;
        if (_callbackContext is null) callback();
        else _callbackContext.Post(_ => callback(), null);
    }
}
