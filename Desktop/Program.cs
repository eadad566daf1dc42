using Engine;
using Plumefrolic;
using Plumefrolic.Content;
using Plumefrolic.Desktop;
using Q4;

const string Usage = "Plumefrolic [--server http://ADDRESS:PORT] [--cheats]";

Uri? serverUrl = null;
Cheat.IsAllowed = args is [.., "--cheats"];
string[] otherArguments = Cheat.IsAllowed ? args[..^1] : args;
if (otherArguments is not []
    && !(otherArguments is ["--server", var address] && Uri.TryCreate(address, UriKind.Absolute, out serverUrl)
        && serverUrl.Scheme is "http" or "https"))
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
    Task<LocalServer>? localServerTask = serverUrl is null ? Task.Run(static () => new LocalServer(Path.Combine(AppFolders.Data, "server")))
        : null;
    GameProgram.OpenContent(Console.Out);
    using var window = new Window("Plumefrolic", 1138, 640);
    if (Assets.Load<Sprite>("Icons/plumefrolic") is { } icon) Window.SetIcon(icon);
    using var speakers = new AudioDevice();
    using LocalServer? server = localServerTask?.Result;
    if (serverUrl is not null) WebDefine.InitAutoURL(serverUrl.ToString());
    GameProgram.Start(AppFolders.Data, AppScenes.Patch);
    window.Run();
    Settings.Current.Save();
}
