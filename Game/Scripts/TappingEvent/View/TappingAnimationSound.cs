namespace NSTappingEvent.View;

/// <summary>What is heard when something begins on the stage. Its animations say when.</summary>
public sealed class TappingAnimationSound : Component
{
    public sealed class StageSounds
    {
        public string id = "";
        public List<AudioClip> clips = [];
    }

    [Authored] List<StageSounds> stageAudioClips;

    void PlaySound(string stageId)
    {
        if (stageAudioClips.Find(stage => stage.id == stageId) is { } stage) SoundController.Instance.PlayAudioClip(stage.clips[Random.Shared.Next(stage.clips.Count)]);
    }
}
