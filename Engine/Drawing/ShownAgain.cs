namespace Hollix;

using System.Numerics;
using SkiaSharp;

/// <summary>Draws other parts of the interface once more, in front of what lies over them.</summary>
public sealed class ShownAgain : Graphic
{
    readonly DrawList steps = new();

    /// <summary>On a canvas.</summary>
    public SceneObject[] Parts { get; set; } = [];

    public override bool Hit(Vector2 local) => false;

    /// <summary>Each picture of the screen begins with this question.</summary>
    internal override SKRectI? PlaceOnScreen
    {
        get
        {
            steps.Fill(Array.FindAll(Parts, part => part.Active), []);
            return steps.Reach;
        }
    }

    private protected override int ContentVersion
    {
        get
        {
            var version = new HashCode();
            foreach (ref var step in steps.Steps) version.Add((step.Component, step.Version, step.Matrix, step.Size, step.Opacity));
            return version.ToHashCode();
        }
    }

    protected internal override void Draw(Painter painter)
    {
        steps.Draw(painter);
        foreach (ref var step in steps.Steps)
            if (step.NeedsRedraw) painter.DrawAgain();
    }
}
