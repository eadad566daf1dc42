using Engine;
using Plumefrolic.Desktop;

GameProgram.OpenContent(Console.Out);
using var window = new Window("Plumefrolic", 1138, 640);
GameProgram.Start(AppFolders.Data, "Title");
window.Run();
Settings.Current.Save();
