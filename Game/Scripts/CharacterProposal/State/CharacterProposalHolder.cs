namespace NSCharacterProposal.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;

public sealed class CharacterProposalHolder;

/// <summary>Base of what a visitor may propose.</summary>
public abstract class Proposal(string args) : Property(args);
