namespace Plumefrolic;

/// <summary>Who goes up to the dome.</summary>
public sealed class TriModeLocalDeckData
{
    public List<eCHAR_TYPE> localDeck = [];
}
