namespace NSCopperKettle.View;

using NSCopperKettle.Base;

/// <summary>Lets its object outlive the scene. A second one of the same name goes at once; only the last one registered is compared.</summary>
public sealed class DontDestroyScript : View
{
    static DontDestroyScript? instance;

    protected override void WhenCreated()
    {
        if (instance is { IsAlive: true } && instance.Object.Name == Object.Name)
        {
            Object.Destroy();
            return;
        }
        instance = this;
        Scenes.Persistent.Add(Object);
    }
}
