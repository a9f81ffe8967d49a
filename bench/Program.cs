Console.WriteLine("Grimwall");
