namespace Plumefrolic;

/// <summary>A place among the best of the season; a dash while nobody has it.</summary>
public sealed class UIMinigameRankingSlot : Component
{
    public SceneObject m_MyRankImage;
    public Image m_RankImage;
    public Lettering m_RankText;
    public UI_PlayerPicture m_Face;
    public Q4Text m_PlayerName;
    public Q4Text m_bestRecord;

    /// <summary>Shows the date of the record.</summary>
    public UIMiniTooltipLauncher m_btnRecordButton;

    /// <summary>Leads to the player's profile.</summary>
    public SceneObject m_ProfileBubble;

    MinigameRankInfo? shownEntry;

    public void SetUI(int rank, MinigameRankInfo? entry)
    {
        if (shownEntry?.vexaKey != entry?.vexaKey) ShowProfileBubble(isShow: false);
        shownEntry = entry;
        Object.Name = $"Rank{rank}";
        RankMedal.Show(rank, m_RankImage, m_RankText.Object);
        m_RankText.Content = $"{rank}";
        m_MyRankImage.Active = entry?.myPlayer == true;
        m_Face.Object.Active = entry is not null;
        if (entry is not null) m_Face.Show(entry.vexaKey, entry.leader);
        m_PlayerName.text = entry?.teamName ?? "-";
        m_btnRecordButton.tooltipUpdateText = entry is null ? null : () => FormatRecordTime(entry.rankingRegisterTime);
        m_bestRecord.text = entry is null ? "-" : UIMinigameDistanceInfo.FormatWithUnit(entry.bestScore / 1000f);
    }

    static string FormatRecordTime(DateTime recordTime) => $"{recordTime.Month}-{recordTime.Day} {recordTime:HH\\:mm\\:ss}";

    public void OnClick()
    {
        if (shownEntry is not { myPlayer: false }) return;
        ShowProfileBubble(!m_ProfileBubble.Active);
        Windows.GetMenu<UIMinigame>()?.InitRankingProfile(this);
    }

    public void ShowProfileBubble(bool isShow) => m_ProfileBubble.Active = isShow;

    public void ShowProfile()
    {
        if (shownEntry is { } player) PlayerProfile.ReqFriendGolfers(player.vexaKey, player.teamName);
        ShowProfileBubble(isShow: false);
    }
}
