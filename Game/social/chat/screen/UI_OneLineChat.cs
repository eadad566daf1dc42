namespace Plumefrolic;

/// <summary>
/// The newest line of the chat, for a few seconds. It lies over menus, so touches go through it; the chat's button leads to where it was said.
/// </summary>
public sealed class UI_OneLineChat : Component
{
    const float ONELINECHAT_STARTTIME = 4f;

    /// <summary>It stands in for the one in the bar above, while that is away.</summary>
    public bool m_StandsIn;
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

    void Receive(string text)
    {
        if (Chat.UIChat is not null) return; // the player reads it there
        if (UIWindowManager.Instance?.CurrentMenu is eMENU_MODE.GACHA or eMENU_MODE.COSTUME_SHOP or eMENU_MODE.FITTINGROOM_CHARACTER
            or eMENU_MODE.FITTINGROOM_CADDIE or eMENU_MODE.GEAR) return; // and counts his money here
        if (m_StandsIn && Windows.Topbar?.Object.Active == true) return;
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
        if ((m_oneLineChatTimer -= Clock.RealDelta) is not <= 0f) return;
        m_oneLineChatTimer = null;
        m_Plate.PlayAnimation(AnimationStatePlayer.ePlayState.CLOSE, finishCallback: () => m_Plate.Object.Active = false);
    }
}
