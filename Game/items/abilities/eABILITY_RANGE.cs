namespace Q4;

/// <summary>Whom an ability reaches.</summary>
public enum eABILITY_RANGE : byte
{
    NONE,
    INDIVIDUAL,
    TEAM,
    CLUB_TEAM,
}
