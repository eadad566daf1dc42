namespace Plumefrolic;

/// <summary>A position beside the ball's path from which its descent is watched.</summary>
[TemplateRecord]
public sealed class BallDropCameraSite
{
    /// <summary>The relative probability of this position.</summary>
    public int SiteProbabilityTeeShot;
    public int SiteProbabilityNormalShot;

    /// <summary>The reference point.</summary>
    public BALLDROPCAMERAXZPIVOT XzPivot;

    /// <summary>Degrees from the direction of aim: 0 is beyond the pivot, 180 in front of it.</summary>
    public float XzAngle;

    /// <summary>Metres from the pivot.</summary>
    public float XzDistance;

    /// <summary>The relative probability of a low camera; there is another one for a high camera.</summary>
    public int YLowProbability = 1;
    public BALLDROPCAMERAYPIVOT YLowPivot;

    /// <summary>Metres above that pivot.</summary>
    public float YLowHeightFrom;
    public float YLowHeightTo;

    public int YHighProbability;
    public BALLDROPCAMERAYPIVOT YHighPivot;
    public float YHighHeightFrom;
    public float YHighHeightTo;

    /// <summary>When the camera starts to follow the ball.</summary>
    public BALLDROPCAMERASTARTCHASEPIVOT StartChasePivot;
    public float StartChaseValue;

    /// <summary>Draws the reference for the height, and the metres above it.</summary>
    internal (BALLDROPCAMERAYPIVOT Pivot, float Above) ChooseHeight(RandomSource random) =>
        random.Range(0, YLowProbability + YHighProbability) < YLowProbability
            ? (YLowPivot, random.Range(YLowHeightFrom, YLowHeightTo))
            : (YHighPivot, random.Range(YHighHeightFrom, YHighHeightTo));
}

/// <summary>The positions beside the ball's path, by number. Some have a special use.</summary>
public enum BALLDROPCAMERASITE
{
    SITE_0 = 0,
    SITE_1 = 1,
    SITE_2 = 2,

    /// <summary>At the highest point of the flight, where the ball rushes past.</summary>
    SITE_3 = 3,

    /// <summary>For a camera that rode on the ball.</summary>
    SITE_4 = 4,
    SITE_5 = 5,
    SITE_6 = 6,
    SITE_7 = 7,
    SITE_8 = 8,
    SITE_9 = 9,
    SITE_10 = 10,

    /// <summary>For most shots of more than 110 metres; the next one is for shorter ones.</summary>
    SITE_11 = 11,
    SITE_12 = 12,

    /// <summary>For a ball that falls from the castle.</summary>
    SITE_13 = 13,

    /// <summary>None.</summary>
    COUNT = 14,
}
