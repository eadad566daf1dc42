using Q4.GAME;

namespace Plumefrolic;

/// <summary>A hole as somebody played it: the conditions, the golfers and every stroke. Others can play against it.</summary>
public sealed class ReplayHoleData
{
    /// <summary>The longest time for a shot in seconds. Slower recordings aren't used for opponents.</summary>
    const float m_timeLimit = 40f;

    const byte OrdinaryHole = 255;
    const int MaxOverPar = 2;

    public uint HoleId { get; set; }

    public sGAME_NOT_GAME_HOLE_LOADING HoleLoadingInfo { get; set; } = new();

    /// <summary>Where an extra hole starts; 255 for any other.</summary>
    public sGAME_NOT_EXTRA_TIME_HOLE_INFO ExtraTimeHoleInfo { get; set; } = new();

    public ReplayPlayDeckInfo PlayerDeckInfo { get; set; } = new();

    public List<BuffSimpleInfo> BuffInfoList { get; set; } = [];

    public Record HoleRecord { get; set; } = new();

    public List<ReplayShotTimeline> ShotTimelineList { get; set; } = [];

    public eGAME_RULE GameRule { get; set; } = eGAME_RULE.MAX;

    public bool IsExtraTimeHole => ExtraTimeHoleInfo is { extraTimeStartShotPos: not OrdinaryHole, startShotCnt: not OrdinaryHole };

    public static sGAME_NOT_EXTRA_TIME_HOLE_INFO NoExtraTime => new() { extraTimeStartShotPos = OrdinaryHole, startShotCnt = OrdinaryHole };

    /// <summary>
    /// Whether an opponent can play the hole like that: every stroke is completely recorded, and the last one ends the hole.
    /// </summary>
    /// <param name="score">Strokes over par.</param>
    public bool IsHoleDataValidation(byte par, sbyte score)
    {
        if (ShotTimelineList.Count == 0 || !ShotTimelineList.TrueForAll(IsComplete)) return false;
        if (ShotTimelineList[0].PlayerShotData.ShotInfo1.skill2 is not (SKILL.NONE or SKILL.COUNT)) return false;
        var end = (eTERRAIN_TYPE)ShotTimelineList[^1].PlayerShotData.ShotInfoEx.endAreaType;
        return IsExtraTimeHole
            ? ShotTimelineList.Count == 1 && !CTerrain.IsOBWaterTerrainType(end)
            : ShotTimelineList.Count >= 2 && score <= MaxOverPar && end == eTERRAIN_TYPE.HOLE && ShotTimelineList.Count - par == score;
    }

    /// <summary>Whether it is the same recording, even under another name.</summary>
    public bool HasStrokesOf(ReplayHoleData other) => ShotTimelineList is [var own, ..] && other.ShotTimelineList is [var theirs, ..]
        && own.PlayerShotData.TargetBallPosition == theirs.PlayerShotData.TargetBallPosition
        && own.PlayerShotData.ShotInfo1.ballspeed == theirs.PlayerShotData.ShotInfo1.ballspeed;

    /// <summary>
    /// Whether the action belongs to the stroke itself. The skills in stock are recorded for every stroke, even for one that was
    /// interrupted and repeated automatically.
    /// </summary>
    static bool IsPartOfStroke(ReplayPlayerActionData action) => action.PlayerActionData is [not (byte)PLAYERACTION.HAVESPECIALSKILL, ..];

    static bool IsComplete(ReplayShotTimeline stroke)
    {
        ReplayPlayerShotData shot = stroke.PlayerShotData;
        (SHOT_INFO1 strike, SHOT_INFO_EX flight) = (shot.ShotInfo1, shot.ShotInfoEx);
        return stroke.PlayerActionDataList.Exists(IsPartOfStroke) && shot.Time < m_timeLimit && flight.shotType != eSHOT_TYPE.TIMEOVER
            && (strike.ballposx, strike.ballposy, strike.ballposz, strike.balldstx, strike.balldsty, strike.balldstz) != default
            && (flight.ballposx, flight.ballposy, flight.ballposz, flight.ballresultx, flight.ballresulty, flight.ballresultz) != default;
    }
}
