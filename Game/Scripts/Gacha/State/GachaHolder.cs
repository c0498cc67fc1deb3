namespace NSGacha.Save;

public sealed class GachaHolder;
