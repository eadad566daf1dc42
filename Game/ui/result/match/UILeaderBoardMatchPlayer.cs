namespace Plumefrolic;

/// <summary>One side on the card of a match, and by how much it leads.</summary>
public sealed class UILeaderBoardMatchPlayer : Component
{
    public Image mFace;
    public Q4Text mPlayerName;

    /// <summary>In ranked matches.</summary>
    public Q4Text grade;
    public Lettering mTotalScore;
    public Q4Text mGiveUpUser;

    public Color winTextColor;
    public Color loseTextColor;
    public Color drawTextColor;

    public void SetPlayer(NetPlayer player)
    {
        if (CharacterSlotManager.Instance.GetSlotInfo(player.CharType) is { } golfer) UIUtil.ChangeSprite("Icons/", golfer.icon, mFace);
        mPlayerName.text = player.ShownName;
        bool isRanked = RoomManager.Instance is { IsMultiGame: true, IsMatchMode: true, IsFriendlyMatchGame: false };
        grade.text = isRanked ? CUtil.GetCharGradeStr(player.grade) : "";
        bool gaveUp = MatchModeManager.Instance.giveUpPlayerVexaKey == player.userVexaKey;
        mGiveUpUser.Object.Active = gaveUp;
        mTotalScore.Object.Active = !gaveUp;
        int lead = player.mRoundingRecords.TotalMatchHoleRecord;
        mTotalScore.Content = MatchModeManager.GetLeadText(lead);
        mTotalScore.Color = lead > 0 ? winTextColor : lead < 0 ? loseTextColor : drawTextColor;
    }
}
