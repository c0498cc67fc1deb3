/*
 * Holds game id, language, account id and button style so that they can be set before the core
 * exists. Each input setter goes through Change, which takes the current snapshot, alters one
 * value and, when a core is given, sends the whole snapshot back to it. ApplyInitializationOptions
 * merges the stored values with the options at start. The button style stays outside the snapshot
 * and never goes to the core from here.
 */
namespace Vantora.Runtime;

using Vantora.Core;

/// <summary>What the game has told the SDK: kept here until there is a core, in step with it afterwards.</summary>
sealed class HollixSdkInputState
{
    SdkCoreInputSnapshot _pendingInputs = new() { GameId = -1 };
    bool _hasGameId;
    bool _hasLanguage;
    /// <summary>Set by the game, not learned from the core.</summary>
    bool _hasExplicitGameAccountId;
    SdkFloatingActionButtonStyle? _floatingButtonStyle;

    /// <summary>Settles what the options and earlier calls say; what the options leave out is filled in.</summary>
    public ErrorResult? ApplyInitializationOptions(ref SdkOptions options)
    {
        // A positive id in the options wins; otherwise an earlier one is filled in. After
        // SetGameId(-5) and options with 0, the options get -5 and the check below answers with an
        // error.
        if (options.GameId > 0)
            SetGameId(options.GameId, null);
        else if (_hasGameId)
            options.GameId = _pendingInputs.GameId;
        // An id that was never set passes this check; only one that was set and is not positive
        // stops here, before language and style are settled.
        if (_hasGameId && options.GameId <= 0)
            return new ErrorResult(ErrorCode.Init_InvalidArguments, ErrorResult.DEFAULT_MESSAGE, null);

        if (options.Language is { } language)
            SetLanguage(language, null);
        else if (_hasLanguage)
            options.Language = _pendingInputs.Language;

        // The options' style comes first, then the remembered one; both places end up with the
        // same value, which may still be null.
        options.FloatingActionButtonStyle = _floatingButtonStyle = options.FloatingActionButtonStyle ?? _floatingButtonStyle;
        return null;
    }

    public void SetGameId(int gameId, SdkCore? core)
    {
        _hasGameId = true;
        Change(core, inputs => inputs.GameId = gameId);
    }

    public void SetLanguage(Language language, SdkCore? core)
    {
        _hasLanguage = true;
        Change(core, inputs => inputs.Language = language);
    }

    public void SetGameAccountId(string gameAccountId, SdkCore? core)
    {
        _hasExplicitGameAccountId = true;
        Change(core, inputs => inputs.GameAccountId = gameAccountId);
    }

    public void ClearGameAccountId(SdkCore? core)
    {
        // From here on an empty id from the core is taken as it is.
        _hasExplicitGameAccountId = false;
        Change(core, inputs => inputs.GameAccountId = null);
    }

    public void SetFloatingButtonStyle(SdkFloatingActionButtonStyle style) => _floatingButtonStyle = style;

    public SdkFloatingActionButtonStyle GetFloatingButtonStyle() => _floatingButtonStyle ?? SdkFloatingActionButtonStyle.DarkPrimary;

    public SdkCoreInputSnapshot GetCurrentInputs(SdkCore? core)
    {
        if (core != null)
            Learn(core.GetInputs());
        return _pendingInputs;
    }

    void Change(SdkCore? core, Action<SdkCoreInputSnapshot> change)
    {
        // Starting from the core's latest snapshot keeps the write from undoing values the core
        // has changed meanwhile. Without a core the change stays in the pending snapshot.
        var inputs = GetCurrentInputs(core);
        change(inputs);
        core?.SynchronizeInputs(inputs);
    }

    void Learn(SdkCoreInputSnapshot inputs)
    {
        // The core may not know the account id yet; one the game has set must survive its empty
        // answer.
        if (_hasExplicitGameAccountId && string.IsNullOrEmpty(inputs.GameAccountId))
            inputs.GameAccountId = _pendingInputs.GameAccountId;
        _pendingInputs = inputs;
        _hasGameId = inputs.GameId > 0;
        // A snapshot from the core counts as having a language, so a later start without one
        // reuses it.
        _hasLanguage = true;
    }
}
