namespace NSTutorial;

using NSCopperKettle.Base;
using NSCopperKettle.Save;
using NSTutorial.Model;
using NSTutorial.Save;

public sealed class TutorialController : MonoController<TutorialController>
{
    public TutorialHolder TutorialHolder => Profile.Instance.ProfileData!.TutorialHolder;
    public TutorialLibraryHolder TutorialLibraryHolder => Profile.Instance.ProfileData!.TutorialLibraryHolder;
    public bool HasUnreadLibraryEntries => false;
    public bool IsInputEnabled { get; set; } = true;

    public void StartTutorial(string step) { }
    public void TutorialCompleted(string step) { }
    public void FinishTutorial() { }

    public void DisableInput() { }
    public void EnableInput() { }

    /// <summary>Active objects only.</summary>
    public T? FindObject<T>() where T : Component => null;
    public void ShowTutorialButton(Button button) { }
    public void ShowTutorialButton<T>() where T : Component { }
    public void ShowTutorialButton<T>(Func<T, bool> predicate) where T : Component { }
    public void PointHandAt(Button? button) { }
    public void HideTutorialButton() { }
    public void StopActiveButtonSearch() { }
    public void ShowTutorialMapButton(Button button) { }
    public void TutorialButtonClicked(Button button) { }

    public void ShowTutorialTask(Func<string> textProvider, string iconName) { }
    public void HideTutorialTask() { }
    public void ShowTutorialTaskProgress(
        Func<string> textProvider, string currencyId, long targetAmount, Action onTargetReached, string iconName, string? goalIconName)
    { }
    public void ShowTutorialTaskProgressValue(
        Func<string> textProvider, long currentAmount, long targetAmount, string goalIconName, string iconName)
    { }

    public void ShowTutorialInfoPanel(string iconId, string textId) { }
    public void CloseTutorialInforPanel() { }

    public void OpenTutorialLibrary() => NotifyAll("OnOpenTutorialLibrary");
    public void ShowLibraryEntry(string entryId) { }
    public void ShowLibraryInfoPanel(TutorialLibraryPage page) { }
    public void LibraryEntryRead(TutorialLibraryEntry entry) { }

    public void LockButton(Type marker) => NotifyAll("OnTutorialLockButton", marker);
    public void UnlockButton(Type marker) => NotifyAll("OnTutorialUnlockButton", marker);
    public void HideGameObject(Type marker) => NotifyAll("OnTutorialHideGameObject", marker);
    public void ShowGameObject(Type marker) => NotifyAll("OnTutorialShowGameObject", marker);
}
