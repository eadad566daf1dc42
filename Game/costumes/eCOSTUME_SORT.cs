namespace Plumefrolic;

/// <summary>The possible orders of lists of clothes.</summary>
public enum eCOSTUME_SORT
{
    RANK,
    COST,
    HAVE,
    HAVE_COST,
    HAVE_RANK,
    NONE,
}
