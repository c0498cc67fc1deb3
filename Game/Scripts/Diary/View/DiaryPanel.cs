namespace NSDiary.View;

using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSCustomer;
using NSDiary.Model;
using NSDiary.Save;
using NSGallery;

/// <summary>Everybody the player can grow close to: favourites first, then who is closest, then who isn't met yet.</summary>
public sealed class DiaryPanel : PanelView
{
    const string Workers = "Worker";
    /// <summary>She has been in the shop since the first hour, and is found with those who work there.</summary>
    const string Virid = "Virid";

    [Authored] TabBar tabs;
    [Authored] OnOffButton exoticTab, goldTab, silverTab, workersTab;
    [Authored] Dot exoticDot, goldDot, silverDot, workersDot;
    [Authored] GirlCard girlCard;
    readonly List<GirlCard> girlCards = [];
    string shown = "";

    static Girls Girls => DiaryController.Instance.Girls;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        DiaryController.Instance.Attach(this);
        // Those whom a newcomer knows already come first.
        Add(workersTab, workersDot, Workers);
        Add(silverTab, silverDot, "Silver Rank");
        Add(goldTab, goldDot, "Gold Rank");
        Add(exoticTab, exoticDot, "Exotic Rank");
        Dot.On(BottomMenu.Instance, "diary").Ask(() => DiarySign.Of(Girls.GirlInstances));
    }

    void Add(OnOffButton tab, Dot dot, string group)
    {
        tabs.Add(tab, () => Show(group));
        dot.Ask(() => DiarySign.Of(Known(group)));
    }

    static string? RankOf(string id) => CustomersRepository.Instance.GetByID(id)?.Rarity;

    static IEnumerable<GirlInstance> Known(string group) => Girls.GirlInstances.Where(girl =>
        group == Workers ? girl.Girl.Type == Workers || girl.GetID() == Virid : girl.GetID() != Virid && RankOf(girl.GetID()) == group);

    static IEnumerable<Girl> Strangers(string group) => GirlRepository.Instance.GetAll(girl =>
        !Girls.IsUnlocked(girl) && (group == Workers ? girl.Type == Workers : RankOf(girl.GetID()) == group));

    void Show(string group)
    {
        shown = group;
        var known = Known(group).OrderBy(girl => Girls.IsFavorite(girl.GetID())).ThenBy(girl => girl.Affinity).Reverse().ToArray();
        Fill(girlCard, girlCards, known.Select(girl => (girl.Girl, (GirlInstance?)girl)).Concat(Strangers(group).Select(girl => (girl, (GirlInstance?)null))),
            (card, row) => card.Setup(row.Item1, row.Item2));
    }

    [ObserverMethod]
    void OnOpenDiaryPanel()
    {
        Open();
        tabs.Open();
    }

    [ObserverMethod]
    void OnSetFavoriteGirl(string girlId, bool isFavorite)
    {
        if (!IsOpen) return;
        // Somebody else comes under the pointer: a double click would choose her, too.
        Pointer.Renewed(Object);
        Show(shown);
    }

    void OnTapGallery() => GalleryController.Instance.OpenGallery();
}
