/*
 * Shows a clan's rank, points and season rewards, both as a cell of the ranking list through Show
 * and as the separate row of the player's own clan, for which UI_ClanWarSeasonInfoPopup calls
 * SetRank directly.
 */
namespace Plumefrolic;

/// <summary>A clan's rank in the season, with its reward.</summary>
public sealed class UI_ClanWarSeasonRankingCellView : InfinityCell<CLUB_WAR_RANK>
{
    [Optional] public SceneObject? m_RankBG;
    public Lettering m_Rank;
    public Image insideMarkImg;
    public Image outsideMarkImg;
    public Q4Text m_ClanName;
    public Lettering m_LP;
    public UIPrize[] m_Rewards = [];

    protected override void Show(CLUB_WAR_RANK entry) => SetRank(entry);

    public void SetRank(CLUB_WAR_RANK entry)
    {
        CLUB_WAR_CLUB_BASIC clan = entry.clubInfo;
        // Does nothing in a layout without this background.
        m_RankBG?.Active = clan.clubUniqueId == Clans.MyClanUniqueId;
        m_Rank.Content = entry.rank < 1 ? "-" : $"{entry.rank}";
        UI_ClanUtil.DrawMark(clan.insideMark, clan.outsideMark, insideMarkImg, outsideMarkImg);
        m_ClanName.text = clan.clubName.Text();
        m_LP.Content = CUtil.GetMoneyCommaString(entry.ladderPoint);
        ClanWarSeasonRewardTable? reward = War.GetClanWarSeasonRewardTable(entry.rank);
        for (int i = 0; i < m_Rewards.Length; i++)
        {
            // Without a table entry for the rank, all slots are hidden. Otherwise the same index
            // is used for type, ID and count, so each of these arrays needs an element for every
            // slot.
            m_Rewards[i].Object.Active = reward is not null && reward.m_RewardType[i] != eITEM_TYPE.NONE;
            if (m_Rewards[i].Object.Active) m_Rewards[i].Show(reward!.m_RewardType[i], reward.m_reward_ID[i], reward.m_reward_Count[i]);
        }
    }
}
