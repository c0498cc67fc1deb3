namespace Vantora.Core;

public interface ILoginService
{
    event Action? OnUserLoggedIn;
    event Action? OnUserLoggedOut;

    /// With the saved session when the platform still accepts it, else through the login page.
    Task<LoginResult> Login();

    /// Forgets the session on this device; the platform isn't asked.
    Task<LogoutResult> Logout();
    BooleanResult IsLoggedIn();
    BooleanResult RemoveAllUserLoggedOutListener();
    BooleanResult RemoveAllUserLoggedInListener();
    void InvokeOnUserLoggedIn();
}
