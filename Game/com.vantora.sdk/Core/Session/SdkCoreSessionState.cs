namespace Vantora.Core;

/// <summary>Facts of the running session, shared by all services: who plays, and which page is open for what.</summary>
public class SdkCoreSessionState
{
    public string GameAccountId { get; set; } = "";
    public Language Language { get; set; }
    public bool IsGuestAccountBindSession { get; set; }
    public bool IsWebViewLoginSession { get; set; }
    public bool IsFloatingButtonAccountWebViewSession { get; set; }
    public bool NeedsFirstWebViewReload { get; set; }
}
