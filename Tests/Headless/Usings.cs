global using CopperKettle.Hosting;
global using CopperKettle.Trying;
global using Hollix;
global using NSCopperKettle;

// Controllers are one of a kind in a process.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
