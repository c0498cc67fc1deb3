namespace NSNews.View;

using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSNews.Save;

/// <summary>One piece of news, with a gift for readers.</summary>
public sealed class NewsWindow : UIView
{
    [Authored] RawImage rawImage;
    [Authored] Label titleText, infoText;
    [Authored] NewsDates dates;
    [Authored] SceneObject infoButton, claimButton, claimedMark, gift;
    [Authored] ImageText rewardCard;
    readonly List<ImageText> rewardCards = [];
    NewsInstance? news;

    protected override void WhenCreated() => NewsController.Instance.Attach(this);

    public void Setup(NewsInstance news, Texture? texture)
    {
        this.news = news;
        Show();
        var row = news.NewsModel;
        rawImage.Texture = texture;
        rawImage.LoadTexture(row.imageUrl);
        titleText.SetLocalize(news.GetID());
        infoText.SetLocalize(row.infoText);
        dates.Setup(news);
        infoButton.SetActive(row.moreInfoUrl.Length > 0);
        gift.SetActive(row.rewards.Count > 0);
        Fill(rewardCard, rewardCards, row.Rewards, (card, reward) => card.Setup($"x{reward.GetRewardAmount()}", reward.CardSpriteId));
        ShowClaim();
    }

    void ShowClaim()
    {
        var hasGift = news!.NewsModel.rewards.Count > 0;
        claimButton.SetActive(hasGift && !news.Claimed);
        claimedMark.SetActive(hasGift && news.Claimed);
    }

    /// <summary>Until the picture comes, and if it never does, its place is paper.</summary>
    protected override void EachFrame() => rawImage.Color = rawImage.Texture == null ? Theme.Current.Colour("sand") : Color.White;

    [ObserverMethod]
    void OnNewsEnded(NewsInstance ended)
    {
        if (ended == news) Hide();
    }

    void OnTapClaimRewards()
    {
        SoundController.Instance.PlaySound("DailyGift");
        NewsController.Instance.ClaimNewsRewards(news!);
        ShowClaim();
    }

    void OnTapMoreInfo() => NSServer.Server.Instance.OpenWebUrl(news!.NewsModel.moreInfoUrl);
    void OnTapClose() => Hide();
}
