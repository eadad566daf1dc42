namespace Plumefrolic;

/// <summary>A treat for one round.</summary>
public sealed class UISingleTreat : Component, IRefreshable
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
        Refresh();
    }

    Price Price => new(treat.ChargeType, 0, (int)treat.ChargeCount);

    public void Refresh()
    {
        m_On.Active = treat.IsOn;
        m_Cost.Color = treat.IsOn || Price.IsAffordable ? LeagueColors.Ink : LeagueColors.Coral;
    }

    /// <summary>A treat that the player can't pay for can't be chosen.</summary>
    public void OnTouch()
    {
        if (treat.IsOn || Windows.CheckFunds(Price)) treat.TurnSwitch(!treat.IsOn);
        Changes.Mark(); // the choice affects whether the round and the other treats can be paid for
    }
}
