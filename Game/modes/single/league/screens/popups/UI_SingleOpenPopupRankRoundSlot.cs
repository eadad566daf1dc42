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

    protected override void Show(LeagueRoundLine line)
    {
        SingleLeaguePlayer player = line.Player;
        mMyRankBG.Active = player.IsMyPlayer();
        mTextRank.Content = $"{player.GetRoundLastRank(line.Round)}";
        UIUtil.ShowGolferIcon(LeagueRival.GolferOf(player.userVexaKey) ?? CharacterSlotManager.Instance.m_leaderCharacter, mImageProfile);
        mTextNickName.text = player.TeamName;
        mTextLadderPoint.text = $"+{player.GetRoundRankPoint(line.Round)}";
        mGamePoint.Content = CUtil.GetParText(player.GetRoundTotalScore(line.Round));
    }
}
