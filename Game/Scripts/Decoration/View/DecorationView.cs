namespace NSDecoration.View;

using NSMapObject.View;

public sealed class DecorationView : FurnitureView
{
    internal override bool HasLevels => false;
}
