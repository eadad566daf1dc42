namespace Plumefrolic;

/// <summary>What is announced on the whole screen.</summary>
public enum eTEAMMATCH_DIRECTION
{
    SEASON_OPEN,
    COURSE_SELECT,
}
