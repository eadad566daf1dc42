using Engine;
using Plumefrolic;
using Plumefrolic.Content;
using Plumefrolic.Desktop;
using Q4;

const string Usage = "Plumefrolic [--server http://ADDRESS:PORT] [--cheats]";

Uri? web = null;
Cheat.IsAllowed = args is [.., "--cheats"];
string[] rest = Cheat.IsAllowed ? args[..^1] : args;
if (rest is not []
    && !(rest is ["--server", var address] && Uri.TryCreate(address, UriKind.Absolute, out web) && web.Scheme is "http" or "https"))
{
    Console.Error.WriteLine(Usage);
    return 2;
}
if (!Cheat.IsAllowed) Log.MinLevel = LogLevel.Warning; // players only need warnings and errors
try
{
    Play();
}
catch (Exception exception) when (exception is PackedFolderException or NoContentException or NoDisplayException)
{
    SystemMessageBox.Show("Plumefrolic", exception.Message);
    return 1;
}
if (CEngine.IsRestarting) GameProgram.Restart(args);
return 0;

void Play()
{
    Task<LocalServer>? opening = web is null ? Task.Run(static () => new LocalServer(Path.Combine(AppFolders.Data, "server"))) : null;
    GameProgram.OpenContent(Console.Out);
    using var window = new Window("Plumefrolic", 1138, 640);
    if (Assets.Load<Sprite>("Icons/plumefrolic") is { } icon) Window.SetIcon(icon);
    using var speakers = new AudioDevice();
    using LocalServer? server = opening?.Result;
    if (web is not null) WebDefine.InitAutoURL(web.ToString());
    GameProgram.Start(AppFolders.Data, AppScenes.Patch);
    window.Run();
    Settings.Current.Save();
}
