using System.Collections;
using System.Numerics;
using static Plumefrolic.UI_TopBarItemControl;

namespace Plumefrolic;

/// <summary>Shows the player's money while more of it flies in. The panel closes when everything is counted.</summary>
public sealed class UI_MoneyAlarm : UIPopupBase
{
    const float CountDelay = 0.2f;
    const float CloseDelay = 0.5f;

    public SceneObject moneyBarTransform;
    public UIMoneySkillEffect m_Flight;

    ClipPlayer panelAnimation;
    Vector2 defaultPosition;
    int pendingGains;

    protected override void OnCreated()
    {
        base.OnCreated();
        panelAnimation = moneyBarTransform.Get<ClipPlayer>()!;
        defaultPosition = moneyBarTransform.Rect.AnchoredPosition;
        EnableBackgroundClose = EnableBackButtonTouchClose = false;
        if (AnimationPlayer is { } player) player.IsAnimationPlayingTouchBlock = false;
    }

    public override void OnEnter(Metadata? metadata)
    {
        IReadOnlyList<MoneyEffectData> gains = metadata?.Get<IReadOnlyList<MoneyEffectData>>("gains") ?? [];
        IReadOnlyList<eTopbarItemType> visibleTypes = metadata?.Get<IReadOnlyList<eTopbarItemType>>("moneyList") ?? [];
        if (pendingGains == 0)
        {
            StopAllRoutines(); // it may be about to close
            panelAnimation.Play("TOP_OPEN");
        }
        foreach (UI_MoneyAlarmItem item in moneyBarTransform.GetAllInChildren<UI_MoneyAlarmItem>(includeHidden: true))
        {
            List<MoneyEffectData> itemGains = [.. gains.Where(gain => gain.moneyType == item.m_moneyType)];
            if (pendingGains > 0 && item.Object.Active) continue; // it is still counting the previous gain
            item.Object.Active = itemGains.Count > 0 || visibleTypes.Contains(item.m_moneyType);
            item.SetValue(itemGains.Find(static gain => gain.originalMoneyValue is not null)?.originalMoneyValue
                ?? Math.Max(0, Account.GetMaxCheckMoney(GetMoneyItemType(item.m_moneyType))
                    - itemGains.Sum(static gain => gain.moneyCount)));
        }
        AlignWithTopbar();
        if (gains.Count > 0) StartRoutine(CountGains(gains, metadata.Get("useAutoDelay", false)));
        base.OnEnter(metadata);
    }

    /// <summary>
    /// Places the counters over those of the top bar if that is visible, because anywhere else they would cover its buttons.
    /// </summary>
    void AlignWithTopbar()
    {
        UIRect counters = moneyBarTransform.Rect;
        counters.AnchoredPosition = defaultPosition;
        if (UIWindowManager.Instance is not { MenuRootAlpha: > 0f, Topbar: { Object.ActiveInScene: true } topbar }
            || moneyBarTransform.GetAllInChildren<UI_MoneyAlarmItem>() is not [.., var lastCounter]
            || topbar.Object.GetAllInChildren<UI_MoneySlot>()
                .Find(slot => slot.m_Money == GetMoneyItemType(lastCounter.m_moneyType)) is not { } topbarSlot) return;
        counters.AnchoredPosition += new Vector2(GetRightEdge(topbarSlot.Rect) - GetRightEdge(counters), 0f);
    }

    float GetRightEdge(UIRect element) => UIMoneySkillEffect.GetCenterOnLayer(element, Rect).X + element.Size.X / 2f;

    static eITEM_TYPE GetMoneyItemType(eTopbarItemType moneyType) => moneyType switch
    {
        eTopbarItemType.TOP_CASH => eITEM_TYPE.CASH,
        eTopbarItemType.TOP_COIN => eITEM_TYPE.MILEAGE,
        _ => eITEM_TYPE.GOLD,
    };

    public bool HasCounter(eTopbarItemType money) => FindCounter(money) is not null;

    UI_MoneyAlarmItem? FindCounter(eTopbarItemType money) =>
        moneyBarTransform.GetAllInChildren<UI_MoneyAlarmItem>().Find(item => item.m_moneyType == money);

    /// <summary>Only shows a gain. The player's money already includes it, or is updated elsewhere.</summary>
    public void ShowMoneyEffectOnly(eTopbarItemType moneyType, UIRect start, int count)
    {
        pendingGains++;
        StartRoutine(CountGains(new MoneyEffectData(moneyType, count, start)));
    }

    IEnumerator CountGains(IReadOnlyList<MoneyEffectData> gains, bool isOneByOne)
    {
        pendingGains += gains.Count;
        yield return Wait.Seconds(CountDelay);
        foreach (MoneyEffectData gain in gains)
        {
            if (isOneByOne) yield return CountGains(gain);
            else StartRoutine(CountGains(gain));
        }
    }

    IEnumerator CountGains(MoneyEffectData gain)
    {
        if (gain.delayTime > 0f) yield return Wait.Seconds(gain.delayTime);
        if (FindCounter(gain.moneyType) is { } counter)
            yield return m_Flight.Fly(gain.startPoint, counter.m_moneyIcon, gain.moneyCount, counter.AddValue);
        if (--pendingGains > 0) yield break;
        yield return Wait.Seconds(CloseDelay);
        if (pendingGains > 0) yield break;
        panelAnimation.Play("TOP_CLOSE");
        while (panelAnimation.Playing) yield return null;
        if (pendingGains == 0) OnClose();
        else panelAnimation.Play("TOP_OPEN");
    }

    /// <summary>Closes the panel for players who leave before everything is counted, without calling its callback.</summary>
    public void ForceClose()
    {
        CloseCallback = null;
        OnClose();
    }
}
