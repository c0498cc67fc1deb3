namespace NSQuest.View;

using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSQuest.Save;

/// <summary>Somebody who rests, until she doesn't.</summary>
public sealed class HeroRestingCard : UIView
{
    [Authored] Image icon;
    [Authored] Label heroName;
    [Authored] TimerTextView timerTextView;
    QuestHero? hero;

    public void Setup(QuestHero hero)
    {
        this.hero = hero;
        icon.LoadSprite(hero.GetID());
        heroName.SetLocalize(hero.GetID());
        timerTextView.Setup(hero.Timer!);
        Show();
    }

    protected override void EachFrame()
    {
        if (hero is not { Resting: true }) Hide();
    }
}
