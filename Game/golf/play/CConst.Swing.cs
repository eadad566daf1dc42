using System.Collections.Immutable;

namespace pv;

/// <summary>Constants for golfers' swings. Lists of five are indexed by <see cref="eCLUB_GROUP"/>.</summary>
public static partial class CConst
{
    public const float ANIMATION_UPSWING_SPEEDRATIO = 1f;
    public const float ANIMATION_DOWNSWING_SPEEDRATIO = 1f;
    public const float ANIMATION_UPSWINGCHIPSHOT_SPEEDRATIO = 1f;
    public const float ANIMATION_DOWNSWINGCHIPSHOT_SPEEDRATIO = 1f;
    public static readonly ImmutableArray<float> ANIMATION_TOPSWING_FRAME = [47, 47, 47, 24, 24];
    public static readonly ImmutableArray<float> ANIMATION_TOPSWING_FRAMERATE = [60, 60, 60, 30, 30];
    public static readonly ImmutableArray<float> ANIMATION_TOPTOIMPACTSWING_FRAME = [20, 20, 20, 10, 10];
    public static readonly ImmutableArray<float> ANIMATION_TOPTOIMPACTSWING_FRAMERATE = [60, 60, 60, 30, 30];
    public static readonly ImmutableArray<float> ANIMATION_DOWNSWING_FRAME = [49, 49, 179, 121, 66];
    public const float ANIMATION_RESWINGABLE_TIME = 0.33f;

    public static readonly ImmutableArray<PLAYERANIMATION> ANIMATION_STAND =
    [
        PLAYERANIMATION.PA_DRIVER_STAND_IDLE, PLAYERANIMATION.PA_DRIVER_STAND_IDLE, PLAYERANIMATION.PA_IRON_STAND_IDLE,
        PLAYERANIMATION.PA_WEDGE_STAND_IDLE, PLAYERANIMATION.PA_PUTTER_STAND_IDLE,
    ];

    public static readonly ImmutableArray<PLAYERANIMATION> ANIMATION_SECONDSTAND =
    [
        PLAYERANIMATION.PA_DRIVER_STAND_BORING, PLAYERANIMATION.PA_DRIVER_STAND_BORING, PLAYERANIMATION.PA_IRON_STAND_BORING,
        PLAYERANIMATION.PA_WEDGE_STAND_BORING, PLAYERANIMATION.PA_PUTTER_STAND_BORING,
    ];

    public static readonly ImmutableArray<PLAYERANIMATION> ANIMATION_UPSWING =
    [
        PLAYERANIMATION.PA_DRIVER_UPSWING, PLAYERANIMATION.PA_DRIVER_UPSWING, PLAYERANIMATION.PA_IRON_UPSWING,
        PLAYERANIMATION.PA_WEDGE_UPSWING, PLAYERANIMATION.PA_PUTTERLONG_UPSWING,
    ];

    public static readonly ImmutableArray<PLAYERANIMATION> ANIMATION_DOWNSWING =
    [
        PLAYERANIMATION.PA_DRIVER_DOWNSWING, PLAYERANIMATION.PA_DRIVER_DOWNSWING, PLAYERANIMATION.PA_IRON_DOWNSWING,
        PLAYERANIMATION.PA_WEDGE_DOWNSWING, PLAYERANIMATION.PA_PUTTERLONG_DOWNSWING,
    ];

    public static readonly ImmutableArray<float> ANIMATION_PLAYERTOBALLDIST_D01 = [0.8f, 0.65f, 0.7f, 0.35f];
    public static readonly ImmutableArray<float> ANIMATION_PLAYERTOBALLDIST_D02 = [1.0f, 0.75f, 0.68f, 0.55f];
    public static readonly ImmutableArray<float> ANIMATION_PLAYERTOBALLDIST_D03 = [0.9f, 0.68f, 0.7f, 0.35f];
    public static readonly ImmutableArray<float> ANIMATION_PLAYERTOBALLDIST_D04 = [1.0f, 0.75f, 0.6f, 0.35f];
    public static readonly ImmutableArray<float> ANIMATION_PLAYERTOBALLDIST_D05 = [1.0f, 0.75f, 0.68f, 0.55f];
    public static readonly ImmutableArray<float> ANIMATION_PLAYERTOBALLDIST_D06 = [0.77f, 0.65f, 0.55f, 0.52f];
    public static readonly ImmutableArray<float> AUTOPUTT_OFFSET_D01 = [0.57f, -0.36f, 1.43f];
    public static readonly ImmutableArray<float> AUTOPUTT_OFFSET_D02 = [0.47f, -0.19f, 2.37f];
    public static readonly ImmutableArray<float> AUTOPUTT_OFFSET_D03 = [0.35f, 0, 2.35f];
    public static readonly ImmutableArray<float> AUTOPUTT_OFFSET_D04 = [0.57f, -0.38f, 1.43f];
    public static readonly ImmutableArray<float> AUTOPUTT_OFFSET_D05 = [0.56f, 0, 2.37f];
    public static readonly ImmutableArray<float> AUTOPUTT_OFFSET_D06 = [0.55f, 0.1f, 2.9f];
    public static readonly ImmutableArray<float> SKILLCAST_TIME_D01 = [1.7f, 1.86f];
    public static readonly ImmutableArray<float> SKILLCAST_TIME_D02 = [2.1f, 2.43f];
    public static readonly ImmutableArray<float> SKILLCAST_TIME_D03 = [1.4f, 1.6f];
    public static readonly ImmutableArray<float> SKILLCAST_TIME_D04 = [2.5f, 2.8f];
    public static readonly ImmutableArray<float> SKILLCAST_TIME_D05 = [1.6f, 1.8f];
    public static readonly ImmutableArray<float> SKILLCAST_TIME_D06 = [2.9f, 3.13f];
    public static readonly ImmutableArray<float> CLUB_LENGTH_OFFSET_D01 = [0.014f, -0.02f, 0.014f, 0.02f];
    public static readonly ImmutableArray<float> CLUB_LENGTH_OFFSET_D02 = [0.03f, 0, 0.023f, 0.021f];
    public static readonly ImmutableArray<float> CLUB_LENGTH_OFFSET_D03 = [0.03f, 0, -0.09f, -0.06f];
    public static readonly ImmutableArray<float> CLUB_LENGTH_OFFSET_D04 = [0.097f, 0.03f, 0.03f, 0.02f];
    public static readonly ImmutableArray<float> CLUB_LENGTH_OFFSET_D05 = [0.03f, 0, 0.023f, 0.021f];
    public static readonly ImmutableArray<float> CLUB_LENGTH_OFFSET_D06 = [-0.042f, 0, 0, 0];
}
