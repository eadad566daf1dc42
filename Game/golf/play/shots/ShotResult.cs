using System.Numerics;
using Q4.GAME;

namespace Plumefrolic;

/// <summary>The result of a shot, created once when the shot is judged. Texts, records, points and all listeners read it.</summary>
public sealed record ShotResult
{
    /// <summary>The state before the first shot of a hole.</summary>
    public static readonly ShotResult None = new() { Notice = new sGAME_NOT_GAME_SHOT2(), Record = new ShotRecord() };

    /// <summary>The message that reported the shot.</summary>
    public required sGAME_NOT_GAME_SHOT2 Notice { get; init; }

    /// <summary>The golfer's record of the stroke, with the hole's counts so far.</summary>
    public required ShotRecord Record { get; init; }

    public int Par { get; init; }

    /// <summary>The number of strokes on the hole, including this one.</summary>
    public int StrokeCount { get; init; }

    /// <summary>The quality of the hit; MAX for a stroke that was never played.</summary>
    public eIMPACT_ZONE ImpactZone { get; init; } = eIMPACT_ZONE.MAX;

    public bool IsPutting { get; init; }

    public bool IsTeeShot { get; init; }

    /// <summary>Whether the hole is over without a ball in the cup.</summary>
    public bool IsDoublePar { get; init; }

    /// <summary>Whether the hole allows no further stroke.</summary>
    public bool IsLastAllowed { get; init; }

    /// <summary>Whether the ball was on this green before the shot.</summary>
    public bool WasOnGreen { get; init; }

    public Vector3 Start { get; init; }

    public Vector3 Stop { get; init; }

    // Horizontal distances in metres

    /// <summary>From the ball's old position to the cup.</summary>
    public float StartDistanceToCup { get; init; }

    public float DistanceMoved { get; init; }

    /// <summary>From the ball's new position to the cup.</summary>
    public float EndDistanceToCup { get; init; }

    /// <summary>The metres by which this tee shot beats the longest other one; 0 if it doesn't.</summary>
    public float TeeShotLead { get; init; }

    /// <summary>How often the cursor went back and forth before the press.</summary>
    public int ShuttleCount { get; init; }

    /// <summary>The special skill that the shot found, and the one that it used; <see cref="SKILL.COUNT"/> for none.</summary>
    public SKILL FoundSkill { get; init; } = SKILL.COUNT;

    public SKILL UsedSkill { get; init; } = SKILL.COUNT;

    /// <summary>A random number from 0 to 99 that decides whether the golfer is shown afterwards.</summary>
    public int RandomPercent { get; } = RandomSource.Shared.Range(0, 100);

    public eTERRAIN_TYPE StartTerrain => (eTERRAIN_TYPE)Notice.shotInfo.startAreaType;

    public eTERRAIN_TYPE EndTerrain => (eTERRAIN_TYPE)Notice.shotInfo.endAreaType;

    public eSCORE Score => CUtil.GetScore(StrokeCount + Terrain.SkippedStrokes, Par);

    public bool IsTimeOut => Notice.shotInfo.shotType == eSHOT_TYPE.TIMEOVER;

    public bool IsHoleIn => EndTerrain == eTERRAIN_TYPE.HOLE;

    /// <summary>Whether the ball is out of bounds or in the water, so that the next shot is played from elsewhere.</summary>
    public bool IsLost => CTerrain.IsOBWaterTerrainType(EndTerrain);

    /// <summary>Whether the ball is on the tee, the fairway, the fringe or the green.</summary>
    public bool IsGoodArea => CTerrain.IsGoodTerrainGroup(CTerrain.GetTerrainGroupByTerrainType(EndTerrain));

    /// <summary>Whether this shot brought the ball onto the green.</summary>
    public bool IsOnGreen => EndTerrain == eTERRAIN_TYPE.GREEN && StartTerrain != eTERRAIN_TYPE.GREEN;

    /// <summary>Whether the ball reached the green with at least two strokes left for par.</summary>
    public bool IsNiceOn => IsOnGreen && StrokeCount < Par - 1;

    // Special results for a ball that stops near the cup while par is still possible

    public bool IsNiceApproach => IsWithin(pv.CConst.NICE_APPROACH_DIST);

    public bool IsAmazingShot => IsWithin(pv.CConst.AMAGING_SHOT_DIST);

    public bool IsIncredibleShot => IsWithin(pv.CConst.INCREDIBLE_SHOT_DIST);

    /// <summary>Whether a shot from off the green went in or stopped within a metre of the cup.</summary>
    public bool IsChipInTry =>
        !IsPutting && StartTerrain != eTERRAIN_TYPE.GREEN && (IsHoleIn || EndDistanceToCup <= ShotBands.AimedChipDistance);

    public bool IsChipIn => IsChipInTry && IsHoleIn;

    /// <summary>Whether it was a putt from the green, or one from elsewhere that went in.</summary>
    public bool IsPuttTry => IsPutting && (StartTerrain == eTERRAIN_TYPE.GREEN || IsHoleIn);

    /// <summary>The type of approach by the remaining distance; TYPE_MAX if it wasn't one.</summary>
    public eSHOT_COMPENSATION ApproachPoint =>
        IsOnGreen ? ByDistance(eSHOT_COMPENSATION.APPROACH_1, EndDistanceToCup) : eSHOT_COMPENSATION.TYPE_MAX;

    /// <summary>The type of holed putt by its length; TYPE_MAX if it wasn't one.</summary>
    public eSHOT_COMPENSATION PuttPoint =>
        IsPutting && IsHoleIn ? ByDistance(eSHOT_COMPENSATION.PUTT_1, StartDistanceToCup) : eSHOT_COMPENSATION.TYPE_MAX;

    /// <summary>The bonus for stopping the gauge on the cursor's first or second pass.</summary>
    public eSHOT_COMPENSATION QuickPressPoint => ShuttleCount switch
    {
        0 => eSHOT_COMPENSATION.SHUTTLE_1,
        1 => eSHOT_COMPENSATION.SHUTTLE_2,
        _ => eSHOT_COMPENSATION.TYPE_MAX,
    };

    bool IsWithin(float distance) => IsOnGreen && StrokeCount <= Par && EndDistanceToCup < distance;

    /// <summary>The type for a distance, starting from the first type of its series; TYPE_MAX from 100 metres on.</summary>
    static eSHOT_COMPENSATION ByDistance(eSHOT_COMPENSATION first, float distance) =>
        ShotBands.GetKind(first, distance) ?? eSHOT_COMPENSATION.TYPE_MAX;
}
