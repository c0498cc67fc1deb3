namespace NSWorker.View;

using System.Collections;
using NSAddressables;
using NSCopperKettle.Base;
using NSCounter;
using NSMap.View;
using NSMapCharacter.View;
using NSTutorial;

/// <summary>The workshops' people go by in the street, stop at the open door, and wave.</summary>
public sealed class PassersBy : View
{
    const float GreetSeconds = 2.6f;

    /// <summary>Who goes by changes nothing that the game draws lots for.</summary>
    readonly Random dice = new();

    protected override void WhenStarted() => Run(Street());

    IEnumerator Street()
    {
        yield return Wait.Seconds(1);
        for (var next = dice.Next(3); ; next++)
        {
            var people = WorkerRepository.Instance.GetAll();
            if (TutorialController.Instance.TutorialHolder.IsFinished && people.Length > 0) Send(people[next % people.Length].GetID());
            yield return Wait.Seconds(35 + 30 * dice.NextDouble());
        }
    }

    void Send(string name) => AddressablesController.Instance.GetPrefab(name + "_Chibi", template =>
    {
        if (!IsAlive || template == null) return;
        // The door where two streets meet: she comes by one, stops before the doorstep, and goes by the other.
        var ways = MapView.Instance.ShopPaths.GroupBy(path => path.ShopEntrance).MaxBy(door => door.Count())!.ToArray();
        var from = dice.Next(ways.Length);
        var walker = MapView.Instance.Put(template, ways[from].SpawnPosition).Require<MapCharacterView>();
        walker.CharacterName = name;
        walker.Run(walker.MoveTo(ways[from].PathToShop[..^1], () =>
        {
            walker.TurnTo(CounterController.Instance.CounterHolder.TileGrid);
            walker.Run(walker.WaitTime(GreetSeconds, () => walker.ExitMap(ways[(from + 1) % ways.Length].ExitPath[1..])));
            walker.Gesture("Greet");
        }));
    }, () => { });
}
