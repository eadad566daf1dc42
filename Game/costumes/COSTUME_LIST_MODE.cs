namespace Plumefrolic;

/// <summary>What a list of clothes is there for.</summary>
public enum COSTUME_LIST_MODE
{
    /// <summary>To dress from what the player owns.</summary>
    COSTUME_ROOM_MODE,

    /// <summary>To see what may be in a box.</summary>
    BOX_PREVIEW_MODE,

    /// <summary>To see a set that is for sale.</summary>
    SET_PREVIEW_MODE,

    /// <summary>To buy single pieces.</summary>
    CP_BUY_MODE,
}
