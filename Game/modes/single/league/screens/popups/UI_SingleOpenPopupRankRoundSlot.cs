namespace Plumefrolic;

/// <summary>What a round came to for somebody of the field.</summary>
public sealed class UI_SingleOpenPopupRankRoundSlot : InfinityCell<LeagueRoundLine>
{
    public SceneObject mMyRankBG;
    public Lettering mTextRank;
    public Image mImageProfile;
    public Q4Text mTextNickName;
    public Q4Text mTextLadderPoint;
    public Lettering mGamePoint;

    /// <summary>Who stands above has the same place.</summary>
    public SceneObject m_Tie_Obj;

    SingleLeaguePlayer player;

    protected override void Show(LeagueRoundLine line)
    {
        player = line.Player;
        mMyRankBG.Active = player.IsMyPlayer();
        mTextRank.Content = $"{player.GetRoundLastRank(line.Round)}";
        LeagueFaces.Show(player.userVexaKey, mImageProfile);
        mTextNickName.text = player.TeamName;
        m_Tie_Obj.Active = line.IsTied;
        mTextLadderPoint.text = $"+{player.GetRoundRankPoint(line.Round)}";
        mGamePoint.Content = CUtil.GetParText(player.GetRoundTotalScore(line.Round));
    }

    public void ShowProfile() => PlayerProfile.ReqFriendData(player.userVexaKey, player.TeamName);
}
