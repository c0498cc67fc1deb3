// The engine's clocks, scenes and log are one per process.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
