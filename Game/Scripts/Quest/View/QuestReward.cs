namespace NSQuest.View;

using NSCopperKettle.Base;

/// <summary>Something that was brought home, counted as it is unpacked.</summary>
public sealed class QuestReward : UIView
{
    [Authored] Image image;
    [Authored] Label text, rewardName;

    public void Setup(string id, long amount)
    {
        image.LoadSprite(id);
        rewardName.SetLocalize(id, $"{amount}");
        Tween.KillAll(text);
        Tween.Count(text, 0, amount, Theme.Current.Seconds("countUp"), now => text.Text = now.ToFormattedString()).Delay(0.3f);
        text.Text = "0";
    }
}
