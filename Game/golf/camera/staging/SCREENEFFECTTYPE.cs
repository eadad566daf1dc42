namespace Plumefrolic;

/// <summary>The full-screen effects of a sequence.</summary>
public enum SCREENEFFECTTYPE
{
    FADEOUT = 0,
    FADEIN = 1,
    DISSOLVE = 2,
    BLUR = 3,

    /// <summary>The text for the quality of the strike.</summary>
    IMPACTRESULTTEXT = 4,
    HOLEINTEXT = 5,
    IMPACTCUT = 7,
    NONE = 8,
}
