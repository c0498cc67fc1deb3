namespace NSQuest.Save;

using NSCopperKettle.Model;

/// <summary>A party on its way.</summary>
public sealed class QuestRun
{
    [Saved] string questId = "";
    [Saved] Timer? timer;
    [Saved] List<string> heroes = [];

    QuestRun() { }

    public QuestRun(string questId, IEnumerable<QuestHero> party, TimeSpan time)
    {
        this.questId = questId;
        heroes = [.. party.Select(hero => hero.GetID())];
        timer = Timer.For(time);
    }

    public Timer? Timer => timer;
    public bool Includes(QuestHero hero) => heroes.Contains(hero.GetID());
}
