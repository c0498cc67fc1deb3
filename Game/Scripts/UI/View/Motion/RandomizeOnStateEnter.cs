namespace NSCopperKettle.View;

/// <summary>Draws a number each time its clip begins, so that one of several variants follows.</summary>
public sealed class RandomizeOnStateEnter : StateBehaviour
{
    public string parameterName = "random";
    public int count = 3;

    // Not the game's own chance: what the cat does must not change what a wish brings.
    protected override void WhenEntered(Animator animator) => animator.SetInt(parameterName, Random.Shared.Next(1, count + 1));
}
