namespace Plumefrolic;

/// <summary>The tabs of the friends' menu, in their order there.</summary>
public enum eFRIEND_TAB
{
    LIST,
    INVITE,
    ACCEPT,
    INVITE_REQUEST,
    ADD,
    SHOP,
    NONE,
}
