using Engine;
using Plumefrolic;
using Plumefrolic.Desktop;
using Plumefrolic.Server;

const string Usage = "Plumefrolic [--server ADDRESS]";

if (args is not ([] or ["--server", _]))
{
    Console.Error.WriteLine(Usage);
    return 2;
}
Play();
if (CEngine.IsRestarting) GameProgram.StartAgain(args);
return 0;

void Play()
{
    GameProgram.OpenContent(Console.Out);
    using var window = new Window("Plumefrolic", 1138, 640);
    using var speakers = new AudioDevice();
    GameServer? server = null;
    if (args is ["--server", var address]) WebDefine.InitAutoURL(address.EndsWith('/') ? address : address + "/");
    else server = GameProgram.StartServer(AppFolders.Data);
    GameProgram.Start(AppFolders.Data, AppScenes.Patch);
    window.Run();
    Settings.Current.Save();
    server?.DisposeAsync().AsTask().Wait();
}
