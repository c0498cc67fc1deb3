namespace NSCopperKettle.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSTutorial;

public sealed class FinishTutorial : Prerequisite, IObserver
{
    public FinishTutorial(string args) : base(args) => TutorialController.Instance.Attach(this);

    public override string RequiredText => LocalizationRepository.GetText("Finish tutorial");
    public override bool IsSatisfied() => TutorialController.Instance.TutorialHolder.Finished;

    [ObserverMethod]
    void OnFinishTutorial()
    {
        TutorialController.Instance.Detach(this);
        Satisfied();
    }
}
