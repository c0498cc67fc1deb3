namespace NSCopperKettle.Model;

using System.Collections;

/// <summary>
/// On a saved timer that ends on a date (midnight, the end of a fair, of what was paid for) and not after a while. Where the clock was wrong,
/// its owner says in <see cref="Timer.Resume"/> how far away that date can be; all other timers are moved.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class DatedAttribute : Attribute;

/// <summary>The computer's clock ran ahead when the player saved, and is right again.</summary>
public static class WrongClock
{
    /// <summary>What runs has as much time left as it had then.</summary>
    public static void MoveBack(object saved, TimeSpan ahead)
    {
        foreach (var field in Json.FieldsOf(saved.GetType()))
            switch (field.GetValue(saved))
            {
                case Timer timer:
                    if (timer.Initialized && !field.IsDefined(typeof(DatedAttribute), false)) timer.ReduceBy(ahead);
                    break;
                case null or string or ValueType:
                    break;
                case IEnumerable list:
                    foreach (var item in list)
                        if (item is not (null or string or ValueType)) MoveBack(item, ahead);
                    break;
                case { } part:
                    MoveBack(part, ahead);
                    break;
            }
    }
}
