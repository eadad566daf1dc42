namespace Plumefrolic;

/// <summary>What the player can choose from a box.</summary>
public enum SELECT_TYPE
{
    SELECT_COSTUME,
    SELECT_PARTS,
    SELECT_ALL,
    SELECT_ITEM,
}
