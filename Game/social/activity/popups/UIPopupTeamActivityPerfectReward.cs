/*
 * Presents the result of finished work: the grade, the keeper's comment and the items received,
 * which are then revealed one after another. The reward and the item list arrive separately in the
 * metadata; without the reward the window stays unfilled, and without the list it shows no items.
 */
namespace Plumefrolic;

/// <summary>The reward for completed work. The place's keeper comments on the result.</summary>
public sealed class UIPopupTeamActivityPerfectReward : UIPopupBase
{
    const float FirstRewardDelay = 0.5f, RewardInterval = 0.2f;

    public Lettering m_rankText;
    public Image m_npcImage;
    public Q4Text m_npcText;
    public UIRect m_rewards;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        if (metadata?.Get<TeamActivityReward>(nameof(TeamActivityReward)) is not { } reward) return;
        eCAMPUS_PLACE place = Campus.GetPlaceOfActivityId(reward.m_activityId);
        m_rankText.Content = CampusRewards.GetGradeName(reward.m_activityRank).ToUpperInvariant() + "!";
        // The text key contains the enum names of place and grade, so renaming either needs new
        // keys.
        m_npcText.text = CTextData.GetText($"CAMPUS_{place}_{reward.m_activityRank}");
        NewsfeedPictures.ShowSpeaker($"{Campus.GetPlaceUnlockData(place)?.m_unlockNpcImage}_GRIN", m_npcImage);
        CampusRewards.Show(m_rewards, metadata.Get<IReadOnlyList<ITEM_INFO>>("REWARD_LIST") ?? [], Campus.AddTeamActivityPoint);
        // Must follow Show, since it collects the reward items found below m_rewards.
        StartRoutine(UI_RewardItem.Reveal(m_rewards.Object.GetAllInChildren<UI_RewardItem>(), RewardInterval, FirstRewardDelay));
    }

    public override void OnExit()
    {
        base.OnExit();
        Campus.NotifyPointsAdded();
    }
}
