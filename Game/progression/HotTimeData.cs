namespace Plumefrolic;

/// <summary>The hours of the day at which rounds pay more, as the server tells them.</summary>
public sealed class HotTimeData : Singleton<HotTimeData>
{
    readonly List<HotTimeInfo> infos = [];

    public IReadOnlyList<HotTimeInfo> All => infos;

    /// <summary>Takes the place of all that was known.</summary>
    public void SetHotTimeTimeTableFromServer(IEnumerable<HOTTIME_DATA> times)
    {
        infos.Clear();
        infos.AddRange(times.Select(time => new HotTimeInfo((eTOTAL_GAME_MODE)time.gameMode, (eBOOSTER_REWARD_TYPE)time.rewardType,
            time.multiplyValue, TimeOf(time.startTime), TimeOf(time.closeTime))));
    }

    static TimeOnly TimeOf(DBTIMESTAMP time) => TimeOnly.FromDateTime(TimeManager.SetTime(time));

    /// <summary>All that pays more right now.</summary>
    public List<HotTimeInfo> CheckTimeLineAllTable() => infos.FindAll(static info => info.IsOn);

    /// <summary>What a mode pays more of right now; null for the usual pay. A match is one against anybody.</summary>
    public HotTimeInfo? GetHottimeNowbyGamemode(eTOTAL_GAME_MODE mode) =>
        infos.Find(info => info.GameMode == (mode == eTOTAL_GAME_MODE.AL_MATCH ? eTOTAL_GAME_MODE.MATCH : mode) && info.IsOn);
}
