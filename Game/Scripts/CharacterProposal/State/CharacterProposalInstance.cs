namespace NSCharacterProposal.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;

/// <summary>A visitor who comes with a proposal.</summary>
public sealed class CharacterProposalInstance : Model
{
    [Saved] string id = "";
    [Saved] string character = "";
    [Saved] KeyStringPair? proposal;
    [NotSaved] Proposal? made;

    CharacterProposalInstance() { }

    /// <param name="character">Whose figure walks; empty when the id says it.</param>
    /// <param name="proposal">The kind and its arguments.</param>
    public CharacterProposalInstance(string id, string character, KeyStringPair proposal) =>
        (this.id, this.character, this.proposal) = (id, character, proposal);

    public override string GetID() => id;
    public string Character => character;
    public string PrefabId => (character.Length > 0 ? character : id) + "_Chibi";

    /// <summary>None when nobody knows the kind.</summary>
    public Proposal? ProposalInstance => made ??= Property.CreateKnown<Proposal>(proposal, id);
}
