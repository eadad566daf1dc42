using System.Numerics;
using Q4.GAME;

namespace Plumefrolic;

/// <summary>Steps through a recorded round, and turns its shots back into the notices that the original game sent.</summary>
public sealed class ReplayDataControl(ReplayRoundData round)
{
    const float MaxPause = 3f;

    int nextAction;

    public ReplayRoundData RoundData => round;

    public ReplayHoleData? CurrentHoleReplayData { get; set; }

    public ReplayShotTimeline? CurrentShotTimeline { get; set; }

    /// <summary>The wind of the current shot; the hole's wind if it wasn't recorded.</summary>
    public ShotWind Wind => CurrentShotTimeline?.PlayerShotData.GetWind() ?? new ShotWind(WindDirection, WindSpeed);

    /// <summary>The hole's wind, in metres per second.</summary>
    public float WindSpeed { get; private set; }

    public Vector3 WindDirection { get; private set; }

    /// <summary>The number of unrecorded strokes, which were played before the hole was interrupted and continued.</summary>
    public int UnrecordedStrokes =>
        CurrentHoleReplayData is { } hole ? Math.Max(hole.HoleRecord.mShotCount - hole.ShotTimelineList.Count, 0) : 0;

    public byte CurrentHoleShotCount => CurrentHoleReplayData?.HoleRecord.mShotCount ?? 0;

    public Record? CurrentHoleRecordData => CurrentHoleReplayData?.HoleRecord;

    public List<ReplayShotTimeline>? CurrentHoleReplayRecordDataList => CurrentHoleReplayData?.ShotTimelineList;

    public SKILL CurrentShotAcquiredSkillType => CurrentShotTimeline?.AcquiredkillType ?? SKILL.NONE;

    /// <summary>Moves to the hole with this id.</summary>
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

    /// <param name="holeIndex">The hole's position in the round, starting at 1.</param>
    public Record? GetHoleRecordByHoleIndex(byte holeIndex) =>
        round.ReplayHoleDataList.Find(hole => hole.HoleRecord.mHole == holeIndex)?.HoleRecord;

    /// <param name="shotCount">The number of earlier strokes on the hole.</param>
    public ReplayShotTimeline? GetShotTimeline(int shotCount) =>
        CurrentHoleReplayRecordDataList?.ElementAtOrDefault(shotCount - UnrecordedStrokes);

    /// <summary>The next recorded action if it is due. Each call returns only one, so that every action is visible for a frame.</summary>
    public ReplayPlayerActionData? GetPlayActionData(int shotCount, float time)
    {
        if (GetShotTimeline(shotCount)?.PlayerActionDataList is not { } actions || nextAction >= actions.Count
            || time < actions[nextAction].Time) return null;
        return actions[nextAction++];
    }

    /// <summary>The recorded shot if it is due. Resets the actions for the next one.</summary>
    public ReplayPlayerShotData? GetShotData(int shotCount, float time)
    {
        if (GetShotTimeline(shotCount)?.PlayerShotData is not { } shot || time < shot.Time) return null;
        nextAction = 0;
        return shot;
    }

    /// <summary>Whether the stroke was played within a match's time limit. In a solo round, the player may have taken minutes.</summary>
    public bool IsWithinTurn(int shotCount) =>
        GetShotTimeline(shotCount) is not { } stroke || stroke.PlayerShotData.Time <= ServerClock.SHOT_PERIOD.TotalSeconds;

    /// <summary>The seconds that can be skipped because nothing happens.</summary>
    public float GetIdleTime(int shotCount, float time)
    {
        if (GetShotTimeline(shotCount) is not { } stroke) return 0f;
        float nextTime = nextAction < stroke.PlayerActionDataList.Count ? stroke.PlayerActionDataList[nextAction].Time
            : stroke.PlayerShotData.Time;
        return MathF.Max(nextTime - time - MaxPause, 0f);
    }

    /// <summary>Recordings use two values for no skill, notices only one.</summary>
    public static sGAME_NOT_GAME_SHOT1 MakeNotGameShot1(SHOT_INFO1 shotInfo1, long userVexaKey)
    {
        if (shotInfo1.skill == SKILL.NONE) shotInfo1.skill = SKILL.COUNT;
        if (shotInfo1.skill2 == SKILL.NONE) shotInfo1.skill2 = SKILL.COUNT;
        return new sGAME_NOT_GAME_SHOT1 { shotPlayerVexaKey = userVexaKey, shotInfo = shotInfo1 };
    }
}
