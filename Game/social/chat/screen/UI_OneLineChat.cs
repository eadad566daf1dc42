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
    public SceneObject m_Plate;

    float m_oneLineChatTimer;

    protected override void OnEnabled()
    {
        Chat.OneLineChat += Receive;
        m_Plate.Active = false;
    }

    protected override void OnDisabled() => Chat.OneLineChat -= Receive;

    void Receive(string text)
    {
        if (Chat.UIChat is not null) return; // the player reads it there
        if (UIWindowManager.Instance?.CurrentMenu is eMENU_MODE.GACHA or eMENU_MODE.COSTUME_SHOP or eMENU_MODE.FITTINGROOM_CHARACTER
            or eMENU_MODE.FITTINGROOM_CADDIE or eMENU_MODE.GEAR) return; // and counts his money here
        if (m_StandsIn && Windows.Topbar?.Object.Active == true) return;
        m_oneLineChatTimer = ONELINECHAT_STARTTIME;
        m_OneLineChatText.text = text;
        m_Plate.Active = true;
    }

    protected override void OnFrame()
    {
        if (!m_Plate.Active) return;
        m_oneLineChatTimer -= Clock.RealDelta;
        if (m_oneLineChatTimer <= 0f) m_Plate.Active = false;
    }
}
