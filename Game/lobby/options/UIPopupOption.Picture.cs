namespace Plumefrolic;

/// <content>Graphics options, and the unit of distances.</content>
public sealed partial class UIPopupOption
{
    public Q4Toggle toggleResolutionGood;
    public Q4Toggle toggleResolutionAverage;
    public Q4Toggle toggleResolutionBad;
    public Q4Toggle toggleFrameRate60;
    public Q4Toggle toggleFrameRate30;
    public Q4Toggle toggleFaxxOn;
    public Q4Toggle toggleFaxxOff;
    public Q4Toggle toggleDofOn;
    public Q4Toggle toggleDofOff;
    public Q4Toggle toggleWaterEffectOn;
    public Q4Toggle toggleWaterEffectOff;
    public Q4Toggle toggleClubEffectOn;
    public Q4Toggle toggleClubEffectOff;
    public Q4Toggle toggleRoundShadowOn;
    public Q4Toggle toggleRoundShadowOff;
    public Q4Toggle toggleGachaEffectOn;
    public Q4Toggle toggleGachaEffectOff;
    public Q4Toggle toggleEnableUnitMeterOn;
    public Q4Toggle toggleEnableUnitMeterOff;

    void ShowGraphics()
    {
        Q4Toggle[] levels = [toggleResolutionGood, toggleResolutionAverage, toggleResolutionBad];
        for (int level = 0; level < levels.Length; level++) levels[level].SetQuietly(level == Options.ResolutionLevel);
        Show(toggleFrameRate60, toggleFrameRate30, Options.EnableMaxFrameRate);
        Show(toggleFaxxOn, toggleFaxxOff, Options.EnableFaxx);
        Show(toggleDofOn, toggleDofOff, Options.EnableDof);
        Show(toggleWaterEffectOn, toggleWaterEffectOff, Options.EnableWaterEffect);
        Show(toggleClubEffectOn, toggleClubEffectOff, Options.ClubEffectShowType == CLUBEFFECTSHOWTYPE.ON);
        Show(toggleRoundShadowOn, toggleRoundShadowOff, Options.PlayerShadowType == SHADOWTYPE.CIRCLE_PLAIN);
        Show(toggleGachaEffectOn, toggleGachaEffectOff, Options.EnableGachaEffect);
        Show(toggleEnableUnitMeterOn, toggleEnableUnitMeterOff, Options.EnableUnitMeter);
    }

    static void Show(Q4Toggle on, Q4Toggle off, bool isOn)
    {
        on.SetQuietly(isOn);
        off.SetQuietly(!isOn);
    }

    public void OnClickResolutionGood(bool isOn) => SetResolution(isOn, 0);

    public void OnClickResolutionAverage(bool isOn) => SetResolution(isOn, 1);

    public void OnClickResolutionBad(bool isOn) => SetResolution(isOn, 2);

    static void SetResolution(bool isOn, int level)
    {
        if (isOn) ResolutionManager.SwitchResolution(level);
    }

    public void OnClickFrameRate60(bool isOn)
    {
        Options.EnableMaxFrameRate = isOn;
        Options.ApplyGraphics();
    }

    public void OnClickFaxxOn(bool isOn)
    {
        Options.EnableFaxx = isOn;
        Options.ApplyGraphics();
    }

    public void OnClickDofOn(bool isOn)
    {
        Options.EnableDof = isOn;
        Options.ApplyGraphics();
    }

    public void OnClickWaterEffectOn(bool isOn)
    {
        Options.EnableWaterEffect = isOn;
        Options.ApplyGraphics();
    }

    public void OnClickClubEffectOn(bool isOn)
    {
        Options.ClubEffectShowType = isOn ? CLUBEFFECTSHOWTYPE.ON : CLUBEFFECTSHOWTYPE.OFF;
        foreach (CPlayerBase golfer in Scenes.FindAll<CPlayerBase>()) golfer.RefreshClubEffect();
    }

    /// <summary>Takes effect on the next hole.</summary>
    public void OnClickRoundShadowOn(bool isOn) =>
        Options.PlayerShadowType = Options.BallShadowType = isOn ? SHADOWTYPE.CIRCLE_PLAIN : SHADOWTYPE.REALTIME;

    public void OnClickGachaEffectOn(bool isOn) => Options.EnableGachaEffect = isOn;

    public void OnClickUnitMeterOn(bool isOn) => Options.EnableUnitMeter = isOn;
}
