Console.WriteLine("Tolvanor");
