namespace Plumefrolic;

/// <summary>A toggle that lets the game speak another language. It is there only if anything is written in it.</summary>
public sealed class UI_LanguageBtn : Component
{
    public GameOptionManager.eLanguage mLanguage;

    protected override void OnCreated()
    {
        Object.Get<Toggle>()!.SetQuietly(mLanguage == Options.Language);
        Object.Active = CTextData.HasLanguage(mLanguage);
    }

    public void OnClickLangBtn(bool change)
    {
        GameOptionManager options = Options;
        if (!change || mLanguage == options.Language) return;
        CTextData.Instance.ChangeLanguage(mLanguage);
        options.ChangeLanguage(mLanguage, isCloseMenu: false);
        Vexa.InitLanguage();
        Network.GAME_REQ_SELECT_LANGUAGE_CODE(options.GetInGameLanguage());
        Q4Messenger.Instance.SendChangeLangCode(ChatManager.GetGMSLangCode());
    }
}
