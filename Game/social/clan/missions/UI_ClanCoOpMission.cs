using System.Collections;
using static NetMessage.eCO_OP_MISSION_STATE;

namespace Plumefrolic;

/// <summary>The clan's missions. The one that is nearly complete is shown large.</summary>
public sealed class UI_ClanCoOpMission : Component, IClanPanel
{
    const float RefreshInterval = 0.5f;

    public UI_ClanCoOpMissionButton m_Nearest;
    public InfinityScrollView m_Others;
    public Q4Text state;
    public Q4Text remainTime;
    public Lettering totalClubCoin;
    public Q4Button rewardButton;
    public Q4Text rewardButtonTitle;

    ClanCycle.Status shownStatus;
    int shownVersion;

    static ClanMemberModel? Me => Clans.GetMyClanMemberModel(Login.playerID);

    protected override void OnEnabled() => StartRoutine(RefreshPeriodically());

    /// <summary>
    /// Updates the missions, which may change or end while the player is looking. After the computer was asleep, there may be a new round.
    /// </summary>
    IEnumerator RefreshPeriodically()
    {
        while (true)
        {
            yield return Wait.Seconds(RefreshInterval);
            ClanCycle.Status now = Clans.MissionStatus;
            if (now != shownStatus with { TimeLeft = now.TimeLeft } || shownVersion != Clans.MissionsVersion) Refresh();
            else RefreshTime();
        }
    }

    public void Refresh()
    {
        (shownStatus, shownVersion) = (Clans.MissionStatus, Clans.MissionsVersion);
        Clans.CheckClanMissionTabTicker();
        ShowMissions();
        if (!Clans.HasMyClan()) return;
        Network.GAME_REQ_CLUB_MISSION().Await(ShowMissions);
    }

    void ShowMissions()
    {
        if (this == null) return;
        ClanCoOpMissionModel? nearest = Clans.CoOpMissions.Where(static line => !line.IsDone).MaxBy(static line => line.Progress)
            ?? Clans.CoOpMissions.FirstOrDefault();
        m_Nearest.Object.Active = nearest is not null;
        if (nearest is not null) m_Nearest.Set(nearest);
        m_Others.Show(Clans.CoOpMissions.FindAll(line => line != nearest), resetPosition: false);
        totalClubCoin.Content = $"{Clans.CurrentCoOpMissionCoin}";
        bool isRewardTaken = Me is { periodID: 0 };
        rewardButton.Interactable = shownStatus.State == REST && !isRewardTaken;
        rewardButtonTitle.text =
            CTextData.GetText(shownStatus.State != REST ? "CLAN_MISSION_LATER" : isRewardTaken ? "CLAN_MISSION_26" : "CLAN_MISSION_16");
        RefreshTime();
    }

    void RefreshTime()
    {
        TimeSpan timeLeft = Clans.MissionStatus.TimeLeft;
        state.text = shownStatus.State == NONE ? "" : CTextData.GetText(shownStatus.State switch
        {
            PROGRESS => "CLAN_MISSION_07",
            REST => "CLAN_MISSION_08",
            _ => "CLAN_MISSION_09",
        });
        remainTime.text = timeLeft.TotalDays > 1 ? CTextData.GetTextFormat("CLAN_MISSION_10", timeLeft.Days, timeLeft.Hours)
            : CTextData.GetTextFormat("CLAN_MISSION_11", timeLeft.Hours, timeLeft.Minutes);
    }

    public void OnClickOpenMissionLogPopup() => UIWindowManager.Instance?.ShowClanProgressPopup();

    /// <summary>Takes the reward, or explains why there is none.</summary>
    public void OnClickReward()
    {
        string? reason = Clans.CurrentCoOpMissionCoin < 1 ? "CLAN_MISSION_28" : Me is { periodID: < 0 } ? "CLAN_MISSION_27" : null;
        if (reason is null) Network.GAME_REQ_CLUB_MISSION_REWARD().Await(ShowMissions, ShowMissions);
        else UIWindowManager.Instance?.ShowMessagePopup(CTextData.GetText(reason));
    }
}
