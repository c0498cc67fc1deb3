namespace Vantora.Tests.FloatingButton;

using Vantora.FloatingButton;
using static Vantora.FloatingButton.FloatingButtonInput;
using static Vantora.FloatingButton.FloatingButtonState;

public sealed class FloatingButtonStateMachineTests
{
    readonly FloatingButtonStateMachine _button = new();
    readonly List<string> _events = [];

    public FloatingButtonStateMachineTests()
    {
        _button.StateChanged += (from, to) =>
        {
            Assert.Equal(to, _button.CurrentState);
            _events.Add($"{from}>{to}");
        };
        _button.OpenWebViewRequested += () => _events.Add("open");
        _button.ShakeToggledVisibility += visible => _events.Add($"shake {visible}");
    }

    [Theory]
    [InlineData(EdgeIdle, Click, "EdgeIdle>Activated")]
    [InlineData(Activated, Click, "open")]
    [InlineData(Hidden, Click, "")]
    [InlineData(Dragging, Click, "")]
    [InlineData(Activated, ClickOutside, "Activated>EdgeIdle")]
    [InlineData(EdgeIdle, ClickOutside, "")]
    [InlineData(EdgeIdle, DragStart, "EdgeIdle>Dragging")]
    [InlineData(Activated, DragStart, "Activated>Dragging")]
    [InlineData(Hidden, DragStart, "")]
    [InlineData(Dragging, DragEnd, "Dragging>EdgeIdle")]
    [InlineData(EdgeIdle, DragEnd, "")]
    [InlineData(Activated, WebViewOpened, "")]
    [InlineData(Activated, WebViewClosed, "Activated>EdgeIdle")]
    [InlineData(Dragging, WebViewClosed, "Dragging>EdgeIdle")]
    [InlineData(Hidden, WebViewClosed, "")]
    [InlineData(EdgeIdle, ShakeDetected, "EdgeIdle>Hidden shake False")]
    [InlineData(Activated, ShakeDetected, "Activated>Hidden shake False")]
    [InlineData(Dragging, ShakeDetected, "")]
    [InlineData(Hidden, ShakeDetected, "Hidden>EdgeIdle shake True")]
    [InlineData(Disabled, ShakeDetected, "")]
    [InlineData(Disabled, Click, "")]
    public void AnswersEachInputByItsState(FloatingButtonState state, FloatingButtonInput input, string expected)
    {
        Bring(state);

        _button.ProcessInput(input);

        Assert.Equal(expected, string.Join(' ', _events));
    }

    [Theory]
    [InlineData(true, true, true, EdgeIdle)]
    [InlineData(false, true, true, Hidden)]
    [InlineData(true, false, true, Hidden)]
    [InlineData(true, true, false, Hidden)]
    public void ShowsOnlyWhenEverythingAllowsIt(bool authenticated, bool hasGameAccount, bool requested, FloatingButtonState expected)
    {
        _button.SetAuthenticated(authenticated);
        _button.SetHasGameAccountId(hasGameAccount);
        _button.SetVisible(requested);

        Assert.Equal(expected, _button.CurrentState);
    }

    [Fact]
    public void ALogoutHidesTheButtonInTheMiddleOfADrag()
    {
        Bring(Dragging);

        _button.SetAuthenticated(false);

        Assert.Equal(["Dragging>Hidden"], _events);
    }

    [Fact]
    public void ALockOutlastsEveryFlagAndTheUnlockBringsTheButtonBack()
    {
        Bring(Dragging);

        _button.SetLocked(true);
        _button.SetLocked(true);
        _button.SetAuthenticated(false);
        _button.SetAuthenticated(true);
        _button.SetLocked(false);
        _button.SetLocked(false);

        Assert.Equal(["Dragging>Disabled", "Disabled>Hidden", "Hidden>EdgeIdle"], _events);
    }

    [Fact]
    public void AShakeOverrulesTheHostButNotTheLogin()
    {
        _button.SetHasGameAccountId(true);
        _button.ProcessInput(ShakeDetected);
        Assert.Empty(_events);

        _button.SetAuthenticated(true);
        _button.ProcessInput(ShakeDetected);
        Assert.True(_button.CanShow());

        _button.SetAuthenticated(true);
        Assert.Equal(["Hidden>EdgeIdle", "shake True"], _events);
    }

    void Bring(FloatingButtonState state)
    {
        _button.SetAuthenticated(true);
        _button.SetHasGameAccountId(true);
        if (state != Hidden)
            _button.SetVisible(true);
        if (state is Activated)
            _button.ProcessInput(Click);
        if (state is Dragging)
            _button.ProcessInput(DragStart);
        if (state is Disabled)
            _button.SetLocked(true);
        Assert.Equal(state, _button.CurrentState);
        _events.Clear();
    }
}
