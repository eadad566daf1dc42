Console.WriteLine("Plumefrolic");
