namespace Plumefrolic;

/// <summary>The tabs of the costume shop.</summary>
public enum COSTUME_SHOP_PANEL
{
    COSTOME_BOX,
    COSTUME_SET,
    COSTUME_CP,
    COSTUME_SLOT_MACHINE,
    COSTUME_COMBINE,
    COSTUME_COMBINE_EVENT,
    COSTUME_MANAGE,
}
