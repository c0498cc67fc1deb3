namespace Hollix;

/// <summary>
/// Where sound comes out. The host has one for the window; without one nothing is heard and everything takes as long as if it were.
/// </summary>
public interface IAudioDevice : IDisposable
{
    /// <summary>Called when the first sound is played. From then on the device asks <see cref="Mixer.Read"/> for what it needs.</summary>
    void Start();
}
