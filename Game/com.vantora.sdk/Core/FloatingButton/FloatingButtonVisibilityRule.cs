namespace Vantora.FloatingButton;

public static class FloatingButtonVisibilityRule
{
    public static bool CanShow(bool isAuthenticated, bool hasGameAccountId, bool isLocked, bool isRequestedVisible) =>
        isAuthenticated && hasGameAccountId && !isLocked && isRequestedVisible;
}
