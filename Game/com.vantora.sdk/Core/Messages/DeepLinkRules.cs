namespace Vantora.Core;

/// <summary>Any web page can open a link into the app. Left unchecked, one could log the player into a stranger's account.</summary>
internal static class DeepLinkRules
{
    public static string? ReasonToRefuse(string path, SdkCoreFlowCoordinator? flow)
    {
        if (path is MessagePath.OpenUrl or MessagePath.Logout) return "not accepted from a link";
        if (path is not (MessagePath.UserLogin or MessagePath.BindGame or MessagePath.SaveToken)) return null;

        // Only a page that sent the player to the browser gets an answer this way, once. The game's own pages never need it.
        if (flow is not { AwaitsReturnFromBrowser: true }) return "no page is waiting for it";
        flow.AwaitsReturnFromBrowser = false;
        return null;
    }
}
