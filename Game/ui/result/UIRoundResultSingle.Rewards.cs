using System.Collections;
using static Plumefrolic.UI_TopBarItemControl;

namespace Plumefrolic;

/// <content>The rewards from the server. They arrive before or during the steps, and each is shown in its own step.</content>
public sealed partial class UIRoundResultSingle
{
    public SceneObject rewardPanelObject;

    /// <summary>All rewards except money.</summary>
    public UIResultRewardPanelInfo m_Things;
    public UIRewardGold rewardGoldObject;
    public UIRewardGold m_Gems;
    public UI_MainFirstRewardAlarm m_FirstReward;
    public UIRoundResultRewardCupinKey uiRoundResultRewardCupinKey;
    public SceneObject minigameRewardPanelObject;
    public UIRewardGold minigameRewardGoldObject;
    public UIRewardGold m_MinigameGems;
    public UIResultRewardPanelInfo uiResultRewardPanelInfo;
    public float delayTimeRewardSlot;
    public float delayTimeParticleStart;

    readonly List<ITEM_INFO> m_rewardList = [];
    readonly List<sGAME_ANS_ACT_QUEST_COMPLETE> receiveResultMissionInfoTrainingList = [];

    /// <summary>The number of rewards that have been added to the player's money.</summary>
    int creditedCount;

    /// <summary>Announces new levels after the rewards in training rounds, which show no golfer cards. Null until then.</summary>
    Routine? levelUpRoutine;

    public override void ReceiveRewardItemData(IReadOnlyList<ITEM_INFO> itemInfoList, IReadOnlyList<List<ITEM_INFO>> fieldBoxRewards)
    {
        ITEM_INFO[] boxRewards = [.. fieldBoxRewards.SelectMany(static box => box)];
        if (Room.IsSingleLeaguePlayQuest)
        {
            uiResultRewardPanelInfo.ReceiveReward(new RoundRewards([.. itemInfoList, .. boxRewards]) { BoxItemCount = boxRewards.Length });
            return;
        }
        m_rewardList.AddRange([.. itemInfoList, .. boxRewards]);
        ITEM_INFO[] boxItems = [.. boxRewards.Where(IsItem)];
        m_Things.ReceiveReward(new RoundRewards([.. itemInfoList.Where(IsItem), .. boxItems]) { BoxItemCount = boxItems.Length });
    }

    static bool IsItem(ITEM_INFO reward) => !ItemManager.IsMoneyType((eITEM_TYPE)reward.itemType);

    public void ReceiveRewardPlayQuest(IReadOnlyList<ITEM_INFO> itemInfoList, int teamActivityPoint) =>
        uiResultRewardPanelInfo.ReceiveReward(new RoundRewards(itemInfoList) { TeamActivityPoint = teamActivityPoint });

    public void ReceiveResultMissionInfoTraining(sGAME_ANS_ACT_QUEST_COMPLETE msg) => receiveResultMissionInfoTrainingList.Add(msg);

    /// <summary>The server's confirmation that a quest was completed in this round, or null.</summary>
    public sGAME_ANS_ACT_QUEST_COMPLETE? GetResultMissionInfoTrainingFromServer(int questID) =>
        receiveResultMissionInfoTrainingList.Find(quest => quest.questId == questID);

    int GetPaidAmount(eITEM_TYPE money) =>
        m_rewardList.Where(reward => reward.itemType == (byte)money).Sum(static reward => reward.itemCount);

    IEnumerator ShowMoney()
    {
        (UIRewardGold gold, UIRewardGold gems) = Room.IsNearPinGame ? (minigameRewardGoldObject, m_MinigameGems)
            : (rewardGoldObject, m_Gems);
        gold.Object.Active = gems.Object.Active = false;
        while (HasQuests && !uiResultMissionClearPanel.starAnimationComplete) yield return null;
        yield return Wait.Seconds(delayTimeRewardSlot);
        gold.Show(GetPaidAmount(eITEM_TYPE.GOLD));
        gems.Show(GetPaidAmount(eITEM_TYPE.CASH));
        if (!Room.IsNearPinGame) m_Things.SetUI();
        OnMissionReceived();
        (eTopbarItemType Kind, UIRect From, int Count)[] payments =
        [
            (eTopbarItemType.TOP_GOLD, gold.rewardGoldImage, GetPaidAmount(eITEM_TYPE.GOLD)),
            (eTopbarItemType.TOP_CASH, gems.rewardGoldImage, GetPaidAmount(eITEM_TYPE.CASH)),
        ];
        payments = Array.FindAll(payments, static money => money.Count > 0);
        if (payments.Length == 0) yield break;
        SoundManager.Instance?.PlayGameSE("SE_shop_chacha_result", 1f);
        UI_MoneyAlarm? moneyBar = UIWindowManager.Instance?.ShowMoneyBarOpenOnlyPopup([.. payments.Select(static money => money.Kind)]);
        yield return Wait.Seconds(delayTimeParticleStart);
        AddAccountGoldUI();
        foreach ((eTopbarItemType kind, UIRect from, int count) in payments)
            if (moneyBar != null) moneyBar!.ShowMoneyEffectOnly(kind, from, count);
    }

    IEnumerator ShowMoneyAndLevelUps()
    {
        yield return ShowMoney();
        RestartLevelUps();
    }

    /// <summary>Restarts the announcement, so that each level is announced only once if the server's message arrives late.</summary>
    void RestartLevelUps()
    {
        levelUpRoutine?.Stop();
        levelUpRoutine = StartRoutine(ShowLevelUps());
    }

    /// <summary>With a slow connection, the message may arrive after the player has skipped the ceremony.</summary>
    protected override void OnGrowthReceived()
    {
        if (uiCharacterExpInfo.Object.Active) uiCharacterExpInfo.Show(this, delayTimeCharacterExpInfoSlot);
        else if (levelUpRoutine is not null) RestartLevelUps();
    }

    public override void OnMissionReceived()
    {
        if (rewardPanelObject.Active && m_currentSingleGameMode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR)
            m_FirstReward.ShowEarned(eMISSION_TYPE.TOUR);
    }

    public override void PayRemainingMoney()
    {
        AddAccountGoldUI();
        uiResultRewardPanelInfo.PayRemainingMoney();
    }

    void AddAccountGoldUI()
    {
        if (creditedCount == m_rewardList.Count) return;
        for (; creditedCount < m_rewardList.Count; creditedCount++)
        {
            var type = (eITEM_TYPE)m_rewardList[creditedCount].itemType;
            if (type is eITEM_TYPE.GOLD or eITEM_TYPE.CASH) Account.AddMoney(type, (uint)m_rewardList[creditedCount].itemCount);
        }
    }
}
