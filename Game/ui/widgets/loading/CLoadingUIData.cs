namespace Q4;

/// <summary>The content of the loading screen: the name of the map, a suitable tip, and its picture.</summary>
public sealed class CLoadingUIData : Singleton<CLoadingUIData>
{
    readonly Dictionary<string, LoadingUIData> m_dicLoadingUIData = [];
    readonly OrderedDictionary<int, TipData> m_dicTipData = [];
    readonly Dictionary<int, LoadingTipPrefab> m_dicPrefabData = [];

    public CLoadingUIData()
    {
        foreach (LoadingUIData row in BinaryParser.StartLoadData<LoadingUIData>("LOADING_TABLE_data"))
            m_dicLoadingUIData.TryAdd(row.mapID, row);
        foreach (TipData row in BinaryParser.StartLoadData<TipData>("TIP_TABLE_data")) m_dicTipData[row.id] = row;
        foreach (LoadingTipPrefab row in BinaryParser.StartLoadData<LoadingTipPrefab>("TIP_PREFAB_TABLE_data", autoArray: true))
            m_dicPrefabData[row.id] = row;
    }

    public LoadingUIData GetLoadingUIData(string mapId) => m_dicLoadingUIData.GetValueOrDefault(mapId, LoadingUIData.NULL);

    public LoadingTipPrefab GetPrefabData(int id) => m_dicPrefabData.GetValueOrDefault(id, LoadingTipPrefab.NULL);

    public TipData GetTipDataById(int id) => m_dicTipData.GetValueOrDefault(id, TipData.NULL);

    /// <summary>Returns a random tip that suits the player; the empty one if there is none.</summary>
    public TipData GetTipDataAsRandomByLevel(LOADING_STATE state)
    {
        CharacterSlotManager golfers = Golfers;
        int level = golfers.GetAllHaveCharacter().Values.Select(static golfer => golfer.level).DefaultIfEmpty(1).Max();
        return ChooseTip(state, level, golfers.m_leaderCharacter, IsModeLoading);
    }

    /// <summary>Whether the round that is being loaded is of this kind.</summary>
    static bool IsModeLoading(eLOADING_CONTENTS contents) => contents switch
    {
        eLOADING_CONTENTS.MATCH_MODE => Room.IsMatchMode,
        >= eLOADING_CONTENTS.SINGLE_MODE and <= eLOADING_CONTENTS.TUTORIAL_TIP_MODE => Room.IsSingleLeagueGame,
        eLOADING_CONTENTS.TRAINING_MODE => Room.IsSingleGameTrainingMode,
        eLOADING_CONTENTS.FRIENDLYMATCH => Room.IsFriendlyMatchGame,
        _ => false,
    };

    public TipData ChooseTip(LOADING_STATE state, int level, eCHAR_TYPE leader, Func<eLOADING_CONTENTS, bool> isModeLoading)
    {
        List<TipData> suitableTips = [.. m_dicTipData.Values.Where(tip => tip.IsSuitable(state, level, leader, isModeLoading))];
        return suitableTips.Count == 0 ? TipData.NULL : suitableTips[RandomSource.Shared.Range(0, suitableTips.Count)];
    }
}
