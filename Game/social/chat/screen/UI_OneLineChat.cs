namespace Plumefrolic;

/// <summary>
/// The newest line of the chat, for a few seconds. It lies over menus, so touches go through it; the chat's button leads to where it was
/// said.
/// </summary>
public sealed class UI_OneLineChat : Component
{
    const float ONELINECHAT_STARTTIME = 4f;

    /// <summary>Where a line comes out.</summary>
    public enum PLACE
    {
        /// <summary>Of the chat's button in the bar above, over the money.</summary>
        BUTTON,

        /// <summary>Over the menu's name: where players spend money, they see it all the time.</summary>
        TITLE,

        /// <summary>Of the button in a room, while the bar above is away.</summary>
        ROOM,
    }

    public PLACE m_Place;
    public Q4Text m_OneLineChatText;
    public AnimationStatePlayer m_Plate;

    /// <summary>Seconds for which the line stays; null while there is none.</summary>
    float? m_oneLineChatTimer;

    protected override void OnEnabled()
    {
        Chat.OneLineChat += Receive;
        m_oneLineChatTimer = null;
        m_Plate.Object.Active = false;
    }

    protected override void OnDisabled() => Chat.OneLineChat -= Receive;

    static PLACE PlaceNow =>
        Windows.Topbar?.Object.Active != true ? PLACE.ROOM : Windows.CurrentMenu is eMENU_MODE.GACHA or eMENU_MODE.COSTUME_SHOP
        or eMENU_MODE.FITTINGROOM_CHARACTER or eMENU_MODE.FITTINGROOM_CADDIE or eMENU_MODE.GEAR ? PLACE.TITLE : PLACE.BUTTON;

    /// <summary>A note of a finished mission lies over the menu's name, too, and has something to press.</summary>
    bool IsCovered => m_Place == PLACE.TITLE && Windows.GetInstancePopup<UI_MissionNotification>() is not null;

    void Receive(string text)
    {
        if (Chat.UIChat is not null) return; // the player reads it there
        if (m_Place != PlaceNow || IsCovered) return;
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
        if ((m_oneLineChatTimer -= Clock.RealDelta) is not { } left || (left > 0f && !IsCovered)) return;
        m_oneLineChatTimer = null;
        m_Plate.PlayAnimation(AnimationStatePlayer.ePlayState.CLOSE, finishCallback: () => m_Plate.Object.Active = false);
    }
}
