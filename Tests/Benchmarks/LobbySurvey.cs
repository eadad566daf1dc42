using Engine;
using NetMessage;
using Plumefrolic.Pilot;
using Q4;

namespace Plumefrolic.Benchmarks;

/// <summary>Compares the cost of a lobby frame with and without a trophy beside the golfer and a tin on the shelf.</summary>
static class LobbySurvey
{
    public const string Argument = "--lobby";

    const int TurnCount = 12, AceTrophy = 12;

    /// <param name="shownObject">"tin" or "trophy" for only one of them.</param>
    /// <param name="drawsFrames">Also draws each frame.</param>
    public static void Run(string shownObject, bool drawsFrames)
    {
        using var pilot = new GamePilot(new PilotOptions(OpensWindow: drawsFrames), Console.WriteLine);
        pilot.EnterLobby();
        MatchModeManager.Instance.SetServerMatchData(new sCACHE_MATCH_INFO { grade = eMATCH_GRADE.BRONZE }, isUpdate: false);
        TimeEventManager.Instance.EventInfo = new() { eventId = 1, lastChargedTime = TimeManager.Instance.GetCurrentTime().DBTIMESTAMP() };
        pilot.WaitSeconds(3f);
        SceneObject tin = SceneObject.Find("AwaitTin")!.Transform.Parent!.Object;
        Transform golfer = CPlayerManager.PlayerOutGameInstance()!.Transform;
        CPrideObject trophy = CPrideManager.Instance.CreateMyPrideObject(AceTrophy, eCHAR_TYPE.D01)!;
        (trophy.Transform.Position, trophy.Transform.Rotation) = (golfer.Position, golfer.Rotation);
        List<double>[] turnTimes = [[], []];
        for (int turn = 0; turn < 2 * TurnCount; turn++)
        {
            bool isFull = turn % 2 == 1;
            tin.Active = isFull && shownObject != "trophy";
            trophy.Object.Active = isFull && shownObject != "tin";
            pilot.WaitSeconds(0.5f);
            TimeSpan start = Environment.CpuUsage.TotalTime;
            pilot.WaitSeconds(drawsFrames ? 1f : 20f);
            // the first turns are only a warm-up
            if (turn > 1) turnTimes[turn % 2].Add((Environment.CpuUsage.TotalTime - start).TotalMilliseconds);
        }
        Console.WriteLine($"with {shownObject} {GetMedian(turnTimes[1]) / GetMedian(turnTimes[0]):0.000} of a frame without");

        static double GetMedian(List<double> turns) => turns.Order().ElementAt(turns.Count / 2);
    }
}
