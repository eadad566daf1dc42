using System.Diagnostics;

namespace Plumefrolic.Tests;

/// <summary>A separate server process, which a test can end as a power cut would.</summary>
sealed class ServerProcess : IDisposable
{
    readonly Process process;

    public ServerProcess(string dataFile, params string[] options)
    {
        string program = Path.Combine(AppContext.BaseDirectory, "Server.dll");
        var startInfo =
            new ProcessStartInfo(
                "dotnet", [program, "--listen", "127.0.0.1:0", "--data", dataFile, .. options])
            { RedirectStandardOutput = true };
        process = Process.Start(startInfo)!;
        Web = new Uri(process.StandardOutput.ReadLine()!.Split(' ')[^1]);
    }

    public Uri Web { get; }

    /// <summary>The processor time that the server has used.</summary>
    public TimeSpan ProcessorTime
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
