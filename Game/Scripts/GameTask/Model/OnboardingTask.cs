namespace NSGameTask.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;

/// <summary>A step of the chain that leads a new shop on; the table's order is the chain's.</summary>
public sealed class OnboardingTask : Model
{
    [Refers<GameTask>] public string id = "";
    [SpriteId] public string spriteId = "";

    public override string GetID() => id;
    public GameTask? GameTask => GameTaskRepository.Instance.GetByID(id);
}
