namespace NSFairs.View;

using System.Globalization;
using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSReward.Model;
using NSServer;
using NSServer.Model;

/// <summary>A shop in a ranking: where it stands, how far it has come, what it will get.</summary>
public abstract class RankingCard : UIView
{
    [Authored] Image backgroundImage, arrow;
    [Authored] Label placeText, placeChangeText, nameText, scoreText;
    [Authored] ImageText reward;
    readonly List<ImageText> rewards = [];

    /// <summary>Who stood where when the player looked last.</summary>
    protected abstract List<string> SeenBefore { get; }
    protected abstract List<Reward> RewardsOf(int place);

    /// <param name="place">From 0.</param>
    public void Setup(LeaderboardPlayer player, int place, string backgroundImageId)
    {
        Show();
        backgroundImage.LoadSprite(backgroundImageId);
        placeText.Text = Plain(place + 1);
        nameText.Text = Server.Player is { } me && me.GetID() == player.playerId ? me.ShownName : player.name ?? "";
        scoreText.Text = Plain(player.score);
        // Nobody gets a prize for nothing.
        Fill(reward, rewards, player.score > 0 ? RewardsOf(place) : [], (item, each) => item.Setup(Plain(each.GetRewardAmount()), each.CardSpriteId));
        var before = SeenBefore.IndexOf(player.playerId ?? "");
        ShowChange(before < 0 ? 0 : before - place);
    }

    void ShowChange(int up)
    {
        placeChangeText.Object.SetActive(up != 0);
        arrow.Object.SetActive(up != 0);
        if (up == 0) return;
        placeChangeText.Text = Plain(Math.Abs(up));
        arrow.LoadSprite(up > 0 ? "icon-place-up" : "icon-place-down");
        placeChangeText.Color = ColorRepository.Of(up > 0 ? "Green" : "MissingCurrency");
    }

    static string Plain(long number) => number.ToString(CultureInfo.InvariantCulture);
}
