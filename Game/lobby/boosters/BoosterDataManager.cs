namespace Plumefrolic;

/// <summary>
/// What multiplies the pay of rounds: boosters, which use up tailwind as long as they are on, and what else came into force.
/// </summary>
public sealed class BoosterDataManager : Singleton<BoosterDataManager>
{
    List<BoosterBaseInfo> boosters = [];

    /// <summary>What the server knows of.</summary>
    IReadOnlyList<BOOSTER_INFO> told = [];

    /// <summary>What came into force in the last round.</summary>
    readonly List<REWARD_APPLY_INFO> listRewardApplyInfos = [];

    /// <summary>The player's tailwind.</summary>
    public static int Owned => Bag.GetHaveSpend(eSPEND_TYPE.BOOSTER)?.Count ?? 0;

    protected override void OnInstance() => boosters = BinaryParser.StartLoadData<BoosterBaseInfo>("BOOSTER_TABLE_data");

    public IReadOnlyList<BoosterBaseInfo> GetBoosters(eTOTAL_GAME_MODE gameMode) =>
        boosters.FindAll(booster => booster.gameMode == gameMode);

    /// <summary>Those that the server doesn't name are off.</summary>
    public void SetBoosterInfofromServerAll(IReadOnlyList<BOOSTER_INFO> infos)
    {
        told = infos;
        foreach (BoosterBaseInfo booster in boosters)
            booster.IsBoostOn = infos.Any(info => info.isActive && (eTOTAL_GAME_MODE)info.gameMode == booster.gameMode
                && (eBOOSTER_REWARD_TYPE)info.boosterRewardType == booster.rewardType);
    }

    /// <summary>
    /// The server has taken the player's choice. He may have chosen anew since; that goes to it when the window closes again.
    /// </summary>
    public void Confirm(IReadOnlyList<BOOSTER_INFO> infos) => told = infos;

    /// <summary>The server hasn't taken the player's choice: what it knew before still holds.</summary>
    public void TakeBack() => SetBoosterInfofromServerAll(told);

    public List<BOOSTER_INFO> MakeBoosterInfoToServer() => [.. boosters.Select(static booster => new BOOSTER_INFO
    {
        gameMode = (byte)booster.gameMode, boosterRewardType = (byte)booster.rewardType, isActive = booster.IsBoostOn,
    })];

    /// <summary>How much tailwind a round takes with all that is on in its mode.</summary>
    public int GetNeedCount(int playhole, eTOTAL_GAME_MODE gameMode) => WindOf(gameMode, static booster => booster.IsBoostOn).For(playhole);

    Tailwind WindOf(eTOTAL_GAME_MODE gameMode, Func<BoosterBaseInfo, bool> isOn) =>
        new(GetBoosters(gameMode).Where(isOn).Sum(static booster => booster.boosterValue));

    /// <summary>Whether any will come into force in a round of so many holes.</summary>
    public bool IsAnyOn(int playhole, eTOTAL_GAME_MODE gameMode) =>
        WindOf(gameMode, static booster => booster.IsBoostOn).Lasts(playhole, Owned);

    /// <summary>
    /// Switches off what is on in a mode if the player's tailwind doesn't cover a round of so many holes there, and says so. When there is
    /// enough again, the player switches it on himself.
    /// </summary>
    public void CheckBoosterCount(int playhole, eTOTAL_GAME_MODE gameMode)
    {
        if (GetNeedCount(playhole, gameMode) <= Owned) return;
        foreach (BoosterBaseInfo booster in GetBoosters(gameMode)) booster.IsBoostOn = false;
        told = MakeBoosterInfoToServer(); // also if the server refuses it: nothing is to come on again by itself
        if (Network.IsConnectToGameServer()) Network.GAME_REQ_BOOSTER_INFO_UPDATE();
        Windows.ShowInstancePopup("BOOSTERS_RUN_OUT");
    }

    public void SetRewardInfo(IEnumerable<REWARD_APPLY_INFO> applied)
    {
        listRewardApplyInfos.Clear();
        listRewardApplyInfos.AddRange(applied);
    }

    /// <summary>Takes what the last round has used up, as the server has done.</summary>
    public void RemoveBoosterItem(int playhole, eTOTAL_GAME_MODE gameMode)
    {
        int used = WindOf(gameMode, booster => GetRate(eREWARD_APPLY_TYPE.BOOSTER, booster.rewardType) is not null).For(playhole);
        if (used > 0 && Bag.GetHaveSpend(eSPEND_TYPE.BOOSTER) is { } tailwind)
            Bag.SetCount(tailwind.server_idx, Math.Max(tailwind.Count - used, 0));
    }

    /// <summary>
    /// A round was paid whose holes nobody here knows any more. The server tells what is left, but names no pile that is empty.
    /// </summary>
    public static void CountAnew()
    {
        if (Bag.GetHaveSpend(eSPEND_TYPE.BOOSTER) is { } tailwind) Bag.SetCount(tailwind.server_idx, 0);
        Network.AskAnew(eSERVER_GAME_REQ.GAME_REQ_SPEND_INFO);
    }

    /// <summary>By how much something multiplied a kind of reward; null if it didn't.</summary>
    public float? GetRate(eREWARD_APPLY_TYPE applyType, eBOOSTER_REWARD_TYPE rewardType) =>
        listRewardApplyInfos.FindLast(applied => applied.applyType == applyType && applied.rewardType == rewardType)?.multipleValue;
}
