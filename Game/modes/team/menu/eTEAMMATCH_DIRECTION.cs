namespace Plumefrolic;

/// <summary>The announcements that fill the screen.</summary>
public enum eTEAMMATCH_DIRECTION
{
    SEASON_OPEN,
    COURSE_SELECT,
}
