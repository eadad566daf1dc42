namespace Plumefrolic;

/// <content>What the device remembers of the week: that the player has been welcomed, the places, and how strong his team was.</content>
public sealed partial class OpenInvitationalManager
{
    /// <summary>Places that were remembered just now would show no change.</summary>
    const int LOCAL_UPDATE_SECONDS = 120;

    static string RankKey => ServerFolder.KeyOf($"TOUR_OPEN_INVITATIONAL_RANK_{Login.playerID}");

    DateTime Week => MainInfo.nextSeasonStartTime.ToDateTime();

    public OpenInvitationalLocalRank LocalRankData { get; private set; } = new();

    void LoadLocalRank() => LocalRankData = LocalDataRankInfoContainer.LoadCustomValue<OpenInvitationalLocalRank>(RankKey) ?? new();

    void KeepLocalRank() => LocalDataRankInfoContainer.SaveCustomValue(RankKey, LocalRankData);

    /// <summary>The player begins anew: the week is new to him, and no team that he had was stronger.</summary>
    public static void OnAccountReset() => Settings.Current.Delete(RankKey);

    /// <returns>True if the player sees this week for the first time. Nobody has moved in it yet.</returns>
    public bool WelcomeToWeek()
    {
        LoadLocalRank();
        if (LocalRankData.Week == Week) return false;
        int group = MainInfo.groupId;
        LocalRankData =
            new OpenInvitationalLocalRank
            {
                Week = Week, Group = group, TotalStat = LocalRankData.Group == group
                ? LocalRankData.TotalStat : 0
            };
        KeepLocalRank();
        return true;
    }

    /// <summary>The player has seen the places.</summary>
    public void SaveLocalRank()
    {
        if (LocalRankData.Week != Week || ServerClock.GetPastTime(LocalRankData.saveTime).TotalSeconds <= LOCAL_UPDATE_SECONDS) return;
        LocalRankData.saveTime = ServerClock.GetCurrentTime();
        LocalRankData.rankMap.Clear();
        foreach (OpenInvitationalRankInfo entry in RanksWithOwn)
            if (entry.roundPlayCount > 0) LocalRankData.rankMap[entry.vexaKey] = entry.rank;
        KeepLocalRank();
    }

    /// <summary>How somebody has moved since the player last looked.</summary>
    public (eRankChangeState State, int Amount) ChangeOf(OpenInvitationalRankInfo entry)
    {
        if (LocalRankData.rankMap.Count == 0 || entry.roundPlayCount == 0) return (eRankChangeState.NONE, 0);
        if (!LocalRankData.rankMap.TryGetValue(entry.vexaKey, out int before)) return (eRankChangeState.NEW, 0);
        return (entry.rank < before ? eRankChangeState.UP : entry.rank > before ? eRankChangeState.DOWN : eRankChangeState.NONE,
            Math.Abs(entry.rank - before));
    }

    /// <summary>The week is about to be paid.</summary>
    public void KeepPlace() =>
        UnheardPlace.Keep(eMENU_MODE.TOUR_OPEN_INVITATIONAL, Week.Ticks, UI_OpenInvitationalEndPopup.TellPlace(MyRank));

    /// <summary>Tells the place of a week that was paid unheard.</summary>
    public void TellKeptPlace() => UnheardPlace.Tell(eMENU_MODE.TOUR_OPEN_INVITATIONAL, IsOwed ? Week.Ticks : 0);

    int TeamStat => GetTeam().Sum(static golfer => Golfers.GetCharacterStat(golfer).Sum());

    /// <summary>The team is weaker than when the player last let it tee off after a warning: perhaps its gear lies at home.</summary>
    public bool IsTeamWeaker => TeamStat < LocalRankData.TotalStat;

    /// <summary>The player lets the team tee off as it is.</summary>
    public void SetPlayerTotalStat()
    {
        LocalRankData.TotalStat = TeamStat;
        KeepLocalRank();
    }
}
