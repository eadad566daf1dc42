using Q4.GAME;

namespace Plumefrolic;

/// <summary>Plays the ball to certain types of ground, or avoids them.</summary>
public sealed class InGameMission_Terrain(InGameMissionData info) : InGameMissionBase(info)
{
    readonly List<eTERRAIN_TYPE> grounds = XMLUtil.StringToEnums<eTERRAIN_TYPE>(info.missionCondition.Trim().ToUpperInvariant(), ',', '|');

    public override void OnShot(MissionRound round, ShotResult shot) => Recount(round);

    public override void OnRound(MissionRound round) => Recount(round);

    void Recount(MissionRound round) =>
        missionProgressCount = round.Progress(round.Sum(hole => grounds.Select(GetRecordedType).Distinct().Sum(kind => Count(hole, kind))),
            IsPercentage);

    /// <summary>Records don't distinguish between types of out of bounds, or between types of water.</summary>
    static eTERRAIN_TYPE GetRecordedType(eTERRAIN_TYPE ground) => ground switch
    {
        >= eTERRAIN_TYPE.FAIRWAY_OB and <= eTERRAIN_TYPE.SWAMP_OB => eTERRAIN_TYPE.FAIRWAY_OB,
        >= eTERRAIN_TYPE.WATERHAZARD and not eTERRAIN_TYPE.HOLE => eTERRAIN_TYPE.WATERHAZARD,
        _ => ground,
    };

    /// <summary>The green and the fringe count as fairway, too. For water, all lost balls count.</summary>
    static int Count(Record hole, eTERRAIN_TYPE ground) => ground switch
    {
        eTERRAIN_TYPE.FAIRWAY => hole.mGreenOnCnt + hole.mFairwayOnCnt + hole.mEdge,
        eTERRAIN_TYPE.SEMIROUGH => hole.mSemiRoughCnt,
        eTERRAIN_TYPE.HEAVYROUGH => hole.mHeavyRoughCnt,
        eTERRAIN_TYPE.BUNKER => hole.mBunckerOnCnt,
        eTERRAIN_TYPE.FAIRWAY_OB => hole.mOBCnt,
        eTERRAIN_TYPE.WATERHAZARD => hole.mWaterOBCnt,
        _ => 0,
    };
}
