using NetMessage;

namespace Q4;

/// <summary>The little pictures and phrases that players show each other, and the slots in which golfers carry them.</summary>
public sealed class EmoticonManager : Singleton<EmoticonManager>
{
    readonly HashSet<int> owned = [];
    Dictionary<int, EmoticonData> emoticons = [];
    ILookup<eCHAR_TYPE, EmoticonOpenData> slots = Enumerable.Empty<EmoticonOpenData>().ToLookup(static slot => slot.charType);

    /// <summary>Items are named after them, so they may be asked for before their turn.</summary>
    protected override void OnInstance() => emoticons = BinaryParser.StartLoadData<EmoticonData>("EMOTICON_TABLE_data")
        .DistinctBy(static row => row.mId).ToDictionary(static row => row.mId);

    /// <summary>Closes all slots until the server tells which are open.</summary>
    public void Parse() =>
        slots = BinaryParser.StartLoadData<EmoticonOpenData>("EMOTICON_SLOT_OPEN_TABLE_data").ToLookup(static slot => slot.charType);

    public IEnumerable<EmoticonData> All => emoticons.Values;

    public EmoticonData? GetEmoticon(int id) => emoticons.GetValueOrDefault(id);

    public bool HasPlayerEmoticon(int id) => owned.Contains(id);

    public void AddPlayerEmoticon(int id) => owned.Add(id);

    public IEnumerable<EmoticonOpenData> GetAllEmoticonSlot(eCHAR_TYPE golfer) => slots[golfer];

    /// <summary>Which slots are open, and what they hold.</summary>
    public void SetPlayerEquipEmoticonInfo(List<EMOTICON_SLOT_INFO> CurEmoticonSlotInfos)
    {
        foreach (EmoticonOpenData slot in slots.SelectMany(static group => group))
            if (CurEmoticonSlotInfos.Find(info => info.slotIndex == slot.mId) is { } open) (slot.openSeverCertificate, slot.mEmoticonId) = (true, open.equipEmoticon);
    }
}
