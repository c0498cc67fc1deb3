namespace NSQuest.View;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSInventory;
using NSQuest.Save;

/// <summary>A party: how long it is still away, or that it is back and wants to be greeted.</summary>
public sealed class QuestSlot : UIView
{
    [Authored] SceneObject activeSlot, freeSlot;
    [Authored] Dot dot;
    [Authored] Image ground, componentIcon;
    [Authored] Label timeText;
    [Authored] Slider filler;

    [Authored] PartyFigure walker;
    readonly List<PartyFigure> walkers = [];
    bool looksBack;

    public QuestRun? QuestRun { get; private set; }

    protected override void WhenCreated() => dot.Ask(() => Sign.Red(QuestRun is { Completed: true }));

    public void Setup(QuestRun run)
    {
        QuestRun = run;
        Show(isFree: false);
        componentIcon.LoadSprite(run.QuestInstance.Quest.Component);
        Fill(walker, walkers, run.Heroes, (figure, hero) => figure.Setup(hero.GetID(), Move));
        Refresh();
    }

    public void SetupFree()
    {
        QuestRun = null;
        Show(isFree: true);
        Look(isBack: false);
        Fill(walker, walkers, new List<QuestHero>(), (_, _) => { });
    }

    /// <summary>They walk until they are back, and are glad then.</summary>
    void Move(Figure figure)
    {
        if (QuestRun is { Completed: true }) figure.Play("Rejoice");
        else figure.Play("Walk", loop: true);
    }

    void Show(bool isFree)
    {
        activeSlot.SetActive(!isFree);
        freeSlot.SetActive(isFree);
    }

    void Look(bool isBack)
    {
        if (looksBack != isBack)
        {
            looksBack = isBack;
            foreach (var figure in walkers) figure.Do(Move);
        }
        ground.Sprite = Sprites.Find(isBack ? "card-selected" : "hud-panel");
        filler.Fill!.Object.Require<Image>().Sprite = Sprites.Find(isBack ? "progress-fill-done" : "progress-fill");
        timeText.Color = Theme.Current.Colour(isBack ? "leaf-text" : "cream");
    }

    protected override void EachFrame()
    {
        if (QuestRun != null && !looksBack) Refresh();
    }

    void Refresh()
    {
        var run = QuestRun!;
        Look(run.Completed);
        if (run.Completed) timeText.SetLocalize("Ready");
        else timeText.SetLocalize(run.Timer!.Remaining);
        filler.Value = run.Completed ? 1 : 1 - (float)(run.Timer!.Remaining.TotalSeconds / run.QuestInstance.Quest.CompletionTime);
    }

    void OnTap()
    {
        if (QuestRun is not { } run)
        {
            InfoText.Instance.ShowInfoLocalizedText("QuestChoosePlace", 2);
            return;
        }
        var quest = run.QuestInstance.Quest;
        if (!run.Completed) UIController.Instance.OpenRushWindow(LocalizationRepository.GetText(quest.GetID()), quest.GetID(), run.Timer!, quest.CompletionTime, run.Rush);
        else if (InventoryController.Instance.IsComponentOnMaxAmount(quest.Component)) Wait(quest.Component);
        else QuestController.Instance.ClaimQuestRun(run);
    }

    /// <summary>There is no room for what they bring: they shake their heads, and the full store shows itself.</summary>
    void Wait(string component)
    {
        InfoText.Instance.Refuse(LocalizationRepository.GetText("InventoryFull", LocalizationRepository.GetText("MakeRoomForFinds")), component);
        QuestController.Instance.NoRoomFor(component);
    }
}
