using System.Collections;

namespace Q4;

/// <content>Reckons a match hole by hole while the game goes on, and what a golfer would play it with.</content>
public sealed partial class TeamMatchManager
{
    /// <summary>In these most machines have a course ready, and no frame has to wait for it.</summary>
    const int FramesToPrepare = 4;

    Routine? simulation;

    /// <summary>Begins a match. One that is still running ends without a word.</summary>
    /// <param name="completeCallback">Told of every hole in the order of the list.</param>
    public void OnSimulatorAsync(IReadOnlyList<SimulationData> simulationDatas, Action<TeamMatchShotData>? completeCallback,
        Action? onComplete)
    {
        OnSimulatorStop();
        simulation = CEngine.Instance!.StartRoutine(AsyncSimulator(simulationDatas, completeCallback, onComplete));
    }

    public void OnSimulatorStop()
    {
        simulation?.Stop();
        simulation = null;
    }

    static IEnumerator AsyncSimulator(IReadOnlyList<SimulationData> simulationDatas, Action<TeamMatchShotData>? complete,
        Action? onComplete)
    {
        SimulatedCourse? course = null;
        try
        {
            foreach (SimulationData data in simulationDatas)
            {
                var played = new TeamMatchShotData { MatchShotBase = { CourseId = data.CourseID, DeckInfo = data.PlayDeckInfo } };
                if (course?.Is(data.CourseID, data.HoleNum) != true)
                {
                    course?.Dispose();
                    course = null;
                    Guard.Run(played, () => course = new SimulatedCourse(data.CourseID, data.HoleNum));
                    Task? prepared = course?.Prepare();
                    for (int i = 0; i < FramesToPrepare; i++) yield return null;
                    prepared?.Wait();
                }
                if (course is not null) yield return PlayHole(data, course, played);
                FillUp(played);
                complete?.Invoke(played);
            }
        }
        finally
        {
            course?.Dispose();
        }
        onComplete?.Invoke();
    }

    /// <summary>One stroke a frame. A fault ends the hole.</summary>
    static IEnumerator PlayHole(SimulationData data, SimulatedCourse course, TeamMatchShotData played)
    {
        TeamMatchSimulator? simulator = null;
        Guard.Run(played, () => simulator = new TeamMatchSimulator(data, course, played));
        using (simulator)
        {
            bool goesOn = simulator is not null;
            while (goesOn)
            {
                goesOn = false;
                Guard.Run(played, () => goesOn = simulator!.OnNextShot());
                yield return null;
            }
        }
    }

    /// <summary>Every hole counts, for the teams go by the order of the holes: what couldn't be played to its end was given up.</summary>
    static void FillUp(TeamMatchShotData played)
    {
        List<TeamMatchShotInfo> shots = played.ShotDatas;
        int most = CCourseData.Instance.GetHolePar(played.MatchShotBase.CourseId) * 2;
        while (shots is not [.., { EndsHole: true }] && shots.Count < most)
        {
            var place = shots.Count > 0 ? shots[^1].EndPos : played.MatchShotBase.TeePos;
            shots.Add(new TeamMatchShotInfo { ShotInfoType = eShotInfoType.FIELD_SHOT, StartPos = place, EndPos = place });
        }
    }

    /// <summary>By <see cref="eABILITY_TYPE"/>; zeros for a golfer that the player doesn't have.</summary>
    public static int[] GetCreateCharacterStat(eCHAR_TYPE charType) => Golfers.hasCharacterSlotFormal(charType)
        ? GetCreateCharacterStat(Golfers.MakeDeckInfo(charType), null) : new int[(int)eABILITY_TYPE.MAX];

    public static int[] GetCreateCharacterStat(FriendCharacterProfile friendCharacterProfile) =>
        GetCreateCharacterStat(CharacterSlotManager.ConvertDeckInfo(friendCharacterProfile), friendCharacterProfile);

    /// <param name="friendCharacterProfile">Null for the player's own golfer.</param>
    public static int[] GetCreateCharacterStat(PLAY_DECK_INFO deckInfo, FriendCharacterProfile? friendCharacterProfile)
    {
        using var golfer = new TeamMatchDummyCharacter(
            new SimulationData(friendCharacterProfile is null, 0, 0, deckInfo, friendCharacterProfile));
        return golfer.Ability;
    }
}
