using System.Numerics;

namespace Q4;

/// <summary>A simulated stroke. The fields are in the order of the file.</summary>
public sealed class TeamMatchShotInfo
{
    public eShotInfoType ShotInfoType;
    public Vector3 StartPos;

    /// <summary>
    /// The place where the ball came to rest. After water or out of bounds, the next stroke is played from where this one started.
    /// </summary>
    public Vector3 EndPos;

    public eIMPACT_ZONE ShotImpactResult = eIMPACT_ZONE.MAX;

    /// <summary>The club's short name; empty for putts.</summary>
    public string ShotClubType = "";

    public TERRAINGROUP ShotStartTerrain = TERRAINGROUP.TG_UNKNOWN;
    public eTERRAIN_TYPE EndTerrainType = eTERRAIN_TYPE.UNKNOWN;

    /// <summary>Metres that remain to the cup.</summary>
    public float RemainDist;

    /// <summary>Whether it was a tee shot that reached the green.</summary>
    public bool IsOneOn;

    /// <summary>Whether it was a holed putt.</summary>
    public bool IsHoleOut;

    /// <summary>Whether the golfer used the skill found on the hole.</summary>
    public bool SkillUse;

    // The factors that decided the stroke: the parts of the impact and the club in its chance, the chances of a hole in one, and the
    // distance of a putt
    [ProtoAddedMember(1)] public float ShotImpactRate;
    [ProtoAddedMember(1)] public float ShotClubRate;
    [ProtoAddedMember(1)] public float HoleInOneRate;
    [ProtoAddedMember(1)] public float HoleInOneSumRate;
    [ProtoAddedMember(1)] public float PuttingDist;

    public TERRAINGROUP ShotEndTerrain => CTerrain.GetTerrainGroupByTerrainType(EndTerrainType);

    /// <summary>In the water or out of bounds.</summary>
    public bool IsLost => CTerrain.IsOBWaterTerrainType(EndTerrainType);

    public bool IsHoleInOne => ShotInfoType == eShotInfoType.HOLE_IN_ONE;

    public bool IsPutt => ShotInfoType == eShotInfoType.PUTTING;

    /// <summary>Whether the ball is in the cup, by any kind of stroke.</summary>
    public bool EndsHole => IsHoleOut || ShotInfoType is eShotInfoType.HOLE_IN_ONE or eShotInfoType.CHIP_IN;
}
