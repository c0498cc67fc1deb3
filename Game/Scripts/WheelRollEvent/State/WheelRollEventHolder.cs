namespace NSWheelRollEvent.Save;

public sealed class WheelRollEventHolder;
