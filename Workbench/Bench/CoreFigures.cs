namespace CopperKettle.Workbench;

using NSCopperKettle.Base;

static class CoreFigures
{
    sealed class Deaf : IObserver;

    sealed class Listener : IObserver
    {
        [ObserverMethod] void OnSomething(int value) { }
    }

    public static readonly Measurement[] All =
    [
        new("notify-200-us", "us", 20, () =>
        {
            var notifier = new Notifier();
            for (var i = 0; i < 200; i++) notifier.Attach(i % 10 == 0 ? new Listener() : new Deaf());
            return Bench.Time(() =>
            {
                for (var i = 0; i < 1000; i++) notifier.NotifyAll("OnSomething", [7]);
            });
        }),
    ];
}
