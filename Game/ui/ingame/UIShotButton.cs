namespace Plumefrolic;

/// <summary>The one big button: it begins the swing and stops the gauge. It also says how the ball lies.</summary>
public sealed class UIShotButton : UIGameBase
{
    public Q4Text m_Lie;
    public Q4Text m_Percent;
    public Lettering m_Count;

    public override bool IsActive
    {
        get => base.IsActive;
        set
        {
            base.IsActive = value;
            if (value && Golfer is { PlayerState: PLAYERSTATE.PS_AIM } golfer) Refresh(golfer);
        }
    }

    void Refresh(CPlayer golfer)
    {
        m_Lie.text = CUtil.GetTerrainGroupText(golfer.m_eBallTerrainGroup);
        m_Percent.text = $"{CGauge.Instance.GetMaxDistPercent(eIMPACT_ZONE.PERFECT):0}%";
        m_Count.Content = CUtil.GetOrdinalNumber(golfer.GetHoleShotCount()).ToUpperInvariant();
    }

    public void OnShot()
    {
        if (Golfer is { m_bMyPlayer: true } golfer) golfer.ShotButtonAction();
    }

    protected override void OnFrame()
    {
        if (Input.Pressed(Key.Space)) OnShot();
    }
}
