namespace NSGallery.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.View;
using NSGallery.Model;

/// <summary>All pictures the player has earned.</summary>
public sealed class GalleryPanel : PanelView
{
    [Authored] Label unlockedArtText;
    [Authored] ScrollView pictures;
    [Authored] GalleryItemCard galleryItemCard;
    [Authored] GalleryItemView galleryItemView;
    [Authored] OnOffButton allButton, workersButton, adventuresButton;
    [Authored] SceneObject empty;
    readonly List<GalleryItemCard> cards = [];
    List<GalleryItem> items = [];
    GalleryItem? current;
    Action? last;

    static ListModelString[] Groups => GalleryGroupRepository.Instance.GetAll();
    static List<string> AllIds => [.. Groups.SelectMany(group => group.List)];

    protected override void WhenCreated()
    {
        base.WhenCreated();
        GalleryController.Instance.Attach(this);
        allButton.SetupTapAction(OnTapAllUnlocked);
        workersButton.SetupTapAction(OnTapWorkers);
        adventuresButton.SetupTapAction(OnTapAdventures);
    }

    [ObserverMethod]
    void OnOpenGallery()
    {
        Open();
        galleryItemView.Hide();
        var all = AllIds;
        unlockedArtText.Text = $"{Earned(all).Count}/{all.Count}";
        (last ?? OnTapAllUnlocked)();
    }

    void OnTapAllUnlocked() => Press(allButton, OnTapAllUnlocked, AllIds);
    void OnTapWorkers() => Press(workersButton, OnTapWorkers, ListOf("Workers"));
    void OnTapAdventures() => Press(adventuresButton, OnTapAdventures, ListOf("Adventures"));

    static List<string> ListOf(string group) => GalleryGroupRepository.Instance.GetByID(group)?.List ?? [];

    static List<GalleryItem> Earned(List<string> ids) =>
        [.. ids.Select(GalleryItemRepository.Instance.GetByID).OfType<GalleryItem>().Where(GalleryController.Instance.IsUnlocked)];

    void Press(OnOffButton button, Action again, List<string> ids)
    {
        last = again;
        foreach (var other in new[] { allButton, workersButton, adventuresButton })
            if (other == button) other.SetOn();
            else other.SetOff();
        items = Earned(ids);
        Fill(galleryItemCard, cards, items, (card, item) => card.Setup(item, () => ShowGalleryItem(item)));
        pictures.VerticalPosition = 1;
        empty.SetActive(items.Count == 0);
    }

    public void ShowGalleryItem(GalleryItem item)
    {
        current = item;
        galleryItemView.Setup(item, items.Count > 1 ? Browse : null);
    }

    void Browse(int step) => ShowGalleryItem(items[(items.IndexOf(current!) + step + items.Count) % items.Count]);

    /// <summary>Whatever led here is still open.</summary>
    protected override void OnTapClose() => Close();
}
