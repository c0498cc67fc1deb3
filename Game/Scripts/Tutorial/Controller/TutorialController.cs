namespace NSTutorial;

using NSCopperKettle.Base;
using NSCopperKettle.Save;
using NSTutorial.Save;

public sealed class TutorialController : MonoController<TutorialController>
{
    public TutorialHolder TutorialHolder => Profile.Instance.ProfileData!.TutorialHolder;
    public bool HasUnreadLibraryEntries => false;
    public void OpenTutorialLibrary() => NotifyAll("OnOpenTutorialLibrary");
}
