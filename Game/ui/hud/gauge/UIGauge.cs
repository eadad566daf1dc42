using System.Globalization;

namespace Plumefrolic;

/// <summary>
/// The visible gauge. <see cref="CGauge"/> moves and judges the cursor, this class decides when the gauge is visible, and one of several
/// views draws it.
/// </summary>
public sealed class UIGauge : UIGameBase
{
    public List<UIGaugeBase> m_sGauges = [];

    /// <summary>The glow behind the gauge while a drink improves the golfer's precision.</summary>
    public SceneObject m_sGaugeEffect;
    public UIGaugeCrush m_sCrushEffect;

    int m_nGaugeType = -1;
    UIGaugeBase? m_sCurGauge;
    UIGroup? m_sCanvasGroup;

    public UIGaugeCrush crushEffect => m_sCrushEffect;

    public int GetGaugeType() => m_nGaugeType;

    [CheatMenu("Cheat/InGame/Gauge", Help = "1 to 7, 1 for the usual one. The 5th needs no second press")]
    static void ChooseView(string number) => Hud?.UiGauge?.SetGaugeType(int.Parse(number, CultureInfo.InvariantCulture));

    /// <summary>Selects the view, counted from 1, and restarts a running gauge.</summary>
    public void SetGaugeType(int gaugetype)
    {
        if (gaugetype == m_nGaugeType) return;
        m_nGaugeType = gaugetype;
        m_sCurGauge = gaugetype >= 1 && gaugetype <= m_sGauges.Count ? m_sGauges[gaugetype - 1] : null;
        Show(true);
        if (Golfer is { PlayerState: PLAYERSTATE.PS_ACCURACY } golfer) golfer.ShotCancelAction(observeshot: false);
    }

    /// <summary>All times are half the width of a zone, in seconds. The offset is the shift of the zones by a slope.</summary>
    public void SetImpactTime(float gaugehalftime, float gaugeoffsettime, float perfecthalftime,
        float nicehalftime, float goodhalftime, float normalhalftime)
    {
        if (m_nGaugeType == -1) SetGaugeType(1);
        m_sCurGauge?.SetImpactTime(gaugehalftime, gaugeoffsettime, perfecthalftime, nicehalftime, goodhalftime, normalhalftime);
    }

    public void Show(bool bShow)
    {
        foreach (UIGaugeBase gauge in m_sGauges) gauge.Show(bShow && ReferenceEquals(gauge, m_sCurGauge));
    }

    public bool IsShow() => m_sCurGauge?.IsShow() == true;

    public void Reset() => m_sCrushEffect.Object.Active = false;

    protected override void OnEnabled() => ShowGauge();

    protected override void OnFrame() => ShowGauge();

    protected override void OnLateFrame()
    {
        CGauge gauge = CGauge.Instance;
        SetImpactTime(gauge.GetCenterGaugeHalfTime(), gauge.GetCenterGaugeOffsetTime(), gauge.GetImpactZoneHalfTime(eIMPACT_ZONE.PERFECT),
            gauge.GetImpactZoneHalfTime(eIMPACT_ZONE.NICE), gauge.GetImpactZoneHalfTime(eIMPACT_ZONE.GOOD),
            gauge.GetImpactZoneHalfTime(eIMPACT_ZONE.NORMAL));
        m_sGaugeEffect.Active = Golfer?.UsesItem(eSPEND_TYPE.PERFECTDRINK) == true;
    }

    /// <summary>Shows the gauge in the view over the golfer's shoulder, except for putts.</summary>
    public void ShowGauge()
    {
        bool show = Golfer is { } golfer && (golfer.m_bMyPlayer || CEngine.Instance?.m_bUsePlayerAction == true) && !golfer.IsPutting();
        if (IsShow() != show) Show(show);
        if (!show) return;
        m_sCanvasGroup ??= Object.GetOrAdd<UIGroup>();
        m_sCanvasGroup.Alpha = RoundCamera.IsFixedCam ? 1f : 0f;
    }
}
