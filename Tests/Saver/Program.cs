using Engine;
using Plumefrolic;
using Plumefrolic.Tests;

// Saves one state after the other until the process is killed, and prints which ones are safely stored: `Saver FOLDER FIRST_NUMBER`.
AppFolders.Data = args[0];
for (int number = int.Parse(args[1]); ; number++)
{
    if (!LocalSaveManager.Instance.Save("round", SaverState.Create(number))) return 1;
    Console.WriteLine(number);
}
