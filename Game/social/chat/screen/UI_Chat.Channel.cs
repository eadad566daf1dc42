using System.Globalization;

namespace Plumefrolic;

/// <content>The header above the messages: the channel and a way to change it, or the clan.</content>
public sealed partial class UI_Chat
{
    public Q4Text channelNum;
    public SceneObject channelInputPanel;
    public Q4InputField channelInput;
    public Q4Text m_ChannelHint;
    public SceneObject m_clubInfoRoot;
    public Image clubImage;
    public Image clubOutsideImage;
    public Q4Text clubName;

    /// <summary>Covers the clan's tab while the player has no clan.</summary>
    public SceneObject m_ClanLock;

    public void ShowChannel()
    {
        channelNum.text = CTextData.GetTextFormat("CHAT_ENTER", ChatManager.GetDisplayChannelNumber(Q4Messenger.Instance.ChattingGroupNum));
        m_ChannelHint.TextKey = Chat.GlobalChannel ? "CHAT_CHANNEL2" : "CHAT_CHANNEL1";
    }

    public void OnClickAnotherChannel()
    {
        channelInputPanel.Active = !channelInputPanel.Active;
        channelInput.Content = "";
        if (channelInputPanel.Active) Pointers.Select(channelInput.Object);
    }

    public void OnClickChannelChange()
    {
        if (int.TryParse(channelInput.Content, CultureInfo.InvariantCulture, out int number)) Chat.ChannelChange(number);
        channelInputPanel.Active = false;
    }

    static bool HasClan => Clans.HasMyClan();

    void ShowClan()
    {
        ClanModel? clan = HasClan ? Clans.MyClanInfo : null;
        m_clubInfoRoot.Active = clan is not null;
        if (clan is null) return;
        clubName.text = clan.name;
        UI_ClanUtil.DrawMark(clan.insideMarkId, clan.outsideMarkId, clubImage, clubOutsideImage);
    }

    public void OnClickLockedClan() => Windows?.ShowInstancePopup(Clans.isInitCompleted ? "CLAN_MESSAGE_28" : "CLAN_MESSAGE_29");

    /// <summary>Called when the player has joined or left a clan.</summary>
    public void CheckClanStatus()
    {
        ShowUnseen();
        m_ClanLock.Active = !HasClan;
        if (CurrentChatMode == CHAT_CONTENT.CLAN) SetTab((int)CHAT_CONTENT.CLAN);
    }
}
