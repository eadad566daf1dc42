namespace Q4;

/// <summary>The objects that a golfer holds during a movement.</summary>
public class CharacterNormalAnimation
{
    public static readonly CharacterNormalAnimation NULL = new();

    [ExcelKey("ANIMATION")] public string animation = "";

    /// <summary>The object in the right hand; "BALL" is the golfer's own ball.</summary>
    [ExcelKey("PROP")] public string prop = "";

    [ExcelKey("LEFTHAND")] public string lefthand = "";
    [ExcelKey("BODY")] public string body = "";

    /// <summary>
    /// 0 puts the clubs away, 1 takes the club into the left hand, 2 into the right one, 3 the putter into the left hand; others leave it.
    /// </summary>
    [ExcelKey("CLUBUSE")] public int clubuse;

    /// <summary>Whether the golfer drops everything at the end of the movement instead of at the start of the next one.</summary>
    [ExcelKey("DETACH")] public bool detachment;

    public eCHAR_TYPE chartype = eCHAR_TYPE.NONE;
    public PLAYERANIMATION ani = PLAYERANIMATION.PA_COUNT;

    public virtual bool isNullOrEmpty => ReferenceEquals(this, NULL);
}
