namespace Plumefrolic;

/// <summary>The purposes of a list of clothes.</summary>
public enum COSTUME_LIST_MODE
{
    /// <summary>For dressing in the player's own clothes.</summary>
    COSTUME_ROOM_MODE,

    /// <summary>For seeing the possible contents of a box.</summary>
    BOX_PREVIEW_MODE,

    /// <summary>For seeing a set that is for sale.</summary>
    SET_PREVIEW_MODE,

    /// <summary>For buying single pieces.</summary>
    CP_BUY_MODE,
}
