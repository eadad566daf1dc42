namespace Plumefrolic;

/// <summary>The rooms for friendly matches, which have no rewards: one for two players, and one for several.</summary>
public sealed partial class FriendlyMatchManager : Singleton<FriendlyMatchManager>
{
    public const int DEFAULT_MULTI_PLAY_HOLE_COUNT = 5;

    const long Nobody = long.MinValue;

    readonly List<(eSPECIAL_RULE_SELECT_STATE Button, List<FriendlyMatchMultiSpecialRuleData> Rows)> m_MultiSpecialRuleDataList = [];
    FriendlyMatchMultiControlData friendlyMatchMultiControlData = new();

    public FriendlyMatchOption FriendlyMatchOption { get; } = new();

    public FriendlyMatchOption MultiFriendlyMatchOption { get; } = new();

    public eFRIENDLY_MATCH_STATE FriendlyMatchState { get; set; } = eFRIENDLY_MATCH_STATE.NULL;

    public eFRIENDLY_MATCH_STATE MultiFriendlyMatchState { get; set; } = eFRIENDLY_MATCH_STATE.NULL;

    /// <summary>The friend who will join the room for two as soon as it exists.</summary>
    public long FriendVexaKey { get; set; } = Nobody;

    /// <summary>The room that the player is in, or bound for.</summary>
    public ushort JoinRoomIndex { get; set; }

    /// <summary>Called when the owner of the open room has changed its settings.</summary>
    public Action<sGAME_NOT_ROOM_SETTING>? OnChangeRoomSetting { get; set; }

    public int RoomSettingSpecialRuleMaxCount => friendlyMatchMultiControlData.maxSpecialRuleCount;

    public int RoomSettingUserMax => friendlyMatchMultiControlData.maxUser;

    public void Parse()
    {
        m_MultiSpecialRuleDataList.Clear();
        m_MultiSpecialRuleDataList.AddRange(
            BinaryParser.StartLoadData<FriendlyMatchMultiSpecialRuleData>("FRIENDLY_MATCH_MULTI_SPECIAL_RULE_TABLE_data")
            .GroupBy(static row => (row.group, row.buttonState))
            .OrderBy(static slot => slot.Key).Select(static slot => (slot.Key.buttonState, slot.ToList())));
        friendlyMatchMultiControlData = BinaryParser.StartLoadData<FriendlyMatchMultiControlData>("FRIENDLY_MATCH_MULTI_RULE_TABLE_data")
            .FirstOrDefault() ?? new FriendlyMatchMultiControlData();
    }

    /// <summary>All rules that may be chosen, group by group.</summary>
    public IReadOnlyList<(eSPECIAL_RULE_SELECT_STATE Button, List<int> Rules)> GetMultiSpecialRuleIDList() =>
        [.. m_MultiSpecialRuleDataList.Select(static slot => (slot.Button, slot.Rows.ConvertAll(static row => row.specialRuleID)))];

    /// <summary>If the rules of a group exclude each other, one is always chosen.</summary>
    public IReadOnlyList<(eSPECIAL_RULE_SELECT_STATE Button, List<int> Rules)> GetDefaultMultiSpecialRuleIDList() =>
        [.. m_MultiSpecialRuleDataList.Select(static slot =>
        {
            List<int> chosen = [.. slot.Rows.Where(static row => row.useDefault).Select(static row => row.specialRuleID)];
            if (chosen.Count == 0 && slot.Button == eSPECIAL_RULE_SELECT_STATE.RADIO) chosen.Add(slot.Rows[0].specialRuleID);
            return (slot.Button, chosen);
        })];

    public eSPECIAL_RULE_SELECT_STATE GetMultiSpecialRuleIDListType(int specialRuleID) =>
        GetSpecialRuleSlot(specialRuleID) is var slot && slot < m_MultiSpecialRuleDataList.Count ? m_MultiSpecialRuleDataList[slot].Button
            : eSPECIAL_RULE_SELECT_STATE.SELECT;

    /// <summary>The group that contains a rule. Unknown rules get an additional group.</summary>
    public int GetSpecialRuleSlot(int specialRuleID)
    {
        int slot = m_MultiSpecialRuleDataList.FindIndex(slot => slot.Rows.Exists(row => row.specialRuleID == specialRuleID));
        return slot < 0 ? m_MultiSpecialRuleDataList.Count : slot;
    }

    public eROOM_MATTER GetMatter(int specialRuleID) =>
        m_MultiSpecialRuleDataList.SelectMany(static slot => slot.Rows).FirstOrDefault(row => row.specialRuleID == specialRuleID)?.matter
            ?? eROOM_MATTER.NONE;

    public void SetRoomOption(sGAME_NOT_ROOM_SETTING msg)
    {
        FriendlyMatchOption.Setting(msg);
        OnChangeRoomSetting?.Invoke(msg);
    }

    public void SetMultiRoomOption(sGAME_NOT_ROOM_SETTING msg)
    {
        MultiFriendlyMatchOption.Setting(msg);
        OnChangeRoomSetting?.Invoke(msg);
    }

    /// <summary>Returns the friend who was going to join the room, and clears the entry.</summary>
    /// <returns>Null if there is nobody.</returns>
    public long? TakePendingFriend()
    {
        long friend = FriendVexaKey;
        FriendVexaKey = Nobody;
        return friend == Nobody ? null : friend;
    }

    /// <summary>Opens a room for several, of which the player is the host.</summary>
    public void CreateMultiRoom()
    {
        FriendlyMatchOption option = MultiFriendlyMatchOption;
        option.Init();
        option.InitSpecialRule();
        (option.useItem, option.useSkill, option.playHoleCnt) = (true, true, DEFAULT_MULTI_PLAY_HOLE_COUNT);
        Network.GAME_REQ_ROOM_CREATE_FRIENDLY(option).Await();
    }

    public void JoinMultiRoom() => Network.GAME_REQ_ROOM_JOIN(JoinRoomIndex).Await();

    /// <summary>Joins a room to which the player was invited. Does nothing if the player is already on the server for such rooms.</summary>
    public void AcceptMultiMatch(ushort roomIndex)
    {
        if (Network.IsConnect(SESSION_TYPE.MULTI) && Network.ChannelType == eCHANNEL_TYPE.FRIENDLY_MODE) return;
        (JoinRoomIndex, MultiFriendlyMatchState) = (roomIndex, eFRIENDLY_MATCH_STATE.RECEIVE);
        Network.GAME_REQ_MULTIPLAY_CHANNEL_MOVE(eCHANNEL_TYPE.FRIENDLY_MODE).Await();
    }

    /// <summary>Leaves the multiplayer server.</summary>
    public void ReturnToGameServer()
    {
        (JoinRoomIndex, MultiFriendlyMatchState) = (0, eFRIENDLY_MATCH_STATE.NONE);
        Room.Reset();
        Network.ReturnToGameServer();
    }
}
