namespace NSTutorial.Model;

using NSCopperKettle;
using NSCopperKettle.Base;
using NSGacha;
using NSGacha.Save;
using NSGacha.View;
using NSReward.Model;
using NSTutorial.View;

// The first wish is a gift.

public sealed class Gacha_01_Pull : TutorialStep
{
    public Gacha_01_Pull() => OnceInShop(() =>
    {
        Hear(GachaController.Instance);
        Lead(Place.At("the tutorial's wish", () => Card?.TutorialButton), Place.On<TutorialLockButtonGacha>());
    });

    static BannerCard? Card => Tutorial.FindObject<BannerCard>() is { BannerInstance.Banner.IsTutorial: true } card ? card : null;

    [ObserverMethod]
    void OnOpenGachaPanel() => TaskController.Instance.WaitForNextFrame().Then(() =>
    {
        if (IsOver) return;
        if (Card is { } card)
        {
            card.ShowTutorialButton();
            return;
        }
        Log.Warning("[Gacha_01_Pull] Tutorial banner not found; skipping the guided pull.");
        GoOn<Gacha_02_ShowGachaInfo>();
    });

    [ObserverMethod] void OnFreeGachaRoll(List<Reward> rewards, BannerInstance banner) => GoOn<Gacha_02_ShowGachaInfo>();
}

/// <summary>Somebody comes. The ceremony and the introduction are popups; the card stays after them until the player has seen it.</summary>
public sealed class Gacha_02_ShowGachaInfo : TutorialStep
{
    public Gacha_02_ShowGachaInfo()
    {
        Lead(Place.On<TutorialGachaConfirmButton>().If(() => Tutorial.FindObject<GachaRewardWindow>() is { AreAllSeen: true }));
        When(() => Tutorial.IsQuiet && Tutorial.FindObject<TutorialGachaConfirmButton>() == null, GoOn<Gacha_03_Story_tut_11>);
    }
}

public sealed class Gacha_03_Story_tut_11() : DialogueStep<FinishTutorial>(DialogueSceneId)
{
    public const string DialogueSceneId = "tut_08_shop";
}
