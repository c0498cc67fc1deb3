System.Console.WriteLine("Copper Kettle");
