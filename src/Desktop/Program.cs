Console.WriteLine("Farshot");
