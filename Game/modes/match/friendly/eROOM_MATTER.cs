namespace Plumefrolic;

/// <summary>The subject of a setting. If two settings have the same subject, one of them would have no effect.</summary>
public enum eROOM_MATTER
{
    NONE,
    WIND,
    TREATS,
    SHAPES,
    PERFECT_ZONE,
}
