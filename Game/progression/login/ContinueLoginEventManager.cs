namespace Q4;

/// <summary>
/// Prizes for logging in on consecutive days with a golfer of the player's choice. The server counts the days; the game only knows which
/// one it is.
/// </summary>
public sealed class ContinueLoginEventManager : Singleton<ContinueLoginEventManager>
{
    readonly Dictionary<eCHAR_TYPE, ContinueLoginEventCharacterData> dicCharacterEventCharacterDatas = [];
    readonly HashSet<eCHAR_TYPE> clearedCharterList = [];
    ILookup<eCHAR_TYPE, ContinueLoginEventRewardData> rewards = Array.Empty<ContinueLoginEventRewardData>()
        .ToLookup(static day => day.charType);

    /// <summary>The golfer whose days are counted; NONE if the player hasn't chosen one yet.</summary>
    public eCHAR_TYPE CurrentReceivedCharacter { get; private set; } = eCHAR_TYPE.NONE;

    /// <summary>The last day whose prize was taken.</summary>
    public int CurrentReceivedDay { get; private set; }

    public int CurrentDay { get; private set; }

    public DateTime LastReceivedDataTime { get; private set; }

    /// <summary>Clears everything for another player.</summary>
    public void ResetMemoryData()
    {
        clearedCharterList.Clear();
        CurrentReceivedCharacter = eCHAR_TYPE.NONE;
        CurrentReceivedDay = CurrentDay = 0;
        LastReceivedDataTime = default;
    }

    public void ParseData()
    {
        foreach (ContinueLoginEventCharacterData row
            in BinaryParser.StartLoadData<ContinueLoginEventCharacterData>("CONTINUELOGIN_CHARACTER_data"))
            dicCharacterEventCharacterDatas.TryAdd(row.charType, row);
        rewards = BinaryParser.StartLoadData<ContinueLoginEventRewardData>("CONTINUELOGIN_REWARD_data")
            .ToLookup(static day => day.charType);
    }

    public ContinueLoginEventCharacterData? GetCharacterData(eCHAR_TYPE charType) =>
        dicCharacterEventCharacterDatas.GetValueOrDefault(charType);

    public List<ContinueLoginEventRewardData> GetRewardDatas(eCHAR_TYPE charType) => [.. rewards[charType]];

    /// <summary>The player's golfers that take part.</summary>
    public IEnumerable<eCHAR_TYPE> ParticipatingGolfers =>
        dicCharacterEventCharacterDatas.Keys.Where(CharacterSlotManager.Instance.hasCharacterSlotFormal);

    public bool IsCleared(eCHAR_TYPE charType) => clearedCharterList.Contains(charType);

    /// <summary>Whether the player has taken this prize.</summary>
    public bool IsReceived(ContinueLoginEventRewardData day) =>
        IsCleared(day.charType) || CurrentReceivedCharacter == day.charType && CurrentReceivedDay >= day.days;

    public bool IsAllCleared() => ParticipatingGolfers.All(IsCleared);

    /// <summary>Determines the current day.</summary>
    /// <returns>Whether a prize can be taken.</returns>
    public bool CheckReceive()
    {
        if (CurrentReceivedCharacter == eCHAR_TYPE.NONE) return false;
        int daysPassed = CurrentReceivedDay == 0 ? 1
            : Math.Max((DailyLoginRewardManager.ConfirmedDay - DailyLoginRewardManager.GetDay(LastReceivedDataTime)).Days, 0);
        CurrentDay = CurrentReceivedDay + daysPassed;
        return daysPassed == 1;
    }

    /// <summary>Whether a day was missed, so that the player must pay to continue.</summary>
    public bool CheckCutContinue()
    {
        CheckReceive();
        return CurrentReceivedCharacter != eCHAR_TYPE.NONE && CurrentDay > CurrentReceivedDay + 1;
    }

    /// <summary>The day that the player has reached. It doesn't change after a missed day.</summary>
    public int DayReached => CheckCutContinue() ? CurrentReceivedDay : CurrentDay;

    /// <param name="userInfo">Null if it hasn't changed. The same applies to the other parameters.</param>
    /// <param name="lastReceivedDate">The earliest possible date if it hasn't changed.</param>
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

    /// <summary>Starts counting the days with the team's leader.</summary>
    [CheatMenu("Cheat/3_ContinueLogin/Set Character")]
    static void CheatSetCharacter() => Network.GAME_REQ_CONTINUE_LOGIN_CHANGE(CharacterSlotManager.Instance.m_leaderCharacter);

    /// <summary>
    /// Whether the player can choose a golfer or take a prize. A missed day doesn't count, so that players who don't want to pay aren't
    /// reminded all the time.
    /// </summary>
    public bool HasNews => CheckReceive() || CurrentReceivedCharacter == eCHAR_TYPE.NONE && !IsAllCleared();
}
