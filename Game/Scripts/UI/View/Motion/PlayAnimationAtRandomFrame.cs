namespace NSCopperKettle.View;

using NSCopperKettle.Base;

/// <summary>Copies of one looping animation don't move in step.</summary>
public sealed class PlayAnimationAtRandomFrame : View
{
    protected override void WhenStarted() => Require<Animator>().Replay(Chance.Value);
}
