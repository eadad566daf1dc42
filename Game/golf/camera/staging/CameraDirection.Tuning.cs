namespace Plumefrolic;

/// <content>Tuning values of the round's cameras, in metres, degrees and seconds.</content>
public sealed partial class CameraDirection
{
    /// <summary>One for each <see cref="BALLDROPCAMERASITE"/>.</summary>
    public BallDropCameraSite[] ImpactBallDropCameraSite = [];

    // Pauses before events, and the screen effects that go with them

    public EventTimeOffset[] ImpactTimeOffset = [];
    public EventScreenEffect[] ImpactScreenEffect = [];
    public EventTimeOffset[] HoleInTimeOffset = [];
    public EventScreenEffect[] HoleInScreenEffect = [];
    public EventTimeOffset[] AwardTimeOffset = [];
    public EventScreenEffect[] AwardScreenEffect = [];
    public EventTimeOffset[] AwardPodiumTimeOffset = [];
    public EventScreenEffect[] AwardPodiumScreenEffect = [];

    public const float CameraFOV = 46f;
    public const float PuttFOV = 50f;
    public const float ImpactApproachFlyFOV = 42f;

    /// <summary>
    /// Seconds in which the camera descends and the golfer steps up to the ball. On the first tee the golfer's arrival is shown instead,
    /// which takes its own time.
    /// </summary>
    public const float IntroPlayTime = 5.4f;

    /// <summary>Seconds before the ball rests in the cup at which the success is celebrated.</summary>
    public const float ImpactHoleInSuccessPreStart = 0.1f;

    /// <summary>Seconds between the ball dropping into the cup and the golfer's celebration.</summary>
    public const float ImpactHoleInSuccessSkipTime = 1.4f;

    /// <summary>The same for a birdie or an eagle from off the green, which the cup celebrates first.</summary>
    public const float ImpactChipInSuccessSkipTime = 2.2f;

    /// <summary>Metres from the cup within which a ball that circles the edge is shown in close-up.</summary>
    public const float ImpactHoleCupCameraStartDist = 3f;

    public const float AddressNormalDist = 3.75f;
    public const float AddressNormalHeight = 1.75f;
    public const float AddressNormalRight = 0.75f;
    public const float AddressNormalAngle = -6f;

    public const float AddressPutt5DistRatioHole = 0.4f;
    public const float AddressPutt5HeightRatioHole = 0.36f;
    public const float AddressPutt5Angle = -27f;
    public const float AddressPutt8DistRatioHole = 0.4f;
    public const float AddressPutt8HeightRatioHole = 0.2f;
    public const float AddressPutt8Angle = -12f;
    public const float AddressPutt11DistRatioHole = 0.33f;
    public const float AddressPutt11HeightRatioHole = 0.17f;
    public const float AddressPutt11Angle = -10f;
    public const float AddressPutt14DistRatioHole = 0.28f;
    public const float AddressPutt14HeightRatioHole = 0.15f;
    public const float AddressPutt14Angle = -9f;
    public const float AddressPutt30DistRatioHole = 0.24f;
    public const float AddressPutt30HeightRatioHole = 0.14f;
    public const float AddressPutt30Angle = -8f;

    // Negative angles raise the camera.

    public const float QuarterviewNormalDist1W = 120f;
    public const float QuarterviewNormalDist3I = 90f;
    public const float QuarterviewNormalDist6I = 70f;
    public const float QuarterviewNormalDistPW = 45f;
    public const float QuarterviewNormalAngle1W = -28f;
    public const float QuarterviewNormalAngle3I = -30f;
    public const float QuarterviewNormalAngle6I = -33f;
    public const float QuarterviewNormalAnglePW = -38f;
    public const float TopviewNormalDistRatio = 0.25f;
    public const float TopviewNormalHeightRatio = 0.9f;
    public const float TopviewPuttDistRatio = 0.15f;
    public const float TopviewPuttHeightRatio = 1.45f;

    public static float GetFOV(CPlayer golfer) => golfer.IsPutting() ? PuttFOV : CameraFOV;
}
