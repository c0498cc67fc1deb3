namespace NSCopperKettle.View.Animation;

/// <summary>Draws the number "random" each time its group of clips is entered.</summary>
public sealed class RandomAnimation : StateBehaviour
{
    public int count = 1;

    protected override void WhenEntered(Animator animator) => animator.SetInt("random", Chance.Range(1, count + 1));
}
