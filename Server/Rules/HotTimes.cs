namespace Plumefrolic.Server;

/// <summary>Some hours of the day pay more. The game is told of them, and the round that ends in one gets it.</summary>
sealed class HotTimes(TimeProvider clock)
{
    sealed record HotTime(eTOTAL_GAME_MODE Mode, eBOOSTER_REWARD_TYPE Reward, float Factor, TimeOnly Start, TimeOnly End)
    {
        public bool Holds(TimeOnly now) => Start == End || now.IsBetween(Start, End);
    }

    readonly HotTime[] times = [.. TableRow.Read("HOTTIME_INFO_TABLE").Select(row => new HotTime(
        Enum.Parse<eTOTAL_GAME_MODE>(row.Text("MODE")), Enum.Parse<eBOOSTER_REWARD_TYPE>(row.Text("REWARD_TYPE")),
        row.Float("MULTIPLE_VALUE"), TimeOnly.Parse(row.Text("START_TIME")), TimeOnly.Parse(row.Text("END_TIME"))))];

    /// <summary>What a mode pays more of right now.</summary>
    public IEnumerable<REWARD_APPLY_INFO> Applied(eSINGLE_GAME_MODE mode) => times
        .Where(time => time.Mode == GameOf(mode) && time.Holds(TimeOnly.FromDateTime(clock.Now))).DistinctBy(time => time.Reward)
        .Select(time => new REWARD_APPLY_INFO
        {
            applyType = eREWARD_APPLY_TYPE.HOTTIME, rewardType = time.Reward, multipleValue = time.Factor,
        });

    /// <summary>Matches have one name for players, against the computer as well.</summary>
    public static eTOTAL_GAME_MODE GameOf(eSINGLE_GAME_MODE mode) =>
        mode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_AI_MATCH ? eTOTAL_GAME_MODE.MATCH : (eTOTAL_GAME_MODE)mode;

    public sGAME_NOT_HOTTIME_DATA Notice() => new()
    {
        hotTimeData = [.. times.Select(time => new HOTTIME_DATA
        {
            gameMode = (byte)time.Mode, rewardType = (byte)time.Reward, multiplyValue = time.Factor,
            startTime = (clock.Now.Date + time.Start.ToTimeSpan()).DBTIMESTAMP(),
            closeTime = (clock.Now.Date + time.End.ToTimeSpan()).DBTIMESTAMP(),
        })],
    };
}
