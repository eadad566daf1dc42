namespace Plumefrolic;

/// <summary>The golfers that a recorded round was played with.</summary>
public sealed class ReplayPlayDeckInfo
{
    public List<PLAY_DECK_INFO> DeckInfoList { get; set; } = [];
}
