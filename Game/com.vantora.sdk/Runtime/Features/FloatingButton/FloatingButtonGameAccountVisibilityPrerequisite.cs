namespace Vantora.FloatingButton;

/// <summary>Guests see the account button only once the game has said whose progress would be linked.</summary>
public static class FloatingButtonGameAccountVisibilityPrerequisite
{
    public static bool RequiresGameAccountId(bool isLoggedIn, SdkUserProfile user) =>
        isLoggedIn && (string.IsNullOrWhiteSpace(user.UserId) || user.Guest);

    public static bool IsSatisfied(bool isLoggedIn, SdkUserProfile user, bool hasValidGameAccountId) =>
        hasValidGameAccountId || !RequiresGameAccountId(isLoggedIn, user);
}
