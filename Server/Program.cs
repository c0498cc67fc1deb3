using CopperKettle.Backend;

var server = LocalServer.Start(new() { DataFolder = args[0], ContentFolder = args[1] });
Console.WriteLine(server.Address);
await Task.Delay(-1);
