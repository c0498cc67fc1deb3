namespace NSQuillet.Model;

using NSCopperKettle.Base;
using Quillet;

/// <summary>The storyteller's settings. They come with the tables, so that they can change without a new version of the game.</summary>
public sealed class QuilletConfiguration : Model
{
    public string id = "";
    public StorySettings settings = new();

    public override string GetID() => id;
}
