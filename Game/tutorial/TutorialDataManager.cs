namespace Plumefrolic;

/// <summary>Which lessons the player has been through.</summary>
public sealed class TutorialDataManager : Singleton<TutorialDataManager>
{
    readonly HashSet<uint> gameTipClearList = [];

    /// <summary>The lesson that the server was told of last; 0 once it has answered.</summary>
    public uint CurrentClearId { get; set; }

    /// <summary>Hears of each reward, and of what the purse held before it.</summary>
    public Action<ITEM_INFO, long>? ClearGameTipRewardInfoCallback { get; set; }

    public void SetNetworkData(IEnumerable<uint> clearList)
    {
        gameTipClearList.Clear();
        gameTipClearList.UnionWith(clearList);
    }

    public bool GetGameTipLevelClearData(uint lesson) => gameTipClearList.Contains(lesson);

    /// <returns>False for a lesson that the player had been through before.</returns>
    public bool SetGameTipLevelClearData(uint lesson)
    {
        CurrentClearId = 0;
        return gameTipClearList.Add(lesson);
    }
}
