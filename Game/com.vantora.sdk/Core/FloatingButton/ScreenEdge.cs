namespace Vantora.FloatingButton;

public enum ScreenEdge
{
    Left,
    Right,
    Top,
    Bottom,
}

/// <summary>Where a dropped button docks: the edge, how far along it (0 to 1), and the docked centre.</summary>
public readonly record struct EdgeSnapResult(ScreenEdge Edge, float ProportionalOffset, float X, float Y);
