using System.Numerics;
using Q4.GAME;

namespace Plumefrolic;

/// <summary>Walks through a recorded round, and makes of its shots the notices that their golfer's game once sent.</summary>
public sealed class ReplayDataControl(ReplayRoundData round)
{
    const float LongestPause = 3f;

    int nextAction;

    public ReplayRoundData RoundData => round;

    public ReplayHoleData? CurrentHoleReplayData { get; set; }

    public ReplayShotTimeline? CurrentShotTimeline { get; set; }

    /// <summary>The wind in which the running shot was played; the hole's, where nobody wrote it down.</summary>
    public ShotWind Wind => CurrentShotTimeline?.PlayerShotData.GetWind() ?? new ShotWind(WindDirection, WindSpeed);

    /// <summary>The hole's wind, in metres per second.</summary>
    public float WindSpeed { get; private set; }

    public Vector3 WindDirection { get; private set; }

    /// <summary>Strokes that were played before the hole was cut off and taken up again: nobody has recorded them.</summary>
    public int UnseenStrokes =>
        CurrentHoleReplayData is { } hole ? Math.Max(hole.HoleRecord.mShotCount - hole.ShotTimelineList.Count, 0) : 0;

    public byte CurrentHoleShotCount => CurrentHoleReplayData?.HoleRecord.mShotCount ?? 0;

    public Record? CurrentHoleRecordData => CurrentHoleReplayData?.HoleRecord;

    public List<ReplayShotTimeline>? CurrentHoleReplayRecordDataList => CurrentHoleReplayData?.ShotTimelineList;

    public SKILL CurrentShotAcquiredSkillType => CurrentShotTimeline?.AcquiredkillType ?? SKILL.NONE;

    /// <summary>Goes to a hole, by its number in the tables.</summary>
    public uint CurrentHoleId
    {
        set
        {
            CurrentHoleReplayData = round.GetHole(value);
            CurrentShotTimeline = null;
            nextAction = 0;
            if (CurrentHoleReplayData?.HoleLoadingInfo is not { } loading) return;
            WindSpeed = CTerrain.CalcWindSpeed(loading.envWindPower);
            WindDirection = CTerrain.CalcWindDirection(loading.envWindDirection);
        }
    }

    /// <param name="holeIndex">Its turn in the round, from 1.</param>
    public Record? GetHoleRecordByHoleIndex(byte holeIndex) =>
        round.ReplayHoleDataList.Find(hole => hole.HoleRecord.mHole == holeIndex)?.HoleRecord;

    /// <param name="shotCount">The hole's strokes before it.</param>
    public ReplayShotTimeline? GetShotTimeline(int shotCount) =>
        CurrentHoleReplayRecordDataList?.ElementAtOrDefault(shotCount - UnseenStrokes);

    /// <summary>
    /// What the golfer's player did next, once its time has come. Each call gives one thing, so that each is seen for a frame.
    /// </summary>
    public ReplayPlayerActionData? GetPlayActionData(int shotCount, float time)
    {
        if (GetShotTimeline(shotCount)?.PlayerActionDataList is not { } actions || nextAction >= actions.Count
            || time < actions[nextAction].Time) return null;
        return actions[nextAction++];
    }

    /// <summary>The shot, once its time has come. The next one's actions begin anew.</summary>
    public ReplayPlayerShotData? GetShotData(int shotCount, float time)
    {
        if (GetShotTimeline(shotCount)?.PlayerShotData is not { } shot || time < shot.Time) return null;
        nextAction = 0;
        return shot;
    }

    /// <summary>
    /// Whether the stroke was played as fast as a match wants it. Who had all the time of a round alone may have thought for minutes.
    /// </summary>
    public bool IsWithinTurn(int shotCount) =>
        GetShotTimeline(shotCount) is not { } stroke || stroke.PlayerShotData.Time <= ServerClock.SHOT_PERIOD.TotalSeconds;

    /// <summary>Seconds that may be left out, because nobody wants to watch somebody think.</summary>
    public float GetIdleTime(int shotCount, float time)
    {
        if (GetShotTimeline(shotCount) is not { } stroke) return 0f;
        float next = nextAction < stroke.PlayerActionDataList.Count ? stroke.PlayerActionDataList[nextAction].Time
            : stroke.PlayerShotData.Time;
        return MathF.Max(next - time - LongestPause, 0f);
    }

    /// <summary>Recordings say in two ways that no skill was used; a notice knows only one.</summary>
    public static sGAME_NOT_GAME_SHOT1 MakeNotGameShot1(SHOT_INFO1 shotInfo1, long userVexaKey)
    {
        if (shotInfo1.skill == SKILL.NONE) shotInfo1.skill = SKILL.COUNT;
        if (shotInfo1.skill2 == SKILL.NONE) shotInfo1.skill2 = SKILL.COUNT;
        return new sGAME_NOT_GAME_SHOT1 { shotPlayerVexaKey = userVexaKey, shotInfo = shotInfo1 };
    }
}
