namespace Q4;

/// <summary>How a club model glows.</summary>
public sealed class GearEffectTypeData
{
    [ExcelKey("MASH_ID")] public short mesh_id;
    [ExcelKey("EFFECT_TYPE")] public CLUB_EFFECT_TYPE effect_type;
}
