namespace Q4;

/// <summary>The little pictures and words that players show each other.</summary>
public sealed class EmoticonManager : Singleton<EmoticonManager>
{
    readonly HashSet<int> owned = [];
    Dictionary<int, EmoticonData> emoticons = [];

    /// <summary>Items are named after them, so they may be asked for before their turn.</summary>
    protected override void OnInstance() => emoticons = BinaryParser.StartLoadData<EmoticonData>("EMOTICON_TABLE_data")
        .DistinctBy(static row => row.mId).ToDictionary(static row => row.mId);

    public IEnumerable<EmoticonData> All => emoticons.Values;

    public EmoticonData? GetEmoticon(int id) => emoticons.GetValueOrDefault(id);

    public bool HasPlayerEmoticon(int id) => owned.Contains(id);

    public void AddPlayerEmoticon(int id) => owned.Add(id);
}
