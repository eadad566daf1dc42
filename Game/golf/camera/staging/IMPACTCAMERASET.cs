namespace Plumefrolic;

/// <summary>The preset cameras that can stage a shot. Each name starts with the camera's type.</summary>
public enum IMPACTCAMERASET
{
    NONE = 0,

    /// <summary>From behind the golfer; <see cref="StrikeView.GetDuration"/> says how long.</summary>
    NORMAL_A01 = 1,

    /// <summary>From the side.</summary>
    NORMAL_B03 = 2,
    NORMAL_B05 = 3,

    /// <summary>On the ball.</summary>
    NORMAL_C01 = 4,
    NORMAL_C02 = 5,
    NORMAL_C04 = 6,

    /// <summary>From near the ground.</summary>
    NORMAL_D03 = 7,
    NORMAL_D05 = 8,
    NORMAL_D06 = 9,
    NORMAL_E01 = 10,
    NORMAL_E02 = 11,
    APPROACH_A01 = 12,
    APPROACH_A02 = 13,
    APPROACH_A03 = 14,
    APPROACH_A04 = 15,
    APPROACH_B01 = 16,
    APPROACH_B02 = 17,
    PUTT_A01 = 18,
    PUTT_A02 = 19,
    PUTT_A03 = 20,
    PUTT_A04 = 21,
    PUTT_A07 = 22,
    PUTT_A08 = 23,
    PUTT_B01 = 24,
    SKILL_D01_A01 = 25,
    PERFECT_A01 = 26,
    PERFECT_A02 = 27,
    LOOKCHARACTER_A01 = 28,
    COUNT = 29,
}
