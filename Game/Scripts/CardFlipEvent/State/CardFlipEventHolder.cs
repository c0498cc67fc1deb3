namespace NSCardFlipEvent.Save;

public sealed class CardFlipEventHolder;
