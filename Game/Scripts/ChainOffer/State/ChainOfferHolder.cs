namespace NSChainOffer.Save;

public sealed class ChainOfferHolder;
