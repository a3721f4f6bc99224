Console.WriteLine("Lull");
