namespace NSIAP.Save;

public sealed class PrerequisiteOfferHolder;
public sealed class MonthlyOfferHolder;
public sealed class TimeLimitedOfferHolder;
public sealed class CollectionOffersHolder;
