namespace CopperKettle.Tests.Stories;

using NSCharacterProposal;
using NSCharacterProposal.Save;
using NSCharacterProposal.View;
using NSCopperKettle.Model;
using NSMapCharacter.View;

public sealed class VisitorTests : StoryGame
{
    static CharacterProposalHolder Visitors => CharacterProposalController.Instance.CharacterProposalHolder;
    static CharacterProposalView? Visitor => Scenes.Find<CharacterProposalView>();

    [Fact]
    public void A_visitor_comes_back_after_the_night_tells_her_story_and_leaves()
    {
        Visitors.AddProposal(new CharacterProposalInstance("Virid", "Virid", new KeyStringPair("StartStory", "Virid_Intro")));
        Game.Run(25);
        Game.CloseAndPlayOn(TimeSpan.FromHours(8));
        Game.OpenShop();
        Game.Run(2);
        Game.Tap(Visitor!.Require<MapCharacterView>().CharacterBubble.GetBuyButton().Object);
        Game.Until(() => IsTold, "her story");
        Read(() => Game.Press(Key.Enter), button => Game.Tap(button.Object));
        Assert.Empty(Visitors.InShop);
        Game.Until(() => Visitor == null, "her way home");
        Assert.True(IsShopOpen);
    }

    [Fact]
    public void A_visitor_whose_story_does_not_load_keeps_nobody_from_the_shop()
    {
        Visitors.AddProposal(new CharacterProposalInstance("Virid", "Virid", new KeyStringPair("StartStory", "Nowhere")));
        Game.Run(25);
        for (var asked = 0; asked < 2; asked++)
        {
            Game.Tap(Visitor!.Require<MapCharacterView>().CharacterBubble.GetBuyButton().Object);
            Game.Until(() => Game.IsShown("StoryDownloadWindow/error"), "the failure");
            Game.Tap("StoryDownloadWindow/errorCloseButton");
            Game.Run(1);
            Assert.True(IsShopOpen);
        }
        Assert.Single(Visitors.InShop);
    }
}
