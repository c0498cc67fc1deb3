namespace Vantora.Core;

public interface IUserBindingService
{
    event Action<UserBinding>? OnUserBindingUpdated;

    /// <summary>Opens the page on which a guest registers, and waits for its outcome.</summary>
    Task<ActionResult> BindingGuestUser();

    /// <summary>Links the game account to a registered platform account.</summary>
    Task<UserBindingResult> BindingPlatformUser();
    Task<UserBindingResult> GetBindingState();
    void AddUserBindingCompletedListener(Action<UserBinding> action);
    void RemoveUserBindingCompletedListener(Action<UserBinding> action);
    void RemoveAllUserBindingCompletedListener();
}
