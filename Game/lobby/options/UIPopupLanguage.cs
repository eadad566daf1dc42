namespace Plumefrolic;

/// <summary>Asks for the language before anything else has to be read.</summary>
public sealed class UIPopupLanguage : UIPopupBase
{
    /// <summary>Whether there is any choice.</summary>
    public static bool IsNeeded => Enum.GetValues<GameOptionManager.eLanguage>().Count(CTextData.HasLanguage) > 1;

    public GameOptionManager.eLanguage Choice { get; set; } = Options.Language;

    public void OnClickConfirm()
    {
        UI_LanguageBtn.ApplyLanguage(Choice);
        OnClose();
    }

    public override void OnExit()
    {
        Settings.Current.Save();
        base.OnExit();
    }
}
