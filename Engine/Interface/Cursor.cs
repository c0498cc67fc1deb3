namespace Hollix;

public enum CursorShape { Arrow, Hand, Text }

/// <summary>What the mouse looks like here: a hand over what can be pressed, a bar over what can be written in.</summary>
public static class Cursor
{
    public static CursorShape Shape
    {
        get
        {
            for (var at = Pointer.Over; at != null; at = at.Parent)
                foreach (var component in at.Components)
                    if (component is InputField) return CursorShape.Text;
                    else if (component is Control control ? control.CanPress : component is IPointerClick { TakesClicks: true } or Drag) return CursorShape.Hand;
            return CursorShape.Arrow;
        }
    }
}
