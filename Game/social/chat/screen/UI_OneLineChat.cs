namespace Plumefrolic;

/// <summary>
/// Shows the newest chat message for a few seconds. Clicks pass through to the menu below; the chat button opens the conversation.
/// </summary>
public sealed class UI_OneLineChat : Component
{
    const float ONELINECHAT_STARTTIME = 4f;

    /// <summary>Where the message appears.</summary>
    public enum PLACE
    {
        /// <summary>At the chat button in the top bar, above the money.</summary>
        BUTTON,

        /// <summary>Above the menu's name. In menus where players spend money, the money stays visible.</summary>
        TITLE,

        /// <summary>At the button in a room, while the top bar is hidden.</summary>
        ROOM,
    }

    public PLACE m_Place;
    public Q4Text m_OneLineChatText;
    public AnimationStatePlayer m_Plate;

    /// <summary>Seconds until the message disappears; null while there is none.</summary>
    float? m_oneLineChatTimer;

    protected override void OnEnabled()
    {
        Chat.OneLineChat += ShowMessage;
        m_oneLineChatTimer = null;
        m_Plate.Object.Active = false;
    }

    protected override void OnDisabled() => Chat.OneLineChat -= ShowMessage;

    static PLACE CurrentPlace =>
        Windows.Topbar?.Object.Active != true ? PLACE.ROOM : Windows.CurrentMenu is eMENU_MODE.GACHA or eMENU_MODE.COSTUME_SHOP
        or eMENU_MODE.FITTINGROOM_CHARACTER or eMENU_MODE.FITTINGROOM_CADDIE or eMENU_MODE.GEAR ? PLACE.TITLE : PLACE.BUTTON;

    /// <summary>Whether the note about a completed mission is in the same place. It stays in front, because it has buttons.</summary>
    bool IsCovered => m_Place == PLACE.TITLE && Windows.GetInstancePopup<UI_MissionNotification>() is not null;

    void ShowMessage(string text)
    {
        if (Chat.UIChat is not null) return; // the player reads it there
        if (m_Place != CurrentPlace || IsCovered) return;
        m_OneLineChatText.text = text;
        if (m_oneLineChatTimer is null)
        {
            m_Plate.Object.Active = true;
            m_Plate.PlayAnimation(AnimationStatePlayer.ePlayState.OPEN);
        }
        m_oneLineChatTimer = ONELINECHAT_STARTTIME;
    }

    protected override void OnFrame()
    {
        if ((m_oneLineChatTimer -= Clock.RealDelta) is not { } timeLeft || (timeLeft > 0f && !IsCovered)) return;
        m_oneLineChatTimer = null;
        m_Plate.PlayAnimation(AnimationStatePlayer.ePlayState.CLOSE, finishCallback: () => m_Plate.Object.Active = false);
    }
}
