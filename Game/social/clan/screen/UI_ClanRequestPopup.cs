namespace Plumefrolic;

/// <summary>Lets the player write a request to join a clan that approves its new members.</summary>
public sealed class UI_ClanRequestPopup : UIPopupBase
{
    public Q4Text m_Title;
    public Q4InputField inputIntroduction;

    Action<string>? onRequest;

    protected override void OnCreated()
    {
        base.OnCreated();
        inputIntroduction.DisallowEmoji();
    }

    public override void OnEnter(Metadata? metadata)
    {
        onRequest = metadata?.Get<Action<string>>("OK");
        m_Title.text = CTextData.GetTextFormat("CLAN_KNOCK_AT", metadata.Get("clan", ""));
        inputIntroduction.Content = CTextData.GetText("CLAN_MESSAGE_37");
        base.OnEnter(metadata);
    }

    public void OnClickJoinRequest()
    {
        if (!ClanWords.Check(inputIntroduction, out string introduction)) return;
        onRequest?.Invoke(introduction != "" ? introduction : CTextData.GetText("CLAN_MESSAGE_37"));
        OnClose();
    }
}
