namespace Plumefrolic;

/// <summary>The modes with conversations during a round.</summary>
public enum eINGAMETALK_MAIN
{
    EVENT,
    SINGLE,
    TRI,
    MAX,
}
