namespace NSSeasonPass.Save;

public sealed class SeasonPassHolder;
