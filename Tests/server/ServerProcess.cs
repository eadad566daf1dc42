using System.Diagnostics;

namespace Plumefrolic.Tests;

/// <summary>A separate server process, which a test can end as a power cut would.</summary>
sealed class ServerProcess : IDisposable
{
    readonly Process process;

    public ServerProcess(string dataFile, params string[] more)
    {
        string program = Path.Combine(AppContext.BaseDirectory, "Server.dll");
        var start =
            new ProcessStartInfo(
                "dotnet", [program, "--listen", "127.0.0.1:0", "--data", dataFile, .. more])
            { RedirectStandardOutput = true };
        process = Process.Start(start)!;
        Web = new Uri(process.StandardOutput.ReadLine()!.Split(' ')[^1]);
    }

    public Uri Web { get; }

    /// <summary>The processor time that the server has used.</summary>
    public TimeSpan Worked
    {
        get
        {
            process.Refresh();
            return process.TotalProcessorTime;
        }
    }

    public void Kill() => process.Kill();

    public void Dispose()
    {
        Kill();
        process.WaitForExit();
        process.Dispose();
    }
}
