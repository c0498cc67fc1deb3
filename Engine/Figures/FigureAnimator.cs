namespace Hollix;

using System.Numerics;

/// <summary>
/// Steers the figure on its object, or below it, by an animator's words: "X" and "Y" are the direction it walks in, the trigger
/// "Idle" stops it, and every other trigger is a movement of the figure or a clip.
/// </summary>
public sealed class FigureAnimator : Animator
{
    Figure? figure;

    Figure? Body => figure is { IsAlive: true } ? figure : figure = Object.First<Figure>();

    protected override void EachFrame()
    {
        base.EachFrame();
        if (Body is { } body) body.Heading = new Vector2(GetFloat("X"), GetFloat("Y"));
    }

    public override void SetTrigger(string name)
    {
        base.SetTrigger(name);
        if (Body is not { } body) return;
        if (name != "Idle")
        {
            body.Play(name);
            return;
        }
        SetFloat("X", 0);
        SetFloat("Y", 0);
        body.Heading = Vector2.Zero;
    }
}
