namespace NSCounter.View;

using NSMapObject.View;

public sealed class CounterView : FurnitureView;
