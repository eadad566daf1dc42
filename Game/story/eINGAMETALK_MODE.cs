namespace Plumefrolic;

/// <summary>The fair or the part of the season to which a conversation belongs.</summary>
public enum eINGAMETALK_MODE
{
    CAT_GRACE,
    MIDDLE_AGES,
    REGULAR,
    POST,
    MAX,
}
