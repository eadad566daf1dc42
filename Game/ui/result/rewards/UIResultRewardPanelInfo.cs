using System.Collections;
using static Plumefrolic.UI_TopBarItemControl;

namespace Plumefrolic;

/// <summary>
/// The rewards of a round in a row: gains of the golfers, money, items and coins. They appear one after another, and scroll if there are
/// too many.
/// </summary>
public sealed class UIResultRewardPanelInfo : Component
{
    public SceneObject m_RewardTemplate;
    public SceneObject m_RewardFieldItemBoxTemplate;
    public ScrollView m_RewardViewRect;
    public float m_RewardAnimaionGapTime;
    public float m_ParticleStart;

    readonly List<RewardItemInfo> m_rewardData = [];
    bool isOpen, isRevealing;

    public bool IsEmpty => m_rewardData.Count == 0;

    /// <summary>Adds rewards, which may arrive before the row is opened or while it is visible.</summary>
    public void ReceiveReward(RoundRewards rewards)
    {
        foreach (GolferGrowth golfer in rewards.Growth) Add(golfer);
        for (int i = 0; i < rewards.Items.Count; i++)
        {
            ITEM_INFO item = rewards.Items[i];
            bool isFromBox = i >= rewards.Items.Count - rewards.BoxItemCount;
            var type = (eITEM_TYPE)item.itemType;
            if (IsBooster(item)) continue;
            RewardItemInfo reward = Add(type, item.itemCount, item.itemId, RewardItemInfo.GetOrder(type), isFromBox);
            reward.IsPaid = rewards.IsPaid;
            reward.Entry.m_Reason.text = isFromBox ? "" : rewards.Reason;
            reward.Entry.SetEventMultiply(rewards.EventMultiply?.Invoke(item) ?? 0f);
        }
        if (rewards.TeamActivityPoint > 0) AddCampusPoints(rewards.TeamActivityPoint);
        if (rewards.Coins is { } coins) Add(eITEM_TYPE.COIN, coins, 0, RewardItemInfo.RevealOrder.Coins);
        if (isOpen) SetUI();
    }

    static bool IsBooster(ITEM_INFO item) =>
        Items.GetItem(item.itemId) is var itemData && itemData.IsSpend() && itemData.spendInfo.type == eSPEND_TYPE.BOOSTER;

    void Add(GolferGrowth growth)
    {
        Add(growth.Levels, "gift", "LVUP_BOX", "LVUP_BOX_DESC");
        Add(growth.SkillPoints, "skill-point", "TRAINING_POINT", "SP_TEXT");
        Add(growth.NaturePoints, "nature-point", "NATURE_POINT", "CHARACTER_NATURE_POINT_DESC");

        void Add(int count, string icon, string name, string description)
        {
            if (count <= 0) return;
            RewardItemInfo reward = Insert(eITEM_TYPE.NONE, count, RewardItemInfo.RevealOrder.Growth);
            reward.Entry.Init(icon, count, (name, description));
            reward.Entry.ShowOwner(growth.Golfer);
        }
    }

    void AddCampusPoints(int count)
    {
        NotItemRewardInfo points = CampusRewards.CreatePointsInfo(count);
        Insert(eITEM_TYPE.NONE, count, RewardItemInfo.RevealOrder.Items).Entry.Init(points.ImageName, count,
            (points.Name, points.Description));
    }

    RewardItemInfo Add(eITEM_TYPE type, int count, int id, RewardItemInfo.RevealOrder order, bool isFromBox = false)
    {
        bool isFirst = !m_rewardData.Exists(other => other.Type == type);
        RewardItemInfo reward = Insert(type, count, order, isFromBox);
        reward.Entry.Init(type, count, id, isMarked: isFirst);
        return reward;
    }

    RewardItemInfo Insert(eITEM_TYPE type, int count, RewardItemInfo.RevealOrder order, bool isFromBox = false)
    {
        SceneObject template = isFromBox ? m_RewardFieldItemBoxTemplate : m_RewardTemplate;
        UIResultRewardInfo entry = template.Copy(template.Transform.Parent).Get<UIResultRewardInfo>()!;
        entry.Object.Active = false;
        var newReward = new RewardItemInfo(entry, type, count, order);
        m_rewardData.Insert(m_rewardData.FindLastIndex(other => other.Order <= order) + 1, newReward);
        foreach (RewardItemInfo reward in m_rewardData) reward.Entry.Transform.MoveToFront();
        return newReward;
    }

    /// <summary>Shows all new rewards. It can be called repeatedly.</summary>
    public void SetUI()
    {
        Object.Active = isOpen = true;
        if (!isRevealing) StartRoutine(Reveal());
    }

    IEnumerator Reveal()
    {
        isRevealing = true;
        UI_MoneyAlarm? moneyBar = ShowMoneyBar();
        yield return Wait.Seconds(m_ParticleStart);
        while (m_rewardData.Find(static reward => !reward.IsShown) is { } next)
        {
            next.Entry.Object.Active = true;
            SoundManager.Instance?.PlayGameSE("SE_Play_result_card01", 1f);
            next.IsShown = true;
            bool fliesToMoneyBar = FliesToMoneyBar(next);
            // the reward has arrived since
            if (fliesToMoneyBar && (moneyBar == null || !moneyBar!.HasCounter(next.moneytype))) moneyBar = ShowMoneyBar();
            Pay(next);
            yield return null; // wait for the layout
            m_RewardViewRect.Offset = m_RewardViewRect.Range;
            if (fliesToMoneyBar && moneyBar != null) moneyBar!.ShowMoneyEffectOnly(next.moneytype, next.Entry.m_itemIcon.Rect, next.Count);
            yield return Wait.Seconds(m_RewardAnimaionGapTime);
        }
        isRevealing = false;
    }

    UI_MoneyAlarm? ShowMoneyBar()
    {
        eTopbarItemType[] money = [.. m_rewardData.FindAll(FliesToMoneyBar).Select(static reward => reward.moneytype).Distinct()];
        return money.Length > 0 ? UIWindowManager.Instance?.ShowMoneyBarOpenOnlyPopup(money) : null;
    }

    static bool FliesToMoneyBar(RewardItemInfo reward) => reward is { moneyreward: true, IsPaid: false };

    /// <summary>
    /// Lets the money fly from a position. Used after a failed stage, which shows no rewards, but still pays for good shots.
    /// </summary>
    public void PayFrom(UIRect origin)
    {
        UI_MoneyAlarm? moneyBar = ShowMoneyBar();
        foreach (RewardItemInfo reward in m_rewardData)
        {
            bool fliesToMoneyBar = FliesToMoneyBar(reward);
            Pay(reward);
            if (fliesToMoneyBar && moneyBar != null) moneyBar!.ShowMoneyEffectOnly(reward.moneytype, origin, reward.Count);
        }
    }

    static void Pay(RewardItemInfo reward)
    {
        if (reward is { moneyreward: true, IsPaid: false })
            Account.AddMoney(reward.Type, (uint)reward.Count);
        reward.IsPaid = true;
    }

    /// <summary>Adds all money that hasn't been shown yet, for a player who leaves early.</summary>
    public void PayRemainingMoney()
    {
        foreach (RewardItemInfo reward in m_rewardData) Pay(reward);
    }
}
