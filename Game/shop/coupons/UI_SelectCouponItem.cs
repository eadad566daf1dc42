namespace Plumefrolic;

/// <summary>A coupon that can be chosen for a purchase. The last row stands for none.</summary>
public sealed class UI_SelectCouponItem : UI_CouponItem
{
    public SceneObject m_objNotUseTxt;
    public SceneObject m_objUse;

    Action<COUPON_INFO?>? delFunc;

    public override void InitUI(COUPON_INFO data)
    {
        base.InitUI(data);
        (m_objUse.Active, m_objNotUseTxt.Active) = (true, false);
    }

    public void SetResetItem()
    {
        curData = null;
        (m_objUse.Active, m_objNotUseTxt.Active) = (false, true);
    }

    /// <param name="onChosen">Called with the coupon when the player chooses it.</param>
    public void SetDelegate(Action<COUPON_INFO?> onChosen) => delFunc = onChosen;

    public void SetToggle(bool isOn) => Object.Get<Q4Toggle>()!.IsOn = isOn;

    public void OnToggleCheck(bool isOn)
    {
        if (isOn) delFunc?.Invoke(curData);
    }
}
