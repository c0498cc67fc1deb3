namespace NSQuest.View;

using System.Numerics;
using NSCopperKettle.Base;
using NSQuest.Model;

/// <summary>The sea: one island lies in the middle, its neighbours wait at the edges. Arrows and a swipe lead to the next.</summary>
public sealed class SnapToIsland : UIView, IPointerDrag, IPointerScroll
{
    /// <summary>Seconds without a step of the wheel.</summary>
    const double BetweenSweeps = 0.15;

    [Authored] RectTransform islandHolder;
    [Authored] IslandCard islandCard;
    [Authored] RectTransform commingSoonIsland, places;
    [Authored] Button leftArrow, rightArrow;
    [Authored] Label islandName;
    [Authored] Image dot;
    [Authored] float snapForce = 10, minScrollDistance = 90, islandWidth = 1260;
    /// <summary>An island further away lies lower.</summary>
    [Authored] float neighbourDrop = 46;
    /// <summary>From the middle to the end of the words on the cloud behind the last island.</summary>
    [Authored] float cloudReach = 956;
    /// <summary>By so much of its way it sinks as it drifts nearer.</summary>
    [Authored] float cloudDrop = 0.86f;
    readonly List<IslandCard> islandCards = [];
    readonly List<Image> dots = [];
    Island[] islands = [];
    int current;
    float dragged;
    double lastScrolled;
    bool isDragging;

    protected override void WhenCreated()
    {
        islands = [.. IslandRepository.Instance.GetAll()];
        Fill(islandCard, islandCards, islands, (card, island) => card.Setup(island));
        Fill(dot, dots, islands, (_, _) => { });
        commingSoonIsland.Object.SetActive(true);
    }

    /// <summary>The places hear of their quests when all of them are there.</summary>
    protected override void WhenStarted() => ShowIsland();

    protected override void WhenEnabled()
    {
        isDragging = false;
        islandHolder.AnchoredPosition = new Vector2(-islandWidth * current, 0);
        PlaceIslands();
        if (islandName.Text.Length > 0) ShowIsland();
    }

    protected override void WhenResized() => PlaceIslands();

    void ShowIsland()
    {
        islandName.SetLocalize(islands[current].GetID());
        leftArrow.Interactable = current > 0;
        rightArrow.Interactable = current < islands.Length - 1;
        for (var i = 0; i < dots.Count; i++) dots[i].Sprite = Sprites.Find(i == current ? "page-dot-on" : "page-dot");
        QuestController.Instance.SetQuestsForIsland(islands[current]);
    }

    void GoTo(int island)
    {
        island = Math.Clamp(island, 0, islands.Length - 1);
        if (island == current) return;
        current = island;
        ShowIsland();
    }

    /// <summary>The island on which that quest is.</summary>
    public void GoToQuest(string questId) => GoTo(Array.FindIndex(islands, island => island.Quests.Contains(questId)));

    void OnTapLeft() => GoTo(current - 1);
    void OnTapRight() => GoTo(current + 1);

    protected override void EachFrame()
    {
        var (at, target) = (islandHolder.AnchoredPosition.X, -islandWidth * current);
        if (isDragging || at == target) return;
        at += (target - at) * Math.Clamp(snapForce * FrameTime.UnscaledDelta, 0, 1);
        islandHolder.AnchoredPosition = new Vector2(MathF.Abs(target - at) < 0.5f ? target : at, 0);
        PlaceIslands();
    }

    void PlaceIslands()
    {
        // The places lie on the island that is shown.
        places.AnchoredPosition = islandHolder.AnchoredPosition + new Vector2(islandWidth * current, 0);
        for (var i = 0; i <= islandCards.Count; i++)
        {
            // In narrow windows the cloud drifts nearer, and below the last place's name, until its words can be read.
            var nearer = i < islandCards.Count ? 0 : Math.Max(0, cloudReach - Rect.Size.X / 2);
            var x = i * islandWidth - nearer;
            var away = Math.Min(1, MathF.Abs(x + islandHolder.AnchoredPosition.X) / islandWidth);
            (i < islandCards.Count ? islandCards[i].Rect : commingSoonIsland).AnchoredPosition = new Vector2(x, 30 - neighbourDrop * away - cloudDrop * nearer);
        }
    }

    void IPointerDrag.DragStarted(PointerEvent e) => (isDragging, dragged) = (true, 0);

    void IPointerDrag.Dragged(PointerEvent e)
    {
        dragged += (Rect.FromScreen(e.Position) - Rect.FromScreen(e.Position - e.Movement)).X;
        islandHolder.AnchoredPosition = new Vector2(-islandWidth * current + dragged, 0);
        PlaceIslands();
    }

    void IPointerDrag.DragEnded(PointerEvent e)
    {
        isDragging = false;
        var steps = (int)MathF.Round(-dragged / islandWidth);
        GoTo(current + (steps == 0 && MathF.Abs(dragged) > minScrollDistance ? -Math.Sign(dragged) : steps));
    }

    /// <summary>A touchpad tells one sweep in many small steps, without a pause: they all mean the next island.</summary>
    void IPointerScroll.Scrolled(PointerEvent e)
    {
        var pause = FrameTime.UnscaledNow - lastScrolled;
        lastScrolled = FrameTime.UnscaledNow;
        if (pause > BetweenSweeps) GoTo(current + Math.Sign(e.Wheel.X - e.Wheel.Y));
    }
}
