namespace Plumefrolic;

/// <summary>The factors by which a golfer's stats widen the zones of the gauge.</summary>
public sealed class CStat
{
    [ExcelKey("CONTROL_PERFECT_MIN")] public float fControlPerfectMin;
    [ExcelKey("CONTROL_PERFECT_A")] public float fControlPerfectA;
    [ExcelKey("CONTROL_NICE_BASIC")] public float fControlNiceBasic;
    [ExcelKey("CONTROL_NICE_MIN")] public float fControlNiceMin;
    [ExcelKey("CONTROL_NICE_A")] public float fControlNiceA;
    [ExcelKey("CONTROL_NICE_B")] public float fControlNiceB;
    [ExcelKey("CONTROL_NICE_C")] public float fControlNiceC;
    [ExcelKey("CONTROL_NICE_D")] public float fControlNiceD;
    [ExcelKey("CONTROL_NICE_RATE")] public float fControlNiceRate;

    [ExcelKey("IMPACT_PERFECT_BASIC")] public float fImpactPerfectBasic;
    [ExcelKey("IMPACT_PERFECT_MIN")] public float fImpactPerfectMin;
    [ExcelKey("IMPACT_PERFECT_MAX")] public float fImpactPerfectMax;
    [ExcelKey("IMPACT_PERFECT_A")] public float fImpactPerfectA;
    [ExcelKey("IMPACT_PERFECT_B")] public float fImpactPerfectB;
    [ExcelKey("IMPACT_PERFECT_C")] public float fImpactPerfectC;
    [ExcelKey("IMPACT_NICE_MAX")] public float fImpactNiceMax;
    [ExcelKey("IMPACT_NICE_A")] public float fImpactNiceA;
    [ExcelKey("IMPACT_NICE_B")] public float fImpactNiceB;
    [ExcelKey("IMPACT_NICE_C")] public float fImpactNiceC;
    [ExcelKey("IMPACT_NICE_RATE")] public float fImpactNiceRate;
    [ExcelKey("IMPACT_NORMAL_BASIC")] public float fImpactNormalBasic;
    [ExcelKey("IMPACT_MISS_BASIC")] public float fImpactMissBasic;

    [ExcelKey("MENTAL_DEFAULT")] public float fMentalDefault;
    [ExcelKey("MENTAL_MAX")] public float fMentalMax;
    [ExcelKey("MENTAL_RATE")] public float fMentalRate;

    [ExcelKey("PUTT_DEFAULT")] public float fPuttDefault;
    [ExcelKey("PUTT_MAX")] public float fPuttMax;
    [ExcelKey("PUTT_RATE")] public float fPuttRate;
}
