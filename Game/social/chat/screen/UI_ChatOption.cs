namespace Plumefrolic;

/// <summary>The font size, and the players with whom the channel is shared.</summary>
public sealed class UI_ChatOption : UIPopupBase
{
    /// <summary>Normal and large.</summary>
    public UITabs m_Fonts;

    /// <summary>Players with the same language, and everybody.</summary>
    public UITabs m_Channels;
    public Q4Text GlobalChannelDesc;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_Fonts.Current = Chat.BigFont ? 1 : 0;
        m_Channels.Current = Chat.GlobalChannel ? 1 : 0;
        ShowDescription();
    }

    public void SetFontSize(int choice)
    {
        Chat.BigFont = choice == 1;
        Chat.UIChat?.ChangeFont();
    }

    public void SetGlobalChannelOn(int choice)
    {
        Chat.GlobalChannel = choice == 1;
        Chat.UIChat?.ShowChannel();
        ShowDescription();
    }

    void ShowDescription() => GlobalChannelDesc.TextKey = Chat.GlobalChannel ? "CHAT_OPTION_04" : "CHAT_OPTION_03";

    /// <summary>Leaves a channel that doesn't match the chosen kind.</summary>
    public override void OnExit()
    {
        Chat.LeaveMismatchedChannel();
        base.OnExit();
    }
}
