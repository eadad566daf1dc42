namespace Plumefrolic;

/// <summary>One side on the score card of a match, with its lead.</summary>
public sealed class UILeaderBoardMatchPlayer : Component
{
    public Image mFace;
    public Q4Text mPlayerName;

    /// <summary>Hidden in the league, which has no grades.</summary>
    public Q4Text grade;
    public Image m_Grade;
    public Lettering mTotalScore;
    public Q4Text mGiveUpUser;

    const float HeightWithoutGrade = 56f, HeightWithGrade = 36f;

    public Color winTextColor;
    public Color loseTextColor;
    public Color drawTextColor;

    public void SetPlayer(NetPlayer player)
    {
        if (Golfers.GetSlotInfo(player.CharType) is { } golfer) UIUtil.ChangeSprite("Icons/", golfer.icon, mFace);
        mPlayerName.text = player.DisplayName;
        bool hasGrade = !Room.IsSingleLeagueGame;
        grade.text = hasGrade ? CUtil.GetCharGradeStr(player.grade) : "";
        mPlayerName.Rect.SizeDelta = mPlayerName.Rect.SizeDelta with { Y = hasGrade ? HeightWithGrade : HeightWithoutGrade };
        m_Grade.Object.Active = hasGrade;
        UI_MatchModeEmblem.ShowTrophy(m_Grade, player.grade);
        bool gaveUp = Matches.giveUpPlayerVexaKey == player.userVexaKey;
        mGiveUpUser.Object.Active = gaveUp;
        mTotalScore.Object.Active = !gaveUp;
        int lead = player.mRoundingRecords.TotalMatchHoleRecord;
        mTotalScore.Content = MatchModeManager.GetLeadText(lead);
        mTotalScore.Color = lead > 0 ? winTextColor : lead < 0 ? loseTextColor : drawTextColor;
    }
}
