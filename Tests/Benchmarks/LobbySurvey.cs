using Engine;
using NetMessage;
using Plumefrolic.Pilot;
using Q4;

namespace Plumefrolic.Benchmarks;

/// <summary>Compares the cost of a lobby frame with and without a trophy beside the golfer and a tin on the shelf.</summary>
static class LobbySurvey
{
    public const string Argument = "--lobby";

    const int Turns = 12, Ace = 12;

    /// <param name="what">"tin" or "trophy" for only one of them.</param>
    /// <param name="drawn">Also draws each frame.</param>
    public static void Run(string what, bool drawn)
    {
        using var pilot = new GamePilot(new PilotOptions(Window: drawn), Console.WriteLine);
        pilot.EnterLobby();
        MatchModeManager.Instance.SetServerMatchData(new sCACHE_MATCH_INFO { grade = eMATCH_GRADE.BRONZE }, isUpdate: false);
        TimeEventManager.Instance.EventInfo = new() { eventId = 1, lastChargedTime = TimeManager.Instance.GetCurrentTime().DBTIMESTAMP() };
        pilot.Seconds(3f);
        SceneObject tin = SceneObject.Find("AwaitTin")!.Transform.Parent!.Object;
        Transform golfer = CPlayerManager.PlayerOutGameInstance()!.Transform;
        CPrideObject trophy = CPrideManager.Instance.CreateMyPrideObject(Ace, eCHAR_TYPE.D01)!;
        (trophy.Transform.Position, trophy.Transform.Rotation) = (golfer.Position, golfer.Rotation);
        List<double>[] spent = [[], []];
        for (int turn = 0; turn < 2 * Turns; turn++)
        {
            bool isFull = turn % 2 == 1;
            tin.Active = isFull && what != "trophy";
            trophy.Object.Active = isFull && what != "tin";
            pilot.Seconds(0.5f);
            TimeSpan start = Environment.CpuUsage.TotalTime;
            pilot.Seconds(drawn ? 1f : 20f);
            // the first turns are only a warm-up
            if (turn > 1) spent[turn % 2].Add((Environment.CpuUsage.TotalTime - start).TotalMilliseconds);
        }
        Console.WriteLine($"with {what} {MiddleOf(spent[1]) / MiddleOf(spent[0]):0.000} of a frame without");

        static double MiddleOf(List<double> turns) => turns.Order().ElementAt(turns.Count / 2);
    }
}
