namespace NSAchievement.View;

using NSCopperKettle.Base;
using NSCopperKettle.View;

/// <summary>All chains: first what can be collected, last what is done.</summary>
public sealed class AchievementsPanel : PanelView
{
    [Authored] AchievementCard cardTemplate;
    [Authored] ScrollView scroll;
    [Authored] CharacterPrefabHolder characterPrefabHolder;
    /// <summary>Where the platform has a list of its own.</summary>
    [Authored] SceneObject platformButton;
    readonly List<AchievementCard> cards = [];

    public override bool KeepsPlayer => true;

    static AchievementController Achievements => AchievementController.Instance;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Achievements.Attach(this);
    }

    [ObserverMethod]
    void OnOpenAchievements()
    {
        Open();
        platformButton.SetActive(Achievements.IsPlatformAvailable);
        Refresh();
        scroll.VerticalPosition = 1;
        characterPrefabHolder.Setup("Blair_UI", () =>
        {
            if (Achievements.HasClaimable && characterPrefabHolder.Object.First<Figure>() is { } figure) figure.Face = "Happy";
        });
    }

    [ObserverMethod]
    void OnAchievementsChanged()
    {
        if (IsOpen) Refresh();
    }

    void OnTapPlatform() => Achievements.OpenPlatformOverlay();

    void Refresh() => Fill(cardTemplate, cards, Achievements.Chains.OrderBy(chain => Achievements.IsClaimable(chain) ? 0 : Achievements.IsChainComplete(chain) ? 2 : 1), (card, chain) =>
    {
        card.Object.MoveToLast();
        card.Setup(chain);
    });
}
