using System.Net;
using System.Runtime.InteropServices;
using Plumefrolic.Server;

const string Usage = "dotnet run --project Server -- --listen ADDRESS[:PORT] [--data FILE] [--content FOLDER] [--console] [--cheats]";
const int DefaultPort = 10003;

var listen = new IPEndPoint(IPAddress.Loopback, DefaultPort);
string data = "plumefrolic.db";
string? content = null;
bool cheats = args is [.., "--cheats"];
if (cheats) args = args[..^1];
bool hasConsole = args is [.., "--console"]; // a background server would be stopped if it read from the terminal
if (hasConsole) args = args[..^1];
for (int i = 0; i < args.Length; i += 2)
{
    string value = args.ElementAtOrDefault(i + 1) ?? "";
    if (args[i] == "--data" && value != "") data = value;
    else if (args[i] == "--content" && File.Exists(Path.Combine(value, AssetBundles.AssetBundleManifest.FileName))) content = value;
    else if (args[i] == "--listen" && IPEndPoint.TryParse(value, out IPEndPoint? address)) listen = address;
    else
    {
        Console.Error.WriteLine(Usage);
        return 2;
    }
}
if (listen.Port == 0 && !args.Any(argument => argument.EndsWith(":0", StringComparison.Ordinal))) listen.Port = DefaultPort;

var stopped = new TaskCompletionSource();
using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
try
{
    await using GameServer server = await GameServer.Start(listen, data, options: new ServerOptions(content, cheats, IsPublic: !cheats));
    Console.WriteLine($"Plumefrolic's server is listening at {server.WebUrl}");
    if (hasConsole) _ = Task.Run(() => Announce(server));
    await stopped.Task;
    return 0;
}
catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or Microsoft.Data.Sqlite.SqliteException)
{
    Console.Error.WriteLine(exception.Message);
    return 1;
}

static void Announce(GameServer server)
{
    while (Console.ReadLine() is { } command) Console.WriteLine(server.Chat.Announce(command));
}

void Stop(PosixSignalContext signal)
{
    signal.Cancel = true;
    stopped.TrySetResult();
}
