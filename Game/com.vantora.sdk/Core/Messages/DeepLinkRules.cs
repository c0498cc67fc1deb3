namespace Vantora.Core;

/// Any web page can open a link into the app. Left unchecked, one could log the player into a stranger's account.
internal static class DeepLinkRules
{
    public static string? ReasonToRefuse(string path, SdkCoreFlowCoordinator? flow)
    {
        if (path is MessagePath.OpenUrl or MessagePath.Logout) return "not accepted from a link";
        if (path is not (MessagePath.UserLogin or MessagePath.BindGame or MessagePath.SaveToken)) return null;
        if (flow is null) return "no page is waiting for it";
        if (path == MessagePath.UserLogin && flow.IsWebViewLoginSession()) return null;
        if (path == MessagePath.BindGame && flow.IsGuestAccountBindSession()) return null;

        // A page that sent the player to the browser gets its answer this way, once.
        if (!flow.AwaitsReturnFromBrowser) return "no page is waiting for it";
        flow.AwaitsReturnFromBrowser = false;
        return null;
    }
}
