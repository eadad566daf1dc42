namespace Plumefrolic;

/// <content>What the device remembers of the week: whether the player has been welcomed, the places, and the team's strength.</content>
public sealed partial class OpenInvitationalManager
{
    /// <summary>Seconds before the places are saved again; more recent ones would show no changes.</summary>
    const int LOCAL_UPDATE_SECONDS = 120;

    static string RankKey => ServerFolder.GetSettingKey($"TOUR_OPEN_INVITATIONAL_RANK_{Login.playerID}");

    DateTime Week => MainInfo.nextSeasonStartTime.ToDateTime();

    public OpenInvitationalLocalRank LocalRankData { get; private set; } = new();

    void LoadLocalRank() => LocalRankData = LocalDataRankInfoContainer.LoadCustomValue<OpenInvitationalLocalRank>(RankKey) ?? new();

    void WriteLocalRank() => LocalDataRankInfoContainer.SaveCustomValue(RankKey, LocalRankData);

    /// <summary>For a new account, the week is new and there is no earlier team to compare with.</summary>
    public static void OnAccountReset() => Settings.Current.Delete(RankKey);

    /// <returns>True if the player sees this week for the first time, so that there are no changes to show.</returns>
    public bool BeginWeek()
    {
        LoadLocalRank();
        if (LocalRankData.Week == Week) return false;
        int group = MainInfo.groupId;
        int totalStat = LocalRankData.Group == group ? LocalRankData.TotalStat : 0;
        LocalRankData = new OpenInvitationalLocalRank { Week = Week, Group = group, TotalStat = totalStat };
        WriteLocalRank();
        return true;
    }

    /// <summary>Saves the places that the player has just seen.</summary>
    public void SaveLocalRank()
    {
        if (LocalRankData.Week != Week || ServerClock.GetPastTime(LocalRankData.saveTime).TotalSeconds <= LOCAL_UPDATE_SECONDS) return;
        LocalRankData.saveTime = ServerClock.GetCurrentTime();
        LocalRankData.rankMap.Clear();
        foreach (OpenInvitationalRankInfo entry in RanksWithOwn)
            if (entry.roundPlayCount > 0) LocalRankData.rankMap[entry.vexaKey] = entry.rank;
        WriteLocalRank();
    }

    /// <summary>The change of a player's place since it was last shown.</summary>
    public (eRankChangeState State, int Amount) GetRankChange(OpenInvitationalRankInfo entry)
    {
        if (LocalRankData.rankMap.Count == 0 || entry.roundPlayCount == 0) return (eRankChangeState.NONE, 0);
        if (!LocalRankData.rankMap.TryGetValue(entry.vexaKey, out int previousRank)) return (eRankChangeState.NEW, 0);
        return (entry.rank < previousRank ? eRankChangeState.UP : entry.rank > previousRank ? eRankChangeState.DOWN : eRankChangeState.NONE,
            Math.Abs(entry.rank - previousRank));
    }

    /// <summary>Saves the place before the week's prize is requested.</summary>
    public void SaveWeekResult() =>
        UnconfirmedRank.Save(eMENU_MODE.TOUR_OPEN_INVITATIONAL, Week.Ticks, UI_OpenInvitationalEndPopup.GetRankText(MyRank));

    /// <summary>Shows the place of a week whose prize was paid without a message.</summary>
    public void ShowSavedWeekResult() => UnconfirmedRank.ShowSaved(eMENU_MODE.TOUR_OPEN_INVITATIONAL, HasUnclaimedReward ? Week.Ticks : 0);

    int TeamStat => GetTeam().Sum(static golfer => Golfers.GetCharacterStat(golfer).Sum());

    /// <summary>
    /// Whether the team is weaker than when the player last ignored a warning, for example because its gear was taken off.
    /// </summary>
    public bool IsTeamWeaker => TeamStat < LocalRankData.TotalStat;

    /// <summary>Remembers the team's strength, because the player has ignored the warning.</summary>
    public void SetPlayerTotalStat()
    {
        LocalRankData.TotalStat = TeamStat;
        WriteLocalRank();
    }
}
