namespace Q4;

/// <summary>The lists of the best players of ranked matches.</summary>
public enum eMATCH_RAKING_TYPE
{
    GLOBAL,
    LOCAL,
    PRESEASON,
}
