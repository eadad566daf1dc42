namespace Q4;

/// <summary>The emoticons that players show each other, and the slots in which golfers carry them.</summary>
public sealed class EmoticonManager : Singleton<EmoticonManager>
{
    readonly HashSet<int> ownedEmoticons = [];
    Dictionary<int, EmoticonData> emoticons = [];
    ILookup<eCHAR_TYPE, EmoticonOpenData> slots = Enumerable.Empty<EmoticonOpenData>().ToLookup(static slot => slot.charType);

    /// <summary>Read immediately, because the names of items may need them early.</summary>
    protected override void OnInstance() => emoticons = BinaryParser.StartLoadData<EmoticonData>("EMOTICON_TABLE_data")
        .DistinctBy(static row => row.mId).ToDictionary(static row => row.mId);

    /// <summary>Reads the slots, which are closed until the server has sent the open ones.</summary>
    public void Parse() =>
        slots = BinaryParser.StartLoadData<EmoticonOpenData>("EMOTICON_SLOT_OPEN_TABLE_data").ToLookup(static slot => slot.charType);

    public IEnumerable<EmoticonData> All => emoticons.Values;

    public EmoticonData? GetEmoticon(int id) => emoticons.GetValueOrDefault(id);

    /// <summary>The position in the table, because messages in a waiting room only have one byte for an emoticon.</summary>
    public byte GetTableIndex(int id) => (byte)All.TakeWhile(emoticon => emoticon.mId != id).Count();

    /// <returns>0 for a position that isn't in the table.</returns>
    public int GetIdAtTableIndex(byte index) => All.ElementAtOrDefault(index)?.mId ?? 0;

    public bool HasPlayerEmoticon(int id) => ownedEmoticons.Contains(id);

    /// <summary>Replaces the player's emoticons, and closes all slots. The open ones are sent next.</summary>
    public void SetPlayerEmoticonInfo(IEnumerable<int> PlayerAllEmoticonInfos)
    {
        ownedEmoticons.Clear();
        ownedEmoticons.UnionWith(PlayerAllEmoticonInfos);
        foreach (EmoticonOpenData slot in slots.SelectMany(static group => group)) slot.openSeverCertificate = false;
    }

    public void AddPlayerEmoticon(int id)
    {
        if (ownedEmoticons.Add(id) && GetEmoticon(id) is { } emoticon) emoticon.is_new = true;
    }

    /// <summary>All emoticons for a golfer, whether the player has them or not.</summary>
    public IEnumerable<EmoticonData> GetAllEmoticon(eCHAR_TYPE golfer) =>
        emoticons.Values.Where(emoticon => emoticon.charType == golfer || emoticon.charType == eCHAR_TYPE.ALL);

    public IEnumerable<EmoticonOpenData> GetAllEmoticonSlot(eCHAR_TYPE golfer) => slots[golfer];

    /// <summary>Takes over the open slots with their contents.</summary>
    public void SetPlayerEquipEmoticonInfo(List<EMOTICON_SLOT_INFO> CurEmoticonSlotInfos)
    {
        foreach (EmoticonOpenData slot in slots.SelectMany(static group => group))
            if (CurEmoticonSlotInfos.Find(info => info.slotIndex == slot.mId) is { } openSlot)
                (slot.openSeverCertificate, slot.mEmoticonId) = (true, openSlot.equipEmoticon);
        Changes.Mark();
    }

    /// <summary>Whether a slot can be opened for free.</summary>
    public static bool CanOpenForFree(EmoticonOpenData slot) =>
        !slot.openSeverCertificate && Golfers.GetHaveCharacterSlot(slot.charType)?.level >= slot.openLevel;

    /// <summary>Marks all emoticons as seen.</summary>
    public void MarkAllSeen()
    {
        foreach (EmoticonData emoticon in emoticons.Values) emoticon.is_new = false;
    }

    /// <summary>The conditions for the badges that lead to a golfer's emoticons.</summary>
    public static IEnumerable<(string Key, Func<bool> HasNews)> NewsChecks =>
        from golfer in GolferRoster.All
        from kind in new[] { eEMOTICON_TYPE.IMAGE, eEMOTICON_TYPE.TEXT }
        let badgePath = $"{golfer}_Emoticon_{(kind == eEMOTICON_TYPE.IMAGE ? "Image" : "Text")}"
        from badge in new (string, Func<bool>)[]
        {
            ($"{badgePath}_Unlock", () => Instance.GetAllEmoticonSlot(golfer).Any(slot => slot.type == kind && CanOpenForFree(slot))),
            ($"{badgePath}_New",
                () => Instance.emoticons.Values.Any(emoticon => emoticon.is_new && emoticon.charType == golfer && emoticon.type == kind)),
        }
        select badge;
}
