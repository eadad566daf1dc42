namespace Plumefrolic;

/// <summary>The label at the corner of an offer.</summary>
public enum eSHOP_TAG
{
    NULL = -1,
    HOT,
    PLUS,
    LIMITED,
    NEW,
    EVENT,
    MAX,
}
