namespace Vantora.Core;

public interface IUserBindingService
{
    event Action<UserBinding>? OnUserBindingUpdated;

    /// Opens the page on which a guest registers, and waits for its outcome.
    Task<ActionResult> BindingGuestUser();

    /// Links the game account to a registered platform account.
    Task<UserBindingResult> BindingPlatformUser();
    Task<UserBindingResult> GetBindingState();
    void AddUserBindingCompletedListener(Action<UserBinding> action);
    void RemoveUserBindingCompletedListener(Action<UserBinding> action);
    void RemoveAllUserBindingCompletedListener();
}
