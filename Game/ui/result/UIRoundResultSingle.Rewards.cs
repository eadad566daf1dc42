using System.Collections;
using static Plumefrolic.UI_TopBarItemControl;

namespace Plumefrolic;

/// <content>What the server pays for the round. It comes before or while the steps run, and is shown when its step comes.</content>
public sealed partial class UIRoundResultSingle
{
    public SceneObject rewardPanelObject;

    /// <summary>Whatever the round has brought but money.</summary>
    public UIResultRewardPanelInfo m_Things;
    public UIRewardGold rewardGoldObject;
    public UIRoundResultRewardCupinKey uiRoundResultRewardCupinKey;
    public SceneObject minigameRewardPanelObject;
    public UIRewardGold minigameRewardGoldObject;
    public UIResultRewardPanelInfo uiResultRewardPanelInfo;
    public float delayTimeRewardSlot;
    public float delayTimeParticleStart;

    readonly List<ITEM_INFO> m_rewardList = [];
    readonly List<sGAME_ANS_ACT_QUEST_COMPLETE> receiveResultMissionInfoTrainingList = [];

    /// <summary>How many of the rewards have reached the purse.</summary>
    int credited;

    public override void ReceiveRewardItemData(IReadOnlyList<ITEM_INFO> itemInfoList, IReadOnlyList<List<ITEM_INFO>> fieldBoxRewards)
    {
        ITEM_INFO[] found = [.. fieldBoxRewards.SelectMany(static box => box)];
        if (Room.IsSingleLeaguePlayQuest)
        {
            uiResultRewardPanelInfo.ReceiveReward(new RoundRewards([.. itemInfoList, .. found]) { FromBoxes = found.Length });
            return;
        }
        m_rewardList.AddRange([.. itemInfoList, .. found]);
        ITEM_INFO[] things = [.. found.Where(IsThing)];
        m_Things.ReceiveReward(new RoundRewards([.. itemInfoList.Where(IsThing), .. things]) { FromBoxes = things.Length });
    }

    static bool IsThing(ITEM_INFO reward) => !ItemManager.IsMoneyType((eITEM_TYPE)reward.itemType);

    public void ReceiveRewardPlayQuest(IReadOnlyList<ITEM_INFO> itemInfoList, int teamActivityPoint) =>
        uiResultRewardPanelInfo.ReceiveReward(new RoundRewards(itemInfoList) { TeamActivityPoint = teamActivityPoint });

    public void ReceiveResultMissionInfoTraining(sGAME_ANS_ACT_QUEST_COMPLETE msg) => receiveResultMissionInfoTrainingList.Add(msg);

    /// <summary>The server's word that a quest was fulfilled in this round, or null.</summary>
    public sGAME_ANS_ACT_QUEST_COMPLETE? GetResultMissionInfoTrainingFromServer(int questID) =>
        receiveResultMissionInfoTrainingList.Find(done => done.questId == questID);

    uint Gold => (uint)m_rewardList.Where(static reward => reward.itemType == (byte)eITEM_TYPE.GOLD).Sum(static reward => reward.itemCount);

    IEnumerator ShowGold()
    {
        UIRewardGold entry = Room.IsNearPinGame ? minigameRewardGoldObject : rewardGoldObject;
        entry.Object.Active = false;
        while (HasQuests && !uiResultMissionClearPanel.starAnimationComplete) yield return null;
        yield return Wait.Seconds(delayTimeRewardSlot);
        entry.Show(Gold);
        if (!Room.IsNearPinGame) m_Things.SetUI();
        if (Gold == 0) yield break;
        SoundManager.Instance?.PlayGameSE("SE_shop_chacha_result", 1f);
        UI_MoneyAlarm? counter = UIWindowManager.Instance?.ShowMoneyBarOpenOnlyPopup([eTopbarItemType.TOP_GOLD]);
        yield return Wait.Seconds(delayTimeParticleStart);
        AddAccountGoldUI();
        if (counter != null) counter!.ShowMoneyEffectOnly(eTopbarItemType.TOP_GOLD, entry.rewardGoldImage, (int)Gold);
    }

    protected override void PayRest()
    {
        AddAccountGoldUI();
        uiResultRewardPanelInfo.PayRest();
    }

    void AddAccountGoldUI()
    {
        if (credited == m_rewardList.Count) return;
        CAccountLevelData.ACCOUNTINFO purse = CAccountLevelData.Instance.AccountInfo;
        for (; credited < m_rewardList.Count; credited++)
        {
            var type = (eITEM_TYPE)m_rewardList[credited].itemType;
            if (type is eITEM_TYPE.GOLD or eITEM_TYPE.CASH) purse.AddMoney(type, (uint)m_rewardList[credited].itemCount);
        }
    }
}
