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

    /// <summary>1 for the usual pay.</summary>
    public float FactorOf(eSINGLE_GAME_MODE mode, eBOOSTER_REWARD_TYPE reward) => times.FirstOrDefault(time =>
        (int)time.Mode == (int)mode && time.Reward == reward && time.Holds(TimeOnly.FromDateTime(clock.Now)))?.Factor ?? 1f;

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
