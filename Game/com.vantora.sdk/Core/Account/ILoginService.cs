namespace Vantora.Core;

public interface ILoginService
{
    event Action? OnUserLoggedIn;
    event Action? OnUserLoggedOut;

    /// <summary>With the saved session when the platform still accepts it, else through the login page.</summary>
    Task<LoginResult> Login();

    /// <summary>Forgets the session on this device; the platform isn't asked.</summary>
    Task<LogoutResult> Logout();
    BooleanResult IsLoggedIn();
    BooleanResult RemoveAllUserLoggedOutListener();
    BooleanResult RemoveAllUserLoggedInListener();
    void InvokeOnUserLoggedIn();
}
