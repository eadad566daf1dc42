using System.Collections;

namespace Q4;

/// <content>Simulates a match hole by hole in the background, and calculates the golfers' stats for it.</content>
public sealed partial class TeamMatchManager
{
    /// <summary>The number of frames to wait for a course. Most machines can prepare it in this time, so that no frame blocks.</summary>
    const int PreparationFrames = 4;

    Routine? simulation;

    /// <summary>Starts a simulation. A running one is stopped without calling back.</summary>
    /// <param name="completeCallback">Called for every hole, in the order of the list.</param>
    public void OnSimulatorAsync(IReadOnlyList<SimulationData> simulationDatas, Action<TeamMatchShotData>? completeCallback,
        Action? onComplete)
    {
        OnSimulatorStop();
        simulation = GameEngine.StartRoutine(AsyncSimulator(simulationDatas, completeCallback, onComplete));
    }

    public void OnSimulatorStop()
    {
        simulation?.Stop();
        simulation = null;
    }

    static IEnumerator AsyncSimulator(IReadOnlyList<SimulationData> simulationDatas, Action<TeamMatchShotData>? onHoleComplete,
        Action? onComplete)
    {
        SimulatedCourse? course = null;
        try
        {
            foreach (SimulationData data in simulationDatas)
            {
                var hole = new TeamMatchShotData { MatchShotBase = { CourseId = data.CourseID, DeckInfo = data.PlayDeckInfo } };
                if (course?.IsFor(data.CourseID, data.HoleNum) != true)
                {
                    course?.Dispose();
                    course = null;
                    Guard.Run(hole, () => course = new SimulatedCourse(data.CourseID, data.HoleNum));
                    Task? preparation = course?.Prepare();
                    for (int i = 0; i < PreparationFrames; i++) yield return null;
                    preparation?.Wait();
                }
                if (course is not null) yield return PlayHole(data, course, hole);
                AddMissingShots(hole);
                onHoleComplete?.Invoke(hole);
            }
        }
        finally
        {
            course?.Dispose();
        }
        onComplete?.Invoke();
    }

    /// <summary>Plays one stroke per frame. An error ends the hole.</summary>
    static IEnumerator PlayHole(SimulationData data, SimulatedCourse course, TeamMatchShotData hole)
    {
        TeamMatchSimulator? simulator = null;
        Guard.Run(hole, () => simulator = new TeamMatchSimulator(data, course, hole));
        using (simulator)
        {
            bool isRunning = simulator is not null;
            while (isRunning)
            {
                isRunning = false;
                Guard.Run(hole, () => isRunning = simulator!.OnNextShot());
                yield return null;
            }
        }
    }

    /// <summary>
    /// The holes are assigned to the teams by their order, so none may be missing. A hole that couldn't be finished counts as given up.
    /// </summary>
    static void AddMissingShots(TeamMatchShotData hole)
    {
        List<TeamMatchShotInfo> shots = hole.ShotDatas;
        int maxShots = CCourseData.Instance.GetHolePar(hole.MatchShotBase.CourseId) * 2;
        while (shots is not [.., { EndsHole: true }] && shots.Count < maxShots)
        {
            var point = shots.Count > 0 ? shots[^1].EndPos : hole.MatchShotBase.TeePos;
            shots.Add(new TeamMatchShotInfo { ShotInfoType = eShotInfoType.FIELD_SHOT, StartPos = point, EndPos = point });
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
