namespace Plumefrolic;

/// <summary>Asks for an amount, up to the available one.</summary>
public abstract class GearAmountPopup : UIPopupBase
{
    public Q4Text m_TextCount;
    public Q4Button m_BtnMinus;
    public Q4Button m_BtnPlus;
    public Q4Button m_BtnOK;

    protected int Count { get; private set; }

    protected abstract int MaxCount { get; }

    protected void ResetCount()
    {
        Count = Math.Min(1, MaxCount);
        RefreshCostInfo();
    }

    protected virtual void RefreshCostInfo()
    {
        m_TextCount.text = CUtil.GetMoneyCommaString(Count);
        m_BtnMinus.Interactable = Count > 1;
        m_BtnPlus.Interactable = Count < MaxCount;
        m_BtnOK.Interactable = Count > 0;
    }

    public void OnClickMinus() => SetCount(Count - 1);

    public virtual void OnClickPlus() => SetCount(Count + 1);

    public void OnClickMost() => SetCount(MaxCount);

    void SetCount(int count)
    {
        Count = Math.Clamp(count, Math.Min(1, MaxCount), MaxCount);
        RefreshCostInfo();
    }
}
