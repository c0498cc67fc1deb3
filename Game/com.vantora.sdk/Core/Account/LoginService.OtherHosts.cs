namespace Vantora.Core;

/// <summary>Logins that bring a version-1 token from the host around the game: a browser page, the cloud-play platform, a test.</summary>
public sealed partial class LoginService
{
    public async Task<LoginResult> LoginWithAutomationV1TokenAsync(string? v1Token)
    {
        if (_isLoggedIn || _loginCtx is not null) return new LoginResult(false);
        if (!_startupState.IsWebPlayer)
        {
            _logger.Warn("Login automation: automation token login is only available for WebGL Player.");
            return new LoginResult(false);
        }

        await _tokenService.LoadSavedTokens();
        await _tokenService.ClearSavedTokens();
        _logger.Info("Login automation: WebGL parent token probe requested.");
        if (await _tokenService.GetFrontendTokens() is { } tokens)
        {
            _logger.Info("Login automation: parent token response accepted.");
            return await LoginWithV1TokenAsync(tokens.jwt, tokens.deviceId);
        }

        LogFrontendTokenFailure();
        if (_tokenService.FrontendTokenStatus != FrontendTokenStatus.NotEmbedded) return new LoginResult(false);
        if (string.IsNullOrWhiteSpace(v1Token))
        {
            _logger.Warn("Login automation: v1 token is unavailable.");
            return new LoginResult(false) { errorMessage = "VANTORA_AUTOMATION_V1_TOKEN is required." };
        }

        var deviceId = _tokenService.GetDeviceId();
        if (!deviceId.isSuccess || string.IsNullOrWhiteSpace(deviceId.result))
        {
            _logger.Warn("Login automation: device id is unavailable.");
            return new LoginResult(false).WithErrorOf(deviceId);
        }

        _logger.Info("Login automation: using automation v1 token because parent frame is unavailable.");
        return await LoginWithV1TokenAsync(v1Token, deviceId.result);
    }

    private async Task<LoginResult> LoginFromEmbeddingPageAsync()
    {
        _logger.Info("Login flow-selected: WebGL.");
        await _tokenService.ClearSavedTokens();
        if (await _tokenService.GetFrontendTokens() is { } tokens) return await LoginWithV1TokenAsync(tokens.jwt, tokens.deviceId);

        LogFrontendTokenFailure();
        return _tokenService.FrontendTokenStatus == FrontendTokenStatus.NotEmbedded
            ? await LoginThroughPageAsync()
            : new LoginResult(false);
    }

    private async Task<LoginResult> LoginInsideZembraAsync()
    {
        _logger.Info("Login flow-selected: Zembra.");
        await _tokenService.ClearSavedTokens();
        var bridge = _zembraBridge ?? throw new InvalidOperationException("IZembraBridge is required for Zembra login flow.");
        if (await bridge.GetConfigAsync() is not { } config)
        {
            _logger.Warn("Login Zembra: no token payload from bridge (timeout or parse failure).");
            return new LoginResult(false);
        }

        if (Enum.TryParse<Language>(config.lang, out var language)) _sessionState.Language = language;
        return await LoginWithV1TokenAsync(config.jwtToken, _startupState.DeviceId);
    }

    private async Task<LoginResult> LoginWithV1TokenAsync(string? jwt, string? deviceId)
    {
        var upgrade = await UpgradeAndSaveTokensAsync(jwt, deviceId);
        return upgrade.isSuccess ? await CompleteLoginAfterCredentialsAsync(false) : new LoginResult(false).WithErrorOf(upgrade);
    }

    private async Task<ActionResult> UpgradeAndSaveTokensAsync(string? jwt, string? deviceId)
    {
        var upgrade = await _tokenService.UpgradeTokens(jwt, deviceId);
        if (!upgrade.isSuccess || string.IsNullOrWhiteSpace(upgrade.result)) return new ActionResult(false).WithErrorOf(upgrade);
        try
        {
            await _tokenService.SaveUpgradedTokens(upgrade.result);
            return new ActionResult(true);
        }
        catch (Exception error)
        {
            return new ActionResult(false) { errorException = error };
        }
    }

    private void LogFrontendTokenFailure() => _logger.Warn(_tokenService.FrontendTokenStatus switch
    {
        FrontendTokenStatus.NotEmbedded => "Login WebGL: parent frame is unavailable; falling back to WebView login.",
        FrontendTokenStatus.NoResponse => "Login WebGL: parent token response timed out.",
        FrontendTokenStatus.InvalidResponse => "Login WebGL: parent token response is invalid.",
        _ => "Login WebGL: frontend token response missing; cannot complete login.",
    });
}
