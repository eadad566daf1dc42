namespace Plumefrolic;

/// <summary>
/// Everything that multiplies the rewards of rounds: boosters, which use up tailwind while they are on, and other bonuses.
/// </summary>
public sealed class BoosterDataManager : Singleton<BoosterDataManager>
{
    List<BoosterBaseInfo> boosters = [];

    /// <summary>The boosters that the server considers to be on.</summary>
    IReadOnlyList<BOOSTER_INFO> serverState = [];

    /// <summary>The bonuses applied in the last round.</summary>
    readonly List<REWARD_APPLY_INFO> listRewardApplyInfos = [];

    /// <summary>The player's tailwind.</summary>
    public static int OwnedTailwind => Inventory.GetHaveSpend(eSPEND_TYPE.BOOSTER)?.Count ?? 0;

    protected override void OnInstance() => boosters = BinaryParser.StartLoadData<BoosterBaseInfo>("BOOSTER_TABLE_data");

    public IReadOnlyList<BoosterBaseInfo> GetBoosters(eTOTAL_GAME_MODE gameMode) =>
        boosters.FindAll(booster => booster.gameMode == gameMode);

    /// <summary>Boosters that the server doesn't list are off.</summary>
    public void SetBoosterInfofromServerAll(IReadOnlyList<BOOSTER_INFO> infos)
    {
        serverState = infos;
        foreach (BoosterBaseInfo booster in boosters)
            booster.IsBoostOn = infos.Any(info => info.isActive && (eTOTAL_GAME_MODE)info.gameMode == booster.gameMode
                && (eBOOSTER_REWARD_TYPE)info.boosterRewardType == booster.rewardType);
    }

    /// <summary>The server has accepted the player's choice. Later changes are sent when the window closes again.</summary>
    public void Confirm(IReadOnlyList<BOOSTER_INFO> infos) => serverState = infos;

    /// <summary>The server hasn't accepted the player's choice, so the previous one is restored.</summary>
    public void RevertToServer() => SetBoosterInfofromServerAll(serverState);

    public List<BOOSTER_INFO> MakeBoosterInfoToServer() => [.. boosters.Select(static booster => new BOOSTER_INFO
    {
        gameMode = (byte)booster.gameMode, boosterRewardType = (byte)booster.rewardType, isActive = booster.IsBoostOn,
    })];

    /// <summary>The tailwind that a round uses up with all boosters that are on in its mode.</summary>
    public int GetNeedCount(int holeCount, eTOTAL_GAME_MODE gameMode) =>
        GetTailwind(gameMode, static booster => booster.IsBoostOn).GetCost(holeCount);

    Tailwind GetTailwind(eTOTAL_GAME_MODE gameMode, Func<BoosterBaseInfo, bool> isIncluded) =>
        new(GetBoosters(gameMode).Where(isIncluded).Sum(static booster => booster.boosterValue));

    /// <summary>Whether any booster will apply to a round with this number of holes.</summary>
    public bool IsAnyOn(int holeCount, eTOTAL_GAME_MODE gameMode) =>
        GetTailwind(gameMode, static booster => booster.IsBoostOn).IsEnoughFor(holeCount, OwnedTailwind);

    /// <summary>
    /// Switches off the boosters of a mode if the player doesn't have enough tailwind for a round with this number of holes, and says so.
    /// The player must switch them on again.
    /// </summary>
    public void CheckBoosterCount(int holeCount, eTOTAL_GAME_MODE gameMode)
    {
        if (GetNeedCount(holeCount, gameMode) <= OwnedTailwind) return;
        foreach (BoosterBaseInfo booster in GetBoosters(gameMode)) booster.IsBoostOn = false;
        serverState = MakeBoosterInfoToServer(); // even if the server refuses it, no booster may switch itself on again
        if (Network.IsConnectToGameServer()) Network.GAME_REQ_BOOSTER_INFO_UPDATE();
        Windows.ShowInstancePopup("BOOSTERS_RUN_OUT");
    }

    public void SetRewardInfo(IEnumerable<REWARD_APPLY_INFO> applied)
    {
        listRewardApplyInfos.Clear();
        listRewardApplyInfos.AddRange(applied);
    }

    /// <summary>Removes the tailwind that the last round has used up, as the server has done.</summary>
    public void RemoveBoosterItem(int holeCount, eTOTAL_GAME_MODE gameMode)
    {
        int used = GetTailwind(gameMode, booster => GetRate(eREWARD_APPLY_TYPE.BOOSTER, booster.rewardType) is not null).GetCost(holeCount);
        if (used > 0 && Inventory.GetHaveSpend(eSPEND_TYPE.BOOSTER) is { } tailwind)
            Inventory.SetCount(tailwind.server_idx, Math.Max(tailwind.Count - used, 0));
    }

    /// <summary>
    /// Requests the player's consumables after the server has paid for a round whose number of holes isn't known here. The answer leaves
    /// out empty piles, so the tailwind is set to zero first.
    /// </summary>
    public static void RefreshCounts()
    {
        if (Inventory.GetHaveSpend(eSPEND_TYPE.BOOSTER) is { } tailwind) Inventory.SetCount(tailwind.server_idx, 0);
        Network.RequestAgain(eSERVER_GAME_REQ.GAME_REQ_SPEND_INFO);
    }

    /// <summary>The factor by which a source multiplied a kind of reward in the last round; null if it didn't.</summary>
    public float? GetRate(eREWARD_APPLY_TYPE applyType, eBOOSTER_REWARD_TYPE rewardType) =>
        listRewardApplyInfos.FindLast(applied => applied.applyType == applyType && applied.rewardType == rewardType)?.multipleValue;
}
