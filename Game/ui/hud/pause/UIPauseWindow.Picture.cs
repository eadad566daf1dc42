namespace Plumefrolic;

/// <content>Where a round isn't drawn fast enough, the picture can do with less at once.</content>
public sealed partial class UIPauseWindow
{
    public SceneObject m_Picture;
    public Q4Text m_Effects;
    public Q4Text m_Shadows;

    static bool HasEffects => Options.EnableFaxx || Options.EnableWaterEffect;

    void ShowPicture()
    {
        m_Picture.Active = pauseWindowType == PAUSEWINDOWTYPE.INGAME_PAUSE && !AsksForUnfinished;
        m_Effects.text = CTextData.GetTextFormat("PAUSE_EFFECTS", OnOrOff(HasEffects));
        m_Shadows.text = CTextData.GetTextFormat("PAUSE_SHADOWS", OnOrOff(Eye.MainCamera is { Shadows: true }));
    }

    static string OnOrOff(bool isOn) => CTextData.GetText(isOn ? "OPTION_ON" : "OPTION_OFF");

    public void OnClickEffects()
    {
        Options.EnableFaxx = Options.EnableWaterEffect = !HasEffects;
        Options.ApplyPicture();
        ShowPicture();
    }

    /// <summary>Until the round ends.</summary>
    public void OnClickShadow()
    {
        Eye.MainCamera?.Shadows ^= true;
        ShowPicture();
    }
}
