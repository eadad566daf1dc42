namespace Q4;

/// <summary>Days in a row with a golfer of the player's choice. The server counts them; here is only known which day it is.</summary>
public sealed class ContinueLoginEventManager : Singleton<ContinueLoginEventManager>
{
    readonly Dictionary<eCHAR_TYPE, ContinueLoginEventCharacterData> dicCharacterEventCharacterDatas = [];
    readonly HashSet<eCHAR_TYPE> clearedCharterList = [];
    ILookup<eCHAR_TYPE, ContinueLoginEventRewardData> rewards = Array.Empty<ContinueLoginEventRewardData>()
        .ToLookup(static day => day.charType);

    /// <summary>Whose days are counted now; NONE while the player has yet to choose.</summary>
    public eCHAR_TYPE CurrentReceivedCharacter { get; private set; } = eCHAR_TYPE.NONE;

    /// <summary>The last day whose prize was taken.</summary>
    public int CurrentReceivedDay { get; private set; }

    public int CurrentDay { get; private set; }

    public DateTime LastReceivedDataTime { get; private set; }

    /// <summary>Another player logs in.</summary>
    public void ResetMemoryData()
    {
        clearedCharterList.Clear();
        CurrentReceivedCharacter = eCHAR_TYPE.NONE;
        CurrentReceivedDay = CurrentDay = 0;
        LastReceivedDataTime = default;
    }

    public void ParseData()
    {
        foreach (ContinueLoginEventCharacterData row in BinaryParser.StartLoadData<ContinueLoginEventCharacterData>("CONTINUELOGIN_CHARACTER_data"))
            dicCharacterEventCharacterDatas.TryAdd(row.charType, row);
        rewards = BinaryParser.StartLoadData<ContinueLoginEventRewardData>("CONTINUELOGIN_REWARD_data")
            .ToLookup(static day => day.charType);
    }

    public ContinueLoginEventCharacterData? GetCharacterData(eCHAR_TYPE charType) =>
        dicCharacterEventCharacterDatas.GetValueOrDefault(charType);

    public List<ContinueLoginEventRewardData> GetRewardDatas(eCHAR_TYPE charType) => [.. rewards[charType]];

    /// <summary>The player's golfers that take part.</summary>
    public IEnumerable<eCHAR_TYPE> Golfers =>
        dicCharacterEventCharacterDatas.Keys.Where(CharacterSlotManager.Instance.hasCharacterSlotFormal);

    public bool IsCleared(eCHAR_TYPE charType) => clearedCharterList.Contains(charType);

    /// <summary>The player has had this prize.</summary>
    public bool IsReceived(ContinueLoginEventRewardData day) =>
        IsCleared(day.charType) || CurrentReceivedCharacter == day.charType && CurrentReceivedDay >= day.days;

    public bool IsAllCleared() => Golfers.All(IsCleared);

    /// <summary>Finds out which day it is.</summary>
    /// <returns>Whether a prize waits.</returns>
    public bool CheckReceive()
    {
        if (CurrentReceivedCharacter == eCHAR_TYPE.NONE) return false;
        int passed = CurrentReceivedDay == 0 ? 1
            : Math.Max((DailyLoginRewardManager.CertainDay - DailyLoginRewardManager.DayOf(LastReceivedDataTime)).Days, 0);
        CurrentDay = CurrentReceivedDay + passed;
        return passed == 1;
    }

    /// <summary>A day was missed: the row only goes on if the player pays.</summary>
    public bool CheckCutContinue()
    {
        CheckReceive();
        return CurrentReceivedCharacter != eCHAR_TYPE.NONE && CurrentDay > CurrentReceivedDay + 1;
    }

    /// <summary>The day that the player has come to. A missed one leaves him where he was.</summary>
    public int DayReached => CheckCutContinue() ? CurrentReceivedDay : CurrentDay;

    /// <param name="userInfo">Null if the server has said nothing new of it, as with the others.</param>
    /// <param name="lastReceivedDate">The earliest date of all leaves what is known.</param>
    public void SetContinueLoginEventInfoFromServer(CONTINUE_LOGIN_USER_INFO? userInfo, IReadOnlyList<CONTINUE_LOGIN_CHAR_INFO> charInfos,
        DateTime lastReceivedDate)
    {
        foreach (CONTINUE_LOGIN_CHAR_INFO golfer in charInfos)
        {
            if (golfer.charState == eCONTINUE_LOGIN_STATE.eCONTINUE_LOGIN_FINISH) clearedCharterList.Add(golfer.charType);
            else clearedCharterList.Remove(golfer.charType);
            if (golfer.charState == eCONTINUE_LOGIN_STATE.eCONTINUE_LOGIN_PROGRESS) CurrentReceivedDay = golfer.bestLoginCount;
        }
        if (userInfo is not null)
            CurrentReceivedCharacter = userInfo.userState == eCONTINUE_LOGIN_STATE.eCONTINUE_LOGIN_PROGRESS
                ? userInfo.nowCharType : eCHAR_TYPE.NONE;
        if (lastReceivedDate != DateTime.MinValue) LastReceivedDataTime = lastReceivedDate;
        Changes.Mark();
    }

    [CheatMenu("Cheat/3_ContinueLogin/Set Received Day", Help = "How many days ago the last gift was taken, and how many were taken")]
    static void CheatSetReceivedDay(string daysAgo, string days)
    {
        if (byte.TryParse(daysAgo, out byte ago) && byte.TryParse(days, out byte count))
            Network.Send(new sGAME_REQ_CHEAT_CONTINUE_LOGIN { goBackLoginDay = ago, progressNowCharLoginCount = count });
    }

    /// <summary>The leader's days are counted from now on.</summary>
    [CheatMenu("Cheat/3_ContinueLogin/Set Character")]
    static void CheatSetCharacter() => Network.GAME_REQ_CONTINUE_LOGIN_CHANGE(CharacterSlotManager.Instance.m_leaderCharacter);

    /// <summary>
    /// The player can choose a golfer or take a prize. A missed day is none: who doesn't pay for it isn't asked on and on.
    /// </summary>
    public bool HasNews => CheckReceive() || CurrentReceivedCharacter == eCHAR_TYPE.NONE && !IsAllCleared();
}
