using System.Numerics;
using Q4.GAME;

namespace Plumefrolic;

/// <summary>
/// What came of a shot. Made once, when the shot is judged; words, records, points and everybody who counts strokes read it.
/// </summary>
public sealed record ShotResult
{
    /// <summary>Before the first shot of a hole.</summary>
    public static readonly ShotResult None = new() { Notice = new sGAME_NOT_GAME_SHOT2(), Record = new ShotRecord() };

    /// <summary>The message that told of it.</summary>
    public required sGAME_NOT_GAME_SHOT2 Notice { get; init; }

    /// <summary>The stroke in the golfer's records, with the hole's counts up to it.</summary>
    public required ShotRecord Record { get; init; }

    public int Par { get; init; }

    /// <summary>The strokes of the hole, this one included.</summary>
    public int Count { get; init; }

    /// <summary>How well the ball was hit; a stroke that was never played has none.</summary>
    public eIMPACT_ZONE Zone { get; init; } = eIMPACT_ZONE.MAX;

    public bool IsPutting { get; init; }

    public bool IsTeeShot { get; init; }

    /// <summary>The hole is over without a ball in the cup.</summary>
    public bool IsDoublePar { get; init; }

    /// <summary>The hole allows no stroke after it.</summary>
    public bool IsLastAllowed { get; init; }

    /// <summary>The ball has been on this green before.</summary>
    public bool WasOnGreen { get; init; }

    public Vector3 Start { get; init; }

    public Vector3 Stop { get; init; }

    // Over the ground, in metres

    /// <summary>From where the ball lay to the cup.</summary>
    public float ToCup { get; init; }

    public float Moved { get; init; }

    /// <summary>From where the ball lies now to the cup.</summary>
    public float Left { get; init; }

    /// <summary>How much longer than the other's this tee shot was; 0 if it wasn't.</summary>
    public float TeeShotLead { get; init; }

    /// <summary>How often the gauge's cursor went out and back before the press.</summary>
    public int Shuttles { get; init; }

    /// <summary>
    /// The special skill that the ball picked up, and the one that it was played with; <see cref="SKILL.COUNT"/> for none.
    /// </summary>
    public SKILL FoundSkill { get; init; } = SKILL.COUNT;

    public SKILL UsedSkill { get; init; } = SKILL.COUNT;

    /// <summary>From 0 to 99: it decides whether the golfer is looked at afterwards.</summary>
    public int Lot { get; } = RandomSource.Shared.Range(0, 100);

    public eTERRAIN_TYPE From => (eTERRAIN_TYPE)Notice.shotInfo.startAreaType;

    public eTERRAIN_TYPE To => (eTERRAIN_TYPE)Notice.shotInfo.endAreaType;

    public eSCORE Score => CUtil.GetScore(Count + CTerrain.Instance.SparedStrokes, Par);

    public bool IsTimeOut => Notice.shotInfo.shotType == eSHOT_TYPE.TIMEOVER;

    public bool IsHoleIn => To == eTERRAIN_TYPE.HOLE;

    /// <summary>Out of bounds or in the water: the next shot is played from elsewhere.</summary>
    public bool IsLost => CTerrain.IsOBWaterTerrainType(To);

    /// <summary>Tee, fairway, fringe or green.</summary>
    public bool IsGoodArea => CTerrain.IsGoodTerrainGroup(CTerrain.GetTerrainGroupByTerrainType(To));

    /// <summary>This shot brought the ball onto the green.</summary>
    public bool IsOnGreen => To == eTERRAIN_TYPE.GREEN && From != eTERRAIN_TYPE.GREEN;

    /// <summary>On the green with a putt in hand.</summary>
    public bool IsNiceOn => IsOnGreen && Count < Par - 1;

    // Words for a ball that comes to rest near the cup while par is still to be had

    public bool IsNiceApproach => IsWithin(pv.CConst.NICE_APPROACH_DIST);

    public bool IsAmazingShot => IsWithin(pv.CConst.AMAGING_SHOT_DIST);

    public bool IsIncredibleShot => IsWithin(pv.CConst.INCREDIBLE_SHOT_DIST);

    /// <summary>From off the green into the cup, or within a metre of it.</summary>
    public bool IsChipInTry => !IsPutting && From != eTERRAIN_TYPE.GREEN && (IsHoleIn || Left <= ShotBands.ChipReach);

    public bool IsChipIn => IsChipInTry && IsHoleIn;

    /// <summary>A putt from the green, or one from elsewhere that went in.</summary>
    public bool IsPuttTry => IsPutting && (From == eTERRAIN_TYPE.GREEN || IsHoleIn);

    /// <summary>What kind of approach it was by the distance that it left; TYPE_MAX for none.</summary>
    public eSHOT_COMPENSATION Approach => IsOnGreen ? ByDistance(eSHOT_COMPENSATION.APPROACH_1, Left) : eSHOT_COMPENSATION.TYPE_MAX;

    /// <summary>What kind of holed putt it was by its length; TYPE_MAX for none.</summary>
    public eSHOT_COMPENSATION Putt => IsPutting && IsHoleIn ? ByDistance(eSHOT_COMPENSATION.PUTT_1, ToCup) : eSHOT_COMPENSATION.TYPE_MAX;

    /// <summary>Who stops the gauge on its first or second way is swift.</summary>
    public eSHOT_COMPENSATION Swiftness => Shuttles switch
    {
        0 => eSHOT_COMPENSATION.SHUTTLE_1,
        1 => eSHOT_COMPENSATION.SHUTTLE_2,
        _ => eSHOT_COMPENSATION.TYPE_MAX,
    };

    bool IsWithin(float distance) => IsOnGreen && Count <= Par && Left < distance;

    /// <summary>The kind of a distance, given the first kind of its row; none from 100 metres on.</summary>
    static eSHOT_COMPENSATION ByDistance(eSHOT_COMPENSATION first, float distance) =>
        ShotBands.KindOf(first, distance) ?? eSHOT_COMPENSATION.TYPE_MAX;
}
