namespace NSDiary.View;

using System.Globalization;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.View;
using NSDiary.Model;
using NSDiary.Save;
using NSGacha;

/// <summary>Somebody in the diary, or whoever is still to be met.</summary>
public sealed class GirlCard : CharacterCard
{
    [Authored] Label girlName, typeText, affinity, favoriteText, unlockText;
    [Authored] Image typeIcon;
    [Authored] Toggle favoriteTogle;
    [Authored] SceneObject active, inactive;
    [Authored] Dot notification;
    Girl girl = null!;
    GirlInstance? girlInstance;

    protected override void WhenCreated()
    {
        DiaryController.Instance.Attach(this);
        notification.Ask(() => girlInstance == null ? null : DiarySign.Of([girlInstance]));
    }

    /// <param name="instance">None for a stranger.</param>
    public void Setup(Girl girl, GirlInstance? instance)
    {
        (this.girl, girlInstance) = (girl, instance);
        girlName.SetLocalize(girl.GetID());
        if (instance != null) SetupKnown(instance);
        else SetupStranger(girl.UnsatisfiedPrerequisites.FirstOrDefault());
    }

    void SetupKnown(GirlInstance instance)
    {
        Setup(girl.GetID(), () => DiaryController.Instance.OpenGirlWindow(instance), isHere: true, active);
        typeIcon.LoadSprite(girl.Type);
        typeText.SetLocalize(girl.Type);
        ShowAffinity(instance);
        var isFavorite = DiaryController.Instance.Girls.IsFavorite(girl.GetID());
        favoriteTogle.SetWithoutNotify(isFavorite);
        favoriteText.Object.SetActive(isFavorite);
    }

    void SetupStranger(Prerequisite? missing)
    {
        Setup(girl.GetID(), missing is ShardsCount ? OpenWishes : null, isHere: false, inactive);
        unlockText.SetLocalize(() => missing?.RequiredText ?? "");
    }

    void OpenWishes()
    {
        UIController.Instance.ShowMainScreen();
        GachaController.Instance.OpenShardsOf(girl.GetID());
    }

    void ShowAffinity(GirlInstance instance) => affinity.Text = instance.Affinity.ToString(CultureInfo.InvariantCulture);

    [ObserverMethod]
    void OnUnlockGirl(GirlInstance instance)
    {
        if (girlInstance == null && girl == instance.Girl) Setup(girl, instance);
    }

    [ObserverMethod]
    void OnGiveGiftsToGirl(GirlInstance instance, GiftInstance gift, int amount)
    {
        if (girlInstance == instance) ShowAffinity(instance);
    }

    void OnToggleFavorite(bool isFavorite) => DiaryController.Instance.SetFavoriteGirl(girl.GetID(), isFavorite);
}
