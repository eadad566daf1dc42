/*
 * Holds one row of the advice table: the situation in which a line is said, the conditions that
 * narrow it, and the text, face, movement and sounds that go with it. CCaddieData.ParseAdvice
 * loads the rows, groups them by situation and fills in the movement. Fields with an ExcelKey come
 * straight from columns; animation has none and is worked out from animationstr.
 */
namespace Plumefrolic;

/// <summary>A line that caddies say, and its conditions.</summary>
public sealed class CCaddieAdvice
{
    [ExcelKey("ID")] public uint index;
    [ExcelKey("SITUATION")] public eCADDIE_ADVICE_SITUATION situation;
    [ExcelKey("CONDITION1_TARGET_TERRAIN")] public eCADDIE_ADVICE_CONDITION condition_targetterrain;
    [ExcelKey("CONDITION2_BALL_TERRAIN")] public eCADDIE_ADVICE_CONDITION condition_ballterrain;
    [ExcelKey("CONDITION3_SHOT_RESULT")] public eCADDIE_ADVICE_CONDITION condition_shotresult;
    [ExcelKey("CONDITION4_SHOT_DIVISON")] public eCADDIE_ADVICE_CONDITION condition_shotdivision;
    [ExcelKey("CONDITION5_SHOT_DISTANCE")] public int condition_shotdistance;
    [ExcelKey("CONDITION6_HOLECUP_RANGE")] public int condition_holecuprange;
    [ExcelKey("CONDITION7_BALL_SPEED")] public float condition_ballspeed;
    [ExcelKey("CONDITION8_CUPIN")] public bool condition_cupin;
    [ExcelKey("CONDITION9_HOLE_RESULT")] public eCADDIE_ADVICE_CONDITION condition_holeresult;
    /// <summary>
    /// Values above 0 are also gathered, without repeats, for GetCaddieAdviceFringeDataList.
    /// </summary>
    [ExcelKey("CONDITION10_FRINGE_DISTANCE")] public float condition_fringedistance;
    [ExcelKey("CONDITION11_ONGREEN_RESULT")] public eCADDIE_ADVICE_CONDITION condition_ongreen;
    /// <summary>
    /// The largest value in the table is what GetCaddieAdviceMaxWind returns.
    /// </summary>
    [ExcelKey("CONDITION12_WIND")] public int condition_wind;
    [ExcelKey("ABOBE_ALL_CONDITION")] public eCADDIE_ADVICE_CONDITION condition_abobe_all;
    /// <summary>
    /// May contain the marker P{0}_, which ParseAdvice removes before it looks up the PETANIMATION.
    /// </summary>
    [ExcelKey("CADDIE_ANIMATION")] public string animationstr = "";
    [ExcelKey("CADDIE_EXPRESSION")] public PETFACE expression = PETFACE.NONE;
    [ExcelKey("ADVICE_TEXT")] public string textkey = "";
    [ExcelKey("TEXT_BALLOON")] public PETBALLOON textballoon;

    /// <summary>A sound that each caddie makes in its own voice, such as HAPPY; empty for the movement's own sound.</summary>
    [ExcelKey("ADVICE_CADDIE_VOICE")] public string caddievoice = "";

    [ExcelKey("GALLERY_VOICE")] public string galleryvoice = "";

    /// <summary>The caddie's movement while it speaks; PA_COUNT for none.</summary>
    public PETANIMATION animation = PETANIMATION.PA_COUNT;
}
