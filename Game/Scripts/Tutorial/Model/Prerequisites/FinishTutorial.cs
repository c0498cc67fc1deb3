/*
 * This requirement reads the tutorial's saved state to tell whether it is satisfied, and reports
 * itself met when the controller announces the finish.
 */
namespace NSCopperKettle.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSTutorial;

[Usage("", "The first hour is over.")]
public sealed class FinishTutorial(string args) : Prerequisite<TutorialController>(args)
{
    public override string RequiredText => LocalizationRepository.GetText("Finish tutorial");
    public override bool IsSatisfied() => TutorialController.Instance.TutorialHolder.IsFinished;

    [ObserverMethod] void OnFinishTutorial() => Met();
}
