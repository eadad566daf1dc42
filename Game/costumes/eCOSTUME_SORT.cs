namespace Plumefrolic;

/// <summary>What lists of clothes are sorted by.</summary>
public enum eCOSTUME_SORT
{
    RANK,
    COST,
    HAVE,
    HAVE_COST,
    HAVE_RANK,
    NONE,
}
