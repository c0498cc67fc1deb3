namespace NSDateEvent.Save;

public sealed class DateEventHolder;
