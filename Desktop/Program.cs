using Engine;
using Plumefrolic.Desktop;

GameProgram.OpenContent(Console.Out);
using var window = new Window("Plumefrolic", 1138, 640);
using var speakers = new AudioDevice();
GameProgram.Start(AppFolders.Data, "Title");
window.Run();
Settings.Current.Save();
