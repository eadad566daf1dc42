/*
 * Holds one set of shot rewards and tells what a given kind of good shot is worth. ExcelKey ties
 * each field to a key, and GetPoints picks the field that matches an eSHOT_COMPENSATION value.
 * Nothing is worked out here: the caller decides which kinds a shot has earned and adds them up. A
 * new kind needs both a field and a case in GetPoints, or it earns nothing.
 */
namespace Q4;

/// <summary>What each kind of good shot earns on a stage, in bird points.</summary>
public sealed class ShotPoint
{
    /// <summary>
    /// Not a reward; GetPoints has no case for it.
    /// </summary>
    [ExcelKey("mId")] public int mId;
    [ExcelKey("niceshot")] public float niceshot;
    [ExcelKey("perfectshot")] public float perfectshot;
    [ExcelKey("fairway")] public float fairway;
    [ExcelKey("green")] public float green;
    [ExcelKey("edge")] public float edge;
    /// <summary>
    /// The numbered approach values stand alone. Asking for APPROACH_3 returns approach_3 and
    /// includes neither approach_1 nor approach_5.
    /// </summary>
    [ExcelKey("approach_1")] public float approach_1;
    [ExcelKey("approach_3")] public float approach_3;
    [ExcelKey("approach_5")] public float approach_5;
    [ExcelKey("approach_7")] public float approach_7;
    [ExcelKey("approach_10")] public float approach_10;
    [ExcelKey("approach_100")] public float approach_100;
    [ExcelKey("par")] public float par;
    [ExcelKey("birdie")] public float birdie;
    [ExcelKey("eagle")] public float eagle;
    [ExcelKey("albatross")] public float albatross;
    [ExcelKey("holeinone")] public float holeinone;
    [ExcelKey("chipin")] public float chipin;
    [ExcelKey("putt_1")] public float putt_1;
    [ExcelKey("putt_3")] public float putt_3;
    [ExcelKey("putt_5")] public float putt_5;
    [ExcelKey("putt_7")] public float putt_7;
    [ExcelKey("putt_10")] public float putt_10;
    [ExcelKey("putt_100")] public float putt_100;
    [ExcelKey("shuttle_1")] public float shuttle_1;
    [ExcelKey("shuttle_2")] public float shuttle_2;
    [ExcelKey("first_ongreen")] public float first_ongreen;
    /// <summary>
    /// Read for LONGEST_TEE_SHOT, so a search for the field's name among the kinds finds nothing.
    /// </summary>
    [ExcelKey("long_power")] public float long_power;
    [ExcelKey("fieldskill_get")] public float fieldskill_get;
    [ExcelKey("fieldskill_use")] public float fieldskill_use;

    /// <summary>
    /// One kind gives one value, unrounded. A kind without a case gives 0 instead of an exception,
    /// so a forgotten case shows only as missing points. If par is 1 and birdie is 2.5, BIRDIE
    /// gives 2.5, not 3.5.
    /// </summary>
    public float GetPoints(eSHOT_COMPENSATION kind) => kind switch
    {
        eSHOT_COMPENSATION.NICESHOT => niceshot,
        eSHOT_COMPENSATION.PERFECTSHOT => perfectshot,
        eSHOT_COMPENSATION.FAIRWAY => fairway,
        eSHOT_COMPENSATION.GREEN => green,
        eSHOT_COMPENSATION.EDGE => edge,
        eSHOT_COMPENSATION.APPROACH_1 => approach_1,
        eSHOT_COMPENSATION.APPROACH_3 => approach_3,
        eSHOT_COMPENSATION.APPROACH_5 => approach_5,
        eSHOT_COMPENSATION.APPROACH_7 => approach_7,
        eSHOT_COMPENSATION.APPROACH_10 => approach_10,
        eSHOT_COMPENSATION.APPROACH_100 => approach_100,
        eSHOT_COMPENSATION.PAR => par,
        eSHOT_COMPENSATION.BIRDIE => birdie,
        eSHOT_COMPENSATION.EAGLE => eagle,
        eSHOT_COMPENSATION.ALBATROSS => albatross,
        eSHOT_COMPENSATION.HOLEINONE => holeinone,
        eSHOT_COMPENSATION.CHIPIN => chipin,
        eSHOT_COMPENSATION.PUTT_1 => putt_1,
        eSHOT_COMPENSATION.PUTT_3 => putt_3,
        eSHOT_COMPENSATION.PUTT_5 => putt_5,
        eSHOT_COMPENSATION.PUTT_7 => putt_7,
        eSHOT_COMPENSATION.PUTT_10 => putt_10,
        eSHOT_COMPENSATION.PUTT_100 => putt_100,
        eSHOT_COMPENSATION.SHUTTLE_1 => shuttle_1,
        eSHOT_COMPENSATION.SHUTTLE_2 => shuttle_2,
        eSHOT_COMPENSATION.FIRST_ONGREEN => first_ongreen,
        eSHOT_COMPENSATION.LONGEST_TEE_SHOT => long_power,
        eSHOT_COMPENSATION.FIELD_SKILL_GET => fieldskill_get,
        eSHOT_COMPENSATION.FIELD_SKILL_USE => fieldskill_use,
        _ => 0f,
    };
}
