/*
 * Shows one match of the record list, and opens its details or the opponent's profile. Show stores
 * the entry, from which OnFrame keeps the elapsed time current and the touch handlers know their
 * match; before the first Show they do nothing. The details are requested only at a touch, and the
 * answer is passed to another popup together with the entry.
 */
using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <summary>A match in the list: the opponent, how long ago it was, and the points won or lost.</summary>
public sealed class UITeamMatchRecordInfoItem : InfinityCell<TeamMatchRecordInfo>
{
    static readonly string[] ResultKeys = ["TEAM_WON", "TEAM_LOST", "TEAM_HALVED"];

    public SceneObject m_offense;
    public SceneObject m_defense;
    public Q4Text m_timePast;
    public Image m_gradeImage;
    public UI_PlayerPicture m_vexaProfileImage;
    public Q4Text m_userName;
    public TeamClan m_clubName;
    public Lettering m_lp;
    public Q4Text m_result;
    public SceneObject m_detailButton;
    public Color m_WinColor;
    public Color m_LoseColor;

    TeamMatchRecordInfo? match;
    SecondTicker ticker;

    protected override void Show(TeamMatchRecordInfo entry)
    {
        match = entry;
        Object.Name = $"Match{entry.Index}";
        (m_offense.Active, m_defense.Active) = (!entry.IsDefense, entry.IsDefense);
        ShowTime(entry);
        TeamGradeIcon.Show(TeamMatches.GetTeamMatchGradeInfoByUserInfo(entry.Opponent), m_gradeImage);
        m_vexaProfileImage.Show(entry.Opponent.vexaKey, entry.Opponent.firstCharacter);
        m_userName.text = entry.Opponent.userName;
        m_clubName.Show(entry.Opponent);
        m_lp.Content = TeamMatchRecordInfo.FormatChange(entry.PointChange);
        // A change of 0 counts as a gain in both sign and colour: it appears as +0 in m_WinColor.
        m_lp.Color = entry.PointChange < 0 ? m_LoseColor : m_WinColor;
        // Outcome has already turned a surrender into a win or a loss. The clamp to 1 to 3 keeps
        // the index within 0 to 2, so that an unexpected number from the server can't exceed the
        // array.
        m_result.TextKey = ResultKeys[Math.Clamp((int)entry.Outcome, 1, 3) - 1];
        m_detailButton.Active = entry.Result != eRESULT.GIVEUP;
    }

    protected override void OnFrame()
    {
        if (ticker.HasTicked() && match is { } entry) ShowTime(entry);
    }

    void ShowTime(TeamMatchRecordInfo entry) => m_timePast.text = GetTimeText(ServerClock.GetPastTime(entry.Date));

    /// <summary>
    /// Takes the largest unit that reaches 1 and cuts off the rest: 47 hours become 1 day, and 90
    /// minutes 1 hour. A negative span, from a date ahead of the clock, becomes 0 minutes.
    /// </summary>
    static string GetTimeText(TimeSpan past) => past.TotalDays >= 1 ? CTextData.GetTextFormat("TIME_AGO_D", (int)past.TotalDays)
        : past.TotalHours >= 1 ? CTextData.GetTextFormat("TIME_AGO_H", (int)past.TotalHours)
        : CTextData.GetTextFormat("TIME_AGO_M", Math.Max((int)past.TotalMinutes, 0));

    public void OnClickShowDetailInfo()
    {
        if (match is not { } entry) return;
        UIWindowManager.Instance?.ShowWaitPopup(WaitReason.Web); // otherwise a second touch could open it twice, or the menu could be left
        Web.GAME_REQ_TEAMMATCH_PLAY_RECORD_DETAIL(TeamMatches.Data.SeasonId, entry.Index, answer =>
        {
            if (this == null || UIWindowManager.Instance is not { } windows) return; // a lost connection may have closed the menu
            if ($"{(answer as JsonObject)?["playRecord"]}" != "") windows.ShowPopupTeamMatchRecordInfoDetail(entry, answer);
            else windows.ShowInstancePopup("TEAM_MATCH_FORGOTTEN"); // the server keeps only the latest ones
        });
    }

    public void ShowProfile()
    {
        if (match is { } entry) PlayerProfile.ReqFriendData(entry.Opponent.vexaKey, entry.Opponent.userName);
    }
}
