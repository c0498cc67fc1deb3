namespace NSTutorial.Model;

using System.Globalization;
using NSCopperKettle;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;

/// <summary>An amount to earn, with a bar that follows the counter.</summary>
static class CurrencyGoalTutorialTask
{
    /// <param name="onCompleted">At once for whoever has it already.</param>
    public static void Show([TextKey] string localizationKey, string currencyId, long targetAmount, Action onCompleted)
    {
        if (CurrenciesController.Instance.GetValue(currencyId) >= targetAmount) onCompleted();
        else
            TutorialController.Instance.ShowTutorialTaskProgress(
                () => LocalizationRepository.GetText(localizationKey, targetAmount.ToString(CultureInfo.InvariantCulture)), currencyId, targetAmount, onCompleted,
                currencyId, null);
    }
}
