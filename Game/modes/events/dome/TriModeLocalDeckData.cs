namespace Plumefrolic;

/// <summary>The team for the challenge.</summary>
public sealed class TriModeLocalDeckData
{
    public List<eCHAR_TYPE> localDeck = [];
}
