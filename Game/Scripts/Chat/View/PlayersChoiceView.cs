namespace NSChat.View;

using System.Globalization;
using NSChat.Model;
using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSGallery;
using NSGallery.View;

/// <summary>What the player could write, or a picture to look at.</summary>
public sealed class PlayersChoiceView : UIView
{
    [Authored] Label choisesText, priceText;
    [Authored] PriceButton letter;
    [Authored, Optional] GalleryPicture? thumbnail;
    Chat chat = null!;
    Story story = null!;
    Storybit? storybit;
    string playersChoice = "", emoji = "";

    protected override void WhenCreated() => ChatController.Instance.Attach(this);

    public void Setup(Chat chat, Story story, Storybit storybit, string playersChoice, string emoji)
    {
        (this.chat, this.story, this.storybit, this.playersChoice, this.emoji) = (chat, story, storybit, playersChoice, emoji);
        priceText.Text = storybit.EnergyPrice.ToString(CultureInfo.InvariantCulture);
        if (storybit.IsPhoto) thumbnail?.Setup(GalleryItemRepository.Instance.GetByID(playersChoice)?.ThumbnailPath);
        else choisesText.SetLocalize(playersChoice);
        OnChatEnergyUpdated(ChatController.Instance.ChatHolder.Energy);
    }

    [ObserverMethod]
    void OnChatEnergyUpdated(int energy)
    {
        if (storybit != null) letter.SetAffordable(energy >= storybit.EnergyPrice, priceText);
    }

    void OnTap() => ChatController.Instance.BuyStorybit(chat, story, storybit!, playersChoice, emoji);
}
