namespace Plumefrolic;

/// <summary>A toggle that selects a language. Hidden if the game has no texts in it.</summary>
public sealed class UI_LanguageBtn : Component
{
    public GameOptionManager.eLanguage mLanguage;

    protected override void OnCreated()
    {
        Object.Get<Toggle>()!.SetQuietly(mLanguage == Options.Language);
        Object.Active = CTextData.HasLanguage(mLanguage);
    }

    /// <summary>In the language popup at the first start, the choice must be confirmed first.</summary>
    public void OnClickLangBtn(bool isOn)
    {
        if (!isOn) return;
        if (Object.GetInParents<UIPopupLanguage>() is { } popup) popup.Choice = mLanguage;
        else ApplyLanguage(mLanguage);
    }

    public static void ApplyLanguage(GameOptionManager.eLanguage language)
    {
        GameOptionManager options = Options;
        if (language == options.Language) return;
        CTextData.Instance.ChangeLanguage(language);
        options.ChangeLanguage(language, isCloseMenu: false);
        Vexa.InitLanguage();
        Network.GAME_REQ_SELECT_LANGUAGE_CODE(options.GetInGameLanguage());
        Q4Messenger.Instance.SendChangeLangCode(ChatManager.GetGMSLangCode());
    }
}
