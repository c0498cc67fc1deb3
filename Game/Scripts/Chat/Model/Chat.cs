namespace NSChat.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSGallery.Model;

/// <summary>All letters of one heroine.</summary>
[ShownById(HasPicture = false)]
public sealed class Chat : Model
{
    [TextKey] public string girlId = "";
    public Story[] stories = [];

    public override string GetID() => girlId;
    public string GirlId => girlId;
    public List<Story> Stories => [.. stories];
}

[ShownById(HasPicture = false)]
public sealed class Story : PrerequisiteModel
{
    public Storybit[] storybits = [];

    public List<Storybit> Storybits => [.. storybits];
}

/// <summary>What she writes at once, and what the player can answer. The last of a story brings a picture instead.</summary>
public sealed class Storybit : Model
{
    public string id = "";
    public int energyPrice;
    [TextKey] public Message[] girlMessages = [];
    public PlayerChoice[] playerChoices = [];
    [Refers<GalleryItem>] public Message? photoMessage;

    public override string GetID() => id;
    public int EnergyPrice => energyPrice;
    public List<Message> GirlMessages => [.. girlMessages];
    public List<PlayerChoice> PlayerChoices => [.. playerChoices];
    public Message? PhotoMessage => photoMessage;
    public bool IsPhoto => !string.IsNullOrEmpty(photoMessage?.Id);
}

/// <summary>A text of hers or, by its id in the gallery, a picture, with the emojis that can be set on it.</summary>
public sealed class Message : Model
{
    public string id = "";
    [SpriteId] public List<string> emojis = [];

    public override string GetID() => id;
    public string Id => id;
    public List<string> Emojis => [.. emojis];
}

public sealed class PlayerChoice
{
    [TextKey] public string id = "";
    /// <summary>Hers, in answer to it.</summary>
    [SpriteId] public string emoji = "";

    public string Id => id;
    public string Emoji => emoji;
}
