using System.Diagnostics;
using System.Globalization;
using NetMessage;
using Plumefrolic.Pilot;
using Plumefrolic.Tests;

namespace Plumefrolic.Benchmarks;

/// <summary>
/// A few players invite another one to everything, and withdraw the invitations, as fast as their connections allow. Compares the frame
/// times of the victim's game before and during the attack. The attackers and the server run in their own processes.
/// </summary>
static class FloodSurvey
{
    public const string Argument = "--flood";

    const int AttackerCount = 4, FirstAttackerId = 900, FrameCount = 900;

    static readonly TimeSpan FrameTime = TimeSpan.FromSeconds(1 / 60.0);

    public static void Measure()
    {
        using var pilot = new GamePilot(new PilotOptions(), Console.WriteLine);
        using var server = new ServerProcess(Path.Combine(pilot.DataFolder, "players.db"));
        WebDefine.InitAutoURL($"{server.Web}");
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        MeasureFrames(pilot, "calm");
        string[] arguments = [typeof(FloodSurvey).Assembly.Location, Argument, $"{server.Web}", $"{LoginData.Instance.playerID}"];
        using Process attack = Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true })!;
        attack.StandardOutput.ReadLine();
        MeasureFrames(pilot, "flooded");
        attack.Kill();
        attack.WaitForExit();
    }

    static void MeasureFrames(GamePilot pilot, string occasion)
    {
        var times = new List<double>();
        for (int i = 0; i < FrameCount; i++)
        {
            long start = Stopwatch.GetTimestamp();
            pilot.Step();
            TimeSpan frameDuration = Stopwatch.GetElapsedTime(start);
            times.Add(frameDuration.TotalMilliseconds);
            if (frameDuration < FrameTime) Thread.Sleep(FrameTime - frameDuration);
        }
        times.Sort();
        Console.WriteLine(
            $"{occasion}: {times.Average():0.00} ms a frame, 90 of 100 in {times[FrameCount * 9 / 10]:0.00}, the longest {times[^1]:0.0}; "
            + $"{times.Count(static time => time > FrameTime.TotalMilliseconds)} of {FrameCount} last too long");
    }

    /// <summary>The attackers, who go on until their process is ended.</summary>
    public static Task Attack(string web, string victimId) =>
        Task.WhenAll(Enumerable.Range(FirstAttackerId, AttackerCount)
            .Select(number => Attack(new Uri(web), number, long.Parse(victimId, CultureInfo.InvariantCulture))));

    static async Task Attack(Uri web, int number, long victimId)
    {
        using var attacker = new TestClient(web, number);
        await attacker.Login();
        await attacker.NameTeam($"Team{number}");
        Console.WriteLine($"{number} begins");
        Task listening = Task.Run(async () =>
        {
            while (true) await attacker.ReceiveNext();
        });
        while (!listening.IsCompleted)
        {
            await attacker.Send(
                new sGAME_REQ_FRIENDLY_MODE_INVITE
                {
                    friendVexakey = victimId, gameMode = eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY_MATCH
                });
            await attacker.Send(new sGAME_REQ_FRIENDLY_MODE_INVITE_CANCEL());
            await attacker.Send(new sGAME_REQ_PARTY_INVITE { targetVexaKey = victimId });
            await attacker.Send(new sGAME_REQ_FRIEND_ONESIDE_DELETE { deleteFriendVexaKey = victimId });
        }
    }
}
