namespace Plumefrolic;

/// <content>The input field. Text that can't be sent stays there.</content>
public sealed partial class UI_Chat
{
    public SceneObject m_InputLine;
    public Q4InputField chatInput;
    public Q4Button m_emoticonButton;
    public Q4Button m_SendButton;

    /// <summary>Limits how much the player can send.</summary>
    readonly FloodCheck floodCheck = new();

    bool wasMuted;

    void RefreshInput()
    {
        bool hasRecipient = CurrentChatMode switch
        {
            CHAT_CONTENT.FRIEND => friend.Key != 0,
            CHAT_CONTENT.CLAN => HasClan,
            _ => true,
        };
        m_InputLine.Active = CurrentChatMode != CHAT_CONTENT.ALARM && hasRecipient;
        chatInput.Interactable = m_emoticonButton.Interactable = m_SendButton.Interactable = !(wasMuted = floodCheck.IsMuted);
    }

    protected override void OnFrame()
    {
        if (wasMuted && !floodCheck.IsMuted) RefreshInput();
        RefreshIfOutdated();
        turnClock.Show(TurnClock.Golfer, m_Turn, m_TurnText);
    }

    /// <summary>Sends the text when the player presses Enter, and keeps the input field selected.</summary>
    void OnSubmitted()
    {
        OnClickSend();
        Pointers.Select(chatInput.Object);
    }

    public void OnClickSend()
    {
        if (chatInput.Content.Trim() is { Length: > 0 } text && TrySend(eCHAT_TYPE.TEXT, text)) chatInput.Content = "";
    }

    public void OnClickEmoticons()
    {
        ResetSubPanel();
        Windows?.ShowEmoticons();
    }

    /// <returns>Whether it was sent.</returns>
    public bool TrySend(eCHAT_TYPE type, string text)
    {
        string? errorKey = ChatManager.GetSendErrorKey(CurrentChatMode)
            ?? floodCheck.SpamCheck(type, text) ?? Chat.SendUserChat(type, text, CurrentChatMode, friend.Key);
        if (errorKey is null) OnClickChatScrollArrow();
        else Windows?.ShowInstancePopup(errorKey);
        RefreshInput();
        return errorKey is null;
    }
}
