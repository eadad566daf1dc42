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

    /// <summary>Partners in a waiting room have only a byte for what they say: its place in the table.</summary>
    public byte PlaceOf(int id) => (byte)All.TakeWhile(emoticon => emoticon.mId != id).Count();

    /// <returns>0 for a place that the table hasn't got.</returns>
    public int At(byte place) => All.ElementAtOrDefault(place)?.mId ?? 0;

    public bool HasPlayerEmoticon(int id) => owned.Contains(id);

    /// <summary>All that the player has. Which slots are open is told next: those of another account aren't.</summary>
    public void SetPlayerEmoticonInfo(IEnumerable<int> PlayerAllEmoticonInfos)
    {
        owned.Clear();
        owned.UnionWith(PlayerAllEmoticonInfos);
        foreach (EmoticonOpenData slot in slots.SelectMany(static group => group)) slot.openSeverCertificate = false;
    }

    public void AddPlayerEmoticon(int id)
    {
        if (owned.Add(id) && GetEmoticon(id) is { } emoticon) emoticon.is_new = true;
    }

    /// <summary>What a golfer can say, whether the player has it or not.</summary>
    public IEnumerable<EmoticonData> GetAllEmoticon(eCHAR_TYPE golfer) =>
        emoticons.Values.Where(emoticon => emoticon.charType == golfer || emoticon.charType == eCHAR_TYPE.ALL);

    public IEnumerable<EmoticonOpenData> GetAllEmoticonSlot(eCHAR_TYPE golfer) => slots[golfer];

    /// <summary>Which slots are open, and what they hold.</summary>
    public void SetPlayerEquipEmoticonInfo(List<EMOTICON_SLOT_INFO> CurEmoticonSlotInfos)
    {
        foreach (EmoticonOpenData slot in slots.SelectMany(static group => group))
            if (CurEmoticonSlotInfos.Find(info => info.slotIndex == slot.mId) is { } open)
                (slot.openSeverCertificate, slot.mEmoticonId) = (true, open.equipEmoticon);
        Changes.Mark();
    }

    /// <summary>Whether a slot waits to be opened for nothing.</summary>
    public static bool IsReady(EmoticonOpenData slot) =>
        !slot.openSeverCertificate && Golfers.GetHaveCharacterSlot(slot.charType)?.level >= slot.openLevel;

    /// <summary>The player has looked at everything.</summary>
    public void ForgetNews()
    {
        foreach (EmoticonData emoticon in emoticons.Values) emoticon.is_new = false;
    }

    /// <summary>What the badges on the way to a golfer's emotes ask.</summary>
    public static IEnumerable<(string Key, Func<bool> IsNew)> Questions =>
        from golfer in GolferRoster.All
        from kind in new[] { eEMOTICON_TYPE.IMAGE, eEMOTICON_TYPE.TEXT }
        let place = $"{golfer}_Emoticon_{(kind == eEMOTICON_TYPE.IMAGE ? "Image" : "Text")}"
        from question in new (string, Func<bool>)[]
        {
            ($"{place}_Unlock", () => Instance.GetAllEmoticonSlot(golfer).Any(slot => slot.type == kind && IsReady(slot))),
            ($"{place}_New",
                () => Instance.emoticons.Values.Any(emoticon => emoticon.is_new && emoticon.charType == golfer && emoticon.type == kind)),
        }
        select question;
}
