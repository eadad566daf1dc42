namespace Plumefrolic;

/// <summary>The cards of rounds on this device. A recorded round has only that of its player.</summary>
public sealed class UI_NameCardGroup : UINameCardGroupRanked<UI_NameCard>
{
    protected override IEnumerable<NetPlayer> Players => Room.IsReplayMode ? Room.Players.OfType<NetReplayPlayer>() : base.Players;
}
