Console.WriteLine("pilot");
