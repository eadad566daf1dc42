using Q4.GAME;

namespace Plumefrolic;

/// <summary>Brings the ball to some kinds of ground, or keeps it away from them.</summary>
public sealed class InGameMission_Terrain(InGameMissionData info) : InGameMissionBase(info)
{
    readonly List<eTERRAIN_TYPE> grounds = XMLUtil.StringToEnums<eTERRAIN_TYPE>(info.missionCondition.Trim().ToUpperInvariant(), ',', '|');

    public override void OnShot(MissionRound round, ShotResult shot) => Recount(round);

    public override void OnRound(MissionRound round) => Recount(round);

    void Recount(MissionRound round) =>
        missionProgressCount = round.Progress(round.Sum(hole => grounds.Select(KindOf).Distinct().Sum(kind => Count(hole, kind))), IsShare);

    /// <summary>Records tell neither one way out of bounds from another, nor one water.</summary>
    static eTERRAIN_TYPE KindOf(eTERRAIN_TYPE ground) => ground switch
    {
        >= eTERRAIN_TYPE.FAIRWAY_OB and <= eTERRAIN_TYPE.SWAMP_OB => eTERRAIN_TYPE.FAIRWAY_OB,
        >= eTERRAIN_TYPE.WATERHAZARD and not eTERRAIN_TYPE.HOLE => eTERRAIN_TYPE.WATERHAZARD,
        _ => ground,
    };

    /// <summary>Who asks for the fairway is content with the green. Of balls in the water, all that are lost count.</summary>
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
