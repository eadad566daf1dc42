namespace Plumefrolic;

/// <summary>What can happen to the whole picture during a staging.</summary>
public enum SCREENEFFECTTYPE
{
    FADEOUT = 0,
    FADEIN = 1,
    DISSOLVE = 2,
    BLUR = 3,

    /// <summary>The word for the strike.</summary>
    IMPACTRESULTTEXT = 4,
    HOLEINTEXT = 5,
    IMPACTCUT = 7,
    NONE = 8,
}
