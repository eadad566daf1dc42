namespace Plumefrolic;

/// <summary>A place beside the ball's way from which its fall is watched.</summary>
[TemplateRecord]
public sealed class BallDropCameraSite
{
    /// <summary>How often it is chosen, beside the others.</summary>
    public int SiteProbabilityTeeShot;
    public int SiteProbabilityNormalShot;

    /// <summary>What it is measured from.</summary>
    public BALLDROPCAMERAXZPIVOT XzPivot;

    /// <summary>Degrees from the aim direction: 0 lies beyond the pivot, 180 before it.</summary>
    public float XzAngle;

    /// <summary>Metres from the pivot.</summary>
    public float XzDistance;

    /// <summary>The eye is low or high there; this is how often either is chosen.</summary>
    public int YLowProbability = 1;
    public BALLDROPCAMERAYPIVOT YLowPivot;

    /// <summary>Metres above that pivot.</summary>
    public float YLowHeightFrom;
    public float YLowHeightTo;

    public int YHighProbability;
    public BALLDROPCAMERAYPIVOT YHighPivot;
    public float YHighHeightFrom;
    public float YHighHeightTo;

    /// <summary>What makes the eye follow the ball from there.</summary>
    public BALLDROPCAMERASTARTCHASEPIVOT StartChasePivot;
    public float StartChaseValue;

    /// <summary>Draws what the height is measured from, and the metres above that.</summary>
    internal (BALLDROPCAMERAYPIVOT Pivot, float Above) DrawHeight(RandomSource random) =>
        random.Range(0, YLowProbability + YHighProbability) < YLowProbability
            ? (YLowPivot, random.Range(YLowHeightFrom, YLowHeightTo))
            : (YHighPivot, random.Range(YHighHeightFrom, YHighHeightTo));
}

/// <summary>The places beside the ball's way, by number. Some have a use of their own.</summary>
public enum BALLDROPCAMERASITE
{
    SITE_0 = 0,
    SITE_1 = 1,
    SITE_2 = 2,

    /// <summary>At the top of the flight, where the ball rushes by.</summary>
    SITE_3 = 3,

    /// <summary>For an eye that rode on the ball.</summary>
    SITE_4 = 4,
    SITE_5 = 5,
    SITE_6 = 6,
    SITE_7 = 7,
    SITE_8 = 8,
    SITE_9 = 9,
    SITE_10 = 10,

    /// <summary>For most shots of more than 110 metres, and for shorter ones.</summary>
    SITE_11 = 11,
    SITE_12 = 12,

    /// <summary>For a ball that comes down from the castle.</summary>
    SITE_13 = 13,

    /// <summary>None.</summary>
    COUNT = 14,
}
