using System.Collections;
using static Plumefrolic.UI_TopBarItemControl;

namespace Plumefrolic;

/// <summary>
/// Shows what the player has of some kinds of money while more of them flies in, where no top bar does. It leaves by itself when all is
/// counted.
/// </summary>
public sealed class UI_MoneyAlarm : UIPopupBase
{
    const float ToRead = 0.8f;

    public SceneObject moneyBarTransform;
    public UIMoneySkillEffect m_Flight;

    int flights;

    static CAccountLevelData.ACCOUNTINFO Purse => CAccountLevelData.Instance.AccountInfo;

    protected override void OnCreated()
    {
        base.OnCreated();
        EnableBackgroundClose = EnableBackButtonTouchClose = false;
        if (AnimationPlayer is { } player) player.IsAnimationPlayingTouchBlock = false;
    }

    public override void OnEnter(Metadata? metadata)
    {
        var shown = metadata?.Get<IReadOnlyList<eTopbarItemType>>("moneyList") ?? [];
        foreach (UI_MoneyAlarmItem item in moneyBarTransform.GetAllBelow<UI_MoneyAlarmItem>(hidden: true))
        {
            item.Object.Active = shown.Contains(item.m_moneyType);
            item.SetValue(Purse.GetMaxCheckMoney(GetMoneyItemType(item.m_moneyType)));
        }
        base.OnEnter(metadata);
    }

    static eITEM_TYPE GetMoneyItemType(eTopbarItemType moneyType) =>
        moneyType == eTopbarItemType.TOP_CASH ? eITEM_TYPE.CASH : eITEM_TYPE.GOLD;

    /// <summary>Brings a gain from where it was earned. The purse has it already or gets it elsewhere.</summary>
    public void ShowMoneyEffectOnly(eTopbarItemType moneyType, UIRect start, int count)
    {
        UI_MoneyAlarmItem? counter = moneyBarTransform.GetAllBelow<UI_MoneyAlarmItem>().Find(item => item.m_moneyType == moneyType);
        if (counter is not null) StartRoutine(Count(counter, start, count));
    }

    IEnumerator Count(UI_MoneyAlarmItem counter, UIRect start, int count)
    {
        flights++;
        yield return m_Flight.Fly(start, counter.m_moneyIcon, count, counter.AddValue);
        yield return Wait.Seconds(ToRead);
        if (--flights == 0) OnClose();
    }
}
