namespace NSQuillet;

using NSCopperKettle.Base;

/// <summary>Plays stories. There are none yet: each one is over at once.</summary>
public sealed class QuilletController : MonoController<QuilletController>
{
    public void StartStory(string storyName, bool cancelable) => NotifyAll("OnStoryCompleted", storyName);
}
