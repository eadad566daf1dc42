using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// Checks a recorded round before it is shown: files get damaged, courses change, and data from others may contain anything. A ball with an
/// impossible speed, for example, would never stop.
/// </summary>
public static class ReplayInspection
{
    public const string Missing = "REPLAY_MISSING";
    public const string Damaged = "REPLAY_DAMAGED";
    public const string CourseGone = "REPLAY_COURSE_GONE";

    const int MaxHoles = 18;
    const int MaxStrokes = 30;
    const int MaxActions = 5000;
    const int MaxGolfers = 10;

    /// <summary>In characters; the same limit as in other messages.</summary>
    const int MaxNameLength = SIZE_DEFINE.MAX_ID_SIZE;

    /// <summary>The largest valid coordinate, in metres.</summary>
    const float MaxCoordinate = 5000f;

    /// <summary>In metres per millisecond and in rpm; far beyond what any golfer reaches.</summary>
    const float MaxSpeed = 1f;
    const float MaxSpin = 100_000f;

    /// <summary>The longest time in seconds that a player may have taken for a stroke. Watchers don't have to wait that long.</summary>
    const float MaxThinkingTime = 86_400f;

    static readonly int[] ExpectedArrayLengths = GetArrayLengths(new PLAY_DECK_INFO());

    /// <returns>The text key of the reason why the round can't be shown; null if it is valid.</returns>
    public static string? FindFault(ReplayRoundData? round)
    {
        if (round is null) return Missing;
        if (round.NickName.Length > MaxNameLength || round.ReplayHoleDataList.Count is 0 or > MaxHoles || !IsValid(round.DeckInfo))
            return Damaged;
        if (!round.ReplayHoleDataList.TrueForAll(IsValid)) return Damaged;
        return round.ReplayHoleDataList.TrueForAll(static hole => CCourseData.Instance.GetHoleByID(hole.HoleId) is not null)
            ? null : CourseGone;
    }

    static bool IsValid(ReplayHoleData hole) => hole.GameRule is eGAME_RULE.STROKE or eGAME_RULE.SINGLE_STROKE or eGAME_RULE.STROKE_TAG_HOLE
            or eGAME_RULE.STROKE_TAG_SHOT or eGAME_RULE.STROKE_TAG_HOLE_CUT
        && IsValidOpponent(hole); // the first hole defines the opponent

    /// <summary>Whether this hole alone is enough to create an opponent, which requires the golfer who played it.</summary>
    public static bool IsValidOpponent(ReplayHoleData hole) =>
        IsValid(hole.PlayerDeckInfo)
        && hole.BuffInfoList.TrueForAll(static buff => buff is not null) && HasValidPlay(hole);

    static bool IsValid(ReplayPlayDeckInfo team) =>
        team.DeckInfoList.Count is > 0 and <= MaxGolfers && team.DeckInfoList.TrueForAll(IsValid);

    /// <summary>Other code relies on the usual lengths of a golfer's arrays.</summary>
    static bool IsValid(PLAY_DECK_INFO golfer) => golfer.charType.IsGolfer() && GetArrayLengths(golfer).SequenceEqual(ExpectedArrayLengths)
        && Array.TrueForAll(golfer.eqGearsInfo, static gear => gear is not null)
        && Array.TrueForAll(golfer.charSkill, static talent => talent is not null);

    static int[] GetArrayLengths(PLAY_DECK_INFO golfer) =>
    [
        golfer.eqGearsInfo.Length, golfer.eqGearTotalAbt.Length, golfer.eqSkillCardId.Length, golfer.eqSkillCardLevel.Length,
        golfer.costume.Length, golfer.costumeRank.Length, golfer.caddieCostume.Length, golfer.caddieAbt.Length,
    ];

    static bool HasValidPlay(ReplayHoleData hole) => hole.ShotTimelineList.Count is > 0 and <= MaxStrokes
        && hole.HoleLoadingInfo.envHolecupIndex is >= 1 and <= CConst.MAX_HOLECUP_COUNT
        && double.IsFinite(hole.HoleLoadingInfo.envWindPower)
        && hole.ShotTimelineList.TrueForAll(IsValid);

    static bool IsValid(ReplayShotTimeline stroke)
    {
        ReplayPlayerShotData shot = stroke.PlayerShotData;
        SHOT_INFO1 strike = shot.ShotInfo1;
        SHOT_INFO_EX flight = shot.ShotInfoEx;
        return stroke.PlayerActionDataList.Count <= MaxActions
            && stroke.PlayerActionDataList.TrueForAll(static action => action.PlayerActionData.Length == ReplayPlayerActionData.Length
                && IsWithin(action.Time, MaxThinkingTime))
            && IsWithin(shot.Time, MaxThinkingTime) && strike.ballspeed > 0f && IsWithin(strike.ballspeed, MaxSpeed)
            && IsWithin(strike.topSpin, MaxSpin) && IsWithin(strike.sideSpin, MaxSpin) && IsWithin(strike.XZangle, 360f)
            && IsWithin(strike.Yangle, 90f)
            && IsWithin(stroke.SoftThing) && IsWithin(shot.BallPosition) && IsWithin(shot.TargetBallPosition)
            && IsWithin(new Vector3(flight.ballresultx, flight.ballresulty, flight.ballresultz))
            && IsWithin(shot.WindSpeed, 100f) && IsWithin(shot.WindAngle, 3600f)
            && RemoteShots.IsValid(strike) && RemoteShots.IsValid(flight); // or the watcher would wait for the ball for ever
    }

    static bool IsWithin(Vector3 point) =>
        IsWithin(point.X, MaxCoordinate) && IsWithin(point.Y, MaxCoordinate) && IsWithin(point.Z, MaxCoordinate);

    /// <summary>False if the value isn't a number.</summary>
    static bool IsWithin(float value, float max) => MathF.Abs(value) <= max;
}
