namespace Plumefrolic;

/// <summary>The golfers of a recorded round.</summary>
public sealed class ReplayPlayDeckInfo
{
    public List<PLAY_DECK_INFO> DeckInfoList { get; set; } = [];
}
