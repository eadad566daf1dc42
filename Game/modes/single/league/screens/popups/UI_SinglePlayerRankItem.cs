namespace Plumefrolic;

/// <summary>A player's line in the league's table.</summary>
public sealed class UI_SinglePlayerRankItem : InfinityCell<LeagueRankLine>
{
    public SceneObject mMyRankBG;
    public Lettering mTextRank;
    public Image mImageProfile;
    public Q4Text mTextNickName;
    public SceneObject m_Tie_Obj;
    public SceneObject mRewardObj;
    public Image mRewardImg;
    public Q4Text mRewardTxt;
    public SceneObject mRewardSecondObj;
    public Image mRewardSecondImg;
    public Q4Text mRewardSecondTxt;
    public Lettering mTextLadderPoint;

    SingleLeaguePlayer? player;

    protected override void Show(LeagueRankLine line)
    {
        player = line.Player;
        mMyRankBG.Active = player?.IsMyPlayer() == true;
        mTextRank.Content = $"{line.Rank}";
        mImageProfile.Object.Active = player is not null;
        if (player is not null) LeagueFaces.Show(player.userVexaKey, mImageProfile);
        mTextNickName.text = player?.TeamName ?? "";
        m_Tie_Obj.Active = line.IsTied;
        mTextLadderPoint.Content = $"{player?.TotalRankPoint}";
        ITEM_INFO[] items = [.. League.GetSingleLeagueRewardInfo(line.Reward, line.Rank)?.Items ?? []];
        ShowReward(items, 0, mRewardObj, mRewardImg, mRewardTxt);
        ShowReward(items, 1, mRewardSecondObj, mRewardSecondImg, mRewardSecondTxt);
    }

    public void ShowProfile()
    {
        if (player is not null) PlayerProfile.ReqFriendData(player.userVexaKey, player.TeamName);
    }

    static void ShowReward(ITEM_INFO[] items, int index, SceneObject place, Image icon, Q4Text count)
    {
        place.Active = index < items.Length;
        if (index >= items.Length) return;
        UIUtil.ShowItemIcon((eITEM_TYPE)items[index].itemType, items[index].itemId, icon);
        count.text = $"{items[index].itemCount:N0}";
    }
}
