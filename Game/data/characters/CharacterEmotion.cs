/*
 * Holds a golfer's photograph poses as read from the table, and offers them as four EmotionPoses
 * objects. Each mood has four parallel columns, in which the same index describes one pose: its
 * animation, whether a club is held, the turn and the sideways offset. Init wraps the columns; the
 * objects then keep their own place in the cycle.
 */
namespace Plumefrolic;

/// <summary>A golfer's poses for photographs: four moods, each cycling through its own poses.</summary>
public sealed class CharacterEmotion
{
    [ExcelKey("IDX")] public eCHAR_TYPE charType;
    /// <summary>
    /// The length of this array sets how many poses the mood has. Where a companion array is
    /// shorter, the missing entries read as false or 0. The other moods work alike.
    /// </summary>
    [ExcelKey("HAPPY")] public PLAYERANIMATION[] happyEmotion = [];
    [ExcelKey("HAPPY_GEAR")] public bool[] happyGear = [];
    [ExcelKey("HAPPY_ROTATION")] public float[] happyRotation = [];
    [ExcelKey("HAPPY_POSITION")] public float[] happyPosition = [];
    [ExcelKey("SAD")] public PLAYERANIMATION[] sadEmotion = [];
    [ExcelKey("SAD_GEAR")] public bool[] sadGear = [];
    [ExcelKey("SAD_ROTATION")] public float[] sadRotation = [];
    [ExcelKey("SAD_POSITION")] public float[] sadPosition = [];
    [ExcelKey("SWING")] public PLAYERANIMATION[] swingEmotion = [];
    [ExcelKey("SWING_GEAR")] public bool[] swingGear = [];
    [ExcelKey("SWING_ROTATION")] public float[] swingRotation = [];
    [ExcelKey("SWING_POSITION")] public float[] swingPosition = [];
    [ExcelKey("COSTUME")] public PLAYERANIMATION[] costumeEmotion = [];
    [ExcelKey("COSTUME_GEAR")] public bool[] costumeGear = [];
    [ExcelKey("COSTUME_ROTATION")] public float[] costumeRotation = [];
    [ExcelKey("COSTUME_POSITION")] public float[] costumePosition = [];

    /// <summary>
    /// Empty until Init has run; then taking an animation gives PA_COUNT.
    /// </summary>
    public EmotionPoses Happy { get; private set; } = EmotionPoses.None;

    public EmotionPoses Sad { get; private set; } = EmotionPoses.None;

    public EmotionPoses Swing { get; private set; } = EmotionPoses.None;

    public EmotionPoses Costume { get; private set; } = EmotionPoses.None;

    /// <summary>Restarts each mood at its first pose.</summary>
    internal void Init()
    {
        // A restart makes new objects instead of resetting the old ones, so a reference kept from
        // before continues its own cycle.
        Happy = new EmotionPoses(happyEmotion, happyGear, happyRotation, happyPosition);
        Sad = new EmotionPoses(sadEmotion, sadGear, sadRotation, sadPosition);
        Swing = new EmotionPoses(swingEmotion, swingGear, swingRotation, swingPosition);
        Costume = new EmotionPoses(costumeEmotion, costumeGear, costumeRotation, costumePosition);
    }
}
