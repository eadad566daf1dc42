namespace Q4;

/// <summary>The coins that ranked matches bring, and the box that keeps them.</summary>
public sealed class MatchCoinManager : Singleton<MatchCoinManager>
{
    /// <summary>How often the box can be filled before it is opened.</summary>
    const int MostFillings = 50;

    public MatchCoin MatchCoin { get; private set; } = new();

    protected override void OnInstance() =>
        MatchCoin = BinaryParser.StartLoadData<MatchCoin>("COIN_TABLE_data").LastOrDefault() ?? MatchCoin;

    public bool IsBoxFull =>
        MatchModeManager.Instance.mMatchInfo is { } info && MatchCoin.boxCoinMax > 0
        && info.matchBoxCoin >= MatchCoin.boxCoinMax * MostFillings;
}
