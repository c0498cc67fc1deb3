namespace NSDiary.Model;

using NSCopperKettle.Model;

/// <summary>A page of the diary.</summary>
[ShownById(HasPicture = false)]
public sealed class Girl : PrerequisiteModel
{
    [TextKey] public string type = "";
    [Refers<Gift>] public string[] giftIds = [];
    [StoryName, TextKey] public Story[] stories = [];

    public string Type => type;
    public List<string> GiftIds => [.. giftIds];
    public List<Story> Stories => [.. stories];
}

/// <summary>What she tells when its conditions are met. The id is the script's name.</summary>
public sealed class Story : PrerequisiteModel
{
    [SpriteId] public string type = "";

    public string Type => type;
}
