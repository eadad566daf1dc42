namespace Plumefrolic;

/// <summary>A treat for one round.</summary>
public sealed class UISingleTreat : Component
{
    public Image m_Icon;
    public Q4Text m_Name;
    public Q4Text m_Desc;
    public Q4Text m_Cost;
    public SceneObject m_On;

    SingleLeagueBuffBooster treat;

    public void SetUI(SingleLeagueBuffBooster booster)
    {
        treat = booster;
        UIUtil.ShowPicture(booster.img_icon, m_Icon);
        (m_Name.TextKey, m_Desc.TextKey) = (booster.name, booster.desc);
        m_Cost.text = $"{booster.ChargeCount:N0}";
        m_On.Active = booster.IsOn;
    }

    /// <summary>Nobody chooses what he can't pay.</summary>
    public void OnTouch()
    {
        var price = new Price(treat.ChargeType, 0, (int)(League.GetBuffBoosterTotalCost() + treat.ChargeCount));
        if (treat.IsOn || Windows.MayPay(price)) treat.TurnSwitch(!treat.IsOn);
        m_On.Active = treat.IsOn;
        Changes.Mark(); // the round below costs more or less now
    }
}
