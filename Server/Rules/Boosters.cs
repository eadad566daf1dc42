namespace Plumefrolic.Server;

/// <summary>
/// The multipliers for the rewards of rounds. They apply if the player has switched them on and has enough tailwind for every hole.
/// </summary>
sealed class Boosters
{
    const int TailwindId = 16;

    readonly IReadOnlyList<TableRow> boosterRows = TableRow.Read("BOOSTER_TABLE");

    public void GetInfo(Player player, sGAME_REQ_BOOSTER_INFO request, sGAME_ANS_BOOSTER_INFO answer) =>
        answer.boosterInfos = [.. player.Account.Get<BoosterSwitches>().Infos];

    public void SetSwitches(Player player, sGAME_REQ_BOOSTER_INFO_UPDATE request, sGAME_ANS_BOOSTER_INFO_UPDATE answer)
    {
        player.Account.Change<BoosterSwitches>(switches => switches.Infos =
            [.. request.boosterInfos.Where(info => Find(info) is not null)
                .DistinctBy(static info => (info.gameMode, info.boosterRewardType))]);
        answer.boosterInfos = player.Account.Get<BoosterSwitches>().Infos;
    }

    TableRow? Find(BOOSTER_INFO info) => boosterRows.FirstOrDefault(row =>
        row.Text("MODE") == $"{(eTOTAL_GAME_MODE)info.gameMode}"
            && row.Text("REWARD_TYPE") == $"{(eBOOSTER_REWARD_TYPE)info.boosterRewardType}");

    /// <summary>Uses up the tailwind for a round, and returns the multipliers that it brings.</summary>
    /// <param name="playedHoles">The number of holes that were played.</param>
    /// <param name="holesInRound">The number of holes in a whole round.</param>
    public List<REWARD_APPLY_INFO> Use(Account account, eSINGLE_GAME_MODE mode, int playedHoles, int holesInRound)
    {
        List<TableRow> activeRows = [.. account.Get<BoosterSwitches>().Infos
            .Where(info => info.isActive && (eTOTAL_GAME_MODE)info.gameMode == HotTimes.ToTotalMode(mode)).Select(Find).OfType<TableRow>()];
        var tailwind = new Tailwind(activeRows.Sum(static row => row.Int("BOOSTER_VALUE")));
        if (playedHoles == 0
            || !tailwind.IsEnoughFor(Math.Max(playedHoles, holesInRound), Grant.Find(account, eITEM_TYPE.SPEND, TailwindId)?.Count ?? 0))
            return [];
        Grant.Take(account, eITEM_TYPE.SPEND, TailwindId, tailwind.GetCost(playedHoles));
        return [.. activeRows.Select(static row => new REWARD_APPLY_INFO
        {
            applyType = eREWARD_APPLY_TYPE.BOOSTER, rewardType = Enum.Parse<eBOOSTER_REWARD_TYPE>(row.Text("REWARD_TYPE")),
            multipleValue = row.Int("MULTIPLE_VALUE"),
        })];
    }
}

/// <summary>The boosters that a player has switched on.</summary>
sealed class BoosterSwitches
{
    public List<BOOSTER_INFO> Infos { get; set; } = [];
}
