using System.Collections;
using static Plumefrolic.UI_TopBarItemControl;

namespace Plumefrolic;

/// <summary>What a round's task has paid, side by side: money first, then everything else. One reward appears after the other.</summary>
public sealed class UIResultRewardPanelInfo : Component
{
    public SceneObject m_RewardTemplate;
    public SceneObject m_RewardFieldItemBoxTemplate;
    public float m_RewardAnimaionGapTime;
    public float m_ParticleStart;

    readonly List<RewardItemInfo> m_rewardData = [];
    bool shown;

    /// <summary>How many of the rewards have reached the purse.</summary>
    int paid;

    /// <param name="fielditemboxrewardcount">So many at the end of the list come from boxes on the course.</param>
    public void ReceiveReward(IReadOnlyList<ITEM_INFO> itemList, int fielditemboxrewardcount, int teamActivityPoint)
    {
        foreach (RewardItemInfo old in m_rewardData) old.Entry.Object.Destroy();
        m_rewardData.Clear();
        (shown, paid) = (false, 0);
        for (int i = 0; i < itemList.Count; i++)
        {
            bool isFound = i >= itemList.Count - fielditemboxrewardcount;
            if (!IsBooster(itemList[i])) Add(itemList[i], isFound ? m_RewardFieldItemBoxTemplate : m_RewardTemplate);
        }
        if (teamActivityPoint > 0) Add(new ITEM_INFO { itemType = (byte)eITEM_TYPE.MAX, itemCount = teamActivityPoint }, m_RewardTemplate);
    }

    static bool IsBooster(ITEM_INFO item) =>
        ItemManager.Instance.GetItem(item.itemId) is var known && known.IsSpend() && known.spendInfo.type == eSPEND_TYPE.BOOSTER;

    /// <summary>Money goes before the first reward that is none.</summary>
    void Add(ITEM_INFO item, SceneObject template)
    {
        UIResultRewardInfo entry = template.Copy(template.Transform.Parent).Get<UIResultRewardInfo>()!;
        var reward = new RewardItemInfo(entry, item);
        entry.Init(reward.Type, item.itemCount, item.itemId, isMarked: !m_rewardData.Exists(other => other.Type == reward.Type));
        entry.Object.Active = false;
        int place = reward.moneyreward ? m_rewardData.FindIndex(static other => !other.moneyreward) : -1;
        m_rewardData.Insert(place < 0 ? m_rewardData.Count : place, reward);
        for (int i = 0; i < m_rewardData.Count; i++) m_rewardData[i].Entry.Transform.MoveToFront();
    }

    /// <summary>Shows each reward once, however often it is called.</summary>
    public void SetUI()
    {
        Object.Active = true;
        if (shown) return;
        shown = true;
        StartRoutine(Reveal());
    }

    IEnumerator Reveal()
    {
        eTopbarItemType[] money = [.. m_rewardData.FindAll(static reward => reward.moneyreward).Select(static reward => reward.moneytype).Distinct()];
        UI_MoneyAlarm? counter = money.Length > 0 ? UIWindowManager.Instance?.ShowMoneyBarOpenOnlyPopup(money) : null;
        yield return Wait.Seconds(m_ParticleStart);
        foreach (RewardItemInfo reward in m_rewardData)
        {
            reward.Entry.Object.Active = true;
            PayNext();
            if (reward.moneyreward && counter != null)
                counter!.ShowMoneyEffectOnly(reward.moneytype, reward.Entry.m_itemIcon.Rect, reward.iteminfo.itemCount);
            yield return Wait.Seconds(m_RewardAnimaionGapTime);
        }
    }

    void PayNext()
    {
        RewardItemInfo reward = m_rewardData[paid++];
        if (reward.moneyreward) CAccountLevelData.Instance.AccountInfo.AddMoney(reward.Type, (uint)reward.iteminfo.itemCount);
    }

    /// <summary>For who leaves before all is shown.</summary>
    public void PayRest()
    {
        while (paid < m_rewardData.Count) PayNext();
    }
}
