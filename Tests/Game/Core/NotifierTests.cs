/*
 * Checks how a Notifier delivers an event: it finds handlers by name, calls the attached observers
 * in the order of their places, and stops when one throws or when enough have consumed the event.
 * The listeners write their names into one static list, so the list shows both who was called and
 * in which order. Notify is the short way to NotifyAll for the tests.
 */
namespace CopperKettle.Tests.Core;

using NSCopperKettle.Base;

public class NotifierTests
{
    static readonly List<string> heard = [];

    class Listener(string name) : IObserver
    {
        [ObserverMethod] protected void OnShared() => heard.Add(name);
        [ObserverMethod] void OnPrivate() => heard.Add(name);
        [ObserverMethod] public void OnPublic() => heard.Add(name);
        [ObserverMethod] void OnLong(long value) => heard.Add($"{name}{value}");
        /// <summary>
        /// The returned flag is what NotifyCount and NotifyOne count towards their limit.
        /// </summary>
        [ObserverMethod] ConsumeFlag OnAsk() { heard.Add(name); return ConsumeFlag.CONSUME; }
        [ObserverMethod] void OnFail() => throw new InvalidOperationException(name);
    }

    sealed class Child(string name) : Listener(name);

    sealed class Known(string id) : Model, IObserver
    {
        public override string GetID() => id;
        [ObserverMethod] void OnShared() => heard.Add(id);
    }

    sealed class Gone : Component, IObserver
    {
        [ObserverMethod] void OnShared() => heard.Add("gone");
    }

    readonly Notifier notifier = new();

    /// <summary>
    /// xUnit makes a new instance for each test and runs the tests of one class one after another,
    /// so clearing the static list here keeps them apart.
    /// </summary>
    public NotifierTests() => heard.Clear();

    void Notify(string name, params object[] arguments) => notifier.NotifyAll(name, arguments);

    [Fact]
    public void Delivery_follows_attachment_and_fills_freed_places_last_freed_first()
    {
        var all = "ABCDEF".Select(c => new Listener($"{c}")).ToArray();
        foreach (var listener in all[..4]) notifier.Attach(listener);
        // B frees the second place and C the third. E takes the third, freed last, and F the
        // second, which gives A, F, E, D.
        notifier.Detach(all[1]);
        notifier.Detach(all[2]);
        notifier.Attach(all[4]);
        notifier.Attach(all[5]);
        Notify("OnShared");
        Assert.Equal(["A", "F", "E", "D"], heard);
    }

    [Fact]
    public void Only_non_public_handlers_that_the_class_can_see_are_called()
    {
        // Seen from Child, the protected handler is inherited but the private one of Listener is
        // not, and public ones are passed over. A handler meant to work in subclasses has to be
        // protected.
        notifier.Attach(new Child("c"));
        Notify("OnPublic");
        Notify("OnPrivate");
        Assert.Empty(heard);
        Notify("OnShared");
        Assert.Equal(["c"], heard);
    }

    [Fact]
    public void Models_are_known_by_id_and_everything_else_by_itself()
    {
        notifier.Attach(new Known("x"));
        notifier.Attach(new Known("x"));
        // The second Known has an id already attached and is not added, so 1 + 20,000 are heard.
        // The listeners share a name but count singly; keys that can repeat, such as hash codes,
        // would probably collide among so many.
        for (var i = 0; i < 20_000; i++) notifier.Attach(new Listener("l"));
        Notify("OnShared");
        Assert.Equal(20_001, heard.Count);
        // This is a new object, yet its id is enough to detach the one attached before.
        notifier.Detach(new Known("x"));
        heard.Clear();
        Notify("OnShared");
        Assert.Equal(20_000, heard.Count);
    }

    [Fact]
    public void A_handler_that_fails_ends_the_delivery_and_a_destroyed_observer_is_dropped()
    {
        using var bench = new Bench();
        var gone = bench.Root.Add<Gone>();
        notifier.Attach(gone);
        notifier.Attach(new Listener("a"));
        gone.Destroy();
        // Assert.Throws wants the exact type, so the handler's exception must arrive without a
        // reflection wrapper.
        Assert.Equal("a", Assert.Throws<InvalidOperationException>(() => Notify("OnFail")).Message);
        Notify("OnShared");
        // The 7 is boxed as an int while the handler takes a long, so delivery has to widen it.
        Notify("OnLong", 7);
        Assert.Equal(["a", "a7"], heard);
    }

    [Fact]
    public void A_counted_delivery_ends_when_enough_have_consumed_it()
    {
        foreach (var name in (string[])["a", "b", "c"]) notifier.Attach(new Listener(name));
        // The limit of 2 is reached after a and b, so c is not asked. NotifyOne then begins again
        // at a.
        notifier.NotifyCount("OnAsk", 2, []);
        notifier.NotifyOne("OnAsk", []);
        Assert.Equal(["a", "b", "a"], heard);
    }
}
