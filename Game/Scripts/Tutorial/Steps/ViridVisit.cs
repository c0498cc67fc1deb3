namespace NSTutorial.Model;

using NSCharacterProposal;
using NSCharacterProposal.Save;
using NSCharacterProposal.View;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCustomer;
using NSDiary;
using NSMap.View;
using NSMapCharacter;
using NSMapCharacter.View;
using NSTutorial.View;

// Virid has something to say.

public sealed class Quests_08_Story_tut_09 : TutorialStep
{
    public Quests_08_Story_tut_09() => GoOn<Quests_09_ViridScene>();
}

/// <summary>The shop is hers alone: whoever else is there goes.</summary>
public sealed class Quests_09_ViridScene : TutorialStep
{
    const string ViridId = Quests_02_HireVirid.ViridId, MarloId = "Marlo", ViridIntroStoryId = "Virid_Intro";

    MapCharacterView? hiddenMarlo;

    public Quests_09_ViridScene() => OnceInShop(Begin);

    static CharacterProposalHolder Visitors => CharacterProposalController.Instance.CharacterProposalHolder;
    static CharacterProposalInstance? Visit => Visitors.GetProposalInstance(ViridId);

    void Begin()
    {
        Quests_02_HireVirid.EnsureViridIsQuestHero();
        Hear(CharacterProposalController.Instance);
        Hear(MapCharacterController.Instance);
        foreach (var customer in CustomerController.Instance.Customers.ReadyToBuy) CustomerController.Instance.Customers.RemoveReadyToBuy(customer);
        foreach (var walker in Scenes.All<MapCharacterView>().ToArray()) OnMapCharacterCreated(walker);
        Lead(new Way(Place.Bubble(ViridId)) { Waits = () => !IsReady });
        Invite();
    }

    static bool IsReady => Scenes.All<CharacterProposalView>()
        .Any(view => view.Require<MapCharacterView>() is { CharacterName: ViridId } walker && walker.CharacterBubble.GetBuyButton().Object.Active);

    /// <summary>Again, should she have left without a word.</summary>
    void Invite() => When(() => !MapView.Instance.IsProposalCharacterInShop(ViridId), () =>
    {
        if (Visit is { } visit) Visitors.SendCharacterProposal(visit);
        else Visitors.AddProposal(new CharacterProposalInstance(ViridId, ViridId, new KeyStringPair("StartStory", ViridIntroStoryId)));
        When(() => MapView.Instance.IsProposalCharacterInShop(ViridId), Invite);
    });

    [ObserverMethod]
    void OnMapCharacterCreated(MapCharacterView walker)
    {
        if (walker.Object.Get<CharacterProposalView>() is { } visitor && walker.CharacterName == ViridId) visitor.EnterShopAndWalkToCounter();
        else if (walker.CharacterName == MarloId) (hiddenMarlo = walker).Object.SetActive(false);
        else walker.DestroyMapCharacter();
    }

    [ObserverMethod]
    void OnProposalCompleted(Proposal proposal)
    {
        if (Scenes.All<CharacterProposalView>().Any() && Visit != null) return;
        hiddenMarlo?.Object.SetActive(true);
        GoOn<Quests_10_Story_tut_10>();
        if (GirlRepository.Instance.GetByID(ViridId)?.Stories.FirstOrDefault() is { } story) DiaryController.Instance.StoryRead(story);
    }
}

public sealed class Quests_10_Story_tut_10() : DialogueStep<Gacha_01_Pull>(DialogueSceneId)
{
    public const string DialogueSceneId = "tut_07_shop";

    protected override void Afterwards() => Tutorial.TutorialHolder.RemoveLockButton(typeof(TutorialLockButtonGacha));
}
