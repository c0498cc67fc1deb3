namespace NSCharacterProposal.Save;

using NSCopperKettle.Save;
using NSMap.View;

/// <summary>Visitors in the shop, and those who wait until their like has left it.</summary>
public sealed class CharacterProposalHolder : ShopHolder<CharacterProposalInstance>
{
    public CharacterProposalInstance? GetProposalInstance(string id) => inShop.Concat(outOfShop).FirstOrDefault(p => p.GetID() == id);

    public void AddProposal(CharacterProposalInstance instance)
    {
        AddToOutOfShop(instance);
        SendCharacterProposal(instance);
    }

    public void SendCharacterProposal(CharacterProposalInstance instance)
    {
        if (MapView.Instance.IsProposalCharacterInShop(instance.GetID())) return;
        MoveInShop(instance);
        CharacterProposalController.Instance.SendCharacterProposal(instance);
    }

    public void RemoveProposal(Proposal proposal)
    {
        if (inShop.Find(p => p.ProposalInstance == proposal) is { } done) RemoveFromShop(done);
    }

    public void RemoveOldBunnies() => inShop.RemoveAll(p => p.Character is "" or "Bunny");

    /// <summary>Whoever was in the shop when the game was closed is there again.</summary>
    public void Reinstance()
    {
        foreach (var instance in InShop)
            if (!MapView.Instance.IsProposalCharacterInShop(instance.GetID())) CharacterProposalController.Instance.SpawnCharacterProposal(instance);
    }

    public void MapCharacterDestroyed(string characterName)
    {
        if (outOfShop.Find(p => p.GetID() == characterName) is { } next) SendCharacterProposal(next);
    }
}
