namespace pv;

/// <summary>The actions of a player before the stroke, which are sent to the other players.</summary>
public enum PLAYERACTION : byte
{
    FIXEDVIEW = 0,
    QUARTERVIEW = 1,
    TOPVIEW = 2,
    FIXEDVIEWMOVE = 3,
    QUARTERVIEWMOVE = 4,
    TOPVIEWMOVE = 5,
    NORMALSKILL = 6,
    SPECIALSKILL = 7,
    ITEMUSE = 8,
    GAUGESTART = 9,
    GAUGECANCEL = 10,
    CRUSH = 11,
    SHOTINPUT = 12,
    STARTAUTOPLAY = 13,
    STOPAUTOPLAY = 14,
    RESERVEAUTOPLAY = 15,
    HAVESPECIALSKILL = 16,
    GETSPECIALSKILL = 17,
    COUNT = 18,
}
