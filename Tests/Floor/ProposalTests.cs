/*
 * Follows story visitors from their arrival to the tap that starts their story, and across a
 * restart of the game. Visitors are added to the holder, the game runs, and an Ear attached to the
 * controller notes who has become ready. The holder's lists show who is waiting or inside, while
 * the views show which figures are in the scene.
 */
namespace CopperKettle.Tests.Floor;

using NSCharacterProposal;
using NSCharacterProposal.Save;
using NSCharacterProposal.View;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSMap.View;
using NSMapCharacter.View;

public class ProposalTests
{
    /// <summary>
    /// Collects the ids in the order of the announcements, so a test can wait for a certain number
    /// of them.
    /// </summary>
    sealed class Ear : IObserver
    {
        public readonly List<string> Ready = [];
        [ObserverMethod] void OnProposalReady(CharacterProposalInstance visitor) => Ready.Add(visitor.GetID());
    }

    static CharacterProposalHolder Visitors => CharacterProposalController.Instance.CharacterProposalHolder;
    static CharacterProposalInstance Visitor(string id, string character) => new(id, character, new KeyStringPair("StartStory", "Virid_Intro"));
    static CharacterProposalView[] Views => [.. Hollix.Scenes.All<CharacterProposalView>()];

    static Ear Listen()
    {
        var ear = new Ear();
        CharacterProposalController.Instance.Attach(ear);
        return ear;
    }

    [Fact]
    public void She_walks_in_is_pressed_tells_her_story_and_makes_room_for_the_next()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        var ear = Listen();
        Visitors.AddProposal(Visitor("Virid", "Virid"));
        // The same id with another character must not make a second visitor.
        Visitors.AddProposal(Visitor("Virid", ""));
        Assert.Single(Visitors.All);
        game.Until(() => ear.Ready.Count == 1, "her arrival");
        game.Run(0.3);
        game.Tap(Views[0].Require<MapCharacterView>().CharacterBubble.GetBuyButton().Object);
        game.SkipStory();
        Assert.Empty(Visitors.InShop);
        Assert.True(MapView.Instance.IsProposalCharacterInShop("Virid"));
        // The first figure is still inside, although her proposal has left the list, so the
        // newcomer has to wait outside.
        Visitors.AddProposal(Visitor("Virid", "Virid"));
        Assert.Single(Visitors.OutOfShop);
        game.Until(() => ear.Ready.Count == 2, "the next one");
        Assert.Single(Views);
    }

    [Fact]
    public void Visitors_are_there_again_after_a_new_start_but_for_the_bunny()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        // Only the first returns after the restart; the bunny and the visitor without a character
        // don't.
        foreach (var (id, character) in ((string, string)[])[("Virid", "Virid"), ("Event", "Bunny"), ("Maren", "")]) Visitors.AddToShop(Visitor(id, character));
        game.CloseAndPlayOn();
        game.OpenShop();
        game.Until(() => Views.Length == 1, "the visitor");
        game.Run(0.1);
        Assert.Equal("Virid", Assert.Single(Visitors.InShop).GetID());
        var ear = Listen();
        Views[0].EnterShopAndWalkToCounter();
        // No time is run before this check, so the visitor must announce herself at once.
        Assert.Equal(["Virid"], ear.Ready);
        Assert.True(Views[0].Require<MapCharacterView>().IsNextToCounter());
    }
}
