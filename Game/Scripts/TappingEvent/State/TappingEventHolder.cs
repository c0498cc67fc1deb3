namespace NSTappingEvent.Save;

public sealed class TappingEventHolder;
