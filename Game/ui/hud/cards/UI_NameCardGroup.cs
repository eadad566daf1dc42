namespace Plumefrolic;

/// <summary>The cards of offline rounds. A recorded round only has the card of its player.</summary>
public sealed class UI_NameCardGroup : UINameCardGroupRanked<UI_NameCard>
{
    protected override IEnumerable<NetPlayer> Players => Room.IsReplayMode ? Room.Players.OfType<NetReplayPlayer>() : base.Players;
}
