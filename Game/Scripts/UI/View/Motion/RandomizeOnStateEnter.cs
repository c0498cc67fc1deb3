namespace NSCopperKettle.View;

/// <summary>Draws a number each time its clip begins, so that one of several variants follows.</summary>
public sealed class RandomizeOnStateEnter : StateBehaviour
{
    public string parameterName = "random";
    public int count = 3;

    protected override void WhenEntered(Animator animator) => animator.SetInt(parameterName, Chance.Range(1, count + 1));
}
