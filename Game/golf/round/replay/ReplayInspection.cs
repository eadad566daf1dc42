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

    const int MostHoles = 18;
    const int MostStrokes = 30;
    const int MostActions = 5000;
    const int MostGolfers = 10;

    /// <summary>In characters; the same limit as in other messages.</summary>
    const int LongestName = SIZE_DEFINE.MAX_ID_SIZE;

    /// <summary>The largest distance from the middle of a hole, in metres.</summary>
    const float Farthest = 5000f;

    /// <summary>In metres per millisecond and in rpm; far beyond what any golfer reaches.</summary>
    const float Fastest = 1f;
    const float MostSpin = 100_000f;

    /// <summary>The longest time in seconds that a player may have taken for a stroke. Watchers don't have to wait that long.</summary>
    const float LongestThought = 86_400f;

    static readonly int[] UsualPlaces = PlacesOf(new PLAY_DECK_INFO());

    /// <returns>The text key of the reason why the round can't be shown; null if it is valid.</returns>
    public static string? FindFault(ReplayRoundData? round)
    {
        if (round is null) return Missing;
        if (round.NickName.Length > LongestName || round.ReplayHoleDataList.Count is 0 or > MostHoles || !IsSound(round.DeckInfo))
            return Damaged;
        if (!round.ReplayHoleDataList.TrueForAll(IsSound)) return Damaged;
        return round.ReplayHoleDataList.TrueForAll(static hole => CCourseData.Instance.GetHoleByID(hole.HoleId) is not null)
            ? null : CourseGone;
    }

    static bool IsSound(ReplayHoleData hole) => hole.GameRule is eGAME_RULE.STROKE or eGAME_RULE.SINGLE_STROKE or eGAME_RULE.STROKE_TAG_HOLE
            or eGAME_RULE.STROKE_TAG_SHOT or eGAME_RULE.STROKE_TAG_HOLE_CUT
        && IsSoundOpponent(hole); // the first hole defines the opponent

    /// <summary>Whether this hole alone is enough to create an opponent, which requires the golfer who played it.</summary>
    public static bool IsSoundOpponent(ReplayHoleData hole) =>
        IsSound(hole.PlayerDeckInfo)
        && hole.BuffInfoList.TrueForAll(static treat => treat is not null) && HasSoundPlay(hole);

    static bool IsSound(ReplayPlayDeckInfo team) =>
        team.DeckInfoList.Count is > 0 and <= MostGolfers && team.DeckInfoList.TrueForAll(IsSound);

    /// <summary>Other code relies on the usual lengths of a golfer's arrays.</summary>
    static bool IsSound(PLAY_DECK_INFO golfer) => golfer.charType.IsGolfer() && PlacesOf(golfer).SequenceEqual(UsualPlaces)
        && Array.TrueForAll(golfer.eqGearsInfo, static gear => gear is not null)
        && Array.TrueForAll(golfer.charSkill, static talent => talent is not null);

    static int[] PlacesOf(PLAY_DECK_INFO golfer) =>
    [
        golfer.eqGearsInfo.Length, golfer.eqGearTotalAbt.Length, golfer.eqSkillCardId.Length, golfer.eqSkillCardLevel.Length,
        golfer.costume.Length, golfer.costumeRank.Length, golfer.caddieCostume.Length, golfer.caddieAbt.Length,
    ];

    static bool HasSoundPlay(ReplayHoleData hole) => hole.ShotTimelineList.Count is > 0 and <= MostStrokes
        && hole.HoleLoadingInfo.envHolecupIndex is >= 1 and <= CConst.MAX_HOLECUP_COUNT
        && double.IsFinite(hole.HoleLoadingInfo.envWindPower)
        && hole.ShotTimelineList.TrueForAll(IsSound);

    static bool IsSound(ReplayShotTimeline stroke)
    {
        ReplayPlayerShotData shot = stroke.PlayerShotData;
        SHOT_INFO1 struck = shot.ShotInfo1;
        SHOT_INFO_EX flown = shot.ShotInfoEx;
        return stroke.PlayerActionDataList.Count <= MostActions
            && stroke.PlayerActionDataList.TrueForAll(static action => action.PlayerActionData.Length == ReplayPlayerActionData.Length
                && Within(action.Time, LongestThought))
            && Within(shot.Time, LongestThought) && struck.ballspeed > 0f && Within(struck.ballspeed, Fastest)
            && Within(struck.topSpin, MostSpin) && Within(struck.sideSpin, MostSpin) && Within(struck.XZangle, 360f)
            && Within(struck.Yangle, 90f)
            && Within(stroke.SoftThing) && Within(shot.BallPosition) && Within(shot.TargetBallPosition)
            && Within(new Vector3(flown.ballresultx, flown.ballresulty, flown.ballresultz))
            && Within(shot.WindSpeed, 100f) && Within(shot.WindAngle, 3600f)
            && ForeignShots.IsSound(struck) && ForeignShots.IsSound(flown); // or the watcher would wait for the ball for ever
    }

    static bool Within(Vector3 place) => Within(place.X, Farthest) && Within(place.Y, Farthest) && Within(place.Z, Farthest);

    /// <summary>False if the value isn't a number.</summary>
    static bool Within(float value, float most) => MathF.Abs(value) <= most;
}
