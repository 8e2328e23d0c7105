Console.WriteLine("Gallery");
